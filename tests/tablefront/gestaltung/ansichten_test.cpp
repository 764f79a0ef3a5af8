/*
 * Puts eleven views of the program through the same three tests: a rebuild that loads no font, a
 * round of right clicks, colours, families and sizes, and large letters that may not overlap. The
 * scene given as parameter decides in SetUp() how the view is reached, by a hand or by a learning
 * run. teile() then lists the widgets on show with what is expected of each, and
 * erwartetes_menue() gives the entries of a menu. Changes replace widgets, so teile() is asked
 * again after them, while stand() shows that only the look has changed.
 */
#include "geladene_schriften.h"
#include "gestaltungsprobe.h"
#include "tablefront/rechteck.h"

// Every view with all that can be coloured, resized or clicked with the right button in it.
namespace trumpwell {
namespace {

using W = Einstellungswerte;
using enum Rechtsklick;

// These labels have two uses: they begin the entries of the menus and also serve as keys that tell
// which widgets change their size together.
constexpr const char* knopfschrift = "Schriftgröße";
constexpr const char* boxschrift = "Schriftgröße in der Bietbox";
constexpr const char* textschrift = "Schriftgröße (Textfeld)";
constexpr const char* alertschrift = "Schriftgröße Alerterklärung";
constexpr std::nullopt_t nichts = std::nullopt;

struct Teil
{
    tk::Widget widget;
    std::string_view farbe;  // the area; none for a colour that can't be chosen
    std::optional<Rechtsklick> angebot;
    std::string_view schrift;  // how the steps of its size are called
};

// The order carries meaning: scenes from frage on are learning runs, the ones before it need a
// hand, and the array in name() lists its words in the same order.
enum class Szene {
    reizung,
    vorgabe,
    stich,
    handende,
    loesung,
    abzweig,
    erklaerung,
    frage,
    antwort,
    reizkarte,
    tagesziel
};

class Aussehen : public Gestaltungsprobe, public testing::WithParamInterface<Szene>
{
  protected:
    void SetUp() override
    {
        if (GetParam() >= Szene::frage) beginne_lernen();
        else beginne_hand();
        tk::update();
    }

    void beginne_hand()
    {
        oeffne(1024, 768);
        spiele_hand(GetParam() == Szene::vorgabe                                 ? 4
                    : GetParam() == Szene::stich || GetParam() == Szene::loesung ? 2
                                                                                 : 5);
        switch (GetParam()) {
            case Szene::reizung:
                gui->werte.nur_spielen_nicht_reizen_bool = false;
                gui->reizung.reizung();
                return reizen::druecke(gui->reizung.bietbox.reizung_loesung_anzeigen_button);
            case Szene::vorgabe:
                // The hint is set directly and drawn by a rebuild, so the scene doesn't depend on
                // playing up to it.
                gui->kartenspiel.stand.hinweis = Spielstand::Hinweis::ausspiel_vorgegeben;
                return gui->baue_neu();
            case Szene::stich:
                // Four cards make one full trick, whose winner teile() looks for; the claim is
                // again set directly.
                spiele_bis(4);
                gui->kartenspiel.stand.claim = Claim::computer;
                return gui->baue_neu();
            case Szene::handende: return gui->kartenspiel.spiel_vorzeitig_beenden();
            case Szene::loesung: return zeige_loesung();
            case Szene::abzweig:
                // The loop ends at the first step that has the button of a branch, so the hand
                // chosen above must have one in its solution.
                zeige_loesung();
                while (!gui->loesung.buttonhyploesung.exists()) gui->loesung.weiter();
                return;
            // SetUp() sends only scenes before frage here, so the one left is erklaerung.
            default: return gui->erklaerung.erklaerung_anzeigen("Erst zählen, dann spielen.");
        }
    }

    void beginne_lernen()
    {
        const std::string datei = get_app_data_dir() + "/modules/Karten.twh";
        schreibe_datei(datei, lernprobe::sammlungstext(3, GetParam() == Szene::reizkarte ? 1 : 9));
        // The path is written into the settings before oeffne(), which then finds this collection
        // as the one to load.
        schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", datei);
        oeffne(1024, 768);
        const ModulLader& lader = gui->sitzung.modul_laden;
        if (GetParam() == Szene::tagesziel) return gui->lernen.starte_karteikarte();
        gui->lernen.beginne({{lader.geladenes_modul(), lader.haendenrdictalt()}});
        tk::update();
        if (GetParam() == Szene::antwort) reizen::druecke(Gestaltungsprobe::knopf("Antwort anzeigen"));
        if (GetParam() == Szene::reizkarte) reizen::bis_zum_ende(*gui);
    }

    std::vector<Teil> teile();
    Texte erwartetes_menue(Rechtsklick angebot) const;

