#pragma once

#include "sammlung/lader.h"
#include "sammlung/lesegang.h"

namespace trumpwell {

// JSON without surprises, comments allowed. Raises for a text that is damaged, nests deeply or holds millions of
// values. For the head alone the hands come out empty.
Daten lies_json(Lesegang& gang, const std::string& inhalt, Umfang umfang);

}  // namespace trumpwell
