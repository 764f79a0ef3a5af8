#pragma once

namespace trumpwell {

// What the main window shows. There is none before the first hand, and while one hand gives way to the next.
enum class Ansicht { keine, reizung, spiel, loesung, erklaerung, frage, tagesziel };

}  // namespace trumpwell
