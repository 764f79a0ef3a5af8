#include <algorithm>
#include <utility>

#include "basis/log.h"
#include "bridge/cardtables.h"
#include "tablefront/gui.h"

namespace trumpwell {

namespace {

std::string rueckentag(Direction sitz) { return "ruecken_" + std::string(sitzwort(sitz)); }

// While the auction runs no suit is trumps yet.
Farbfolge farbfolge(const Gui& gui)
{
    const auto truempfe = gui.reizung_laeuft ? std::nullopt : gui.gezeigtes_spiel().trumps;
    if (!gui.werte.sortiere_rot_schwarz_bool) return trumpf_vorne(truempfe);
    const Direction sitz = gewuenschte_sitzordnung(gui.sitze.spieler, gui.werte).blattsortierung_verantwortlich();
    return rot_schwarz(truempfe, gui.spiel().board[sitz]);
}

}  // namespace

Tischbild Tisch::bild() const
{
    return {lage, gui_.sitze, gui_.gezeigtes_spiel(), farbfolge_, gui_.spielart, gui_.akkit.hand_eingeben_status};
}

bool Tisch::offen(Direction sitz) const { return gui_.spielart || !gui_.sitze.verdeckt(sitz, gui_.dummy_visible); }

void Tisch::zeige_blaetter()
{
    farbfolge_ = farbfolge(gui_);
    gezeigtes_board_ = gui_.gezeigtes_spiel().board;
    karten.entferne_alle();
    CardSet sichtbar;
    for (const Direction sitz : all_seats)
        if (offen(sitz)) sichtbar = sichtbar | gui_.gezeigtes_spiel().remaining(sitz);
    karten.bilder.bereite_vor(sichtbar);
    for (const Direction sitz : {Direction::south, Direction::west, Direction::north, Direction::east})
        zeige_blatt(sitz);
}

void Tisch::zeige_blatt(Direction sitz)
{
    gui_.canvas("delete", rueckentag(sitz));
    if (!offen(sitz)) return erstelle_ruecken(sitz);
    for (const Kartenreihe& reihe : bild().blatt(sitz)) karten.lege(reihe, lage.moveabstand);
}

void Tisch::erstelle_ruecken(Direction sitz)
{
    logger().debug("in erstelle ruecken");
    const auto [anzahl, anfang] = bild().ruecken(sitz);
    for (int i = 0; i < anzahl; ++i)
        gui_.canvas("create", "image", anfang.x + i * lage.moveruecken, anfang.y, "-image", karten.bilder.ruecken(),
                    "-anchor", "nw", "-tags", rueckentag(sitz));
}

void Tisch::zeige_blatt_zur_reizung()
{
    const Kartenliste blatt = sortiere_nach_farben(gui_.spiel().board[gui_.sitze.spieler], farbfolge(gui_));
    karten.bilder.bereite_vor(CardSet::of(blatt));
    karten.lege({blatt, lage.reihe(Direction::north)}, lage.moveabstand);
}

void Tisch::zeige_dummy()
{
    const bool verdeckt = gui_.sitze.verdeckt(Direction::north, std::exchange(gui_.dummy_visible, true));
    if (!verdeckt) return;
    karten.bilder.bereite_vor(gui_.spiel().remaining(Direction::north));
    zeige_blatt(Direction::north);
    lifte_karten();
}

Kartenliste Tisch::loesche_karten_position(Direction sitz)
{
    const Kartenliste blatt = haelt(gui_.spielart ? gui_.engine().loesung.value() : gui_.engine().live(), sitz);
    for (const Card karte : blatt) karten.entferne(karte);
    return blatt;
}

// Only the hands at the top and the bottom follow this setting.
void Tisch::farben_rot_schwarz_umschalten()
{
    gui_.einstellungen.automatisch_speichern();
    if (gui_.sitzung.erklaerung_gerade_angezeigt) return;
    if (gui_.reizung_laeuft) return zeige_blatt_zur_reizung();
    if (gui_.kkv_on) return;
    farbfolge_ = farbfolge(gui_);
    for (const Direction platz : {Direction::south, Direction::north}) zeige_blatt(gui_.sitze.wer_ist_graphisch(platz));
    lifte_karten();
}

void Tisch::zeige_stich()
{
    const Tischbild tisch = bild();
    for (const auto& [karte, sitz] : tisch.spiel.getCurrentTrick()) karten.lege(karte, tisch.im_stich(sitz));
}

void Tisch::lege_in_den_stich(PlayedCard gespielt, bool links_fest)
{
    const Tischbild tisch = bild();
    const auto getauscht = [&](Direction sitz) {
        return offen(sitz) && tisch.spiel.board[sitz] != gezeigtes_board_[sitz];
    };

    if (std::ranges::any_of(all_seats, getauscht)) zeige_blaetter();
    else if (!offen(gespielt.seat)) zeige_blatt(gespielt.seat);
    else
        for (const auto& [karte, dx] : tisch.luecke(gespielt, links_fest)) karten.verschiebe(karte, dx);
    zeige_stich();
}

bool Tisch::liegt_im_stich(Card karte) const
{
    return std::ranges::count(gui_.gezeigtes_spiel().getCurrentTrick(), karte, &PlayedCard::card) > 0;
}

void Tisch::lifte_karten()
{
    if (gui_.akkit.karten_zuordnen_status) return;
    for (const auto& [karte, sitz] : gui_.gezeigtes_spiel().getCurrentTrick()) karten.hebe(karte);
}

void Tisch::entferne_karten_aus_mitte()
{
    logger().info("in entferne_karten_aus_mitte");
    const Trick stich = gui_.gezeigtes_spiel().getCurrentTrick();
    if (!stich.complete()) return;
    for (const auto& [karte, sitz] : stich) karten.entferne(karte);
}

}  // namespace trumpwell
