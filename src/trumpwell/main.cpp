#include <exception>
#include <iostream>

#include "basis/dateien.h"
#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "bridge/cardtables.h"
#include "sammlung/lader.h"
#include "sammlung/sammlungsdateien.h"
#include "tk/app.h"
#include "tk/image.h"
#include "tk/window.h"
#include "trumpwell/kartenfaecher.h"

namespace trumpwell {

namespace {

std::filesystem::path bilddatei(std::string_view name)
{
    return get_script_dir() + "/karten/" + std::string(name) + ".png";
}

// South's cards of the collection's first hand.
std::vector<std::filesystem::path> kartenbilder()
{
    ModulLader lader;
    if (lader.lade() != ModulLader::Ergebnis::geladen)
        throw std::runtime_error("Es ist keine lesbare Händesammlung installiert.");
    const Handeintrag& hand = *lader.haendenrdictalt().begin()->second;
    std::vector<std::filesystem::path> bilder;
    for (const Card karte : hand.blatt.lines.at(0)[Direction::south])
        bilder.push_back(bilddatei(kartdict_str_obj_inv(karte)));
    return {bilder.rbegin(), bilder.rend()};
}

// The window so far: a table with a fan of cards, drawn anew at every size.
class Tisch
{
  public:
    Tisch()
    {
        canvas_.pack("-expand", true, "-fill", "both");
        tk::on_resize(tk::root, [this] { zeichne(); });
    }

  private:
    void zeichne()
    {
        const Kartenfaecher faecher(static_cast<int>(karten_.size()), tk::root.width(), tk::root.height());
        canvas_("delete", "all");
        bilder_.clear();
        int x = faecher.links;
        for (const auto& karte : karten_) {
            bilder_.push_back(album_.image(karte, faecher.kartenbreite, faecher.kartenhoehe));
            canvas_("create", "image", x, faecher.oben, "-image", bilder_.back().name(), "-anchor", "nw");
            x += faecher.abstand;
        }
    }

    const std::vector<std::filesystem::path> karten_ = kartenbilder();
    tk::Album album_{karten_};
    std::vector<tk::Image> bilder_;
    const tk::Widget canvas_ = tk::root.make("canvas", "-background", "#006400", "-highlightthickness", 0);
};

void starte()
{
    schreibe_sitzungskopf();
    installiere_mitgelieferte_sammlungen();
    tk::start();
    tk::root.wm("title", "Trumpwell Trainer");
    tk::set_icon(tk::root, bilddatei("spade_neu"));
    tk::maximise(tk::root);
    const Tisch tisch;
    tk::run_loop();
}

}  // namespace

}  // namespace trumpwell

int main()
{
    try {
        trumpwell::starte();
        return 0;
    } catch (const std::exception& fehler) {
        trumpwell::tlog().warning(fehler.what());
        std::cerr << fehler.what() << '\n';
        return 1;
    }
}
