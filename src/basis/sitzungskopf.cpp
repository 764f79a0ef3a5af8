/*
 * Writes the opening lines of a session to the three logs and switches the locale on the way. The
 * locale is logged before and after the switch, so the order of these steps matters.
 */
#include "basis/sitzungskopf.h"

#include <chrono>
#include <clocale>

#include "basis/log.h"

namespace trumpwell {

std::string locale_wert()
{
    // Without a name setlocale only reports. "de_DE.UTF-8" gives ('de_DE', 'UTF-8'), "de_DE" gives
    // ('de_DE', None).
    const char* name = std::setlocale(LC_CTYPE, nullptr);
    if (!name) return "kein locale_wert ermittelbar";
    const std::string wert = name;
    if (wert == "C" || wert == "POSIX") return "(None, None)";
    const auto punkt = wert.find('.');
    const auto kodierung = punkt == std::string::npos ? "None" : "'" + wert.substr(punkt + 1) + "'";
    return "('" + wert.substr(0, punkt) + "', " + kodierung + ")";
}

void schreibe_sitzungskopf()
{
    const std::string striche(50, '-');
    vlog().info(striche);
    vlog().info("neue Session");
    vlog().info("VLOG Version 1.03");
    vlog().info("Programm Version ", version);
    vlog().info("Programm Version 05.02.2017");
    tlog().info(striche);
    tlog().info("TLOG Version 1.03");
    tlog().info("Programm Version 05.02.2017 ", version);

    const auto jetzt = std::chrono::system_clock::now();
    vlog().info("Datum ", jetzt);
    tlog().info("Datum ", jetzt);

    vlog().info("local wert ist:", locale_wert(), " ");
    for (const char* name : {"de_De", "deu_deu"})
        if (!std::setlocale(LC_ALL, name)) vlog().info("locale kann nicht auf ", name, " gesetzt werden!");
    // Has to follow the loop, since LC_ALL may have brought in a decimal comma.
    std::setlocale(LC_NUMERIC, "C");
    vlog().info("neuer local wert ist:", locale_wert(), " ");
    logger().info("Starte logging!");
    // Writes out the gathered lines now instead of when they are many.
    logger().sichere();
}

}  // namespace trumpwell
