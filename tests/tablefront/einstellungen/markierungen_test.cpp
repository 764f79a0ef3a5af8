/*
 * Checks that choosing an entry in the conventions menu changes the engine's conventions, and only
 * the one meant. The cases of a table run one after the other on the same session, so each starts
 * from what the previous one left behind. Further tests cover what depends on the state of the
 * table: the contract, West's first card, and a solution that has to be worked out again. Some of
 * them alter the session or the stored values directly and then call the update by hand, since
 * they bypass the menu.
 */
#include <algorithm>

#include "tablefront/menues.h"

namespace trumpwell {

namespace {

constexpr int herzkontrakt = 1, sans_atout = 2;  // hands of the demo collection

class Markierungsmenue : public Trainer
{
  protected:
    static Klappmenue menue() { return Klappmenue("Markierungsmethoden"); }
    // Asks the session anew on each call, so a test that starts another hand sees the conventions
    // in force there.
    const Konventionen& engine() { return gui->engine().konventionen; }

    // Chooses one entry after the other and looks at what the engine has got.
    template <class T>
    void pruefe(T Konventionen::*konvention, const std::vector<std::pair<const char*, T>>& faelle)
    {
        // The expectation is a copy of the whole set taken before the click, with one field
        // replaced. Comparing whole sets therefore also fails when an entry disturbs a second
        // convention.
        for (const auto& [text, erwartet] : faelle) {
            Konventionen soll = engine();
            soll.*konvention = erwartet;
            menue().waehle(text);
            EXPECT_EQ(engine(), soll) << text;
        }
    }
};

}  // namespace

TEST_F(Markierungsmenue, EachEntryGivesTheEngineItsConventionAndNoOther)
{
    using K = Konventionen;
    spiele_hand(herzkontrakt);
    pruefe(&K::ausspielmethode_sequenzen, {{"Ausspiele von Sequenzen - Rusinov", Sequenzen::rusinov},
                                           {"Ausspiele von Sequenzen - normal", Sequenzen::normal}});
    pruefe(&K::ausspielmethode_innere_sequenzen,
           {{"Ausspiele von inneren Sequenzen - 0 oder zwei höhere", InnereSequenzen::nulloderzweihoehere},
            {"Ausspiele von inneren Sequenzen - normal", InnereSequenzen::normal}});
    // The fifth row chooses a lead against no trump while hearts are trumps, so slawinsky from the
    // row before must stay in force.
    pruefe(&K::ausspielmethode, {{"Ausspiele gegen Farbe: 2./4./6.", Ausspielmethode::zweiteviertesechste},
                                 {"Ausspiele gegen Farbe: 3./5.", Ausspielmethode::drittefuenfte},
                                 {"Ausspiele gegen Farbe: 4. ", Ausspielmethode::standard},
                                 {"Ausspiele gegen Farbe: Slawinsky", Ausspielmethode::slawinsky},
                                 {"Attitude gegen SA-Kontrakte", Ausspielmethode::slawinsky},
                                 {"Ausspiele gegen Farbe: 2./4.", Ausspielmethode::zweitevierte}});
    pruefe(&K::laengenmarkierungsmethode, {{"Längenmarkierung: hoch/niedrig gerade", Laengenmarkierung::hochniedrig},
                                           {"Längenmarkierung: niedrig/hoch gerade", Laengenmarkierung::niedrighoch}});
    pruefe(&K::markierungpositivnegativ,
           {{"Attitudemarkierung: hoch/niedrig positiv", Markierung::hochniedrig},
            {"Attitudemarkierung: ungerade positiv, gerade negativ (italienisch)", Markierung::italienisch},
            {"Attitudemarkierung: polnischer Stil, niedrig/hoch positiv, 4. von 5er Länge", Markierung::polnisch},
            {"Attitudemarkierung: niedrig/hoch positiv", Markierung::niedrighoch}});
    pruefe(&K::abwurfmarkierungpositivnegativ,
           {{"Abwürfe: hoch/niedrig positiv", Abwurfmarkierung::hochniedrig},
            {"Abwürfe: polnischer Stil, niedrig/hoch positiv, 4. von 5er Länge", Abwurfmarkierung::polnisch},
            {"Abwürfe: niedrig/hoch positiv", Abwurfmarkierung::niedrighoch}});
    const char* italienisch = "Erster Abwurf italienisch: ungerade positiv, Lavinthal mit geraden Karten";
    // The entry is a switch: choosing it twice turns the convention on and then off again.
    pruefe(&K::abwurfmarkierungersterabwurf,
           {{italienisch, ErsterAbwurf::italienisch}, {italienisch, ErsterAbwurf::normal}});
    pruefe(&K::splittenmitzwei, {{"Splitten von 2er Sequenz mit der höheren Karte", Splitten::hoch},
                                 {"Splitten von 2er Sequenz mit der niedrigeren Karte", Splitten::niedrig}});
    pruefe(&K::splittenmitdrei, {{"Splitten von 3er+ Sequenz mit der höchsten Karte", Splitten::hoch},
                                 {"Splitten von 3er+ Sequenz mit der zweiten Karte", Splitten::zweite},
                                 {"Splitten von 3er+ Sequenz mit der dritten Karte", Splitten::dritte},
                                 {"Splitten von 3er+ Sequenz mit der niedrigsten Karte", Splitten::niedrig}});
}

TEST_F(Markierungsmenue, NoTrumpHasItsOwnLeadsAndDiscards)
{
    spiele_hand(sans_atout);
    // The last row picks a suit lead during a no-trump hand, and the engine takes it at once:
    // attitude gives way to drittefuenfte.
    pruefe(&Konventionen::ausspielmethode,
           {{"Ausspiele gegen SA-Kontrakte: 2./4./6.", Ausspielmethode::zweiteviertesechste},
            {"Ausspiele gegen SA-Kontrakte: 3./5.", Ausspielmethode::drittefuenfte},
            {"Ausspiele gegen SA-Kontrakte: 4. ", Ausspielmethode::standard},
            {"Slawinsky gegen SA-Kontrakte", Ausspielmethode::slawinsky},
            {"Ausspiele gegen SA-Kontrakte: 2./4.", Ausspielmethode::zweitevierte},
            {"Attitude gegen SA-Kontrakte", Ausspielmethode::attitude},
            {"Ausspiele gegen Farbe: 3./5.", Ausspielmethode::drittefuenfte}});
    pruefe(&Konventionen::abwurfmarkierungpositivnegativ,
           {{"Abwürfe: Lavinthal in SA-Kontrakten", Abwurfmarkierung::lavinthal}});
    // Working the conventions out from the settings again brings back attitude, the lead last
    // chosen against no trump.
    gui->markierungen.update_markierung();
    EXPECT_EQ(engine().ausspielmethode, Ausspielmethode::attitude);

    // The heart hand now uses the suit lead chosen above, and Lavinthal, which was ticked for no
    // trump only, gives way to the ordinary discards.
    gui->sitzung.setze_lesezeichen({herzkontrakt});
    gui->sitzung.starte_spiel({});
    EXPECT_EQ(engine().ausspielmethode, Ausspielmethode::drittefuenfte);
    EXPECT_EQ(engine().abwurfmarkierungpositivnegativ, Abwurfmarkierung::niedrighoch);
}

TEST_F(Markierungsmenue, AtMostOneSignalForTheSecondTrickIsTickedAndOnlyThatIsGiven)
{
    // The order matters below: the last signal here is the one in force when the table has been
    // run through.
    const std::vector<std::pair<const char*, StichZweiNt>> signale{
        {"Smith-Peter: hoch positiv im zweiten Stich gegen SA", StichZweiNt::smithhoch},
        {"Zweiter Stich gegen SA: Lavinthal", StichZweiNt::lavinthal},
        {"Smith-Peter: niedrig positiv im zweiten Stich gegen SA", StichZweiNt::smithniedrig}};
    const auto haken = [&] {
        return std::ranges::count_if(signale, [](const auto& signal) { return menue().markiert(signal.first); });
    };
    spiele_hand(sans_atout);
    pruefe(&Konventionen::stichzweint, signale);
    EXPECT_EQ(haken(), 1);

    // Choosing the ticked signal a second time removes it, which leaves none ticked and keine in
    // the engine.
    menue().waehle(signale.back().first);
    EXPECT_EQ(haken(), 0);
    EXPECT_EQ(engine().stichzweint, StichZweiNt::keine);

    // The menu keeps the signals exclusive, but values set directly can hold two at once. The
    // update must settle on one, and lavinthal wins over smithhoch.
    gui->werte.zweiterstichgegenntlavinthal = gui->werte.smithpeterhochstichzwei = true;  // as a file may have it
    gui->markierungen.update_markierung();
    EXPECT_EQ(haken(), 1);
    EXPECT_EQ(engine().stichzweint, StichZweiNt::lavinthal);
}

TEST_F(Markierungsmenue, WestsFirstCardLocksItUntilTheNextStart)
{
    const auto offene = [] {
        return std::ranges::count_if(menue().texte(), [](const auto& text) { return menue().offen(text); });
    };
    spiele_hand(herzkontrakt);
    const auto alle = offene();
    // A floor for the baseline: were no entry open from the start, the comparisons with it would
    // hold without showing anything.
    EXPECT_GE(alle, 35);
    Play& spiel = gui->engine().live().play;
    // The card goes straight into the play, past the user interface, so the menu has to be brought
    // up to date by greyout_markierungen.
    spiel.playCard(*spiel.remaining(Direction::west).begin());

    // With aklauf set, the menu stays open although West has played; the same call with it cleared
    // locks each entry.
    gui->akkit.aklauf = true;
    gui->greyout_markierungen();
    EXPECT_EQ(offene(), alle);

    gui->akkit.aklauf = false;
    gui->greyout_markierungen();
    EXPECT_EQ(offene(), 0);

    gui->sitzung.starte_spiel({});
    EXPECT_EQ(offene(), alle);
}

TEST_F(Markierungsmenue, ASolutionOnTheTableIsMadeAnewOnceForEachChange)
{
    gui.emplace(true);
    int loesungen = 0;
    // Stands in for the real solver: it counts the calls, lays out the heart hand and puts a
    // solution on the table, which is the state the menu reacts to.
    gui->akkit.loesung = [&](const Loesungsstart&) {
        ++loesungen;
        gui->nimm_hand(gui->sitzung.modul_laden.hand(herzkontrakt));
        gui->loesung.loesung({.mode = 2});
    };
    // No solution lies on the table yet, so the choice is stored without a call. It also makes the
    // first row of the loop a repetition.
    menue().waehle("Längenmarkierung: hoch/niedrig gerade");
    EXPECT_EQ(loesungen, 0);

    // Puts the first solution on the table. This call is counted too, which is why the loop sets
    // the counter back before each choice.
    gui->akkit.loesung({});
    // The first row repeats the choice in force, and the third concerns no-trump discards while
    // hearts are trumps: neither calls for a new solution. The lead against no trump in the last
    // row does, even with this contract.
    for (const auto& [text, aendert] : {std::pair{"Längenmarkierung: hoch/niedrig gerade", false},
                                        {"Splitten von 3er+ Sequenz mit der zweiten Karte", true},
                                        {"Abwürfe: Lavinthal in SA-Kontrakten", false},
                                        {"Attitude gegen SA-Kontrakte", true}}) {
        loesungen = 0;
        menue().waehle(text);
        EXPECT_EQ(loesungen, aendert ? 1 : 0) << text;
    }
    // The conventions chosen must survive the hand being laid out anew by the later solution.
    EXPECT_EQ(engine().splittenmitdrei, Splitten::zweite);
}

}  // namespace trumpwell
