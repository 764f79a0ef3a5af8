#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "tablefront/einstellungen/schalter.h"

// The lead and signal conventions as the user is offered them, in the menu and in their window.
namespace trumpwell {

enum class Gegen { jeden_kontrakt, farbe, sans_atout };
enum class Angebot { menue, fenster };

struct Konventionsoption
{
    std::string_view text;
    Wahl wahl;
    std::optional<int> code;  // none for an option that is ticked
    Gegen gegen;
};
using Konventionsgruppe = std::vector<Konventionsoption>;

std::vector<Konventionsgruppe> konventionsgruppen(Angebot wo);

// The hand on the table, as far as it ties the defenders to their conventions.
struct Konventionslage
{
    bool loesung = false;
    bool west_hat_gespielt = false;
    bool sans_atout = false;
};
bool im_fenster_waehlbar(const Konventionsoption& option, const Konventionslage& lage);

}  // namespace trumpwell
