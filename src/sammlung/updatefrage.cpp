#include "sammlung/updatefrage.h"

#include "basis/netz.h"
#include "basis/text.h"

namespace trumpwell {

std::optional<std::string> frage_updateserver(const std::string& server,
                                              const std::vector<std::pair<std::string, std::string>>& angaben)
{
    if (server.empty()) return std::nullopt;
    constexpr double zeitlimit = 5;
    constexpr size_t laengste_antwort = 4096;
    const Netzantwort gegeben = hole(server, angaben, zeitlimit, laengste_antwort);
    if (gegeben.status != 200) throw std::runtime_error("Der Server meldet " + std::to_string(gegeben.status) + ".");

    const std::string antwort = ohne_rand(gegeben.inhalt);
    const bool webadresse = antwort.starts_with("http://") || antwort.starts_with("https://");
    if (!webadresse || antwort.find_first_of(" \n\r\t") != std::string::npos) return std::nullopt;
    return antwort;
}

}  // namespace trumpwell
