#pragma once

#include <optional>
#include <string>
#include <vector>

#include "sammlung/handrekord.h"

namespace trumpwell {

// The user's way through the auction that a hand expects. After each of his calls the auction waits, so that he can
// read why it was right; then the other seats call. Whatever isn't possible at the moment is passed over.
class Reizuebung
{
  public:
    // Stands before the user's call with this number, the first being 1.
    explicit Reizuebung(const Handrekord& hand, int gebotnr = 1);

    const Auction& bidding() const { return bidding_; }
    int counter() const { return counter_; }  // the user's calls so far
    bool wartet() const;                      // for him to go on
    bool beendet() const { return bidding_.calls.size() == gebotsliste_.size(); }
    bool am_zug() const { return !wartet() && !beendet(); }

    // ---- His choice. A bid is a level and a strain, in either order.
    std::optional<Level> level() const { return level_; }
    std::optional<Strain> farbe() const { return farbe_; }
    Call kontra() const;  // double or redouble, whichever answers the last action
    bool moeglich(Level level) const;
    bool moeglich(Strain farbe) const;
    bool moeglich(Call gebot) const { return am_zug() && bidding_.isValidCall(gebot); }
    void set_level(Level level);
    void set_farbe(Strain farbe);
    void unset_gebot();
    std::optional<Call> vollstaendiges_gebot() const;

    // ---- Moving on. An accepted alternative enters the expected call: the rest of the auction follows from that one.
    enum class Urteil { offen, falsch, richtig, alternative, aufgeloest };
    void gebot_abgeben(Call gebot);
    void aufloesen();
    void weiter();
    Urteil urteil() const { return urteil_; }
    std::optional<Call> ihr_gebot() const { return ihr_gebot_; }  // the one that the verdict is about

    // ---- What there is to read, in the markup of the solution texts.
    std::string meldung() const;
    std::string erklaerung() const;
    std::string system() const { return system_gezeigt_ ? eintrag().system : ""; }
    bool system_angaben_vorhanden() const { return !eintrag().system.empty(); }
    void system_vorgaben_einsetzen() { system_gezeigt_ = true; }  // until the auction goes on

  private:
    Reizungserklaerung eintrag() const;  // of the call that is due, or of the one just made
    void trage_ein(Urteil urteil, Call gebot);
    void andere_reizen();

    std::vector<Call> gebotsliste_;
    std::vector<Reizungserklaerung> erklaerungen_;
    Direction spieler_;
    Auction bidding_;
    int counter_ = 0;

    std::optional<Level> level_;
    std::optional<Strain> farbe_;
    Urteil urteil_ = Urteil::offen;
    std::optional<Call> ihr_gebot_;
    bool system_gezeigt_ = false;
};

}  // namespace trumpwell
