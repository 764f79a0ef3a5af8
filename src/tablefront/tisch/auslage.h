#pragma once

#include <map>
#include <optional>

#include "tablefront/tisch/kartenbilder.h"
#include "tablefront/tisch/tischbild.h"
#include "tk/widget.h"

namespace trumpwell {

// The cards that lie face up on the canvas, each as one picture. What is asked of a card that doesn't lie there does
// nothing.
class Auslage
{
  public:
    static constexpr const char* tag = "karte";  // on all of them

    explicit Auslage(const tk::Widget& canvas) : canvas_(canvas) {}

    Kartenbilder bilder;

    void lege(Card karte, Punkt ort);  // on top of everything
    void lege(const Kartenreihe& reihe, double abstand);
    void verschiebe(Card karte, double dx, double dy);
    void hebe(Card karte);  // on top of everything
    void entferne(Card karte);
    void vergiss_alle() { dict_obj_e_.clear(); }  // the canvas has been cleared

    bool liegt(Card karte) const { return dict_obj_e_.contains(karte); }
    std::optional<Punkt> ort(Card karte) const;     // of its top left corner
    std::optional<Card> karte_bei(Punkt ort) const;  // the one that shows there
    std::optional<Card> karte_unter_zeiger() const;

  private:
    std::optional<Card> karte_von(int item) const;

    const tk::Widget& canvas_;
    std::map<Card, int> dict_obj_e_;  // a card's item
};

}  // namespace trumpwell
