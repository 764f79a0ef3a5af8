/*
 * Cuts marked-up text into pieces with a format, picks one of two wordings within a piece, and
 * breaks the pieces into lines of limited length. The wording has to be chosen before the lines
 * are broken, since the breaks depend on the characters that stay.
 */
#include "textsatz/textliste.h"

#include <algorithm>
#include <array>

#include "basis/text.h"

namespace trumpwell {

namespace {

struct Formatwort
{
    std::string_view wort;
    Format format;
};
// All end with a bracket, so none is the beginning of another and their order doesn't matter.
constexpr std::array formatwoerter{
    Formatwort{"(fett)", Format::fett},
    Formatwort{"(seq)", Format::seq},
    Formatwort{"(sequenz)", Format::seq},
    Formatwort{"(seqtausche)", Format::seq},
    Formatwort{"(innseq)", Format::innseq},
    Formatwort{"(innere sequenz)", Format::innseq},
    Formatwort{"(innseqtausche)", Format::innseq},
};

// The next piece with a format. One that nothing closes is plain text.
struct Fund
{
    size_t anfang, ende;  // of the piece with its two format words
    std::string_view text;
    Format format;
};

Fund naechster_fund(std::string_view text, size_t ab)
{
    // A word that isn't closed by itself is passed over and the search goes on at the next
    // bracket. So "(seq)" isn't closed by "(sequenz)".
    for (size_t ort = text.find('(', ab); ort != std::string_view::npos; ort = text.find('(', ort + 1)) {
        for (const auto& [wort, format] : formatwoerter) {
            if (!text.substr(ort).starts_with(wort)) continue;
            const size_t innen = ort + wort.size(), schluss = text.find(wort, innen);
            if (schluss != std::string_view::npos)
                return {ort, schluss + wort.size(), text.substr(innen, schluss - innen), format};
        }
    }
    // Standing at the end of the text, this makes the caller take the rest as plain and stop.
    return {text.size(), text.size(), "", Format::normal};
}

bool ist_leerraum(char32_t zeichen) { return zeichen == ' ' || zeichen == '\t'; }

}  // namespace

Textliste text_umwandeln(std::string_view text)
{
    Textliste textliste;
    if (ohne_rand(text).empty()) return textliste;
    for (size_t ort = 0; ort < text.size();) {
        const Fund fund = naechster_fund(text, ort);
        // In "a(fett)b(fett)c" the find runs from 1 to 14: "a" goes in first, then "b" in bold,
        // and "c" in the next round. Empty pieces are dropped.
        if (fund.anfang > ort) textliste.push_back({std::string(text.substr(ort, fund.anfang - ort))});
        if (!fund.text.empty()) textliste.push_back({std::string(fund.text), fund.format});
        ort = fund.ende;
    }
    return textliste;
}

std::string waehle_wortlaut(std::string_view text, int einstellung)
{
    const auto trenner = text.find("//");
    if (trenner == std::string_view::npos) return std::string(text);
    return std::string(einstellung % 2 == 0 ? text.substr(0, trenner) : text.substr(trenner + 2));
}

Textliste textliste_richtige_markierung(Textliste textliste, int sequenzen, int innere_sequenzen)
{
    for (auto& [text, format] : textliste) {
        if (format == Format::seq) text = waehle_wortlaut(text, sequenzen);
        if (format == Format::innseq) text = waehle_wortlaut(text, innere_sequenzen);
    }
    return textliste;
}

// Words and lines run across the pieces. So all characters are looked at in one row, each with the piece it belongs to.
Textliste zerkleinere_textliste(const Textliste& textliste, double laenge)
{
    struct Zeichen
    {
        char32_t zeichen;
        size_t stueck;
    };
    std::vector<Zeichen> reihe;
    for (size_t i = 0; i < textliste.size(); ++i)
        for (const char32_t zeichen : utf8_als_zeichen(textliste[i].text)) reihe.push_back({zeichen, i});

    Textliste ergebnis = textliste;
    for (Textstueck& stueck : ergebnis) stueck.text.clear();
    const auto setze = [&](const Zeichen& z) { ergebnis[z.stueck].text += zeichen_als_utf8(z.zeichen); };

    const auto hoechstens = static_cast<size_t>(laenge > 1 ? std::min(laenge, 1e6) : 1);
    const auto wortende = [&](size_t ort) {
        while (ort < reihe.size() && !ist_leerraum(reihe[ort].zeichen) && reihe[ort].zeichen != '\n') ++ort;
        return ort;
    };
    size_t spalte = 0;
    for (size_t ort = 0; ort < reihe.size();) {
        size_t wort = ort;
        while (wort < reihe.size() && ist_leerraum(reihe[wort].zeichen)) ++wort;
        const size_t ende = wortende(wort);
        // The blanks before a word give way to the line feed. With at most 10 characters and 7
        // already set, " klein" would reach 13, so the word starts the next line. Blanks before a
        // line feed or the end cause no break.
        if (spalte > 0 && wort > ort && ende > wort && spalte + ende - ort > hoechstens) {
            setze({'\n', reihe[ort].stueck});
            spalte = 0;
            ort = wort;
        }
        for (; ort < ende; ++ort, ++spalte) {
            // Cuts a word that is too long even for a line of its own: at 3, "abcde" becomes "abc"
            // and "de". Blanks may hang over the edge.
            if (spalte >= hoechstens && !ist_leerraum(reihe[ort].zeichen)) {
                setze({'\n', reihe[ort].stueck});
                spalte = 0;
            }
            setze(reihe[ort]);
        }
        // If neither blanks nor a word were found above, a line feed stands here, and taking it
        // keeps the loop moving.
        if (ort < reihe.size() && reihe[ort].zeichen == '\n') {
            setze(reihe[ort++]);
            spalte = 0;
        }
    }
    return ergebnis;
}

}  // namespace trumpwell
