#pragma once

namespace trumpwell {

// What the main window shows. There is none before the first hand, and while one hand gives way to the next.
enum class Ansicht { keine, reizung, spiel, loesung, erklaerung, frage, tagesziel };

constexpr bool zeigt_die_hand(Ansicht ansicht)
{
    return ansicht == Ansicht::reizung || ansicht == Ansicht::spiel || ansicht == Ansicht::loesung;
}

}  // namespace trumpwell
