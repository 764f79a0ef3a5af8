#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "tablefront/einstellungen/werte.h"

// The settings as their file holds them: 64 records, known by their position alone.
namespace trumpwell {

std::string als_dateiinhalt(const Einstellungswerte& werte);

struct GeleseneWerte
{
    Einstellungswerte werte;
    bool vollstaendig = false;  // otherwise `werte` has what came before the damage
};
// What can't be used stays as at a first start. Only the window can judge the hand number and the colours.
GeleseneWerte lies_werte(const std::string& dateiinhalt);

// The aids to play, the conventions and the pauses. What the user sees stays as it is.
void setze_standards(Einstellungswerte& werte);

// The name of the first setting that the file holds otherwise, or doesn't hold.
std::optional<std::string_view> erster_unterschied(const std::string& dateiinhalt, const Einstellungswerte& werte);

std::vector<std::string> berichtszeilen(const Einstellungswerte& werte);  // for the technical log

}  // namespace trumpwell
