#include <utility>

#include "tablefront/gui.h"
#include "tablefront/loesung/bearbeitung.h"
#include "tablefront/reizung/reiztexte.h"

namespace trumpwell {

// ---- Into the pane

void Loesungseditor::richte_textfeld_ein()
{
    ansicht_.text("configure", "-wrap", "word", "-font", gui_.schriften[Schrift::fontanf]);
    ansicht_.text.bind("<Return>", [this] { text_in_handdict_einfuegen(); });
    erstelle_copy_paste_del_buttons();
}

void Loesungseditor::zeige_text()
{
    if (entwurf_) return schreibe(*std::exchange(entwurf_, std::nullopt));
    statequote_ = statequote_ermitteln(gang().state().texte, ansicht_.vier_button_optionmenu_wert_ermitteln());
    gedreht_ = true;
    setze(statequote_);
    unberuehrt_ = feldinhalt();
}

void Loesungseditor::zeige_gespeicherten_text()
{
    const Statetexte& texte = gang().state().texte;
    const auto eintrag = texte.find(ansicht_.vier_button_optionmenu_wert_ermitteln());
    statequote_ = eintrag == texte.end() ? "" : eintrag->second;
    gedreht_ = false;
    schreibe(statequote_);
    unberuehrt_ = feldinhalt();
}

// The way back from eigener_text(). The markup is read, unless the author wants to see it.
void Loesungseditor::setze(const std::string& eigener)
{
    const std::string inhalt = gedreht_ ? statequote_richtung_anpassen(eigener, gui_.sitze) : eigener;
    if (gui_.akkit.ak_imitationsmodus.get()) return schreibe(inhalt);
    ansicht_.statequote_einfuegen(inhalt);
    ansicht_.text("configure", "-state", "normal");
}

void Loesungseditor::schreibe(const std::string& inhalt)
{
    ansicht_.text("configure", "-state", "normal");
    ansicht_.text("delete", "1.0", "end");
    ansicht_.text("insert", "end", inhalt);
}

// ---- Out of the pane

std::string Loesungseditor::feldinhalt() const { return ansicht_.text("get", "1.0", "end-1c"); }
bool Loesungseditor::ist_bearbeitet() const { return ansicht_.text.exists() && feldinhalt() != unberuehrt_; }

// What the pane holds, with the line feed that always ends it, and each seat under its own name again.
std::string Loesungseditor::eigener_text() const
{
    const std::string inhalt = feldinhalt() + '\n';
    const Sitzordnung& sitze = gui_.sitze;
    if (!gedreht_ || !sitze.nord_sued_in_der_mitte()) return inhalt;
    return statequote_richtung_anpassen(inhalt, {sitze.graphischer_spieler, sitze.spieler});
}

// Without its markup the pane's text would be worth less than the one that a main state has.
void Loesungseditor::text_in_handdict_einfuegen()
{
    if (!state() || !ist_bearbeitet()) return;
    unberuehrt_.reset();
    const bool wie_getippt = gang().zeigt_linie() || gui_.akkit.ak_imitationsmodus.get();
    state()->texte[ansicht_.vier_button_optionmenu_wert_ermitteln()] = wie_getippt ? eigener_text() : statequote_;
}

// The author goes on with his own letters, also where they aren't stored. Before the first step the pane is still that
// of the solution entered before.
void Loesungseditor::rette_text()
{
    if (gang().statenr() == 0 || !ist_bearbeitet()) return;
    text_in_handdict_einfuegen();
    entwurf_ = feldinhalt();
}

// Going into a line or out of it, the pane shows another state's text for a moment, and mustn't be stored there.
void Loesungseditor::verlasse_text()
{
    text_in_handdict_einfuegen();
    if (ansicht_.text.exists()) unberuehrt_ = feldinhalt();
}

// ---- The small buttons

void Loesungseditor::copy_button_fkt() { copy_handdict_ = eigener_text(); }

void Loesungseditor::paste_button_fkt()
{
    if (copy_handdict_) setze(*copy_handdict_);
}

void Loesungseditor::del_button_fkt() { schreibe(""); }

// Each switch stores the text of the category that it leaves.
void Loesungseditor::copy_in_anderen_button_fkt()
{
    copy_button_fkt();
    const auto& zu_gegenspiel =
        std::get<tk::BooleanVar>(gui_.akkit.speicher.at("copy_allgemein_gegenspiel_BooleanVar"));
    const Textkategorie quelle = ansicht_.vier_button_optionmenu_wert_ermitteln();
    const auto ziel = kopierziel(quelle, zu_gegenspiel.get());
    if (!ziel) return;
    ansicht_.vier_button_optionmenu_verstellen(*ziel);
    paste_button_fkt();
    statequote_ = eigener_text();
    ansicht_.vier_button_optionmenu_verstellen(quelle);
}

}  // namespace trumpwell
