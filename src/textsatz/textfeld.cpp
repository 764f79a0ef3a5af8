/*
 * Fits text into a space given in pixels, in two ways. Where the font is fixed, the widths of its
 * characters give a line length in characters, at which the marked-up pieces are broken before
 * they go into the text widget. The suit symbols are coloured last, because they are searched for
 * in the inserted text. Where the space is fixed, the font is shrunk until measuring it in Tk says
 * that the text fits.
 */
#include "textsatz/textfeld.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include "basis/text.h"
#include "bridge/cardtables.h"

namespace trumpwell {

namespace {

constexpr size_t laengste_zeile = 500;
// Bold characters aren't measured but reckoned from the normal font: 10 pixels count as 11.
constexpr double fett_ist_breiter = 1.1;

// The fewest characters that fill the space, whichever of them a line begins with. A short text is read again and
// again.
size_t passende_zeichen(const std::vector<double>& breiten, double platz)
{
    size_t wenigste = laengste_zeile, ende = 0;
    double breite = 0;
    // A window of characters slides over the text: its end never goes back, and the remainder
    // wraps it round to the start. With widths 5 and 10 and a space of 20, the first start takes 5
    // + 10 + 5, three characters, the second only 10 + 5, so the result is 2.
    for (size_t anfang = 0; anfang < breiten.size(); ++anfang) {
        while (ende - anfang < laengste_zeile && breite + breiten[ende % breiten.size()] <= platz)
            breite += breiten[ende++ % breiten.size()];
        // A character wider than the space ends the search, for its width was never added and must
        // not be subtracted below.
        if (ende == anfang) return 0;
        wenigste = std::min(wenigste, ende - anfang);
        breite -= breiten[anfang];
    }
    return wenigste;
}

// How many times larger the text could be.
double platz(const tk::Value& schrift, std::string_view text, double breite, double hoehe)
{
    const auto zeilen = zerlege(text, '\n');
    // At least 1, so that a text of empty lines doesn't divide by zero.
    int breiteste = 1;
    for (const std::string& zeile : zeilen)
        if (!zeile.empty()) breiteste = std::max<int>(breiteste, tk::call("font", "measure", schrift, zeile));
    const int zeilenhoehe = tk::call("font", "metrics", schrift, "-linespace");
    return std::min(breite / breiteste, hoehe / (zeilenhoehe * double(zeilen.size())));
}

// Each line takes as many words as fit.
std::string umbrochen(const tk::Value& schrift, std::string_view text, double breite)
{
    std::string zeilen, zeile;
    for (const std::string& wort : zerlege(text, ' ')) {
        if (zeile.empty()) zeile = wort;
        else if (int(tk::call("font", "measure", schrift, zeile + " " + wort + " ")) <= breite) zeile += " " + wort;
        else zeilen += std::exchange(zeile, wort) + "\n";
    }
    return zeilen + zeile;
}

// `spielraum` says how many times larger a font could be.
tk::Value groesste_schrift(const tk::Font& font, double faktor,
                           const std::function<double(const tk::Value&)>& spielraum)
{
    if (faktor == 1 && spielraum(font) >= 1) return font;
    const std::string weight = tk::call("font", "configure", font, "-weight");
    // Each part bears its name: without them, Tk takes a family that begins with "-" for an option.
    const auto schrift = [&](int size) {
        return tk::list("-family", font.family(), "-size", std::max(size, 1), "-weight", weight);
    };
    // Tk takes 0 for a default size and a negative size for pixels, so the actual size is asked
    // for then.
    int size = int(faktor * (font.size() > 0 ? font.size() : int(tk::call("font", "actual", font, "-size"))));
    // Letters don't shrink quite in step with their font, so the largest size that fits is tried out from above.
    while (size > 1) {
        const double anteil = spielraum(schrift(size));
        if (anteil >= 1) break;
        // At least one step down, so that the loop ends: 20 at 0.72 gives 15, while 20 at 0.98
        // would give 20 again and so becomes 19.
        size = std::min(size - 1, int(size * anteil) + 1);
    }
    return schrift(size);
}

}  // namespace

void farbsymbole_rot_einfaerben(const tk::Widget& textfeld)
{
    textfeld("tag", "configure", "farbe", "-foreground", "red");
    for (const std::string_view symbol : {herzsym, karosym})
        for (const std::string& ort : std::vector<std::string>(textfeld("search", "-all", "--", symbol, "1.0", "end")))
            textfeld("tag", "add", "farbe", ort);
}

int max_zeichen_berechnen(const Textliste& textliste, const tk::Font& font, double groesse, int korrektur)
{
    std::map<char32_t, int> gemessen;
    std::vector<double> breiten;
    for (const auto& [text, format] : textliste) {
        for (const char32_t zeichen : utf8_als_zeichen(text)) {
            const auto [stelle, neu] = gemessen.try_emplace(zeichen == '\n' ? U' ' : zeichen);
            if (neu) stelle->second = font.measure(zeichen_als_utf8(stelle->first));
            breiten.push_back(stelle->second * (format == Format::fett ? fett_ist_breiter : 1));
        }
    }
    const auto passend = static_cast<int>(passende_zeichen(breiten, groesse));
    // Even where nothing fits or the correction is far below zero, a line keeps one character.
    return std::clamp(passend + korrektur, 1, static_cast<int>(laengste_zeile));
}

void formatierten_text_einfuegen(const Textliste& textliste, const tk::Widget& textfeld, const Satzvorgaben& satz)
{
    const Textliste gewaehlt = textliste_richtige_markierung(textliste, satz.sequenzen, satz.innere_sequenzen);
    const int laenge = max_zeichen_berechnen(gewaehlt, satz.normal, satz.groesse, satz.korrektur);
    textfeld("tag", "configure", "normal", "-font", satz.normal);
    textfeld("tag", "configure", "fett", "-font", satz.fett);
    for (const auto& [text, format] : zerkleinere_textliste(gewaehlt, laenge))
        textfeld("insert", "end", text, format == Format::fett ? "fett" : "normal");
    farbsymbole_rot_einfaerben(textfeld);
}

void widget_erklaerung_formatieren(const std::string& text, const tk::Widget& textfeld, const Satzvorgaben& satz)
{
    // A disabled text widget ignores insertions and deletions.
    textfeld("configure", "-state", "normal");
    textfeld("delete", "1.0", "end");
    formatierten_text_einfuegen(text_umwandeln(text), textfeld, satz);
    textfeld("configure", "-state", "disabled");
}

tk::Value passende_schrift(const tk::Font& font, std::string_view text, double breite, double hoehe, double faktor)
{
    return groesste_schrift(font, faktor,
                            [&](const tk::Value& schrift) { return platz(schrift, text, breite, hoehe); });
}

// Smaller letters need lower lines and fewer of them, hence the root.
Absatz passender_absatz(const tk::Font& font, std::string_view text, double breite, double hoehe, double faktor)
{
    // The root of 0.25 is 0.5, so size 20 is followed by 11. Negative space counts as 0, for its
    // root would be no number.
    const tk::Value schrift = groesste_schrift(font, faktor, [&](const tk::Value& probe) {
        return std::sqrt(std::max(0.0, platz(probe, umbrochen(probe, text, breite), breite, hoehe)));
    });
    // Broken anew with the font that was found, since the breaks depend on it. At size 1 the
    // height can still exceed the space.
    const auto zeilen = std::ranges::count(umbrochen(schrift, text, breite), '\n') + 1;
    return {schrift, int(zeilen) * int(tk::call("font", "metrics", schrift, "-linespace"))};
}

}  // namespace trumpwell