    // All that is written or lies on the table, whatever its look.
    Texte stand() const
    {
        Texte texte{werttext(int(gui->ansicht()))};
        for (const char* klasse : {"Button", "Label"})
            for (const tk::Widget& widget : lernprobe::alle(klasse))
                texte.push_back(widget("cget", "-text").text() +
                                (widget("cget", "-state") == "disabled" ? " grau" : ""));
        for (const tk::Widget& feld : lernprobe::alle("Text")) {
            texte.push_back(inhalt(feld));
            // Blanks and line breaks go, since another letter size wraps the text elsewhere
            // without changing it.
            std::erase_if(texte.back(), [](char zeichen) { return zeichen == ' ' || zeichen == '\n'; });
        }
        for (const int item : std::vector<int>(gui->tisch.canvas("find", "all")))
            texte.push_back(gui->tisch.canvas("coords", item));
        // A rebuild may create things in another order, which must not count as a difference.
        std::ranges::sort(texte);
        return texte;
    }
};

// Lists the parts of the view as they are now. The widgets are handles that a rebuild makes stale,
// so the list isn't kept across a change. Two scenes also open something in order to list it, the
// meaning of a bid in reizung and the help in stich; pruefe_stand puts both away again.
std::vector<Teil> Aussehen::teile()
{
    using Rechtsklick::knopf;
    const Kartenspiel& spiel = gui->kartenspiel;
    const Loesungsansicht& loesung = gui->loesung;
    const Bietbox& box = gui->reizung.bietbox;
    // The class name is needed because the enumerator knopf hides the function of that name here.
    const auto mit_text = [](const char* text) { return Gestaltungsprobe::knopf(text); };

    // The table comes first and without a menu; what its right clicks offer depends on the spot,
    // so the check of the menus leaves it out.
    std::vector<Teil> alle{{gui->tisch.canvas, "hintergrund", nichts, ""}};
    const auto dazu = [&](std::string_view farbe, std::optional<Rechtsklick> angebot, std::string_view schrift,
                          const std::vector<tk::Widget>& widgets) {
        for (const tk::Widget& widget : widgets) alle.push_back({widget, farbe, angebot, schrift});
    };
    if (gui->reizung.reizungsfenster.exists()) {
        const auto& spalten = gui->reizung.reizungstext;
        dazu("reizfenster", reizfenster, knopfschrift, {spalten.begin(), spalten.end()});
        dazu("reizfenster", reizfenster, knopfschrift, {gui->reizung.gefahrenlagentext});
    }
    if (gui->zeigt(Ansicht::reizung)) {
        dazu("action", knopf, knopfschrift, {gui->reizung.position_anzeigen_label});
        dazu("bietbox", bietbox, boxschrift,
             {box.statisch_label, box.btnlevel[6], box.btnfarbe[0], box.btnpass, box.erneut_reizen_button});
        dazu("bietbox_hintergrund", nichts, "", {box.frame1});
    }
    if (gui->zeigt(Ansicht::spiel) || gui->zeigt(Ansicht::loesung))
        dazu("stichzahl", knopf, knopfschrift, {gui->tisch.textfensterx});

    switch (GetParam()) {
        case Szene::reizung:
            dazu("loesungstextfeld", textfeld, textschrift, {box.erklaerung_text});
            gui->reizung.zeige_bedeutung_alert(gui->ai->handstart.erklaerunggebote.front().first);
            dazu("alert_erklaerung", nichts, alertschrift, {gui->reizung.bedeutungstext});
            break;
        case Szene::vorgabe:
            dazu("action", knopf, knopfschrift, {spiel.weiteranzeigex});
            dazu("", knopf, knopfschrift, {spiel.label_ausspiel_tip});
            dazu("button", knopf, knopfschrift, {spiel.schnell_zurueck_zum_spiel_button});
            break;
        case Szene::stich:
            dazu("information", knopf, knopfschrift, {spiel.gewinner_fenster});
            dazu("", knopf, knopfschrift, {spiel.claim_button});
            gui->tisch.hilfe_anzeigen_stich();
            dazu("information", nichts, knopfschrift, {gui->tisch.hilfe});
            break;
        case Szene::handende:
            dazu("button", knopf, knopfschrift,
                 {spiel.buttonnext, spiel.buttonvorige, spiel.buttonloesung, spiel.buttonerneut});
            dazu("", knopf, knopfschrift, {spiel.label_spiel_tip});
            dazu("information", nichts, "", {spiel.ergebnistextx});
            break;
        case Szene::loesung:
            dazu("button", knopf, knopfschrift,
                 {loesung.buttonweiter, loesung.buttonzurueck, loesung.schnell_zur_naechsten_hand,
                  loesung.schnell_zurueck_zum_spiel_button, loesung.gehe_zu_loesungsanfang_button});
            dazu("button", knopf, knopfschrift, {mit_text("Gegenspiel"), mit_text("Reizung")});
            dazu("loesungstextfeld", textfeld, textschrift, {loesung.text});
            break;
        case Szene::abzweig: dazu("action", knopf, knopfschrift, {loesung.buttonhyploesung}); break;
        case Szene::erklaerung:
            dazu("", textfeld, textschrift, {gui->erklaerung.erklaerungstext_scrolledText});
            dazu("button", nichts, knopfschrift, {mit_text("Gehe zur\nvorigen Hand"), mit_text("Neues Thema")});
            break;
        case Szene::frage:
            dazu("", textfeld, textschrift, lernprobe::alle("Text"));
            dazu("", knopf, knopfschrift, {mit_text("Antwort anzeigen")});
            break;
        // An answer has a text and the same marks to choose from as a bidding card, so it goes on
        // into the next case.
        case Szene::antwort: dazu("", textfeld, textschrift, lernprobe::alle("Text")); [[fallthrough]];
        case Szene::reizkarte:
            dazu("", knopf, knopfschrift, {mit_text("gar nicht"), mit_text("gut"), mit_text("sehr gut")});
            break;
        case Szene::tagesziel:
            dazu("", knopf, knopfschrift, {mit_text("Benutzerdefiniertes Lernen"), mit_text("Startfenster anzeigen")});
            break;
    }
    return alle;
}

// Builds the menu in the order in which it is shown, as the comparison is exact. An empty string
// stands for the separator between two groups.
Aussehen::Texte Aussehen::erwartetes_menue(Rechtsklick angebot) const
{
    Texte texte;
    const auto gruppe = [&](const Texte& eintraege) {
        if (!texte.empty()) texte.push_back("");
        texte.insert(texte.end(), eintraege.begin(), eintraege.end());
    };
    // wovon goes between the number and the verb: "Genutzte Zeilenlänge um 1 Zeichen pro Zeile
    // verkleinern".
    const auto schritte = [&](const std::string& was, const std::string& wovon = "") {
        gruppe({was + " um 1 Zeichen" + wovon + " verkleinern", was + " um 1 Zeichen" + wovon + " vergrößern",
                was + " um 3 Zeichen" + wovon + " verkleinern", was + " um 3 Zeichen" + wovon + " vergrößern"});
    };
    // Text fields have a menu of their own, without the families, the colours or the size of the
    // buttons; only the solution adds its categories.
    if (angebot == textfeld) {
        schritte("Genutzte Zeilenlänge", " pro Zeile");
        schritte(textschrift);
        gruppe({"Schriftart und -größe auswählen"});
        if (gui->zeigt(Ansicht::loesung))
            gruppe({"Allgemeine Erklärungen", "Gegenspiel", "Reizung", "Alleinspiel", "Profi-Tipp"});
        return texte;
    }
    gruppe({"Schriftart: Arial", "Schriftart: Comic Sans MS", "Schriftart: Segoe Print"});
    schritte(angebot == bietbox ? boxschrift : knopfschrift);
    if (GetParam() < Szene::frage) gruppe({"Farben anpassen"});
    if (angebot == bietbox) gruppe({"Hinweis auf Doppelclick anzeigen"});
    if (angebot == reizfenster) schritte(alertschrift);
    return texte;
}

TEST_P(Aussehen, IsBuiltAnewWithoutLoadingAFont)
{
    // The first rebuild may still load what it lacks; at the second the count must stand still. A
    // count above 0 shows that loading is counted at all, or else equality would prove nothing.
    gui->baue_neu();
    const int vorher = geladene_schriften;
    ASSERT_GT(vorher, 0);
    gui->baue_neu();
    EXPECT_EQ(geladene_schriften, vorher);
}

TEST_P(Aussehen, EachThingOffersItsMenuAndFollowsItsColourFamilyAndSize)
{
    const auto erstes_bild = abbild(*gui);
    const Texte erster_stand = stand();
    // teile() may have opened the help or the meaning of a bid, so both are closed before the
    // comparison.
    const auto pruefe_stand = [&] {
        gui->tisch.hilfe_verbergen();
        gui->reizung.schliesse_fenster();
        EXPECT_EQ(stand(), erster_stand);
    };

    for (const Teil& teil : teile())
        if (teil.widget != gui->tisch.canvas) {
            EXPECT_EQ(rechtsklick(teil.widget), teil.angebot ? erwartetes_menue(*teil.angebot) : Texte())
                << teil.widget.name();
        }
    schliesse_popup();
    pruefe_stand();

    // Each area gets a colour of its own.
    Farben bunt;
    // The number comes from the place of the area in farbbereiche, so the reference has to be to
    // the element itself and not to a copy. The first area gives #801040, the second #801140: both
    // valid and different.
    const auto farbe_von = [](const Farbbereich& bereich) {
        return "#80" + werttext(10 + (&bereich - farbbereiche.data())) + "40";
    };
    std::ranges::transform(farbbereiche, bunt.begin(), farbe_von);
    const Farben vorher = make_copy_farben(gui->werte);
    gui->gestaltung.farbe_zuruecksetzen_gate(bunt);
    for (const Teil& teil : teile()) {
        const auto bereich = std::ranges::find(farbbereiche, teil.farbe, &Farbbereich::name);
        // A widget without an area has a colour that can't be chosen, so none of the new colours
        // may appear on it.
        if (teil.farbe.empty()) EXPECT_EQ(std::ranges::count(bunt, teil.widget("cget", "-background").text()), 0);
        else EXPECT_EQ(teil.widget("cget", "-background").text(), farbe_von(*bereich)) << teil.farbe;
    }
    pruefe_stand();
    gui->gestaltung.farbe_zuruecksetzen_gate(vorher);

    const auto schriften = [&](const char* was) {
        std::vector<std::pair<std::string_view, std::string>> alle;
        for (const Teil& teil : teile())
            if (!teil.schrift.empty()) alle.emplace_back(teil.schrift, schrift(teil.widget, was));
        return alle;
    };
    const auto familien = schriften("-family"), groessen = schriften("-size");
    gui->gestaltung.button_schriftart_verstellen("Arial");
    // teile() gives the same order each time, so i pairs old and new. Only text fields keep their
    // family, hence both sides are true for them and false for the rest.
    for (size_t i = 0; const auto& [art, familie] : schriften("-family"))
        EXPECT_EQ(familie == familien[i++].second, art == textschrift) << art;
    pruefe_stand();
    gui->gestaltung.button_schriftart_verstellen(standardfamilie);

    const std::pair<std::string_view, std::function<void(int)>> schritte[]{
        {knopfschrift, [&](int um) { gui->gestaltung.korrigiere(&W::button_korrektur, um); }},
        {boxschrift, [&](int um) { gui->gestaltung.korrigiere(&W::button_korrektur_reizung, um); }},
        {alertschrift, [&](int um) { gui->gestaltung.korrigiere(&W::alert_erklaerung_korrektur, um); }},
        {textschrift, [&](int um) { gui->gestaltung.schriftart_aendern(um); }}};
    for (const auto& [geaendert, schritt] : schritte) {
        // A size that no widget of this scene uses can't be checked here.
        if (std::ranges::none_of(groessen, [&](const auto& teil) { return teil.first == geaendert; })) continue;
        // Down first: the way back up then ends at a size that had room before.
        schritt(-3);
        for (size_t i = 0; const auto& [art, groesse] : schriften("-size")) {
            const int alt = std::stoi(groessen[i++].second), neu = std::stoi(groesse);
            // Widgets of the chosen group must shrink; the others must keep exactly the size they
            // had.
            EXPECT_TRUE(art == geaendert ? neu < alt : neu == alt)
                << geaendert << ", " << i << ": " << alt << " " << neu;
        }
        pruefe_stand();
        schritt(3);
    }
    EXPECT_EQ(abbild(*gui), erstes_bild);
}

TEST_P(Aussehen, LargeLettersCoverNoOtherBoxAndStayInTheWindow)
{
    gui->gestaltung.korrigiere(&W::button_korrektur, 12);
    tk::update();
    const auto kinder = gui->tisch.canvas.children();
    const auto name = [](const tk::Widget& box) { return box.name() + " " + box.winfo("geometry").text(); };
    for (const tk::Widget& box : kinder) {
        EXPECT_TRUE(Rechteck(tk::root).umfasst(Rechteck(box))) << name(box);
        // The order on widgets makes each pair count once and keeps a box from being compared with
        // itself.
        for (const tk::Widget& andere : kinder)
            EXPECT_FALSE(box < andere && Rechteck(box).schneidet(Rechteck(andere)))
                << name(box) << ", " << name(andere);
    }
}

// index is the place in the list of testing::Values, not the value of the enumerator, so the
// array, that list and the enum have to keep one order.
std::string name(const testing::TestParamInfo<Szene>& szene)
{
    return std::array{"Auction",     "FixedLead", "Trick",  "EndOfHand",   "Solution", "Branch",
                      "Explanation", "Question",  "Answer", "AuctionCard", "DailyGoal"}[szene.index];
}

using enum Szene;
INSTANTIATE_TEST_SUITE_P(Ansicht, Aussehen,
                         testing::Values(reizung, vorgabe, stich, handende, loesung, abzweig, erklaerung, frage,
                                         antwort, reizkarte, tagesziel),
                         name);

}  // namespace
}  // namespace trumpwell
