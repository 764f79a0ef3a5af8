/*
 * Works on UTF-8 text by characters. Counting, cutting, repairing and converting share one
 * decoder, erstes_zeichen(), so they agree on what one character is, damaged bytes included.
 * Splitting and trimming go by bytes, which is enough because an ASCII byte never occurs inside a
 * longer UTF-8 sequence. The rest orders names by the numbers in them and formats numbers for the
 * user.
 */
#include "basis/text.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <tuple>

namespace trumpwell {

namespace {

constexpr char32_t unlesbar = 0xFFFD;

// `gueltig` tells a damaged byte, 1 byte long, from a genuine U+FFFD in the text, which takes 3.
struct Zeichen
{
    char32_t wert;
    size_t laenge;  // in bytes
    bool gueltig;
};

// The character at the beginning of a text that isn't empty.
Zeichen erstes_zeichen(std::string_view text)
{
    const auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
    const unsigned char kopf = byte(0);
    if (kopf < 0x80) return {kopf, 1, true};
    // 0x80 to 0xBF only continue a character, 0xC0 and 0xC1 could only start overlong forms, and
    // from 0xF5 on the value would pass U+10FFFF. All of these get 0.
    const size_t laenge = kopf >= 0xF0 && kopf < 0xF5   ? 4
                          : kopf >= 0xE0 && kopf < 0xF0 ? 3
                          : kopf >= 0xC2 && kopf < 0xE0 ? 2
                                                        : 0;
    if (laenge == 0 || text.size() < laenge) return {unlesbar, 1, false};
    // Keeps the payload bits of the first byte. For "ä", C3 A4, the mask is 0x1F: 3 remains, and 3
    // << 6 | 0x24 is 0xE4.
    char32_t wert = kopf & (0xFF >> (laenge + 1));
    for (size_t i = 1; i < laenge; ++i) {
        if ((byte(i) & 0xC0) != 0x80) return {unlesbar, 1, false};
        wert = wert << 6 | (byte(i) & 0x3F);
    }
    // Smallest value that needs a given length, indexed by that length. E0 80 80 would decode to
    // 0, below 0x800, and is refused as overlong.
    constexpr std::array<char32_t, 5> kleinster{0, 0, 0x80, 0x800, 0x10000};
    const bool ersatzhaelfte = wert >= 0xD800 && wert < 0xE000;
    if (wert < kleinster[laenge] || wert > 0x10FFFF || ersatzhaelfte) return {unlesbar, 1, false};
    return {wert, laenge, true};
}

template <class Besuch>
void jedes_zeichen(std::string_view text, Besuch besuch)
{
    // The length is at least 1, so the loop ends. After a damaged byte the next one is tried
    // afresh: E2 82 41 yields two invalid characters and an "A".
    for (size_t ort = 0; ort < text.size();) {
        const auto zeichen = erstes_zeichen(text.substr(ort));
        besuch(zeichen, ort);
        ort += zeichen.laenge;
    }
}

}  // namespace

size_t zeichenzahl(std::string_view text)
{
    size_t anzahl = 0;
    jedes_zeichen(text, [&](const Zeichen&, size_t) { ++anzahl; });
    return anzahl;
}

std::string teiltext(std::string_view text, size_t ab, size_t anzahl)
{
    // Both ends start out at the end of the text, so a start beyond it gives an empty text and a
    // count too large gives the rest.
    size_t nummer = 0, anfang = text.size(), ende = text.size();
    jedes_zeichen(text, [&](const Zeichen&, size_t ort) {
        if (nummer == ab) anfang = ort;
        // Subtracting avoids the overflow that ab + anzahl would have with npos. For "Käse", 1, 2
        // the end is set at "e", giving "äs".
        if (nummer >= ab && nummer - ab == anzahl) ende = ort;
        ++nummer;
    });
    return std::string(text.substr(anfang, ende - anfang));
}

std::string gekuerzt(std::string_view text, size_t zeichen, size_t zeilen)
{
    size_t ende = 0;
    for (size_t zeile = 1; ende < text.size() && zeichen > 0; --zeichen) {
        // Stops before the line break that would open one line too many: "a\nb\nc" with two lines
        // becomes "a\nb…". The "…" isn't counted among the characters.
        if (text[ende] == '\n' && ++zeile > zeilen) break;
        ende += erstes_zeichen(text.substr(ende)).laenge;
    }
    return std::string(text.substr(0, ende)) + (ende < text.size() ? "…" : "");
}

std::string gueltiges_utf8(std::string_view text)
{
    std::string ergebnis;
    ergebnis.reserve(text.size());
    jedes_zeichen(text, [&](const Zeichen& zeichen, size_t ort) {
        if (zeichen.gueltig) ergebnis += text.substr(ort, zeichen.laenge);
        else ergebnis += zeichen_als_utf8(unlesbar);
    });
    return ergebnis;
}

std::string zeichen_als_utf8(char32_t zeichen)
{
    // Six bits for a continuation byte, counted from the lowest group. "€", U+20AC, becomes E2,
    // then folge(1) = 82 and folge(0) = AC. The range isn't checked here, so callers pass at most
    // U+10FFFF.
    const auto folge = [&](int stelle) { return static_cast<char>(0x80 | (zeichen >> 6 * stelle & 0x3F)); };
    if (zeichen < 0x80) return {static_cast<char>(zeichen)};
    if (zeichen < 0x800) return {static_cast<char>(0xC0 | zeichen >> 6), folge(0)};
    if (zeichen < 0x10000) return {static_cast<char>(0xE0 | zeichen >> 12), folge(1), folge(0)};
    return {static_cast<char>(0xF0 | zeichen >> 18), folge(2), folge(1), folge(0)};
}

std::u32string utf8_als_zeichen(std::string_view text)
{
    std::u32string ergebnis;
    jedes_zeichen(text, [&](const Zeichen& zeichen, size_t) { ergebnis += zeichen.wert; });
    return ergebnis;
}

std::string ersetze(std::string text, std::string_view alt, std::string_view neu)
{
    // An empty search text would be found at the same place forever.
    if (alt.empty()) return text;
    std::string ergebnis;
    size_t ab = 0;
    // The search goes on behind the match in the old text, so inserted text is never replaced
    // again.
    for (size_t ort; (ort = text.find(alt, ab)) != std::string::npos; ab = ort + alt.size())
        ergebnis.append(text, ab, ort - ab).append(neu);
    return ergebnis.append(text, ab);
}

std::vector<std::string> zerlege(std::string_view text, char trenner)
{
    std::vector<std::string> teile;
    // There is one part more than separators: "a,,b" gives "a", "" and "b", and an empty text
    // gives one empty part.
    for (size_t ende; (ende = text.find(trenner)) != std::string_view::npos; text.remove_prefix(ende + 1))
        teile.emplace_back(text.substr(0, ende));
    teile.emplace_back(text);
    return teile;
}

std::string ohne_rand(std::string_view text)
{
    constexpr std::string_view leerraum = " \t\n\r\f\v";
    const auto anfang = text.find_first_not_of(leerraum);
    if (anfang == std::string_view::npos) return "";
    return std::string(text.substr(anfang, text.find_last_not_of(leerraum) - anfang + 1));
}

bool natuerlich_davor(std::string_view a, std::string_view b)
{
    constexpr std::string_view ziffern = "0123456789";
    // The next character, or a run of digits without leading zeros, whose length then counts first.
    const auto naechstes = [&](std::string_view& rest) {
        const size_t laenge = std::min(rest.find_first_not_of(ziffern), rest.size());
        std::string_view stueck = rest.substr(0, std::max<size_t>(laenge, 1));
        rest.remove_prefix(stueck.size());
        if (laenge > 0) stueck.remove_prefix(std::min(stueck.find_first_not_of('0'), stueck.size()));
        // Digit runs all carry '0' in front, so against other characters they sort as a digit.
        // Among themselves the shorter one is smaller, then the text decides: "2" has length 1 and
        // comes before "10" with 2.
        return std::tuple(laenge > 0 ? '0' : stueck.front(), stueck.size(), stueck);
    };
    while (!a.empty() && !b.empty()) {
        const auto links = naechstes(a), rechts = naechstes(b);
        if (links != rechts) return links < rechts;
    }
    // When one name begins with the other, the shorter is first. "Level 07" and "Level 7" count as
    // equal, so neither comes before the other.
    return a.empty() && !b.empty();
}

std::string zahltext(double zahl)
{
    std::array<char, 40> puffer{};
    const auto ende = std::to_chars(puffer.begin(), puffer.end(), zahl, std::chars_format::general, 12).ptr;
    std::string text(puffer.data(), ende);
    // Only a plain whole number gets the ".0": "2" becomes "2.0", while "1e+20", "inf" and "nan"
    // contain letters and stay.
    if (text.find_first_not_of("-0123456789") == std::string::npos) text += ".0";
    return text;
}

}  // namespace trumpwell
