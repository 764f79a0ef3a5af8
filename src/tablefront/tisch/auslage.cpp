#include "tablefront/tisch/auslage.h"

namespace trumpwell {

void Auslage::lege(Card karte, Punkt ort)
{
    entferne(karte);
    dict_obj_e_[karte] =
        canvas_("create", "image", ort.x, ort.y, "-image", bilder.gesicht(karte), "-anchor", "nw", "-tags", tag);
}

void Auslage::lege(const Kartenreihe& reihe, double abstand)
{
    Punkt ort = reihe.anfang;
    for (const Card karte : reihe.karten) {
        lege(karte, ort);
        ort.x += abstand;
    }
}

void Auslage::verschiebe(Card karte, double dx, double dy)
{
    if (liegt(karte)) canvas_("move", dict_obj_e_.at(karte), dx, dy);
}

void Auslage::hebe(Card karte)
{
    if (liegt(karte)) canvas_("raise", dict_obj_e_.at(karte));
}

void Auslage::entferne(Card karte)
{
    if (const auto eintrag = dict_obj_e_.extract(karte)) canvas_("delete", eintrag.mapped());
}

std::optional<Punkt> Auslage::ort(Card karte) const
{
    if (!liegt(karte)) return std::nullopt;
    const std::vector<double> xy = canvas_("coords", dict_obj_e_.at(karte));
    return Punkt{xy.at(0), xy.at(1)};
}

std::optional<Card> Auslage::karte_bei(Punkt ort) const
{
    const std::vector<int> items = canvas_("find", "overlapping", ort.x, ort.y, ort.x, ort.y);
    return items.empty() ? std::nullopt : karte_von(items.back());
}

std::optional<Card> Auslage::karte_unter_zeiger() const
{
    const std::vector<int> items = canvas_("find", "withtag", "current");
    return items.empty() ? std::nullopt : karte_von(items.front());
}

std::optional<Card> Auslage::karte_von(int item) const
{
    for (const auto& [karte, ihr_item] : dict_obj_e_)
        if (ihr_item == item) return karte;
    return std::nullopt;
}

}  // namespace trumpwell
