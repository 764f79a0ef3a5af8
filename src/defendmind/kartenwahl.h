#pragma once

#include <optional>

#include "bridge/cardtables.h"

namespace trumpwell {

// What a chooser found: nothing yet, a card, or the word that it looked and has none to offer.
class Kartenwahl
{
  public:
    enum class Vermerk { keiner, nicht_gewaehlt, kein_bedienzwang };

    Kartenwahl() = default;
    Kartenwahl(Card karte) : karte_(karte) {}
    Kartenwahl(std::optional<Card> karte) : karte_(karte) {}
    Kartenwahl(Vermerk vermerk) : vermerk_(vermerk) {}

    explicit operator bool() const { return karte_.has_value(); }  // is it a card?
    bool leer() const { return !karte_ && vermerk_ == Vermerk::keiner; }
    Vermerk vermerk() const { return vermerk_; }
    Card operator*() const { return karte_.value(); }
    const Card* operator->() const { return &karte_.value(); }
    std::optional<Card> karte() const { return karte_; }
    bool operator==(const Kartenwahl&) const = default;

  private:
    std::optional<Card> karte_;
    Vermerk vermerk_ = Vermerk::keiner;
};

std::string werttext(const Kartenwahl& wahl);

}  // namespace trumpwell
