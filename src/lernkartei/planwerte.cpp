/*
 * Holds the table that ties each tunable value to its key in the file, its label and unit for the
 * user, its bounds and the member it lives in. Reading and writing the plan walk this table, so a
 * stored value outside its bounds makes the reading fail.
 */
#include "lernkartei/planwerte.h"

namespace trumpwell {

// A row sets zahl, or passes nullptr there and sets stufen; beschreibe tells the two kinds apart
// by that. After a key is renamed, the value stored under the old one goes unread and the plan
// keeps what it had. The 16 must match the number of rows, or an entry with neither pointer is
// left.
const std::array<Planfeld, 16> planfelder{{
    {"vergessen_in_letzten_tagen_groesstmoeglicher_wert", "Anzahl Tage, die man maximal zurückgehen kann: ", "", 0, 999,
     &Planwerte::vergessen_in_letzten_tagen_groesstmoeglicher_wert},
    {"startzeit_tag", "Neuer Tag beginnt: ", "Stunden nach Mitternacht", 0, 23, &Planwerte::startzeit_tag},
    {"neue_karten_pro_tag", "Neue Karten/Tag (pro Thema)", "", 0, hoechster_grenzwert, &Planwerte::neue_karten_pro_tag},
    {"maximale_wiederholungen_pro_tag", "Maximale Wiederholungen/Tag (pro Thema)", "", 0, hoechster_grenzwert,
     &Planwerte::maximale_wiederholungen_pro_tag},
    {"maximale_beantwortungszeit", "Maximale Beantwortungszeit", "", 0, 999, &Planwerte::maximale_beantwortungszeit},
    {"maximale_beantwortungszeit_reizung", "Maximale Beantwortungszeit Reizung", "", 0, 999,
     &Planwerte::maximale_beantwortungszeit_reizung},
    {"MAXIMUM_INTERVAL", "Höchstintervall", "in Tagen", 0, 99999, &Planwerte::maximum_interval},
    {"NEW_INTERVAL", "Neues Intervall nach Fehlschlägen", "in %", 0, 100, &Planwerte::new_interval},
    {"GRADUATING_INTERVAL", "Interfall für Aufstieg", "", 1, 99, &Planwerte::graduating_interval},
    {"EASY_INTERVAL", "Intervall für einfache Karten", "", 1, 99, &Planwerte::easy_interval},
    {"STARTING_EASE", "Vermutete Schwierigkeit der Karten", "in %", 130, 999, &Planwerte::starting_ease},
    {"EASY_BONUS", "Leichtigkeitsbonus", "in %", 100, 999, &Planwerte::easy_bonus},
    {"hard_factor", "Intervall für harte Karten", "in %", 100, 999, &Planwerte::hard_factor},
    {"INTERVAL_MODIFIER", "Intervallfaktor (verlängert/verkürzt Länge der Intervalle)", "in %", 0, 999,
     &Planwerte::interval_modifier},
    {"NEW_STEPS", "Lernstufen (in Minuten)", "", 1, 99999, nullptr, &Planwerte::new_steps},
    {"LAPSE_STEPS", "Nächste Wiederholung (in Minuten) nach Vergessen", "", 1, 99999, nullptr, &Planwerte::lapse_steps},
}};

}  // namespace trumpwell
