#pragma once

#include <cstdint>
#include <string>

namespace trumpwell {

using Zeitpunkt = std::int64_t;  // seconds since the epoch
using Tag = int;                 // days since 1 January 1970

Zeitpunkt make_zeit_in_sek();

// A learning day begins at this hour of the local clock, also on the days that summer time makes shorter or longer.
Tag lerntag(Zeitpunkt zeit, int startzeit_tag);

// The days on which something was learnt, one mark for each day from the first on: "xx..x".
struct Lerntage
{
    static constexpr char gelernt = 'x', frei = '.';
    Tag erster = 0;
    std::string marken;

    void trage_ein(Tag tag);
    Lerntage& operator+=(const Lerntage& andere);
    int anzahl() const;
    bool operator==(const Lerntage&) const = default;
};

}  // namespace trumpwell
