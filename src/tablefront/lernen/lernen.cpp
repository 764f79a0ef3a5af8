#include "tablefront/lernen/lernen.h"

#include "basis/log.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

bool Lernen::check_kkv_faehig() const
{
    if (gui_.kkv_on) return true;
    const auto& haende = gui_.sitzung.modul_laden.haendenrdictalt();
    const auto hand = haende.find(gui_.werte.handnr);
    return hand != haende.end() && hand->second->karteikarte;
}

void Lernen::beginne(const std::vector<Haendesammlung>& sammlungen)
{
    kkv.waehle_sammlungen(sammlungen);
    speichere();
    zeige_naechste_karte();
}

void Lernen::starte_karteikarte()
{
    if (check_kkv_faehig()) return zeige_naechste_karte();
    karteikarte.reset();
    tk::showwarning("Nicht im Karteikartenmodus", "Die Händesammlung ist nicht für den Karteikartenmodus geeignet.");
}

void Lernen::starte_karteikarte_aus_menu()
{
    go_back_to_normal_kkv();
    starte_karteikarte();
}

void Lernen::go_back_to_normal_kkv()
{
    kkv.modus = {};
    kkv.pack.clear();
    speichere();
}

void Lernen::beende_sondermodus()
{
    if (!kkv.modus.vergessene && !kkv.modus.nur_neue) return;
    go_back_to_normal_kkv();
    gui_.baue_neu();
}

void Lernen::zeige_naechste_karte()
{
    kkv.continuous_learning = gui_.werte.kontinuierliches_lernen_boolvar;
    zeige_karte(kkv.get_card());
}

// Every card passes through the start of a hand, which lays out those that are bid and starts the answer's clock.
void Lernen::zeige_karte(std::optional<Karteikarte> karte)
{
    karteikarte = std::move(karte);
    antwort_gezeigt_ = false;
    if (!karteikarte) return congratulations_no_card_left();
    const bool frage = !karteikarte->nur_reizung();
    gui_.sitzung.starte_karteikartenhand();
    if (frage && tk::root.exists()) gui_.zeige(Ansicht::frage);
}

void Lernen::congratulations_no_card_left()
{
    karteikarte.reset();
    tagesziel_ = bestimme_tagesziel(kkv, kkv.modus);
    unterbrochen_ = kkv.modus;
    if (tagesziel_.modus_beendet) go_back_to_normal_kkv();
    gui_.zeige(Ansicht::tagesziel);
    gui_.unbusy_cursor();
}

// It goes on telling of the pack or the round of forgotten cards that led to it, though the manager may have left both.
void Lernen::erneuere_tagesziel()
{
    if (!gui_.zeigt(Ansicht::tagesziel)) return;
    const std::vector<Bewertung> pack = tagesziel_.pack;
    tagesziel_ = bestimme_tagesziel(kkv, tagesziel_.vergessene_karten ? unterbrochen_ : kkv.modus);
    tagesziel_.pack = pack;
    if (tagesziel_.modus_beendet) go_back_to_normal_kkv();
    gui_.baue_neu();
}

void Lernen::pruefe_lerntag()
{
    tk::when_free([this] {
        if (kkv.heute() != tagesziel_.tag) erneuere_tagesziel();
    });
}

// The clock is asked again and again: a timer set for the hour would miss a sleep of the computer.
void Lernen::warte_auf_neuen_tag(const tk::Widget& tagesziel)
{
    constexpr int millisekunden = 1000;
    tk::after(millisekunden, [this, tagesziel] {
        if (!tagesziel.exists()) return;
        pruefe_lerntag();
        warte_auf_neuen_tag(tagesziel);
    });
}

void Lernen::schedule_gate(Bewertung bewertung)
{
    tk::press([&] {
        kkv.bewerte(karteikarte.value(), bewertung, kkv.jetzt() - beantwortung_startzeit_);
        speichere();
        zeige_naechste_karte();
    });
}

void Lernen::weiterlernen_gate(Weiterlernen ziel)
{
    tk::press([&] {
        switch (ziel) {
            case Weiterlernen::benutzerdefiniert: return oeffne_benutzerdefiniertes_lernen_menu();
            case Weiterlernen::regulaer: return starte_karteikarte_aus_menu();
            case Weiterlernen::vergessene: return weiter_vergessene_karten();
            case Weiterlernen::zehn_karten: kkv.pack.clear(); return zeige_naechste_karte();
        }
    });
}

// The start window may have ended the round meanwhile, or left the manager without its collections.
void Lernen::weiter_vergessene_karten()
{
    if (!kkv.sammlungen_gewaehlt()) return keine_karten_anzeige();
    kkv.modus = unterbrochen_;
    kkv.pack.clear();
    zeige_naechste_karte();
}

// Among forgotten cards, or on the way to them, the card on show stays.
void Lernen::kontinuierliches_lernen_veraendern()
{
    kkv.continuous_learning = gui_.werte.kontinuierliches_lernen_boolvar;
    beschrifte_kontinuierlich_knopf();
    gui_.einstellungen.speichere_einstellungen();
    if (!gui_.kkv_on) return;
    const bool vergessene_gewaehlt = lernwahl() == Lernwahl::vergessene_karten;
    if (vergessene_gewaehlt && karteikarte && karteikarte->nur_reizung()) gui_.baue_neu();
    else if (vergessene_gewaehlt || (lernwahl() == Lernwahl::nichts && kkv.modus.vergessene)) zeige_karte(karteikarte);
    else zeige_naechste_karte();
}

void Lernen::keine_karten_anzeige() const
{
    tk::showwarning("Keine Karten vorhanden", "Keine Karten stimmen mit den Kriterien überein.",
                    benutzerdefiniertes_lernen_fenster.exists() ? benutzerdefiniertes_lernen_fenster : tk::root);
}

std::optional<std::string> Lernen::speichere_rest()
try {
    kkv.speichere();
    speicherfehler_gemeldet_ = false;
    return std::nullopt;
} catch (const std::exception& fehler) {
    tlog().warning("Der Lernstand wird nicht gespeichert: ", fehler.what());
    return fehler.what();
}

// The run goes on without its files. The box waits until the next card is on show.
void Lernen::speichere(bool auf_wunsch)
{
    const auto grund = speichere_rest();
    if (!grund || (!auf_wunsch && std::exchange(speicherfehler_gemeldet_, true))) return;
    tk::when_free([grund] {
        tk::showerror("Lernstand nicht gespeichert",
                      *grund +
                          "\n\nSie können weiterlernen. Der Trainer versucht es nach jeder Karte und beim Beenden "
                          "wieder; was dann nicht gespeichert ist, geht verloren.");
    });
}

}  // namespace trumpwell
