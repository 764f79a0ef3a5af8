#include "tablefront/tisch/kartenbilder.h"

#include "basis/dateien.h"
#include "bridge/cardtables.h"

namespace trumpwell {

namespace {

std::vector<std::filesystem::path> aufrechte_bilder()
{
    std::vector dateien{bilddatei("ruecken")};
    for (const std::string& name : allekarten()) dateien.push_back(bilddatei(name));
    return dateien;
}

}  // namespace

std::filesystem::path bilddatei(std::string_view name)
{
    return dateipfad(get_script_dir() + "/karten/" + std::string(name) + ".png");
}

Kartenbilder::Kartenbilder() : album_(aufrechte_bilder()), quer_({bilddatei("rueckenow")}) {}

void Kartenbilder::setze_groesse(int breite, int hoehe)
{
    if (breite == breite_ && hoehe == hoehe_) return;
    breite_ = breite, hoehe_ = hoehe;
    gesichter_.clear();
    ruecken_.reset();
    ruecken_quer_.reset();
}

const tk::Image& Kartenbilder::gesicht(Card karte)
{
    if (!gesichter_.contains(karte))
        gesichter_.emplace(karte, album_.image(bilddatei(kartdict_str_obj_inv(karte)), breite_, hoehe_));
    return gesichter_.at(karte);
}

const tk::Image& Kartenbilder::ruecken()
{
    if (!ruecken_) ruecken_ = album_.image(bilddatei("ruecken"), breite_, hoehe_);
    return *ruecken_;
}

const tk::Image& Kartenbilder::ruecken_quer()
{
    if (!ruecken_quer_) ruecken_quer_ = quer_.image(bilddatei("rueckenow"), hoehe_, breite_);
    return *ruecken_quer_;
}

}  // namespace trumpwell
