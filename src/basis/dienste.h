#pragma once

#include <string>

namespace trumpwell {

// Where the program finds its services on the net. Nothing is built in: an empty entry leaves its feature without an
// answer. The user writes them into settings/dienste.json in the application data folder.
struct Dienste
{
    std::string webseite;            // shop and product pages; without a closing slash
    std::string updateserver;        // asked for newer collections
    std::string produktserver;       // product news
    std::string produktschluessel;   // 16 lower-case letters that decipher the news
};
Dienste lies_dienste();

}  // namespace trumpwell
