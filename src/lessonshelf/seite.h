#pragma once

#include <functional>
#include <memory>
#include <string>

#include "lessonshelf/kaestchen.h"
#include "tk/widget.h"

namespace trumpwell {

// The names of the fonts and the colours that a page is set in.
struct Aussehen
{
    std::string font24, font18, font14;
    std::string buttonfarbe = "yellow";
    std::string hintergrundfarbe = "#ffffff";
};

// A page that fills a window and scrolls by its bars, by the wheel and by dragging. It stands in the middle of a window
// that is wider. Rows are added from the top down; the wheel stays bound until tk::unbind_wheel().
class Seite
{
  public:
    static constexpr int spalten = 3;  // of collections

    Seite(const tk::Widget& window, Aussehen aussehen);
    bool exists() const { return frame_.exists(); }
    const Aussehen& aussehen() const { return aussehen_; }
    int freie_hoehe() const;  // pixels that may still be added, as of the last layout
    void nimm_ganze_breite() const;  // so that rows which come later don't move those that are there

    // Rows of the page's whole width.
    void ueberschrift(const std::string& text) const;
    tk::Widget textzeile(const std::string& text, const std::string& font) const;
    void knopfzeile(const std::string& text, const std::string& font, const std::function<void()>& command) const;
    tk::Widget themenzeile(const std::string& thema) const;  // a frame with room for more beside the name
    tk::Widget zeile() const;                                // an empty frame
    tk::Widget raster(int spaltenzahl) const;                // the same, with columns of equal width

    // Parts of a row, for the caller to place. Texts are broken where they grow wider than their share of a line,
    // and cut where no screen would hold them.
    tk::Widget rahmen(const tk::Widget& parent) const;
    tk::Widget label(const tk::Widget& parent, const std::string& text, const std::string& font) const;
    tk::Widget knopf(const tk::Widget& parent, const std::string& text, const std::string& font,
                     const std::function<void()>& command, int je_zeile = 1) const;
    tk::Widget feld(const tk::Widget& parent, const std::string& text, const std::string& font, int je_zeile) const;
    tk::Widget kaestchen(const tk::Widget& parent, const std::string& variable,
                         const std::function<void()>& command) const;
    tk::Widget balken(const tk::Widget& parent) const;  // from 0 to 100

  private:
    static int zeilenbreite();

    Aussehen aussehen_;
    std::shared_ptr<const Kaestchen> kaestchen_;
    tk::Widget frame_;
};

}  // namespace trumpwell
