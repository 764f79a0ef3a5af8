/*
 * Tests requests against small web servers of its own, and the cipher against known results. A
 * getaddrinfo defined here stands in for the C library's, so that a test decides how long the
 * search for a name lasts.
 */
#include "basis/netz.h"

#include <gtest/gtest.h>
#include <netdb.h>

#include <atomic>
#include <semaphore>

#include "basis/chiffre.h"
#include "webserver.h"

namespace {
// A search releases the first when it begins and waits for the second before it ends.
std::counting_semaphore<> suche_beginnt(0), suche_darf_enden(0);
std::atomic<int> beendete_suchen = 0;
}  // namespace

// The name service of these tests takes as long as a test wants it to. Addresses in numbers don't come here.
extern "C" int getaddrinfo(const char*, const char*, const addrinfo*, addrinfo**)
{
    suche_beginnt.release();
    // The limit keeps a search from hanging for good if a test stops before it releases it.
    std::ignore = suche_darf_enden.try_acquire_for(std::chrono::seconds(30));
    ++beendete_suchen;
    return EAI_AGAIN;
}

namespace trumpwell {
namespace {

TEST(Netz, GibtJedeAntwortAlsBytesWieder)
{
    // The length is needed, since the text begins with a zero byte.
    const std::string bytes("\0\xff\n", 3);
    const Webserver server("HTTP/1.0 503 Busy\r\n\r\n" + bytes);
    const Netzantwort antwort =
        Netzanfrage(server.adresse() + "/a?b=c", {{"name", "Meier & Co"}}, 5, 100).warte_auf_antwort();
    // A 503 is an answer like others, not a Netzfehler.
    EXPECT_EQ(antwort.status, 503);
    EXPECT_EQ(antwort.inhalt, bytes);
    // The address already has a query, so the field follows with "&"; its own "&" becomes %26 and
    // its spaces "+".
    EXPECT_TRUE(server.anfrage.starts_with("GET /a?b=c&name=Meier+%26+Co ")) << server.anfrage;
}

TEST(Netz, WasKeineGanzeAntwortBringtIstEinFehler)
{
    const Webserver stumm("", 0), kreis("HTTP/1.0 302 Found\r\nLocation: /\r\n\r\n", 6), leer("");
    const Webserver zu_lang("HTTP/1.0 200 OK\r\n\r\n" + std::string(101, 'x'));
    // The server of niemand is gone at the end of the statement, so nobody listens there any more.
    const std::string niemand = Webserver("", 0).adresse(), datei = "file:///etc/hostname";
    for (const std::string& adresse : {niemand, kreis.adresse(), leer.adresse(), zu_lang.adresse(), datei})
        EXPECT_THROW(Netzanfrage(adresse, {}, 60, 100).warte_auf_antwort(), Netzfehler) << adresse;
    // Here the time runs out after 0.05 seconds; the requests above had 60, and zu_lang exceeds
    // its 100 bytes by one.
    EXPECT_THROW(Netzanfrage(stumm.adresse(), {}, 0.05, 100).warte_auf_antwort(), Netzfehler);
}

TEST(Netz, NiemandWartetAufEineLangsameNamenssuche)
{
    {
        Netzanfrage aufgegeben("http://langsam.invalid", {}, 60, 100);
        // Asks until the search has begun, so that the request is given up in the middle of it.
        do ASSERT_FALSE(aufgegeben.antwort());
        while (!suche_beginnt.try_acquire_for(std::chrono::milliseconds(1)));
    }
    EXPECT_THROW(Netzanfrage("http://langsam.invalid", {}, 0.05, 100).warte_auf_antwort(), Netzfehler);
    // Neither giving up nor running out of time has waited for a search.
    EXPECT_EQ(beendete_suchen, 0);
    // One for each of the two requests.
    suche_darf_enden.release(2);
}

// The published vectors for a key and a text of zeros.
TEST(Chiffre, RechnetWieAesImZaehlermodus)
{
    const std::string schluessel(16, '\0');
    const std::string erwartet =
        "\x58\xe2\xfc\xce\xfa\x7e\x30\x61\x36\x7f\x1d\x57\xa4\xe7\x45\x5a"
        "\x03\x88\xda\xce\x60\xb6\xa3\x92\xf3\x28\xc2\xb9\x71\xb2\xfe\x78";
    EXPECT_EQ(aes_zaehlermodus(schluessel, std::string(32, '\0')), erwartet);
    // Applying it twice gives the text back. 21 bytes are a block of 16 and a part of the next,
    // and the length stays.
    EXPECT_EQ(aes_zaehlermodus(schluessel, erwartet.substr(0, 21)), std::string(21, '\0'));
    EXPECT_THROW(aes_zaehlermodus("zu kurz", "x"), std::runtime_error);
}

}  // namespace
}  // namespace trumpwell
