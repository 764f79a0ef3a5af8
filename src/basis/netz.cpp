#include "basis/netz.h"

#include <curl/curl.h>

#include <memory>

namespace trumpwell {

namespace {

using Adresse = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;
using Verbindung = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;

struct Ziel
{
    std::string inhalt;
    size_t hoechstens;
};

// Taking fewer bytes than offered ends the transfer.
size_t sammle(const char* daten, size_t, size_t anzahl, void* ziel)
{
    auto& [inhalt, hoechstens] = *static_cast<Ziel*>(ziel);
    if (inhalt.size() + anzahl > hoechstens) return 0;
    inhalt.append(daten, anzahl);
    return anzahl;
}

Netzfehler::Art art(CURLcode ergebnis)
{
    switch (ergebnis) {
        case CURLE_OPERATION_TIMEDOUT: return Netzfehler::Art::zeitlimit;
        case CURLE_TOO_MANY_REDIRECTS: return Netzfehler::Art::umleitungen;
        case CURLE_WEIRD_SERVER_REPLY:
        case CURLE_GOT_NOTHING:
        case CURLE_PARTIAL_FILE: return Netzfehler::Art::http;
        case CURLE_COULDNT_RESOLVE_HOST:
        case CURLE_COULDNT_RESOLVE_PROXY:
        case CURLE_COULDNT_CONNECT:
        case CURLE_SEND_ERROR:
        case CURLE_RECV_ERROR: return Netzfehler::Art::verbindung;
        default: return Netzfehler::Art::anderer;
    }
}

}  // namespace

Netzantwort hole(const std::string& adresse, const std::vector<std::pair<std::string, std::string>>& angaben,
                 double zeitlimit, size_t hoechstens)
{
    const Adresse ganze(curl_url(), curl_url_cleanup);
    const Verbindung verbindung(curl_easy_init(), curl_easy_cleanup);
    if (!ganze || !verbindung) throw Netzfehler(Netzfehler::Art::anderer, "libcurl ist nicht bereit.");
    if (curl_url_set(ganze.get(), CURLUPART_URL, adresse.c_str(), 0) != CURLUE_OK)
        throw Netzfehler(Netzfehler::Art::anderer, adresse + " ist keine Webadresse.");
    for (const auto& [name, wert] : angaben)
        curl_url_set(ganze.get(), CURLUPART_QUERY, (name + "=" + wert).c_str(), CURLU_APPENDQUERY | CURLU_URLENCODE);

    Ziel ziel{{}, hoechstens};
    const auto stelle_ein = [&](CURLoption option, auto wert) { curl_easy_setopt(verbindung.get(), option, wert); };
    stelle_ein(CURLOPT_CURLU, ganze.get());
    stelle_ein(CURLOPT_PROTOCOLS_STR, "http,https");
    stelle_ein(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    stelle_ein(CURLOPT_FOLLOWLOCATION, 1L);
    stelle_ein(CURLOPT_MAXREDIRS, 5L);
    stelle_ein(CURLOPT_TIMEOUT_MS, static_cast<long>(1000 * zeitlimit));
    stelle_ein(CURLOPT_NOSIGNAL, 1L);
    stelle_ein(CURLOPT_WRITEFUNCTION, &sammle);
    stelle_ein(CURLOPT_WRITEDATA, &ziel);
    const CURLcode ergebnis = curl_easy_perform(verbindung.get());
    if (ergebnis != CURLE_OK) throw Netzfehler(art(ergebnis), curl_easy_strerror(ergebnis));

    Netzantwort antwort{0, std::move(ziel.inhalt)};
    curl_easy_getinfo(verbindung.get(), CURLINFO_RESPONSE_CODE, &antwort.status);
    return antwort;
}

}  // namespace trumpwell
