#include "basis/dateien.h"

#include <gtest/gtest.h>

#include "basis/dienste.h"
#include "basis/text.h"
#include "ordner.h"

namespace trumpwell {
namespace {

namespace fs = std::filesystem;

TEST(Dateien, BeideTrennerFuehrenZumSelbenPfad)
{
    EXPECT_EQ(dateipfad("/a/b\\logging\\verlauf.log"), fs::path("/a/b/logging/verlauf.log"));
}

TEST(Dateien, DerDatenordnerFolgtDerUmgebung)
{
    const Testordner ordner;
    EXPECT_EQ(get_app_data_dir(), (ordner.pfad / "trumpwell").string());
    setenv("XDG_DATA_HOME", "relativ", 1);
    EXPECT_TRUE(get_app_data_dir().ends_with("/.local/share/trumpwell"));
}

TEST(Dateien, EineDateiWirdGanzErsetztOderBleibt)
{
    const Testordner ordner;
    const auto datei = ordner.pfad / "settings" / "eps.py";
    schreibe_datei(datei, "alt");
    schreibe_datei(datei, "neu");
    EXPECT_EQ(lies_datei(datei), "neu");
    EXPECT_EQ(std::distance(fs::directory_iterator(datei.parent_path()), {}), 1);
    EXPECT_THROW(schreibe_datei(datei / "x", "unmöglich"), std::exception);
    EXPECT_EQ(lies_datei(datei), "neu");
    EXPECT_THROW(lies_datei(datei, 2), std::exception);
    EXPECT_THROW(lies_datei(ordner.pfad), std::exception);
}

TEST(Dateien, GrosseDateiWirdBeiseiteGelegt)
{
    const Testordner ordner;
    const auto datei = ordner.pfad / "technik.log";
    schreibe_datei(datei, std::string(2300000, 'x'));
    do_rollover_if_file_size_too_big(datei);
    EXPECT_TRUE(fs::exists(datei));
    schreibe_datei(datei, std::string(2300001, 'x'));
    do_rollover_if_file_size_too_big(datei);
    EXPECT_FALSE(fs::exists(datei));
    const auto name = fs::directory_iterator(ordner.pfad)->path().filename().string();
    EXPECT_TRUE(name.starts_with("technik_1") && name.ends_with("log") && !name.ends_with(".log")) << name;
    EXPECT_THROW(do_rollover_if_file_size_too_big(datei), std::exception);
}

TEST(Dateien, DiensteSindLeerBisJemandSieEintraegt)
{
    const Testordner ordner;
    EXPECT_EQ(lies_dienste().webseite, "");
    const auto datei = dateipfad(get_app_data_dir() + "/settings/dienste.json");
    schreibe_datei(datei, R"({"webseite": "https://example.org", "updateserver": 5})");
    EXPECT_EQ(lies_dienste().webseite, "");
    schreibe_datei(datei, R"({"webseite": "https://example.org"})");
    EXPECT_EQ(lies_dienste().webseite, "https://example.org");
}

TEST(Text, ZaehltUndSchneidetNachZeichen)
{
    EXPECT_EQ(zeichenzahl("Süd ♠😀"), 6u);
    EXPECT_EQ(teiltext("Süd ♠😀", 1, 4), "üd ♠");
    EXPECT_EQ(teiltext("Süd", 3), "");
    EXPECT_EQ(gueltiges_utf8("a\xFF\xC3"), "a\uFFFD\uFFFD");
    EXPECT_EQ(gueltiges_utf8("\xED\xA0\x80\xC0\x80"), "\uFFFD\uFFFD\uFFFD\uFFFD\uFFFD");
}

TEST(Text, ZahlenWieDerBenutzerSieLiest)
{
    EXPECT_EQ(zahltext(2), "2.0");
    EXPECT_EQ(zahltext(0.1 + 0.2), "0.3");
    EXPECT_EQ(zahltext(1700000000.123456), "1700000000.12");
}

}  // namespace
}  // namespace trumpwell
