/*
 * Builds the list of themes from the collection files in the user's folder and answers questions
 * about it. Each file is loaded for its details and put into its theme, which is made when first
 * met; the finished list is ordered once at the end. The other functions only read a catalogue or
 * convert a name.
 */
#include "lessonshelf/katalog.h"

#include <algorithm>

#include "basis/text.h"
#include "sammlung/sammlungsdateien.h"

namespace trumpwell {

namespace {

bool ist_demo(const Katalogeintrag& eintrag)
{
    const auto nennt = [&](const char* wort) { return eintrag.buttontext.find(wort) != std::string::npos; };
    return nennt("Demo") || nennt("Beispiel");
}

void trage_ein(Katalog& katalog, const std::string& name, const Katalogeintrag& eintrag)
{
    const auto thema = std::ranges::find(katalog, name, &Thema::name);
    if (thema == katalog.end()) katalog.push_back({name, {eintrag}});
    else thema->sammlungen.push_back(eintrag);
}

void ordne(Katalog& katalog)
{
    // The weakest rule comes first. Both partitions are stable, so the names stay in order within
    // each group, and the later one outranks the earlier: unreadable files go last even if one is
    // called a demo.
    std::ranges::sort(katalog, natuerlich_davor, &Thema::name);
    std::ranges::stable_partition(katalog, [](const Thema& t) { return std::ranges::any_of(t.sammlungen, ist_demo); });
    std::ranges::stable_partition(katalog, [](const Thema& t) { return t.name != thema_der_unlesbaren; });
}

}  // namespace

Katalog data_installierte_buttons_ermitteln(Lade& lader, bool mit_demos)
{
    const std::string ordner = sammlungsordner();
    Katalog katalog;
    for (const auto& datei : sammlungsdateien(ordner)) {
        const Sammlungsangaben angaben = lader.lade_neu(datei.stem().string(), ordner);
        // Folder and name are joined as plain text, just as for ticks from another folder, because
        // paths are compared letter by letter.
        const Katalogeintrag eintrag{angaben.buttontext, ordner + datei.filename().string(), angaben.karteikarten};
        if (mit_demos || !ist_demo(eintrag)) trage_ein(katalog, angaben.thema, eintrag);
    }
    ordne(katalog);
    return katalog;
}

const Thema* finde_thema(const Katalog& katalog, const std::string& name)
{
    const auto thema = std::ranges::find(katalog, name, &Thema::name);
    // Points into the catalogue, so it holds only as long as that lives and is not changed.
    return thema == katalog.end() ? nullptr : &*thema;
}

bool hat_karteikarten(const Thema& thema)
{
    return std::ranges::any_of(thema.sammlungen, &Katalogeintrag::karteikarten);
}

bool check_if_clickable(const Katalog& katalog) { return std::ranges::any_of(katalog, hat_karteikarten); }

std::vector<Katalogeintrag> nach_namen(const Thema& thema)
{
    std::vector<Katalogeintrag> folge = thema.sammlungen;
    // The second sort is stable, so the path decides between equal button texts.
    std::ranges::stable_sort(folge, natuerlich_davor, &Katalogeintrag::path);
    std::ranges::stable_sort(folge, natuerlich_davor, &Katalogeintrag::buttontext);
    return folge;
}

std::string name_aendern(std::string name)
{
    for (const auto& [alt, neu] : {std::pair{"ouml;", "ö"}, {"uuml;", "ü"}, {"auml;", "ä"}, {"szlig;", "ß"}})
        name = ersetze(std::move(name), alt, neu);
    return name;
}

std::string modulname_aus_path_gewinnen(const std::string& path)
{
    return std::filesystem::path(path).filename().string();
}

}  // namespace trumpwell
