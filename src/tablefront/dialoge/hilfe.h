#pragma once

namespace trumpwell {

void hilfe_datei_oeffnen();  // in the desktop's browser; where that fails, a box says where the page lies
void oeffne_infofenster();

}  // namespace trumpwell
