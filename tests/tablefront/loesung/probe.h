#pragma once

#include "basis/dateien.h"
#include "basis/text.h"
#include "sammlung/lader.h"

namespace trumpwell {

// The text of the collection beside this file, for a user in that seat.
inline std::string probesammlung(const std::string& spieler = "sued")
{
    return ersetze(lies_datei(TESTDATEN "/loesung/Probe.twh"), R"("spieler": "sued")",
                   R"("spieler": ")" + spieler + '"');
}

inline Hand probehand() { return lies_sammlung(probesammlung()).haende.at(1); }

}  // namespace trumpwell
