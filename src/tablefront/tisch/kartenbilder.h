#pragma once

#include <filesystem>
#include <map>
#include <optional>

#include "bridge/card.h"
#include "tk/image.h"

namespace trumpwell {

std::filesystem::path bilddatei(std::string_view name);  // of the pictures beside the program: "Pik As", "ruecken"

// The pictures of the cards at the table's present size. Each is decoded once and scaled once for each size.
class Kartenbilder
{
  public:
    // Pictures of another size vanish wherever they are shown.
    void setze_groesse(int breite, int hoehe);

    int breite() const { return breite_; }
    int hoehe() const { return hoehe_; }

    void bereite_vor(CardSet karten);  // quicker than one by one
    const tk::Image& gesicht(Card karte);
    const tk::Image& ruecken();
    const tk::Image& ruecken_quer();  // lying on its side

  private:
    int breite_ = 140, hoehe_ = 187;
    tk::Album album_;
    std::map<Card, tk::Image> gesichter_;
    std::optional<tk::Image> ruecken_, ruecken_quer_;
};

}  // namespace trumpwell
