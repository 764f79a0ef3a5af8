#include "sammlung/lader.h"
namespace trumpwell {
handinfogetter::handinfogetter(const Hand& eintrag) : blatt(eintrag->blatt), hand(eintrag->rekord) {}
void Handrekord::erstelle_valuedict_fuer_lead(const JeSitz<int>&) {}
void Handrekord::erstelle_valuedict_fuer_abwuerfe(const JeSitz<int>&) {}
const Kartenliste& Kartenskript::liste(int profil) const { return listen_.at(nach_profil_ ? profil : 0); }
void Kartenskript::setze(int profil, Kartenliste liste) { listen_[nach_profil_ ? profil : 0] = std::move(liste); }
}
