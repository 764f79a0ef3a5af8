/*
 * Turns a single value into a text record and back. A record is a type letter, the value, for most
 * types a line end, and a closing dot. als_datensatz() writes it, and Wertleser goes through a
 * string of such records one by one. Each escaping function for writing has its counterpart for
 * reading, so the two have to be changed together.
 */
#include "basis/wertfolge.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <optional>
#include <stdexcept>

#include "basis/text.h"

namespace trumpwell {

namespace {

constexpr std::string_view hexziffern = "0123456789abcdef";

std::string hexzahl(char32_t wert, int stellen)
{
    std::string text;
    // Goes from the highest hex digit to the lowest: 0xE4 in two digits is "e4". Digits beyond
    // `stellen` are dropped.
    for (int stelle = stellen - 1; stelle >= 0; --stelle) text += hexziffern[wert >> 4 * stelle & 15];
    return text;
}

[[noreturn]] void beschaedigt() { throw std::runtime_error("Der Datensatz ist beschädigt oder die Datei zu Ende."); }

// 17 significant digits; exponent form below 1e-4 and from 1e17 on.
std::string dezimalzahl(double zahl)
{
    std::array<char, 40> puffer{};
    // Seventeen digits are enough to read back exactly the same double; 0.1 is written as
    // 0.10000000000000001.
    return {puffer.data(), std::to_chars(puffer.begin(), puffer.end(), zahl, std::chars_format::general, 17).ptr};
}

std::string in_anfuehrung(std::string_view text)
{
    // Double quotes are used only when the text has an apostrophe and no double quote: it's
    // becomes "it's". Otherwise apostrophes get a backslash.
    const bool doppelt = text.find('\'') != std::string_view::npos && text.find('"') == std::string_view::npos;
    const char rand = doppelt ? '"' : '\'';
    std::string ergebnis{rand};
    for (const char zeichen : text) {
        const auto byte = static_cast<unsigned char>(zeichen);
        if (zeichen == rand || zeichen == '\\') (ergebnis += '\\') += zeichen;
        else if (zeichen == '\t') ergebnis += "\\t";
        else if (zeichen == '\n') ergebnis += "\\n";
        else if (zeichen == '\r') ergebnis += "\\r";
        else if (byte < 0x20 || byte >= 0x7F) ergebnis += "\\x" + hexzahl(byte, 2);
        else ergebnis += zeichen;
    }
    return ergebnis + rand;
}

std::string mit_umschreibung(std::string_view text)
{
    std::string ergebnis;
    for (const char32_t zeichen : utf8_als_zeichen(text)) {
        if (zeichen > 0xFFFF) ergebnis += "\\U" + hexzahl(zeichen, 8);
        else if (zeichen > 0xFF || zeichen == '\\' || zeichen == '\n') ergebnis += "\\u" + hexzahl(zeichen, 4);
        else ergebnis += static_cast<char>(zeichen);
    }
    return ergebnis;
}

std::string textsatz(const std::string& text)
{
    const bool ascii =
        std::ranges::all_of(text, [](char zeichen) { return static_cast<unsigned char>(zeichen) < 0x80; });
    // The reader skips this extra line. It counts characters, so a lone "ä" goes without it.
    const std::string merkzeichen = zeichenzahl(text) > 1 ? "p1\n" : "";
    return (ascii ? "S" + in_anfuehrung(text) : "V" + mit_umschreibung(text)) + "\n" + merkzeichen;
}

template <class Zahl>
Zahl lies_zahl(std::string_view text, int basis = 10)
{
    Zahl zahl{};
    std::from_chars_result ergebnis{};
    if constexpr (std::is_floating_point_v<Zahl>)
        ergebnis = std::from_chars(text.data(), text.data() + text.size(), zahl);
    else ergebnis = std::from_chars(text.data(), text.data() + text.size(), zahl, basis);
    // The whole text has to be used up: "12x", an empty text and a number out of range all count
    // as damaged.
    if (ergebnis.ec != std::errc() || ergebnis.ptr != text.data() + text.size()) beschaedigt();
    return zahl;
}

char32_t hex_nach(std::string_view text, size_t ort, size_t stellen)
{
    if (text.size() < ort + stellen) beschaedigt();
    return lies_zahl<std::uint32_t>(text.substr(ort, stellen), 16);
}

std::string ohne_anfuehrung(std::string_view text)
{
    // The length check keeps a single quote mark from serving as both ends.
    if (text.size() < 2 || text.front() != text.back() || (text.front() != '\'' && text.front() != '"')) beschaedigt();
    text = text.substr(1, text.size() - 2);
    std::string ergebnis;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '\\') {
            ergebnis += text[i];
            continue;
        }
        if (++i == text.size()) beschaedigt();
        if (text[i] == 't') ergebnis += '\t';
        else if (text[i] == 'n') ergebnis += '\n';
        else if (text[i] == 'r') ergebnis += '\r';
        else if (text[i] == 'x') {
            // The two digits name a character, not a raw byte: \xe4 becomes "ä" in UTF-8. The
            // index then stands on the last digit, and the loop steps past it.
            ergebnis += zeichen_als_utf8(hex_nach(text, i + 1, 2));
            i += 2;
        } else ergebnis += text[i];
    }
    return gueltiges_utf8(ergebnis);
}

