#include "sammlung/updatefrage.h"

#include <curl/curl.h>

#include <memory>
#include <stdexcept>

#include "basis/text.h"

namespace trumpwell {

namespace {

using Adresse = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;
using Verbindung = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;

constexpr size_t laengste_antwort = 4096;

// Taking fewer bytes than offered ends the transfer.
size_t sammle(const char* daten, size_t, size_t anzahl, void* ziel)
{
    std::string& antwort = *static_cast<std::string*>(ziel);
    if (antwort.size() + anzahl > laengste_antwort) return 0;
    antwort.append(daten, anzahl);
    return anzahl;
}

}  // namespace

std::optional<std::string> frage_updateserver(const std::string& server,
                                              const std::vector<std::pair<std::string, std::string>>& angaben)
{
    if (server.empty()) return std::nullopt;
    const Adresse adresse(curl_url(), curl_url_cleanup);
    const Verbindung verbindung(curl_easy_init(), curl_easy_cleanup);
    if (!adresse || !verbindung) throw std::runtime_error("libcurl ist nicht bereit.");
    if (curl_url_set(adresse.get(), CURLUPART_URL, server.c_str(), 0) != CURLUE_OK)
        throw std::runtime_error(server + " ist keine Webadresse.");
    for (const auto& [name, wert] : angaben)
        curl_url_set(adresse.get(), CURLUPART_QUERY, (name + "=" + wert).c_str(), CURLU_APPENDQUERY | CURLU_URLENCODE);

    std::string antwort;
    const auto stelle_ein = [&](CURLoption option, auto wert) { curl_easy_setopt(verbindung.get(), option, wert); };
    stelle_ein(CURLOPT_CURLU, adresse.get());
    stelle_ein(CURLOPT_PROTOCOLS_STR, "http,https");
    stelle_ein(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    stelle_ein(CURLOPT_FOLLOWLOCATION, 1L);
    stelle_ein(CURLOPT_MAXREDIRS, 5L);
    stelle_ein(CURLOPT_TIMEOUT, 5L);
    stelle_ein(CURLOPT_NOSIGNAL, 1L);
    stelle_ein(CURLOPT_FAILONERROR, 1L);
    stelle_ein(CURLOPT_WRITEFUNCTION, &sammle);
    stelle_ein(CURLOPT_WRITEDATA, &antwort);
    const CURLcode ergebnis = curl_easy_perform(verbindung.get());
    if (ergebnis != CURLE_OK) throw std::runtime_error(curl_easy_strerror(ergebnis));

    antwort = ohne_rand(antwort);
    const bool webadresse = antwort.starts_with("http://") || antwort.starts_with("https://");
    if (!webadresse || antwort.find_first_of(" \n\r\t") != std::string::npos) return std::nullopt;
    return antwort;
}

}  // namespace trumpwell
