/*
 * Asks the update server once and sorts its answer into one of the states of Updateauskunft.
 * verstehe throws on whatever is neither an empty page nor a single web address, and
 * frage_updateserver turns that, like a failure of the network, into keine_antwort. Callers
 * therefore look at the state and need no handler.
 */
#include "sammlung/updatefrage.h"

#include "basis/log.h"
#include "basis/netz.h"
#include "basis/oeffnen.h"
#include "basis/text.h"

namespace trumpwell {

namespace {

using enum Updateauskunft::Stand;

constexpr size_t laengste_antwort = 4096;

Updateauskunft verstehe(const Netzantwort& antwort)
{
    if (antwort.status != 200) throw std::runtime_error("Er meldet " + std::to_string(antwort.status) + ".");
    const std::string link = ohne_rand(antwort.inhalt);
    if (link.empty()) return {aktuell};
    // The margins are gone already, so white space found here lies inside the text, as in a page
    // of several words.
    if (!ist_webadresse(link) || link.find_first_of(" \n\r\t") != std::string::npos)
        throw std::runtime_error("Was er schickt, ist keine Webadresse.");
    return {veraltet, link};
}

}  // namespace

Updateauskunft frage_updateserver(const std::string& server,
                                  const std::vector<std::pair<std::string, std::string>>& angaben,
                                  double zeitlimit) noexcept
{
    if (server.empty()) return {kein_server};
    try {
        return verstehe(Netzanfrage(server, angaben, zeitlimit, laengste_antwort).warte_auf_antwort());
    } catch (const std::exception& fehler) {
        tlog().info("Der Updateserver antwortet nicht: ", fehler.what());
        // A Netzfehler means silence; an answer that verstehe refused leaves stumm false.
        return {.stand = keine_antwort, .stumm = dynamic_cast<const Netzfehler*>(&fehler) != nullptr};
    }
}

}  // namespace trumpwell
