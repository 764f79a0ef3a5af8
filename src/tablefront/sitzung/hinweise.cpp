#include "tablefront/gui.h"

namespace trumpwell {

void Sitzung::starttipps_anzeigen() {}
void Sitzung::tipps_anzeigen() {}
void Sitzung::farben_anpassen_erklaeren() {}

}  // namespace trumpwell
