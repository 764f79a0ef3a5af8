#include "basis/netz.h"

#include <gtest/gtest.h>

#include <optional>

#include "basis/chiffre.h"
#include "webserver.h"

namespace trumpwell {
namespace {

using enum Netzfehler::Art;

std::optional<Netzfehler::Art> fehler(const std::string& adresse)
{
    try {
        hole(adresse, {}, 0.5, 100);
        return std::nullopt;
    } catch (const Netzfehler& gemeldet) {
        return gemeldet.art;
    }
}

TEST(Netz, GibtJedeAntwortAlsBytesWieder)
{
    const std::string bytes("\0\xff\n", 3);
    const Webserver server("HTTP/1.0 503 Busy\r\n\r\n" + bytes);
    const Netzantwort antwort = hole(server.adresse() + "/a?b=c", {{"name", "Meier & Co"}}, 5, 100);
    EXPECT_EQ(antwort.status, 503);
    EXPECT_EQ(antwort.inhalt, bytes);
    EXPECT_TRUE(server.anfrage.starts_with("GET /a?b=c&name=Meier+%26+Co ")) << server.anfrage;
}

TEST(Netz, UnterscheidetWasSchiefgeht)
{
    const std::string niemand = Webserver("", 0).adresse();
    EXPECT_EQ(fehler(niemand), verbindung);
    const Webserver stumm("", 0);
    EXPECT_EQ(fehler(stumm.adresse()), zeitlimit);
    const Webserver kreis("HTTP/1.0 302 Found\r\nLocation: /\r\n\r\n", 6);
    EXPECT_EQ(fehler(kreis.adresse()), umleitungen);
    const Webserver leer("");
    EXPECT_EQ(fehler(leer.adresse()), http);
    const Webserver zu_lang("HTTP/1.0 200 OK\r\n\r\n" + std::string(101, 'x'));
    EXPECT_EQ(fehler(zu_lang.adresse()), anderer);
    EXPECT_EQ(fehler("file:///etc/hostname"), anderer);
}

// The published vectors for a key and a text of zeros.
TEST(Chiffre, RechnetWieAesImZaehlermodus)
{
    const std::string schluessel(16, '\0');
    const std::string erwartet =
        "\x58\xe2\xfc\xce\xfa\x7e\x30\x61\x36\x7f\x1d\x57\xa4\xe7\x45\x5a"
        "\x03\x88\xda\xce\x60\xb6\xa3\x92\xf3\x28\xc2\xb9\x71\xb2\xfe\x78";
    EXPECT_EQ(aes_zaehlermodus(schluessel, std::string(32, '\0')), erwartet);
    EXPECT_EQ(aes_zaehlermodus(schluessel, erwartet.substr(0, 21)), std::string(21, '\0'));
    EXPECT_THROW(aes_zaehlermodus("zu kurz", "x"), std::runtime_error);
}

}  // namespace
}  // namespace trumpwell