std::string ohne_umschreibung(std::string_view text)
{
    std::string ergebnis;
    for (size_t i = 0; i < text.size(); ++i) {
        const bool kurz = text.substr(i).starts_with("\\u"), lang = text.substr(i).starts_with("\\U");
        const size_t stellen = kurz ? 4 : lang ? 8 : 0;
        const char32_t zeichen = stellen ? hex_nach(text, i + 2, stellen) : static_cast<unsigned char>(text[i]);
        if (zeichen > 0x10FFFF) beschaedigt();
        ergebnis += zeichen_als_utf8(zeichen);
        if (stellen) i += stellen + 1;
    }
    return gueltiges_utf8(ergebnis);
}

}  // namespace

std::optional<double> als_zahl(const Wert& wert)
{
    if (const auto* janein = std::get_if<bool>(&wert)) return *janein;
    if (const auto* ganz = std::get_if<std::int64_t>(&wert)) return static_cast<double>(*ganz);
    if (const auto* zahl = std::get_if<double>(&wert)) return *zahl;
    return std::nullopt;
}

bool gleich(const Wert& a, const Wert& b)
{
    const auto links = als_zahl(a), rechts = als_zahl(b);
    // Comparing the variants alone would call 1 and 1.0 different, since they hold different
    // types. That comparison remains for pairs in which at least one side isn't a number.
    return links && rechts ? *links == *rechts : a == b;
}

std::string als_datensatz(const Wert& wert)
{
    struct Schreiber
    {
        std::string operator()(Nichts) const { return "N"; }
        // The leading zero sets truth values apart from the numbers 1 and 0, which are written as
        // "I1" and "I0".
        std::string operator()(bool janein) const { return janein ? "I01\n" : "I00\n"; }
        std::string operator()(std::int64_t zahl) const { return "I" + std::to_string(zahl) + "\n"; }
        std::string operator()(double zahl) const { return "F" + dezimalzahl(zahl) + "\n"; }
        std::string operator()(const std::string& text) const { return textsatz(text); }
    };
    return std::visit(Schreiber{}, wert) + ".";
}

Wert Wertleser::lies()
{
    // Works on a copy of the position, so an exception leaves ort_ at the start of the damaged
    // record and the next call throws there again.
    size_t ort = ort_;
    // The '\0' at the end matches no type letter and no dot, so a record cut short ends in
    // beschaedigt().
    const auto zeichen = [&] { return ort < inhalt_.size() ? inhalt_[ort] : '\0'; };
    const auto zeile = [&] {
        const auto ende = inhalt_.find('\n', ort);
        if (ende == std::string::npos) beschaedigt();
        const auto text = std::string_view(inhalt_).substr(ort, ende - ort);
        ort = ende + 1;
        return text;
    };

    const char art = zeichen();
    ++ort;
    Wert wert;
    if (art == 'I') {
        const auto text = zeile();
        if (text == "01" || text == "00") wert = text == "01";
        else wert = lies_zahl<std::int64_t>(text);
    } else if (art == 'F') {
        wert = lies_zahl<double>(zeile());
    } else if (art == 'S' || art == 'V') {
        const auto text = zeile();
        wert = art == 'S' ? ohne_anfuehrung(text) : ohne_umschreibung(text);
        if (zeichen() == 'p') zeile();
    } else if (art != 'N') {
        beschaedigt();
    }
    if (zeichen() != '.') beschaedigt();
    // Only a complete record moves the position. In "I5\n.I01\n." the first call returns 5 and
    // leaves ort_ at 4, the second returns true.
    ort_ = ort + 1;
    return wert;
}

}  // namespace trumpwell
