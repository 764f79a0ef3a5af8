/*
 * Lets a small web server send encrypted offers and checks what the start window shows below the
 * installed collection. oeffne writes address and key into the settings and builds the page, the
 * answer comes in while Tk handles events, and sobald_da keeps those events going until texts
 * appear. unten reads them, and Desktop tells which address was passed on. The last test gives
 * texts straight to lies_werbung, without window or server.
 */
#include "basis/chiffre.h"
#include "desktop.h"
#include "fenster.h"
#include "lessonshelf/startfenster.h"
#include "lessonshelf/werbung.h"
#include "ordner.h"
#include "regal.h"
#include "webserver.h"

namespace trumpwell {
namespace {

using Texte = std::vector<std::string>;

const std::string schluessel = "abcdefghijklmnop";
const std::string erneut = "Erneute Anfrage an Server starten";
const Texte offline{
    "Leider können keine weiteren Händesammlungen angezeigt werden, weil Sie nicht mit dem Internet verbunden sind.",
    erneut};

const std::string angebot = R"({"Werbetext": ["Neu!", "[exit]"], "Werbeaktion": "Nur heute", "Themen": {
    "Reizung": [["Fuuml;r alle", "20", "leicht", "5 €", "https://localhost/alle", "mehr"]],
    "Gegenspiel": [["Level 1", "10", "leicht", "0 €", "http://localhost/1"],
                   ["level 1", "30", "schwer", "9 €", "file:///etc/passwd"]]}})";
// Only Level 1 of Gegenspiel is installed, yet the one of Reizung counts as known too: the name
// decides, not the theme.
const std::string alles_im_haus = R"({"Werbetext": ["Neu!"], "Themen": {
    "Gegenspiel": [["Level 1", "", "", "", "http:1"]], "Reizung": [["Level 1", "", "", "", "http:2"]]}})";

std::string antwort(const std::string& klartext, const std::string& status = "200 OK",
                    const std::string& mit = schluessel)
{
    return "HTTP/1.0 " + status + "\r\n\r\n" + aes_zaehlermodus(mit, klartext);
}

class Neuigkeiten : public Fenster
{
  protected:
    Neuigkeiten() { installiere("a", "Gegenspiel", "Level 1"); }

    void oeffne(const Webserver& server, double timeout = 60)
    {
        // std::size counts the closing zero of the literal, hence the - 1, which cuts off exactly
        // the 7 characters of the scheme. Another test passes the address with its scheme, so both
        // forms have to work.
        stelle_dienste_ein({{"produktserver", server.adresse().substr(std::size("http://") - 1)},
                            {"produktschluessel", schluessel},
                            {"webseite", "https://localhost"}});
        regal.create_window(timeout);
    }
    // What stands below the one installed collection.
    static Texte unten()
    {
        // The button of the installed collection marks where the offers begin. It must be on the
        // page, or the range would have no valid start.
        const Texte alle = aufschriften(tk::root);
        return {std::ranges::find(alle, "Level 1") + 1, alle.end()};
    }
    // Has no time limit of its own: it ends only when a text appears, even if that is the message
    // about a failure.
    static Texte sobald_da()
    {
        while (unten().empty()) tk::update();
        return unten();
    }
    static void druecke(const std::string& text) { klicke(mit_aufschrift(tk::root, text)); }

    // Members are destroyed in reverse order, so the shelf goes first, while the folder and the
    // desktop are still there.
    const Testordner ordner;
    const Desktop desktop;
    ModuleButtonsLader regal{tk::root};
};

