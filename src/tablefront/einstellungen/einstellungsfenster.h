#pragma once

// Two windows with the same choices as the menus. They aren't waited for, and each call opens another one.
namespace trumpwell {

class Gui;

void einstellungsmenubearbeiten(Gui& gui);
void markierungsmenubearbeiten(Gui& gui);  // what is greyed out is settled when it opens

}  // namespace trumpwell
