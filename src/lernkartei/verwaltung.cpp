/*
 * Runs the learning over the chosen collections: it picks the next card, previews and records
 * ratings, and sums up progress. waehle_sammlungen comes first, since choosing and counting cards
 * walk the collections it stores. get_card then hands out a card without recording anything, and
 * bewerte takes that card back, fixes the day, counts the time and either records the answer or
 * moves the card within the round of forgotten ones. Plan and states sit in stores that are read
 * with lies and changed through aendere; speichere saves them all.
 */
#include "lernkartei/verwaltung.h"

#include <algorithm>
#include <cmath>
#include <exception>
#include <set>
#include <tuple>

#include "basis/versuche.h"

namespace trumpwell {

namespace fs = std::filesystem;

namespace {

constexpr const char* endung = ".json";

int grenzwert_am(Tag heute, const Tagesgrenzwert& nur_heute, int sonst)
{
    return nur_heute.tag == heute ? nur_heute.karten : sonst;
}

// A kind of card that hasn't been answered yet is taken to need as long as the other.
double sekunden_je_antwort(const Dauer& art, const Dauer& andere)
{
    const Dauer& dauer = art.antworten > 0 ? art : andere;
    return dauer.antworten > 0 ? std::max(0.0, double(dauer.sekunden) / double(dauer.antworten)) : 0;
}

void bewerte_vergessene(VergesseneKarten& runde, const Kartenname& name, Bewertung bewertung)
{
    // A card that isn't in the round changes nothing. "again" puts it at the end, so the others
    // come before it returns; any other rating takes it out.
    if (std::erase(runde.offen, name) == 0) return;
    if (bewertung == Bewertung::again) runde.offen.push_back(name);
    else ++runde.erledigt;
}

}  // namespace

Karteikartenverwaltung::Karteikartenverwaltung(std::function<Zeitpunkt()> uhr, std::function<int(int, int)> zufall)
    : uhr_(std::move(uhr)),
      zufall_(std::move(zufall)),
      ordner_(dateipfad(get_app_data_dir() + "/karteikarten")),
      plan_(dateipfad(get_app_data_dir() + "/settings/karteikarten.json"))
{}

// Neither a time zone further west nor a later start of the day brings yesterday back. A clock that has gone back by
// more had been wrong.
Tag Karteikartenverwaltung::heute() const
{
    const Lernplan& plan = plan_.lies();
    const Tag tag = lerntag(jetzt(), plan.werte.startzeit_tag);
    // If the last change was on 100, a computed 99 still counts as 100, but 98 is taken as it is.
    return tag + 1 == plan.geaendert_am ? plan.geaendert_am : tag;
}

// heute() leans on this date, so it is set before anything is recorded. When it is already right,
// the plan isn't touched.
void Karteikartenverwaltung::merke_tag()
{
    const Tag tag = heute();
    if (plan_.lies().geaendert_am != tag) plan_.aendere([tag](Lernplan& plan) { plan.geaendert_am = tag; });
}

Pensum Karteikartenverwaltung::pensum(const Lernmodus& im_modus) const
{
    const Grenzwerte grenzen = grenzwerte();
    return {heute(), grenzen.neue_karten, grenzen.wiederholungen, im_modus.vorauslernen, im_modus.nur_neue};
}

Ablage<Lernstand>& Karteikartenverwaltung::ablage(const std::string& sammlung) const
{
    return staende_.try_emplace(sammlung, ordner_ / (sammlung + endung)).first->second;
}

Sichtung Karteikartenverwaltung::sichte_sammlung(const std::string& sammlung, const Pensum& pensum) const
{
    return sichte(ablage(sammlung).lies(), gewaehlte_.at(sammlung).nummern, pensum);
}

void Karteikartenverwaltung::waehle_sammlungen(const std::vector<Haendesammlung>& sammlungen)
{
    modus = {};
    pack.clear();
    gewaehlte_.clear();
    for (const auto& [name, haende] : sammlungen) {
        Stapel stapel{haende, {}};
        for (const auto& [nummer, hand] : haende)
            if (hand->ist_karte()) stapel.nummern.push_back(nummer);
        if (stapel.nummern.empty()) continue;
        gewaehlte_[name] = std::move(stapel);
        // A collection that has never been learnt stays without hands until its first rating; one
        // that has been gets its list brought up to date here.
        if (!ablage(name).lies().haende.empty()) trage_haende_ein(name);
    }
}

void Karteikartenverwaltung::trage_haende_ein(const std::string& sammlung)
{
    const std::vector<int>& nummern = gewaehlte_.at(sammlung).nummern;
    if (ablage(sammlung).lies().haende != nummern)
        ablage(sammlung).aendere([nummern](Lernstand& stand) { stand.haende = nummern; });
}

// Steps whose time has come go first, then reviews, then new cards from the collection that has given the fewest today.
// A step is cut short only when nothing else is left, and that of the card just rated as the very last.
std::optional<Kartenname> Karteikartenverwaltung::naechste_nach_plan() const
{
    // The order of these values is the order of precedence, as the set compares them first.
    enum class Rang { stufe, wiederholung, neu, vorzeitig, soeben };
    // The number in the middle is a time for steps, a day for reviews and a count for new cards;
    // it decides only within one rank. The name settles ties.
    std::set<std::tuple<Rang, std::int64_t, Kartenname>> bewerber;
    const Pensum heutiges = pensum(modus);
    const Zeitpunkt zeit = jetzt();
    for (const auto& [sammlung, stapel] : gewaehlte_) {
        const Lernstand& stand = ablage(sammlung).lies();
        const Sichtung sichtung = sichte(stand, stapel.nummern, heutiges);
        for (const int nummer : sichtung.angefangene) {
            const Kartenname name{sammlung, nummer};
            const Zeitpunkt faellig = stand.karten.at(nummer).faellig_um();
            const Rang wartend = name == zuletzt_bewertet_ ? Rang::soeben : Rang::vorzeitig;
            bewerber.emplace(faellig <= zeit ? Rang::stufe : wartend, faellig, name);
        }
        if (!sichtung.wiederholungen.empty()) {
            const int nummer = sichtung.wiederholungen.front();
            bewerber.emplace(Rang::wiederholung, stand.karten.at(nummer).faellig_am(heutiges.heute),
                             Kartenname{sammlung, nummer});
        }
        // With 3 new cards from one collection and 2 from another today, the second is next.
        if (!sichtung.neue.empty())
            bewerber.emplace(Rang::neu, stand.zahlen_am(heutiges.heute).neue,
                             Kartenname{sammlung, sichtung.neue.front()});
    }
    if (bewerber.empty()) return std::nullopt;
    return std::get<Kartenname>(*bewerber.begin());
}

std::optional<Karteikarte> Karteikartenverwaltung::get_card() const
{
    if (!continuous_learning && pack.size() >= packgroesse) return std::nullopt;
    if (modus.vergessene && modus.vergessene->offen.empty()) return std::nullopt;
    const std::optional<Kartenname> name = modus.vergessene ? modus.vergessene->offen.front() : naechste_nach_plan();
    if (!name) return std::nullopt;

    Karteikarte karte;
    karte.name = *name;
    karte.hand = gewaehlte_.at(name->sammlung).haende.at(name->nummer);
    karte.vergessene = modus.vergessene.has_value();
    // Drawn once and kept in the card, so that intervalltext and bewerte work with the same
    // interval.
    karte.streuung = zufall_(-groesste_streuung, groesste_streuung);
    const Lernstand& stand = ablage(name->sammlung).lies();
    if (const auto bekannt = stand.karten.find(name->nummer); bekannt != stand.karten.end()) {
        karte.status = bekannt->second.reife.status;
        karte.letzte_antwort = bekannt->second.letzte_antwort;
        // Due on 105 and today 103 gives 2; an overdue card gives 0.
        karte.verfrueht = std::max(0, bekannt->second.faellig_am(heute()) - heute());
    }
    return karte;
}

// Uses the same sorting as get_card, so a card that is beyond the limits, settled for today or
// from a collection no longer chosen isn't open. In a round only its own list counts.
bool Karteikartenverwaltung::ist_offen(const Karteikarte& karte) const
{
    if (modus.vergessene) return std::ranges::count(modus.vergessene->offen, karte.name) > 0;
    if (!gewaehlte_.contains(karte.name.sammlung)) return false;
    const Sichtung sichtung = sichte_sammlung(karte.name.sammlung, pensum(modus));
    const auto unter = [&](const std::vector<int>& nummern) {
        return std::ranges::count(nummern, karte.name.nummer) > 0;
    };
    return unter(sichtung.angefangene) || unter(sichtung.wiederholungen) || unter(sichtung.neue);
}

Reife Karteikartenverwaltung::reife_nach(const Karteikarte& karte, Bewertung bewertung) const
{
    // Starts from the stored state; the status in the card is only a copy from when it was handed
    // out.
    const Reife bisher = ablage(karte.name.sammlung).lies().reife(karte.name.nummer);
    return schedule(bisher, bewertung, plan_.lies().werte, karte.streuung, karte.verfrueht);
}

std::string Karteikartenverwaltung::intervalltext(const Karteikarte& karte, Bewertung bewertung) const
{
    // A round leaves the card's schedule as it is, so there is no interval to show.
    if (karte.vergessene) return bewertung == Bewertung::again ? "noch einmal" : "nach Plan";
    return abstandstext(reife_nach(karte, bewertung).abstand);
}

// A clock that was set back gives a time below 0, which counts as it is.
void Karteikartenverwaltung::trage_zeit_ein(const Karteikarte& karte, std::int64_t sekunden)
{
    const Planwerte& werte = plan_.lies().werte;
    const int hoechstens =
        karte.nur_reizung() ? werte.maximale_beantwortungszeit_reizung : werte.maximale_beantwortungszeit;
    // zahlen.antworten stays 0: the answer itself is counted by trage_antwort_ein, which isn't
    // called in a round. With a maximum of 60, 90 seconds count as 60.
    Lernzahlen zahlen;
    Dauer& dauer = karte.nur_reizung() ? zahlen.reizungen : zahlen.fragen;
    dauer = {1, std::min<std::int64_t>(sekunden, hoechstens)};
    ablage(karte.name.sammlung).aendere([zahlen, tag = heute()](Lernstand& stand) { stand.zaehle(zahlen, tag); });
}

void Karteikartenverwaltung::trage_antwort_ein(const Karteikarte& karte, Bewertung bewertung)
{
    const Reife danach = reife_nach(karte, bewertung);
    const auto eintrag = [=, nummer = karte.name.nummer, zeit = jetzt(), tag = heute()](Lernstand& stand) {
        stand.trage_antwort_ein(nummer, bewertung, danach, zeit, tag);
    };
    ablage(karte.name.sammlung).aendere(eintrag);
}

void Karteikartenverwaltung::bewerte(const Karteikarte& karte, Bewertung bewertung, std::int64_t sekunden)
{
    merke_tag();
    if (gewaehlte_.contains(karte.name.sammlung)) trage_haende_ein(karte.name.sammlung);
    trage_zeit_ein(karte, sekunden);
    // A rating in a round never reaches the schedule. If the round has ended meanwhile, only the
    // time is kept.
    if (!karte.vergessene) trage_antwort_ein(karte, bewertung);
    else if (modus.vergessene) bewerte_vergessene(*modus.vergessene, karte.name, bewertung);

    zuletzt_bewertet_ = karte.name;
    pack.push_back(bewertung);
    // In continuous learning a full pack makes way for the next; otherwise it stays full and
    // get_card gives nothing more.
    if (continuous_learning && pack.size() >= packgroesse) pack.clear();
}

// One file that can't be written doesn't keep the others from the disk.
void Karteikartenverwaltung::speichere()
{
    std::exception_ptr fehler;
    const auto schreibe = [&](auto& datei) {
        try {
            datei.speichere();
        } catch (const std::exception&) {
            // Of several failures the last one is raised, after every file has been tried.
            fehler = std::current_exception();
        }
    };
    schreibe(plan_);
    for (auto& [sammlung, stand] : staende_) schreibe(stand);
    if (fehler) std::rethrow_exception(fehler);
}

// With 2 days on day 100, cards forgotten from 98 on are taken, whether or not they have been
// learnt again since. Cards whose hand is gone are left out by a binary search, which needs the
// collection's numbers in ascending order.
VergesseneKarten Karteikartenverwaltung::vergessene_karten(int tage) const
{
    VergesseneKarten runde;
    const Tag tag = heute();
    for (const auto& [sammlung, stapel] : gewaehlte_)
        for (const auto& [nummer, karte] : ablage(sammlung).lies().karten)
            if (karte.vergessen_am && tag - *karte.vergessen_am <= tage &&
                std::ranges::binary_search(stapel.nummern, nummer))
                runde.offen.push_back({sammlung, nummer});
    return runde;
}

Fortschritt Karteikartenverwaltung::fortschritt(const Lernmodus& im_modus) const
{
    if (im_modus.vergessene)
        return {im_modus.vergessene->erledigt, static_cast<int>(im_modus.vergessene->offen.size())};
    Fortschritt summe;
    const Pensum heutiges = pensum(im_modus);
    for (const auto& [sammlung, stapel] : gewaehlte_) {
        const Sichtung sichtung = sichte_sammlung(sammlung, heutiges);
        summe.erledigt += sichtung.erledigt;
        summe.offen += sichtung.offen();
    }
    return summe;
}

Vorrat Karteikartenverwaltung::vorrat(Grenzwerte grenzwerte) const
{
    Vorrat summe;
    // The limits come from the caller, so the effect of others can be seen before they are set.
    // Neither learning ahead nor the restriction to new cards applies here.
    const Pensum heutiges{heute(), grenzwerte.neue_karten, grenzwerte.wiederholungen};
    for (const auto& [sammlung, stapel] : gewaehlte_) {
        const Sichtung sichtung = sichte_sammlung(sammlung, heutiges);
        summe.neue += static_cast<int>(sichtung.neue.size()) + sichtung.neue_ueber_grenzwert;
        summe.neue_ueber_grenzwert += sichtung.neue_ueber_grenzwert;
        summe.wiederholungen_ueber_grenzwert += sichtung.wiederholungen_ueber_grenzwert;
    }
    return summe;
}

// The way is counted in answers: a new card has them all before it, an old one none.
Lerndauer Karteikartenverwaltung::gesamte_lerndauer() const
{
    const Planwerte werte = plan_.lies().werte;
    const int je_karte = fehlende_antworten({}, werte);
    double alle = 0, fragen = 0, reizungen = 0;
    Lernzahlen bisher;
    for (const auto& [sammlung, stapel] : gewaehlte_) {
        const Lernstand& stand = ablage(sammlung).lies();
        bisher += stand.gesamt;
        for (const int nummer : stapel.nummern) {
            const int fehlende =
                stand.karten.contains(nummer) ? fehlende_antworten(stand.reife(nummer), werte) : je_karte;
            (stapel.haende.at(nummer)->nur_reizung ? reizungen : fragen) += fehlende;
            // If a card lacks more answers than a new one, the larger number keeps the share done
            // from falling below 0.
            alle += std::max(je_karte, fehlende);
        }
    }
    if (alle == 0) return {};
    // Rounded down, so that 1 appears only when no answer is missing: 0.9996 becomes 0.999.
    return {std::floor(1000 * (alle - fragen - reizungen) / alle) / 1000,
            fragen * sekunden_je_antwort(bisher.fragen, bisher.reizungen) +
                reizungen * sekunden_je_antwort(bisher.reizungen, bisher.fragen)};
}

Statistik Karteikartenverwaltung::statistik() const
{
    // Opens a store for each state file in the folder, so that collections not chosen count as
    // well.
    versuche([&] {
        for (const auto& datei : fs::directory_iterator(ordner_))
            if (datei.path().extension() == endung) ablage(datei.path().stem().string());
    });
    Statistik summe;
    Lerntage lerntage;
    const Tag tag = heute();
    for (auto& [sammlung, datei] : staende_) {
        const Lernstand& stand = datei.lies();
        summe.heute += stand.zahlen_am(tag);
        summe.gesamt += stand.gesamt;
        // Merged by date, so a day on which two collections were learnt counts once.
        lerntage += stand.lerntage;
        if (gewaehlte_.contains(sammlung)) summe.heute_gewaehlte += stand.zahlen_am(tag);
    }
    summe.lerntage = lerntage.anzahl();
    return summe;
}

Sammlungsstand Karteikartenverwaltung::sammlungsstand(const std::string& modulname) const
{
    const Lernstand& stand = ablage(fs::path(modulname).stem().string() + "_hs").lies();
    // Goes by the hands stored with the state, so the collection needn't be chosen. Of the current
    // mode only learning ahead is taken over.
    const Sichtung sichtung = sichte(stand, stand.haende, pensum({.vorauslernen = modus.vorauslernen}));
    return {static_cast<int>(stand.haende.size()), 100 - Fortschritt{sichtung.erledigt, sichtung.offen()}.prozent()};
}

Grenzwerte Karteikartenverwaltung::grenzwerte() const
{
    const Tag tag = heute();
    const Lernplan& plan = plan_.lies();
    return {grenzwert_am(tag, plan.neue_karten_nur_heute, plan.werte.neue_karten_pro_tag),
            grenzwert_am(tag, plan.wiederholungen_nur_heute, plan.werte.maximale_wiederholungen_pro_tag)};
}

void Karteikartenverwaltung::setze_neue_karten_nur_heute(int karten)
{
    merke_tag();
    // Reading the plan refuses a limit outside these bounds, so it is forced into them: -5 becomes
    // 0.
    const Tagesgrenzwert grenzwert{heute(), std::clamp(karten, 0, hoechster_grenzwert)};
    plan_.aendere([grenzwert](Lernplan& plan) { plan.neue_karten_nur_heute = grenzwert; });
}

void Karteikartenverwaltung::setze_wiederholungen_nur_heute(int karten)
{
    merke_tag();
    const Tagesgrenzwert grenzwert{heute(), std::clamp(karten, 0, hoechster_grenzwert)};
    plan_.aendere([grenzwert](Lernplan& plan) { plan.wiederholungen_nur_heute = grenzwert; });
}

Planwerte Karteikartenverwaltung::planwerte() const
{
    Planwerte werte = plan_.lies().werte;
    // Gives the limit that holds today in place of the lasting one; setze_planwerte recognises it
    // when it comes back unchanged.
    werte.maximale_wiederholungen_pro_tag = grenzwerte().wiederholungen;
    return werte;
}

void Karteikartenverwaltung::setze_planwerte(Planwerte werte)
{
    Lernplan neu{std::move(werte), {}, {}, heute()};
    // Lasting 200, today 50: planwerte gives 50. If 50 comes back, both stay; if 80 comes, it
    // becomes the lasting limit and the one for today ends. The day's limit for new cards ends
    // either way.
    if (neu.werte.maximale_wiederholungen_pro_tag == grenzwerte().wiederholungen) {
        neu.werte.maximale_wiederholungen_pro_tag = plan_.lies().werte.maximale_wiederholungen_pro_tag;
        neu.wiederholungen_nur_heute = plan_.lies().wiederholungen_nur_heute;
    }
    plan_.aendere([neu](Lernplan& plan) { plan = neu; });
}

void Karteikartenverwaltung::set_default_values()
{
    // Ends the limits for today as well, but sets the date, on which heute() depends.
    plan_.aendere([tag = heute()](Lernplan& plan) { plan = {{}, {}, {}, tag}; });
}

}  // namespace trumpwell