TEST_F(Neuigkeiten, JedeAntwortDesServersHatIhreZeilen)
{
    // The entries cover good offers, nothing to offer, and failures. Level 1 is missing from the
    // offers since it is installed, while level 1 in small letters counts as another product.
    // Spaces after the end are valid JSON, so the huge answer can only be refused for its size.
    const std::vector<std::tuple<const char*, std::string, Texte>> faelle{
        {"Angebote",
         antwort(angebot),
         {"Neu!", "[exit]", "Nur heute", "Für alle", "20", "leicht", "5 €", "Thema: Gegenspiel",
          "Klicken Sie auf den gelben Button für weitere Informationen!", "level 1", "30", "schwer", "9 €"}},
        {"alles im Haus",
         antwort(alles_im_haus),
         {"Sie kennen alle Produkte auf der Homepage! Herzlichen Glückwunsch!",
          "Mit dem Newsletter können Sie sich über Neuerscheinungen auf dem Laufenden halten!", "Zur Homepage"}},
        {"nichts zu vergleichen", antwort(R"({"Werbetext": ["Bald"], "Themen": {"Gegenspiel": []}})"), {"Bald"}},
        {"keine Themen",
         antwort(R"({"Werbetext": [], "Werbeaktion": 7, "Themen": {}})"),
         {"Derzeit können leider keine alternativen Produkte angezeigt werden, weil der Server nicht erreicht wird!"}},
        {"leer",
         antwort("{}"),
         {"Leider sind keine Händesammlungen vorhanden, weil der Server nicht so schnell antwortet!", erneut}},
        {"Fehlerseite", antwort(angebot, "503 Service Unavailable"), offline},
        {"ohne Inhalt", antwort(""), offline},
        {"Unsinn", "Guten Tag!", offline},
        {"falscher Schlüssel", antwort(angebot, "200 OK", "ponmlkjihgfedcba"), offline},
        {"falsche Form", antwort(R"({"Werbetext": [], "Themen": {"T": [["Name"]]}})"), offline},
        {"riesig", antwort(angebot + std::string(2'000'000, ' ')), offline},
    };
    for (const auto& [name, gesendet, zeilen] : faelle) {
        const Webserver server(gesendet);
        oeffne(server);
        EXPECT_EQ(sobald_da(), zeilen) << name;
    }
}

TEST_F(Neuigkeiten, WasSchonDastehtBleibtAnSeinemPlatz)
{
    tk::root.wm("geometry", "1900x600");
    const std::string satz = mal(40, "Viel Neues! ");
    const Json breit{{"Werbetext", {satz}}, {"Themen", {{"Gegenspiel", {Texte{satz, satz, satz, satz, "http:"}}}}}};
    const auto ort = [] {
        tk::update();
        const tk::Widget knopf = mit_aufschrift(tk::root, "Level 1");
        return std::tuple(int(knopf.winfo("rootx")), int(knopf.winfo("rooty")), knopf.width());
    };
    const Webserver stumm("", 0);
    oeffne(stumm);
    // The place is taken while no answer has come. Wide offers, a short message and a failure must
    // not move the button afterwards.
    const auto vorher = ort();
    for (const std::string& gesendet : {antwort(breit.dump()), antwort(alles_im_haus), antwort("")}) {
        const Webserver server(gesendet);
        oeffne(server);
        sobald_da();
        EXPECT_EQ(ort(), vorher);
    }
}

