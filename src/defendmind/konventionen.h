/*
 * Holds the defenders' agreements on leads, signals and splitting as plain values, gathered in one
 * struct that can be copied and compared. Scoped enums keep apart values that share a name, such
 * as niedrighoch for count and for attitude, so one can't be passed for the other by mistake.
 */
#pragma once

#include <string_view>

namespace trumpwell {

// How the defenders lead and signal, as the user chose it.
enum class Ausspielmethode { zweitevierte, drittefuenfte, standard, slawinsky, zweiteviertesechste, attitude };
enum class Sequenzen { normal, rusinov };
enum class InnereSequenzen { normal, nulloderzweihoehere };
enum class Laengenmarkierung { niedrighoch, hochniedrig };
enum class Markierung { niedrighoch, hochniedrig, italienisch, polnisch };
enum class Abwurfmarkierung { niedrighoch, hochniedrig, lavinthal, polnisch };
enum class ErsterAbwurf { normal, italienisch };
enum class StichZweiNt { keine, lavinthal, smithhoch, smithniedrig };
// Serves both splitting fields of Konventionen, the one for two touching cards and the one for
// three.
enum class Splitten { niedrig, hoch, zweite, dritte };

// The key under which a collection prescribes leads by the method.
constexpr std::string_view text(Ausspielmethode methode)
{
    // The words are lookup keys, so a changed spelling no longer finds the leads in a collection.
    // The switch has no default, which lets compilers warn when a new method lacks its word.
    switch (methode) {
        case Ausspielmethode::zweitevierte: return "zweitevierte";
        case Ausspielmethode::drittefuenfte: return "drittefuenfte";
        case Ausspielmethode::standard: return "standard";
        case Ausspielmethode::slawinsky: return "slawinsky";
        case Ausspielmethode::zweiteviertesechste: return "zweiteviertesechste";
        case Ausspielmethode::attitude: return "attitude";
    }
    // Reached only by a value outside the enumerators.
    return "";
}

// The initial values make a complete set, so a default-made object is ready for use.
struct Konventionen
{
    Ausspielmethode ausspielmethode = Ausspielmethode::zweitevierte;
    Sequenzen ausspielmethode_sequenzen = Sequenzen::rusinov;
    InnereSequenzen ausspielmethode_innere_sequenzen = InnereSequenzen::normal;
    Laengenmarkierung laengenmarkierungsmethode = Laengenmarkierung::niedrighoch;
    Markierung markierungpositivnegativ = Markierung::niedrighoch;
    Abwurfmarkierung abwurfmarkierungpositivnegativ = Abwurfmarkierung::niedrighoch;
    ErsterAbwurf abwurfmarkierungersterabwurf = ErsterAbwurf::normal;
    StichZweiNt stichzweint = StichZweiNt::keine;
    Splitten splittenmitzwei = Splitten::niedrig;  // the lower or the higher of two touching cards
    Splitten splittenmitdrei = Splitten::niedrig;

    // Compares field by field, and a field added later is included by itself.
    bool operator==(const Konventionen&) const = default;
};

}  // namespace trumpwell
