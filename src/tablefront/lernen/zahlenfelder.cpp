/*
 * Decides which edits a number field accepts and converts between the text of a field and the
 * planner's values. zulaessig() judges an edit while it is typed and can let unfinished text pass,
 * so uebernimm_feldtext() still clamps when the values are taken over. The arrows of a list go
 * through verstelle_stufe().
 */
#include "tablefront/lernen/zahlenfelder.h"

#include <algorithm>

#include "basis/text.h"
#include "tablefront/dialoge/eingaben.h"

namespace trumpwell {

namespace {

constexpr size_t nirgends = std::string_view::npos;

bool nur_ziffern(std::string_view text, const std::string& oder = "")
{
    return text.find_first_not_of("0123456789" + oder) == nirgends;
}

}  // namespace

bool zulaessig(const Feldregel& regel, const Feldaenderung& aenderung)
{
    // Text that can't be read counts as the bound itself and so isn't too large.
    const auto zu_gross = [&](std::string_view text) { return lies_ganze_zahl(text).value_or(regel.bis) > regel.bis; };
    const auto& [danach, teil, loescht] = aenderung;
    // Deletions are tested too: without its blank, "10 20" becomes 1020.
    if (zu_gross(danach)) return false;
    if (regel.art == Feldart::tage) return loescht || nur_ziffern(teil);
    // The search starts at the second character, so a minus sign may only stand in front.
    if (danach.find('-', 1) != nirgends) return false;
    if (regel.art == Feldart::betrag) return loescht || nur_ziffern(teil, "-");
    if (regel.art == Feldart::zahl) return nur_ziffern(teil);
    if (danach.find("  ") != nirgends) return false;
    return loescht || (nur_ziffern(teil, " ") && std::ranges::none_of(zerlege(danach, ' '), zu_gross));
}

Feldregel feldregel(const Planfeld& feld) { return {feld.zahl ? Feldart::zahl : Feldart::stufen, feld.bis}; }

std::string feldtext(const Planfeld& feld, const Planwerte& werte)
{
    if (feld.zahl) return std::to_string(werte.*feld.zahl);
    std::string text;
    for (const int minuten : werte.*feld.stufen) text += std::to_string(minuten) + " ";
    return ohne_rand(text);
}

Stufentext verstelle_stufe(const Planfeld& feld, const Stufentext& vorher, int minuten)
{
    // With "1 10 60", the cursor at 3 and one minute more, the step ends at 4 and starts at 2; the
    // result is "1 11 60" with the cursor at 4.
    const size_t ende = std::min(vorher.text.find(' ', vorher.schreibmarke), vorher.text.size());
    std::string vorn = vorher.text.substr(0, ende);
    const size_t anfang = vorn.rfind(' ') + 1;  // 0 for the first step
    // Cut to the upper bound before the minutes are added, so a huge typed number can't overflow
    // the sum.
    const int stufe = std::min(lies_ganze_zahl(vorn.substr(anfang)).value_or(0), feld.bis);
    vorn.replace(anfang, nirgends, std::to_string(std::clamp(stufe + minuten, feld.von, feld.bis)));
    return {vorn + vorher.text.substr(ende), static_cast<int>(vorn.size())};
}

void uebernimm_feldtext(const Planfeld& feld, std::string_view text, Planwerte& werte)
{
    if (feld.zahl) {
        werte.*feld.zahl = std::clamp(lies_ganze_zahl(text).value_or(feld.von), feld.von, feld.bis);
        return;
    }
    std::vector<int> stufen;
    for (const std::string& stueck : zerlege(text, ' ')) {
        const std::optional<int> minuten = lies_ganze_zahl(stueck);
        if (!minuten) return;
        stufen.push_back(std::clamp(*minuten, feld.von, feld.bis));
    }
    // Reached only when every piece was a number, so a list is never taken over in part.
    werte.*feld.stufen = stufen;
}

}  // namespace trumpwell
