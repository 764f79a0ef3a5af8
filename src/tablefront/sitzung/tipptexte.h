/*
 * Holds the tips as a constant array of titles and texts, which the window of the tips reads by
 * index. A tip's number is its position plus one, so inserting or moving an entry changes which
 * tip a number stands for. The length of the array is deduced from its entries, and both the
 * counter in the window and the wrap from the last tip to the first follow it. A new tip therefore
 * needs no other change.
 */
#pragma once

#include <array>

namespace trumpwell {

// Both members point to string literals, which last as long as the program, so nothing has to be
// copied or freed.
struct Tipp
{
    // Shares one line with the counter and has no wrap length, so a long title would widen the
    // whole window.
    const char* titel;
    // Wrapped by the window into a label of five lines; what goes beyond them would be cut off.
    // The adjacent literals are joined without a gap, so each piece has to end with its own space
    // where a word ends.
    const char* text;
};

// In the order in which a new user needs them.
inline constexpr std::array tipptexte{
    Tipp{"Erst reizen, dann spielen",
         "Die meisten Hände beginnen mit der Reizung: Wählen Sie Ihr Gebot in der Bidding Box, und Sie erfahren "
         "sofort, ob es passt und warum. Danach spielen Sie die Hand aus. Ein Klick auf eine Karte legt sie auf den "
         "Tisch."},
    Tipp{"Was bedeutet dieses Gebot?",
         "Gelb hinterlegte Gebote sind alertiert. Halten Sie den Mauszeiger darauf, dann lesen Sie, was das Gebot "
         "verspricht. Das geht auch noch während des Spiels."},
    Tipp{"Der letzte Stich",
         "Welche Karte hat der Partner gerade zugegeben? Halten Sie den Mauszeiger auf den zuletzt abgelegten Stich, "
         "und Sie sehen seine vier Karten noch einmal."},
    Tipp{"Noch ein Versuch",
         "Mit „Spiele Hand erneut“ fangen Sie jederzeit von vorn an, am Ende der Hand mit „Neuer Versuch“. Die Gegner "
         "kennen alle Karten und schenken Ihnen nichts: Ein zweiter Anlauf ist keine Schande."},
    Tipp{"Markieren wie am eigenen Tisch",
         "Im Menü „Markierungsmethoden“ stellen Sie ein, wie Sie ausspielen und markieren. Wo es in einer Hand "
         "darauf ankommt, hält sich Ihr Partner daran. Achten Sie im Gegenspiel also auf seine kleinen Karten!"},
    Tipp{"Weniger klicken",
         "Ein Singleton oder eine von mehreren gleichwertigen Karten kann der Trainer für Sie zugeben. Im Menü "
         "„Schneller spielen“ wählen Sie, was er Ihnen abnehmen darf."},
    Tipp{
        "Die rechte Maustaste",
        "Sie wollen nur klein bedienen? Dann genügt ein Rechtsklick auf den Tisch. Ein- und ausschalten lässt sich das "
        "im Menü „Schneller spielen“: „Spiele kleine Karte bei rechtem Mausklick“."},
    Tipp{"Die eigenen Karten unten",
         "Als Gegenspieler sitzen Sie auf Ost oder West. Wenn Sie Ihre Karten lieber unten vor sich haben, drehen Sie "
         "den Tisch: Wählen Sie im Menü „Einstellungen“ für Ost und für West „auf Süd sitzen“."},
    Tipp{"Gleich zum ersten Stich",
         "Heute möchten Sie nur die Spieltechnik üben? Mit „Nur spielen, nicht reizen“ im Menü „Schneller spielen“ "
         "liegt die fertige Reizung schon auf dem Tisch."},
    Tipp{"Wenn es nicht geklappt hat",
         "Nach einer verlorenen Hand erscheint oft ein Feld „Tipp“. Halten Sie den Mauszeiger darauf: Meist reicht "
         "dieser kleine Anstoß, damit der nächste Versuch gelingt."},
    Tipp{"Von Hand zu Hand",
         "Im Menü „Navigation“ blättern Sie jederzeit vor und zurück. Welche Hand gerade auf dem Tisch liegt, steht "
         "in der Titelzeile des Fensters."},
};

}  // namespace trumpwell
