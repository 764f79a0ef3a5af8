/*
 * Carries out a single HTTP request with libcurl's multi interface. The constructor builds the
 * address, sets the options and registers the transfer; each call of antwort() then pushes it on a
 * little, while sammle() gathers the body in Ziel. When nothing is running any more, antwort()
 * hands out status and body or throws. warte_auf_antwort() repeats that step and sleeps in
 * between.
 */
#include "basis/netz.h"

#include <curl/curl.h>

namespace trumpwell {

namespace {

using Adresse = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;
using Verbindung = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;
using Antrieb = std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)>;

struct Ziel
{
    std::string inhalt;
    size_t hoechstens = 0;
};

// Taking fewer bytes than offered ends the transfer.
size_t sammle(const char* daten, size_t, size_t anzahl, void* ziel)
{
    // A chunk is taken whole or not at all. With a limit of 10 and 8 bytes held, 2 more fit; 3
    // more return 0, which libcurl reports as a write error and antwort() throws as a Netzfehler.
    auto& [inhalt, hoechstens] = *static_cast<Ziel*>(ziel);
    if (inhalt.size() + anzahl > hoechstens) return 0;
    inhalt.append(daten, anzahl);
    return anzahl;
}

}  // namespace

struct Netzanfrage::Leitung
{
    // Members go in reverse order: the easy handle first, then the multi handle, and last the
    // address and the buffer that the transfer points to.
    Ziel ziel;
    Adresse adresse{curl_url(), curl_url_cleanup};
    Antrieb antrieb{curl_multi_init(), curl_multi_cleanup};
    Verbindung verbindung{curl_easy_init(), curl_easy_cleanup};
};

Netzanfrage::Netzanfrage(const std::string& adresse, const Angaben& angaben, double zeitlimit, size_t hoechstens)
    : leitung_(std::make_unique<Leitung>())
{
    CURLU* const ganze = leitung_->adresse.get();
    CURL* const verbindung = leitung_->verbindung.get();
    if (!ganze || !verbindung) throw Netzfehler("libcurl ist nicht bereit.");
    // The address has to be parsed before parameters can be appended to it. In the loop the first
    // "=" stays as it is and the rest is escaped, so a value "a&b" remains one value.
    if (curl_url_set(ganze, CURLUPART_URL, adresse.c_str(), 0) != CURLUE_OK)
        throw Netzfehler(adresse + " ist keine Webadresse.");
    for (const auto& [name, wert] : angaben)
        curl_url_set(ganze, CURLUPART_QUERY, (name + "=" + wert).c_str(), CURLU_APPENDQUERY | CURLU_URLENCODE);

    leitung_->ziel.hoechstens = hoechstens;
    // curl_easy_setopt is variadic and expects numbers as long, hence the L suffixes and the cast
    // below.
    const auto stelle_ein = [&](CURLoption option, auto wert) { curl_easy_setopt(verbindung, option, wert); };
    stelle_ein(CURLOPT_CURLU, ganze);
    stelle_ein(CURLOPT_PROTOCOLS_STR, "http,https");
    stelle_ein(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    stelle_ein(CURLOPT_FOLLOWLOCATION, 1L);
    stelle_ein(CURLOPT_MAXREDIRS, 5L);
    // 2.5 seconds become 2500. libcurl takes 0 as no limit, so the limit has to be at least 0.001.
    stelle_ein(CURLOPT_TIMEOUT_MS, static_cast<long>(1000 * zeitlimit));
    stelle_ein(CURLOPT_NOSIGNAL, 1L);
    stelle_ein(CURLOPT_QUICK_EXIT, 1L);  // else a name lookup is waited for, whatever the time limit
#if LIBCURL_VERSION_NUM >= 0x081400  // 8.20 waits here instead
    curl_multi_setopt(leitung_->antrieb.get(), CURLMOPT_QUICK_EXIT, 1L);
#endif
    stelle_ein(CURLOPT_WRITEFUNCTION, &sammle);
    stelle_ein(CURLOPT_WRITEDATA, &leitung_->ziel);
    if (curl_multi_add_handle(leitung_->antrieb.get(), verbindung) != CURLM_OK)
        throw Netzfehler("libcurl ist nicht bereit.");
}

// The transfer has to leave the multi handle before Leitung cleans up both.
Netzanfrage::~Netzanfrage() { curl_multi_remove_handle(leitung_->antrieb.get(), leitung_->verbindung.get()); }

std::optional<Netzantwort> Netzanfrage::antwort()
{
    int unterwegs = 0, weitere = 0;
    if (curl_multi_perform(leitung_->antrieb.get(), &unterwegs) == CURLM_OK && unterwegs > 0) return std::nullopt;
    // The final message can be taken out just once. A further call after the answer finds none and
    // throws.
    const CURLMsg* ende = curl_multi_info_read(leitung_->antrieb.get(), &weitere);
    const CURLcode ergebnis = ende ? ende->data.result : CURLE_FAILED_INIT;
    if (ergebnis != CURLE_OK) throw Netzfehler(curl_easy_strerror(ergebnis));

    Netzantwort ganze{0, std::move(leitung_->ziel.inhalt)};
    curl_easy_getinfo(leitung_->verbindung.get(), CURLINFO_RESPONSE_CODE, &ganze.status);
    return ganze;
}

Netzantwort Netzanfrage::warte_auf_antwort()
{
    constexpr int millisekunden = 1000;  // it wakes earlier for whatever arrives or falls due
    std::optional<Netzantwort> ganze;
    while (!(ganze = antwort())) curl_multi_poll(leitung_->antrieb.get(), nullptr, 0, millisekunden, nullptr);
    return *ganze;
}

}  // namespace trumpwell
