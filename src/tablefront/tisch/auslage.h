#pragma once

#include <optional>
#include <vector>

#include "tablefront/tisch/kartenbilder.h"
#include "tablefront/tisch/tischbild.h"
#include "tk/widget.h"

namespace trumpwell {

inline Punkt punkt(const tk::Event& event) { return {double(event.x), double(event.y)}; }

// The cards that lie face up on the canvas, each as one picture. What is asked of a card that doesn't lie there does
// nothing.
class Auslage
{
  public:
    static constexpr const char* tag = "karte";  // on all of them
    static constexpr double hub = 20;            // how far a card comes out of its row

    explicit Auslage(const tk::Widget& canvas) : canvas_(canvas) {}

    Kartenbilder bilder;

    void zeige(const std::vector<Kartenplatz>& plaetze);  // these and no others, from the lowest up

    void ziehe_heraus(Card karte);  // one at a time
    void stecke_zurueck();

    std::optional<Punkt> ort(Card karte) const;  // of its top left corner, as it is drawn

    // The one that shows there. A card that is pulled out keeps the strip that it has left, or the pointer would
    // lose it.
    std::optional<Card> karte_bei(Punkt ort) const;
    std::optional<Card> unterste_karte_um(Punkt ort, double abstand) const;

  private:
    struct Bild
    {
        Card karte;
        int item;
        Punkt ort;  // in its row
        bool herausgezogen = false;

        double oben() const { return ort.y - (herausgezogen ? hub : 0); }
    };
    std::vector<Bild>::iterator finde(Card karte);
    void lege(const Kartenplatz& platz);
    void hebe(std::vector<Bild>::iterator bild);
    void zeichne(const Bild& bild) const;
    bool reicht_bis(const Bild& bild, Punkt ort, double abstand) const;

    const tk::Widget& canvas_;
    std::vector<Bild> liegend_;  // from the lowest up
};

}  // namespace trumpwell
