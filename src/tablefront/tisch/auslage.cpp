#include "tablefront/tisch/auslage.h"

#include <algorithm>
#include <utility>

namespace trumpwell {

std::vector<Auslage::Bild>::iterator Auslage::finde(Card karte)
{
    return std::ranges::find(liegend_, karte, &Bild::karte);
}

void Auslage::zeichne(const Bild& bild) const { canvas_("coords", bild.item, bild.ort.x, bild.oben()); }

void Auslage::lege(Card karte, Punkt ort)
{
    entferne(karte);
    const int item =
        canvas_("create", "image", ort.x, ort.y, "-image", bilder.gesicht(karte), "-anchor", "nw", "-tags", tag);
    liegend_.push_back({karte, item, ort});
}

void Auslage::lege(const Kartenreihe& reihe, double abstand)
{
    Punkt ort = reihe.anfang;
    for (const Card karte : reihe.karten) {
        lege(karte, ort);
        ort.x += abstand;
    }
}

void Auslage::verschiebe(Card karte, double dx)
{
    const auto bild = finde(karte);
    if (bild == liegend_.end()) return;
    bild->ort.x += dx;
    zeichne(*bild);
}

void Auslage::hebe(Card karte)
{
    const auto bild = finde(karte);
    if (bild == liegend_.end()) return;
    canvas_("raise", bild->item);
    std::rotate(bild, bild + 1, liegend_.end());
}

void Auslage::entferne(Card karte)
{
    const auto bild = finde(karte);
    if (bild == liegend_.end()) return;
    canvas_("delete", bild->item);
    liegend_.erase(bild);
}

void Auslage::entferne_alle()
{
    canvas_("delete", tag);
    liegend_.clear();
}

void Auslage::ziehe_heraus(Card karte)
{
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
    return ort.x >= bild.ort.x - abstand && ort.x < bild.ort.x + bilder.breite() + abstand &&
           ort.y >= bild.oben() - abstand && ort.y < bild.ort.y + bilder.hoehe() + abstand;
}

std::optional<Card> Auslage::karte_bei(Punkt ort) const
{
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
