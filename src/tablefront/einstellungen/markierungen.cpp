#include <utility>

#include "basis/log.h"
#include "basis/versuche.h"
#include "tablefront/einstellungen/konventionswahl.h"
#include "tablefront/gui.h"

namespace trumpwell {

void Markierungen::update_ai()
{
    if (!versuche([&] { update_markierung(); }))
        logger().info("update_markierung fehlgeschlagen - am Anfang ist das so");
}

void Markierungen::update_markierung()
{
    bereinige_zweiten_stich(gui_.werte);
    gui_.variablen.zeige_werte();
    const bool geaendert = uebergib();
    gui_.engine().pdb_test();
    schliesse_ab(geaendert);
}

// A lead against suit contracts that was just chosen holds in no trump too, until the next update_markierung().
void Markierungen::gewaehlt(Wahl wahl)
{
    if (!gui_.ai) return gui_.einstellungen.automatisch_speichern();
    Ausspielmethode& methode = gui_.engine().konventionen.ausspielmethode;
    const Ausspielmethode bisher = methode;
    const bool geaendert = uebergib();
    if (wahl == Wahl(&Einstellungswerte::ausspielmethode))
        methode = gewaehlte_konventionen(gui_.werte, false, stand_->konventionen).ausspielmethode;
    else if (wahl != Wahl(&Einstellungswerte::ausspielmethodegegennt)) methode = bisher;
    schliesse_ab(geaendert);
}

bool Markierungen::uebergib()
{
    const Einstellungswerte& werte = gui_.werte;
    const auto bisher = stand_ ? std::optional(stand_->konventionen) : std::nullopt;
    const Stand neu{gewaehlte_konventionen(werte, !gui_.gezeigtes_spiel().trumps, bisher), werte.ausspielmethode,
                    werte.ausspielmethodegegennt};
    gui_.engine().konventionen = neu.konventionen;
    protokolliere_konventionen(werte);
    return std::exchange(stand_, neu).value_or(neu) != neu;
}

// Whoever follows a change may bring an engine of his own and ask for the conventions again; by then they are none.
void Markierungen::schliesse_ab(bool geaendert)
{
    if (geaendert) bei_aenderung();
    gui_.einstellungen.automatisch_speichern();
}

}  // namespace trumpwell
