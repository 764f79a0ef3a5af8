/*
 * Keeps the pictures on the canvas in step with the list of cards that should lie there. `zeige`
 * deletes what is no longer wanted, then moves, creates or raises the rest. `liegend_` has the
 * same order as Tk's stacking, from the lowest up, and each change to one must be made to the
 * other. The searches by position depend on this to tell which of two overlapping cards is on top.
 */
#include "tablefront/tisch/auslage.h"

#include <algorithm>
#include <utility>

namespace trumpwell {

std::vector<Auslage::Bild>::iterator Auslage::finde(Card karte)
{
    return std::ranges::find(liegend_, karte, &Bild::karte);
}

void Auslage::zeichne(const Bild& bild) const { canvas_("coords", bild.item, bild.ort.x, bild.oben()); }

// What lies right already isn't touched, so that Tk draws only the cards that have moved.
void Auslage::zeige(const std::vector<Kartenplatz>& plaetze)
{
    CardSet gewuenscht;
    for (const Kartenplatz& platz : plaetze) gewuenscht.add(platz.karte);
    std::erase_if(liegend_, [&](const Bild& bild) {
        if (gewuenscht.contains(bild.karte)) return false;
        canvas_("delete", bild.item);
        return true;
    });
    // Only wanted cards are left in the list by now, so a smaller count means that some are
    // missing. Their pictures are prepared before `lege` asks for them.
    if (gewuenscht.size() > std::ssize(liegend_)) bilder.bereite_vor(gewuenscht);

    std::optional<Card> darunter;
    for (const Kartenplatz& platz : plaetze) {
        lege(platz);
        // Each card has to lie above the one before it. From A B C to B A C, A is raised first,
        // giving B C A, and then C, giving B A C.
        if (darunter && finde(platz.karte) < finde(*darunter)) hebe(finde(platz.karte));
        darunter = platz.karte;
    }
}

void Auslage::lege(const Kartenplatz& platz)
{
    const auto& [karte, ort] = platz;
    if (const auto bild = finde(karte); bild != liegend_.end()) {
        // The new value leaves `herausgezogen` at false, so a card that moves goes back into its
        // row. One that keeps its place stays pulled out.
        if (bild->ort != ort) zeichne(*bild = {karte, bild->item, ort});
        return;
    }
    const int item =
        canvas_("create", "image", ort.x, ort.y, "-image", bilder.gesicht(karte), "-anchor", "nw", "-tags", tag);
    liegend_.push_back({karte, item, ort});
}

void Auslage::hebe(std::vector<Bild>::iterator bild)
{
    canvas_("raise", bild->item);
    // Repeats the raise in the list: the card goes to the end and the others keep their order. The
    // iterator then no longer points to it.
    std::rotate(bild, bild + 1, liegend_.end());
}

void Auslage::ziehe_heraus(Card karte)
{
    // Comes before the search, so the card pulled out earlier goes back even when the new one
    // doesn't lie here.
    stecke_zurueck();
    const auto bild = finde(karte);
    if (bild == liegend_.end()) return;
    bild->herausgezogen = true;
    zeichne(*bild);
}

void Auslage::stecke_zurueck()
{
    for (Bild& bild : liegend_)
        if (std::exchange(bild.herausgezogen, false)) zeichne(bild);
}

std::optional<Punkt> Auslage::ort(Card karte) const
{
    const auto bild = std::ranges::find(liegend_, karte, &Bild::karte);
    if (bild == liegend_.end()) return std::nullopt;
    return Punkt{bild->ort.x, bild->oben()};
}

bool Auslage::reicht_bis(const Bild& bild, Punkt ort, double abstand) const
{
    // The top follows the card as drawn, the bottom its place in the row. Pulled out from y = 100,
    // it is found from 80 down to 100 plus its height.
    return ort.x >= bild.ort.x - abstand && ort.x < bild.ort.x + bilder.breite() + abstand &&
           ort.y >= bild.oben() - abstand && ort.y < bild.ort.y + bilder.hoehe() + abstand;
}

std::optional<Card> Auslage::karte_bei(Punkt ort) const
{
    // Searched from the top down, because the upper of two overlapping cards is the one that
    // shows.
    const auto bild =
        std::find_if(liegend_.rbegin(), liegend_.rend(), [&](const Bild& b) { return reicht_bis(b, ort, 0); });
    return bild == liegend_.rend() ? std::nullopt : std::optional(bild->karte);
}

std::optional<Card> Auslage::unterste_karte_um(Punkt ort, double abstand) const
{
    const auto bild = std::ranges::find_if(liegend_, [&](const Bild& b) { return reicht_bis(b, ort, abstand); });
    return bild == liegend_.end() ? std::nullopt : std::optional(bild->karte);
}

}  // namespace trumpwell
