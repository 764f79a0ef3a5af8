/*
 * Records answers in the state of a collection and sorts its cards into what is open on a day.
 * trage_antwort_ein compares a card's old state with its new one, passes the resulting counts to
 * zaehle and then replaces the state. sichte changes nothing: it reads the cards and the day's
 * counts, so what is left of the limits shrinks as new and repeated cards are recorded.
 */
#include "lernkartei/lernstand.h"

#include <algorithm>
#include <utility>

namespace trumpwell {

namespace {

void addiere(Dauer& summe, const Dauer& dauer)
{
    summe.antworten += dauer.antworten;
    summe.sekunden += dauer.sekunden;
}

// Keeps the first cards, as many as are left of the limit, and says how many lie beyond it.
int kuerze(std::vector<int>& karten, std::int64_t frei)
{
    // With 5 cards and 3 left, 2 are cut. A limit already overrun leaves a negative rest, which
    // counts as 0 and cuts all.
    const auto darueber = std::ssize(karten) - std::clamp<std::int64_t>(frei, 0, std::ssize(karten));
    karten.erase(karten.end() - darueber, karten.end());
    return static_cast<int>(darueber);
}

using NachFaelligkeit = std::vector<std::pair<std::int64_t, int>>;  // when a card is due, and its number

std::vector<int> der_reihe_nach(NachFaelligkeit karten)
{
    // Pairs compare by due time first, then by number, which settles ties.
    std::ranges::sort(karten);
    std::vector<int> nummern;
    for (const auto& [faellig, nummer] : karten) nummern.push_back(nummer);
    return nummern;
}

}  // namespace

Lernzahlen& Lernzahlen::operator+=(const Lernzahlen& andere)
{
    antworten += andere.antworten;
    falsch += andere.falsch;
    neue += andere.neue;
    wiederholte += andere.wiederholte;
    erneut_gelernte += andere.erneut_gelernte;
    alte += andere.alte;
    alte_richtig += andere.alte_richtig;
    addiere(fragen, andere.fragen);
    addiere(reizungen, andere.reizungen);
    return *this;
}

Reife Lernstand::reife(int nummer) const
{
    const auto karte = karten.find(nummer);
    return karte == karten.end() ? Reife{} : karte->second.reife;
}

Lernzahlen Lernstand::zahlen_am(Tag heute) const
{
    if (heute == tag) return am_tag;
    return heute == voriger_tag ? am_vorigen_tag : Lernzahlen{};
}

void Lernstand::trage_antwort_ein(int nummer, Bewertung bewertung, const Reife& danach, Zeitpunkt jetzt, Tag heute)
{
    // Must be asked before operator[] below creates the card.
    const bool neu = !karten.contains(nummer), falsch = bewertung == Bewertung::again;
    Kartenstand& karte = karten[nummer];
    // The counts need the old state, so they are made before the card is overwritten. A second
    // answer on the same day is no further repetition.
    Lernzahlen zahlen;
    zahlen.antworten = 1;
    zahlen.falsch = falsch;
    zahlen.neue = neu;
    zahlen.wiederholte = !neu && karte.letzter_tag != heute;
    zahlen.erneut_gelernte = karte.reife.status == Lernstatus::relearning && danach.status == Lernstatus::learned;
    zahlen.alte = karte.reife.alt();
    zahlen.alte_richtig = karte.reife.alt() && !falsch;
    zaehle(zahlen, heute);
    lerntage.trage_ein(heute);

    karte.reife = danach;
    karte.letzte_antwort = bewertung;
    karte.beantwortet = jetzt;
    karte.letzter_tag = heute;
    if (neu) karte.erster_tag = heute;
    // A date later than today is pulled back to today, even if the answer was right.
    if (falsch || karte.vergessen_am > heute) karte.vergessen_am = heute;
}

void Lernstand::zaehle(const Lernzahlen& zahlen, Tag heute)
{
    if (heute != tag) {
        // zahlen_am must still see the old tag and voriger_tag, so the counts change before the
        // days. With 100 current and 99 before it, going back to 99 swaps the two; going on to 101
        // starts am_tag empty.
        am_vorigen_tag = std::exchange(am_tag, zahlen_am(heute));
        voriger_tag = std::exchange(tag, heute);
    }
    am_tag += zahlen;
    gesamt += zahlen;
}

Sichtung sichte(const Lernstand& stand, const std::vector<int>& haende, const Pensum& pensum)
{
    Sichtung sichtung;
    NachFaelligkeit angefangene, wiederholungen;
    for (const int nummer : haende) {
        const auto eintrag = stand.karten.find(nummer);
        if (eintrag == stand.karten.end()) {
            sichtung.neue.push_back(nummer);
            continue;
        }
        const Kartenstand& karte = eintrag->second;
        if (pensum.nur_neue && karte.erster_tag != pensum.heute) continue;
        const Tag faellig = karte.faellig_am(pensum.heute);
        // A step of minutes left from an earlier day has 0 days, so it is due and comes as a
        // repetition, under the limit. A card due on 103 is taken from 101 on if vorauslernen is
        // 2.
        if (karte.letzter_tag != pensum.heute) {
            if (faellig - pensum.heute <= pensum.vorauslernen) wiederholungen.emplace_back(faellig, nummer);
        } else if (faellig == pensum.heute) {
            angefangene.emplace_back(karte.faellig_um(), nummer);
        } else {
            ++sichtung.erledigt;
        }
    }
    sichtung.angefangene = der_reihe_nach(std::move(angefangene));
    sichtung.wiederholungen = der_reihe_nach(std::move(wiederholungen));

    const Lernzahlen bisher = stand.zahlen_am(pensum.heute);
    // What was done today uses up the limit: 20 allowed, 5 seen, 15 left.
    sichtung.neue_ueber_grenzwert = kuerze(sichtung.neue, pensum.neue_karten - bisher.neue);
    sichtung.wiederholungen_ueber_grenzwert =
        kuerze(sichtung.wiederholungen, pensum.wiederholungen - bisher.wiederholte);
    return sichtung;
}

}  // namespace trumpwell
