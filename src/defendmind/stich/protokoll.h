#pragma once

#include "defendmind/stich/farbstruktur.h"

// The longer passages of the engine's log. They tell what a rule saw and what it chose; none of them bears on a card.
namespace trumpwell::protokoll {

void farbstruktur(Suit farbe, const Trick& stich, const Farbstruktur& struktur);
void sequenzsuche(Suit farbe, Direction sitz);
void sequenz(const Sequenz& gefunden, const Farbstruktur& struktur);

void doppelchicane(const Play& play, const Kartenliste& gefunden);
void ausspielkandidaten(const Kartenliste& ohne_chicane, const Kartenliste& beste, const Kartenliste& leads_west);
void ausspiel_unter_besten(Direction sitz, const Kartenliste& beste, const Kartenliste& im_skript, Card karte);
void ausspiel_ohne_loeser(Direction sitz, const Kartenliste& im_skript, const Kartenliste& ohne_schnitt, Card karte);

void hohes_ausspiel(PlayedCard ausgespielt, const Farbstruktur& struktur);
void nachbarn_des_ausspiels(const Farbstruktur& struktur);

void vierte_hand(const Trick& stich, Direction sitz);
void vierter_sitz(Direction sitz);

void stechlage(const Trick& stich, Direction sitz, CardSet viertehand, CardSet maximumauswahl);
void partner_hat_stich(Direction spieler, Direction sitz, CardSet beste);

}  // namespace trumpwell::protokoll
