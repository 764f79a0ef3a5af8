/*
 * Puts a choice into words: a card goes before any note, and a choice with neither reads "[]".
 */
#include "defendmind/kartenwahl.h"

namespace trumpwell {

std::string werttext(const Kartenwahl& wahl)
{
    if (wahl) return werttext(*wahl);
    switch (wahl.vermerk()) {
        case Kartenwahl::Vermerk::nicht_gewaehlt: return "nicht gewählt";
        case Kartenwahl::Vermerk::kein_bedienzwang: return "kein Bedienzwang!";
        case Kartenwahl::Vermerk::keiner: break;
    }
    return "[]";
}

}  // namespace trumpwell
