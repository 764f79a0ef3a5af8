/*
 * Translates the numbers and ticks of the settings into the conventions that the defenders follow.
 * Most groups have a table from code to convention, which gewaehlte_konventionen() looks up one
 * after the other; discards and the signal in the second trick have functions of their own,
 * because ticks take part in the choice. The contract matters too, as leads and discards can
 * differ between suit and no trump. The remaining functions log the choice and say when it may be
 * changed.
 */
#include "tablefront/einstellungen/konventionswahl.h"

#include <map>
#include <stdexcept>

#include "basis/log.h"

namespace trumpwell {

namespace {

// What the codes of a group of choices stand for.
template <class T>
using Codes = std::map<int, T>;

// A code counts only within its own table: 3 is "none or two higher" for inner sequences but
// second and fourth for leads. The numbers have to agree with the rows in konventionsoptionen.cpp.
const Codes<Sequenzen> sequenzen{{0, Sequenzen::normal}, {1, Sequenzen::rusinov}};
const Codes<InnereSequenzen> innere_sequenzen{{2, InnereSequenzen::normal}, {3, InnereSequenzen::nulloderzweihoehere}};
const Codes<Ausspielmethode> ausspiele_farbe{{3, Ausspielmethode::zweitevierte},
                                             {4, Ausspielmethode::drittefuenfte},
                                             {5, Ausspielmethode::standard},
                                             {6, Ausspielmethode::slawinsky},
                                             {7, Ausspielmethode::zweiteviertesechste}};
// Not the suit table with one entry more: 7 is attitude here, and second, fourth and sixth has 8,
// while against suits that lead has 7.
const Codes<Ausspielmethode> ausspiele_nt{
    {3, Ausspielmethode::zweitevierte}, {4, Ausspielmethode::drittefuenfte}, {5, Ausspielmethode::standard},
    {6, Ausspielmethode::slawinsky},    {7, Ausspielmethode::attitude},      {8, Ausspielmethode::zweiteviertesechste}};
const Codes<Laengenmarkierung> laenge{{0, Laengenmarkierung::niedrighoch}, {1, Laengenmarkierung::hochniedrig}};
const Codes<Markierung> attitude{{0, Markierung::niedrighoch},
                                 {1, Markierung::hochniedrig},
                                 {2, Markierung::italienisch},
                                 {3, Markierung::polnisch}};
const Codes<Abwurfmarkierung> abwuerfe{{8, Abwurfmarkierung::niedrighoch},
                                       {9, Abwurfmarkierung::hochniedrig},
                                       {10, Abwurfmarkierung::lavinthal},
                                       {11, Abwurfmarkierung::polnisch}};
const Codes<Splitten> splitten_zwei{{0, Splitten::niedrig}, {1, Splitten::hoch}};
const Codes<Splitten> splitten_drei{
    {0, Splitten::niedrig}, {1, Splitten::hoch}, {2, Splitten::zweite}, {3, Splitten::dritte}};

Abwurfmarkierung abwurfmarkierung(const Einstellungswerte& werte, bool sans_atout)
{
    // The tick outranks the code, but just in no trump; in a suit contract it is ignored.
    if (sans_atout && werte.lavinthal_gegen_nt_bool) return Abwurfmarkierung::lavinthal;
    const auto wahl = abwuerfe.find(werte.abwurfattitudemarkierung);
    // Unlike the other groups, an unknown code gives low-high here and neither keeps the earlier
    // convention nor raises.
    return wahl == abwuerfe.end() ? Abwurfmarkierung::niedrighoch : wahl->second;
}

StichZweiNt signal_im_zweiten_stich(const Einstellungswerte& werte)
{
    // Several of these ticks may be set at once; the first one in this order wins, so Lavinthal
    // goes before both forms of Smith peter.
    if (werte.zweiterstichgegenntlavinthal) return StichZweiNt::lavinthal;
    if (werte.smithpeterhochstichzwei) return StichZweiNt::smithhoch;
    if (werte.smithpeterniedrigstichzwei) return StichZweiNt::smithniedrig;
    return StichZweiNt::keine;
}

}  // namespace

Konventionen gewaehlte_konventionen(const Einstellungswerte& werte, bool sans_atout,
                                    const std::optional<Konventionen>& bisher)
{
    // A copy of what was in force, so that a group with an unknown code keeps its convention. If
    // an exception ends the function, the caller's conventions are untouched.
    Konventionen neu = bisher.value_or(Konventionen());
    // Code 8 for the lead against suits, for example, isn't in that table: with earlier
    // conventions the old lead stays, without them std::invalid_argument is thrown. Value and
    // table must have the same type, so most mix-ups of tables don't compile.
    const auto lies = [&]<class T>(T& konvention, int code, const Codes<T>& codes) {
        if (codes.contains(code)) konvention = codes.at(code);
        else if (!bisher) throw std::invalid_argument("Die Zahl " + werttext(code) + " steht für keine Konvention.");
    };
    lies(neu.ausspielmethode_innere_sequenzen, werte.innere_sequenzen, innere_sequenzen);
    lies(neu.ausspielmethode_sequenzen, werte.sequenzen, sequenzen);
    // Just the setting for this kind of contract is looked up; an unknown code in the other one
    // goes unnoticed until such a contract comes.
    if (sans_atout) lies(neu.ausspielmethode, werte.ausspielmethodegegennt, ausspiele_nt);
    else lies(neu.ausspielmethode, werte.ausspielmethode, ausspiele_farbe);
    lies(neu.laengenmarkierungsmethode, werte.laengenmarkierung, laenge);
    lies(neu.markierungpositivnegativ, werte.attitudemarkierung, attitude);
    lies(neu.splittenmitzwei, werte.splittenzwei, splitten_zwei);
    lies(neu.splittenmitdrei, werte.splittendrei, splitten_drei);
    // From here on the values are set anew each time and don't depend on the earlier conventions.
    neu.abwurfmarkierungpositivnegativ = abwurfmarkierung(werte, sans_atout);
    neu.abwurfmarkierungersterabwurf = werte.italienischeabwuerfe ? ErsterAbwurf::italienisch : ErsterAbwurf::normal;
    neu.stichzweint = signal_im_zweiten_stich(werte);
    return neu;
}

void protokolliere_konventionen(const Einstellungswerte& werte)
{
    // Codes without a text here, such as 7 and 8, leave no line in the log.
    static const Codes<const char*> ausspiel{{3, "Ausspielmethode 2./4."},
                                             {4, "Ausspielmethode 3./5."},
                                             {5, "Ausspielmethode 4. "},
                                             {6, "Ausspielmethode: Slawinsky"}};
    if (werte.innere_sequenzen == 2) logger().info("innere sequenzen: normal");
    else if (werte.innere_sequenzen == 3) logger().info("innere sequenzen: Null oder zwei höhere!");
    else logger().info("innere Sequenzen nicht bestimmbar!");
    if (werte.sequenzen == 0) logger().debug("sequenzen: normal");
    // Both leads are logged, first the one against suits, whatever the contract is.
    for (const int code : {werte.ausspielmethode, werte.ausspielmethodegegennt})
        if (ausspiel.contains(code)) logger().info(ausspiel.at(code));
    logger().info(trennlinie);
    logger().info("in test_laengenmarkierung: ", werte.laengenmarkierung == 1 ? "hochniedrig" : "niedrighoch");
    logger().info(trennlinie);
}

bool konventionen_waehlbar(bool west_hat_gespielt, std::optional<int> statenr)
{
    // With West's card played, state 0 or 1 of the solution still gives true, state 2 gives false,
    // and so does a missing state, which means normal play.
    return !west_hat_gespielt || (statenr && *statenr <= 1);
}

}  // namespace trumpwell
