/*
 * Loads card pictures on demand and keeps them for the current size. setze_groesse drops all that
 * is held, and the next request fetches it anew from album_. bereite_vor only readies the album;
 * the getters still fill the store.
 */
#include "tablefront/tisch/kartenbilder.h"

#include "basis/dateien.h"
#include "bridge/cardtables.h"

namespace trumpwell {

namespace {

std::filesystem::path kartendatei(Card karte) { return bilddatei(kartdict_str_obj_inv(karte)); }

}  // namespace

std::filesystem::path bilddatei(std::string_view name)
{
    return dateipfad(get_script_dir() + "/karten/" + std::string(name) + ".png");
}

void Kartenbilder::setze_groesse(int breite, int hoehe)
{
    // Without this, a call with the same size would make pictures on show vanish.
    if (breite == breite_ && hoehe == hoehe_) return;
    breite_ = breite, hoehe_ = hoehe;
    gesichter_.clear();
    ruecken_.reset();
    ruecken_quer_.reset();
}

void Kartenbilder::bereite_vor(CardSet karten)
{
    std::vector dateien{bilddatei("ruecken")};
    for (const Card karte : karten)
        if (!gesichter_.contains(karte)) dateien.push_back(kartendatei(karte));
    album_.prepare(dateien, breite_, hoehe_);
}

const tk::Image& Kartenbilder::gesicht(Card karte)
{
    // References handed out stay valid while other cards are added to the map, until setze_groesse
    // clears it.
    if (!gesichter_.contains(karte)) gesichter_.emplace(karte, album_.image(kartendatei(karte), breite_, hoehe_));
    return gesichter_.at(karte);
}

const tk::Image& Kartenbilder::ruecken()
{
    if (!ruecken_) ruecken_ = album_.image(bilddatei("ruecken"), breite_, hoehe_);
    return *ruecken_;
}

const tk::Image& Kartenbilder::ruecken_quer()
{
    // Width and height change places: cards of 140 by 187 need a back of 187 by 140.
    if (!ruecken_quer_) ruecken_quer_ = album_.image(bilddatei("rueckenow"), hoehe_, breite_);
    return *ruecken_quer_;
}

}  // namespace trumpwell
