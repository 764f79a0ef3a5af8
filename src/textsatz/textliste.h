#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace trumpwell {

// How a piece of an explanation is set. seq and innseq hold two wordings parted by "//", of which the user's
// conventions for leads from sequences and from interior sequences choose one.
enum class Format { normal, fett, seq, innseq };

struct Textstueck
{
    std::string text;
    Format format = Format::normal;
    bool operator==(const Textstueck&) const = default;
};
using Textliste = std::vector<Textstueck>;

// Reads the markup of solution texts, explanations, flashcards and bidding notes. A format word opens a piece and the
// same word closes it: "Spielen Sie (fett)klein(fett)!". A text of white space alone has no pieces.
Textliste text_umwandeln(std::string_view text);

// The settings 0 and 2 choose the first wording, 1 and 3 the second. A text with only one comes back unchanged.
std::string waehle_wortlaut(std::string_view text, int einstellung);
Textliste textliste_richtige_markierung(Textliste textliste, int sequenzen, int innere_sequenzen);

// Puts a line feed wherever a line would get longer than so many characters. A longer word is cut.
Textliste zerkleinere_textliste(const Textliste& textliste, double laenge);

}  // namespace trumpwell
