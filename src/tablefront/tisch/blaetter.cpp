/*
 * Brings the state of a hand onto the canvas. `bild` gathers layout, seats, play and suit order
 * into one picture, and `zeige` hands its parts to the face-up cards, the backs, the pile of
 * tricks and the count. Backs and pile are compared with what was drawn last and left alone if
 * equal. `zeige` also notes the cards of the trick.
 */
#include "bridge/cardtables.h"
#include "tablefront/tisch/tisch.h"

namespace trumpwell {

Tischbild Tisch::bild(const Sitzordnung& sitze, const Play& spiel) const
{
    const CardSet massgeblich = spiel.board[sitze.blattsortierung_verantwortlich()];
    return {lage, sitze, spiel, farbfolge(spiel.trumps, massgeblich, werte_.sortiere_rot_schwarz_bool)};
}

void Tisch::zeige(const Tischbild& bild)
{
    karten.zeige(bild.offene_karten());
    stich_ = {};
    for (const auto& [karte, ort] : bild.stich()) stich_.add(karte);
    for (const Direction sitz : all_seats) zeige_ruecken(sitz, bild.ruecken(sitz));
    zeige_stapel(bild.stichstapel());
    schreibe_stichzahl(bild.stichzahltext());
}

// While the auction runs no suit is trumps yet, and the order tells nothing about a hand that the user can't see.
void Tisch::zeige_blatt_zur_reizung(const Sitzordnung& sitze, const Board& board)
{
    // Only the user's own hand is laid out, in North's row whatever his seat; all other face-up
    // cards disappear.
    const CardSet blatt = board[sitze.spieler];
    const Farbfolge folge = farbfolge(std::nullopt, blatt, werte_.sortiere_rot_schwarz_bool);
    const Kartenreihe reihe{sortiere_nach_farben(blatt, folge), lage.reihe(Direction::north)};
    karten.zeige(reihe.plaetze(lage.moveabstand));
}

void Tisch::zeige_ruecken(Direction sitz, const Rueckenreihe& reihe)
{
    // The exchange stores the new row and returns the old one. If the backs were deleted from the
    // canvas elsewhere, `ruecken_` would have to be reset as well, or an equal row would not be
    // drawn again.
    if (std::exchange(bei(ruecken_, sitz), reihe) == reihe) return;
    const std::string tag = "ruecken_" + std::string(sitzwort(sitz));
    canvas("delete", tag);
    for (int i = 0; i < reihe.anzahl; ++i)
        canvas("create", "image", reihe.anfang.x + i * lage.moveruecken, reihe.anfang.y, "-image",
               karten.bilder.ruecken(), "-anchor", "nw", "-tags", tag);
    // New items start on top in Tk, so the backs are put beneath everything else.
    canvas("lower", tag);
}

void Tisch::zeige_stapel(const std::vector<Stichruecken>& stapel)
{
    if (std::exchange(stapel_, stapel) == stapel) return;
    constexpr const char* tag = "stichstapel";
    canvas("delete", tag);
    // Tk numbers its items from 1, so for an empty pile 0 matches nothing and the tag goes to no
    // picture.
    int item = 0;
    for (const auto& [ort, quer] : stapel)
        item = canvas("create", "image", ort.x, ort.y, "-image",
                      quer ? karten.bilder.ruecken_quer() : karten.bilder.ruecken(), "-anchor", "nw", "-tags", tag);
    // The loop leaves the item of the last entry here, and that one alone gets the tag.
    canvas("addtag", neuester_stich, "withtag", item);
}

bool Tisch::click_auf_karte_im_aktuellen_stich(Punkt ort) const
{
    constexpr double spielraum = 10;  // pixels around the pointer
    // Just one card is tested, the lowest within reach. If that one isn't in the trick the answer
    // is no, even with a card of the trick above it.
    const auto karte = karten.unterste_karte_um(ort, spielraum);
    return karte && liegt_im_stich(*karte);
}

}  // namespace trumpwell