TEST_F(Neuigkeiten, VonZuVielemStehtNurDaWasDieSeiteFasst)
{
    const auto zeige = [this](const Texte& werbetext, const std::vector<Texte>& produkte) {
        const Webserver server(antwort(Json{{"Werbetext", werbetext}, {"Themen", {{"Reizung", produkte}}}}.dump()));
        oeffne(server);
        const Texte gezeigt = sobald_da();
        tk::update();
        const tk::Widget blatt = tk::root.children().front().children().front();
        // X11 keeps window coordinates in 16 bits with a sign, so a taller sheet could not be
        // shown correctly.
        EXPECT_LT(int(blatt.winfo("reqheight")), 32'768);
        return gezeigt;
    };
    // The page stops at 200 rows: 150 lines of text leave room for 50 products. Empty fields get
    // no label, so full products give 4 texts each, 800 in all. Texts of ten lines reach the
    // height limit before the 200th.
    EXPECT_EQ(zeige(Texte(150, "Neu!"), std::vector(3000, Texte{"P", "", "", "", "http:"})).size(), 200u);
    EXPECT_EQ(zeige({}, std::vector(3000, Texte{"P", "1", "2", "3", "http:"})).size(), 4 * 200u);
    EXPECT_TRUE(zeige({mal(900, "Neu!\n")}, {}).at(0).ends_with("Neu!…"));
    EXPECT_TRUE(zeige({}, {{mal(90'000, "W"), "", "", "", "http:"}}).at(0).ends_with("W…"));
    EXPECT_LT(zeige(Texte(200, mal(10, "Neu!\n")), {}).size(), 200u);
}

TEST_F(Neuigkeiten, NurWebadressenOeffnenSichUndDasFensterBleibt)
{
    const Webserver mit_angebot(antwort(angebot));
    oeffne(mit_angebot);
    sobald_da();
    EXPECT_TRUE(mit_angebot.anfrage.starts_with("GET /demoversionen/werbedict.json HTTP")) << mit_angebot.anfrage;
    druecke("level 1");
    // The address of this product begins with file:, so the click passes nothing on.
    EXPECT_EQ(desktop.uebergeben(), "");
    druecke("Für alle");
    EXPECT_EQ(desktop.uebergeben(), "https://localhost/alle\n");

    const Webserver ohne(antwort(alles_im_haus));
    oeffne(ohne);
    sobald_da();
    druecke("Zur Homepage");
    EXPECT_EQ(desktop.uebergeben(), "https://localhost\n");
}

TEST_F(Neuigkeiten, NachEinemStummenServerLaesstSichErneutFragen)
{
    const Webserver stumm("", 0), wach(antwort(angebot));
    oeffne(stumm, 0.001);
    EXPECT_EQ(sobald_da(), offline);
    // The button has to read the settings again, or it would go on asking the silent server.
    stelle_dienste_ein({{"produktserver", wach.adresse()}, {"produktschluessel", schluessel}});
    druecke(erneut);
    EXPECT_EQ(sobald_da().front(), "Neu!");
}

TEST_F(Neuigkeiten, NiemandWartetAufSieUndOhneServerGibtEsKeine)
{
    regal.create_window();
    tk::update();
    EXPECT_TRUE(unten().empty());

    const Webserver stumm("", 0);
    oeffne(stumm);
    tk::update();
    EXPECT_TRUE(unten().empty());
    // The collections can be chosen while the request is still open.
    mit_aufschrift(tk::root, "Level 1")("invoke");
    EXPECT_TRUE(regal.neues_thema_angeclickt);
}

// Whatever still runs when the program ends would meet libraries that have been shut down.
TEST_F(Neuigkeiten, VonEinerOffenenAnfrageBleibtNichtsWennDasRegalGeht)
{
    const auto offene_dateien = [] { return std::distance(std::filesystem::directory_iterator("/proc/self/fd"), {}); };
    // A first page is built before counting, so that files it opens and keeps are in both counts.
    // The server's own socket and the one of the directory iterator are in both as well.
    regal.create_window();
    tk::update();
    const Webserver stumm("", 0);
    stelle_dienste_ein({{"produktserver", stumm.adresse()}, {"produktschluessel", schluessel}});
    const auto vorher = offene_dateien();
    {
        ModuleButtonsLader anderes(tk::root.make("toplevel"));
        // With 60 seconds to go, the request can't end by its timeout, so only the destructor at
        // the closing brace can clean it up.
        anderes.create_window(60);
        while (!stumm.wird_gerufen()) tk::update();
    }
    EXPECT_EQ(offene_dateien(), vorher);
}

TEST(Werbung, NurDieRechteFormWirdAngenommen)
{
    for (const char* leer : {"{}", "[]", "null", "false", "0", "\"\""})
        EXPECT_EQ(lies_werbung(leer).stand, Werbung::Stand::leer) << leer;
    const auto mit_themen = [](const std::string& themen) { return R"({"Werbetext": [], "Themen": )" + themen + "}"; };
    // Each text breaks one rule, such as a missing key, a number among the texts or an empty
    // address. The last one nests 40000 brackets, too deep for a reader that calls itself for each
    // level.
    for (const std::string& text :
         Texte{"true", "[1]", R"({"Themen": {}})", R"({"Werbetext": []})", R"({"Werbetext": "x", "Themen": {}})",
               R"({"Werbetext": [1], "Themen": {}})", mit_themen("[]"), mit_themen(R"({"T": null})"),
               mit_themen(R"({"T": ["x"]})"), mit_themen(R"({"T": [["a", 1, "c", "d", "http:"]]})"),
               mit_themen(R"({"T": [["a", "b", "c", "d", ""]]})"),
               "{\"a\": " + std::string(40000, '[') + std::string(40000, ']') + ", \"b\": 1}"})
        EXPECT_THROW(lies_werbung(text), std::exception) << text.substr(0, 80);
}

}  // namespace
}  // namespace trumpwell
