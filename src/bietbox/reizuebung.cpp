/*
 * Leads the user through a fixed list of calls and judges each of his attempts. bidding_ is at
 * every moment the beginning of gebotsliste_: calls are only ever copied from that list, whatever
 * the user chose. A round runs from gebot_abgeben or aufloesen through trage_ein, which makes the
 * exercise wait, to weiter, which lets the other seats call until it is the user's turn or the
 * list ends. The texts are derived from the verdict and the counter, so these two have to change
 * together.
 */
#include "bietbox/reizuebung.h"

#include <algorithm>
#include <array>

namespace trumpwell {

namespace {

std::string name(Call gebot)
{
    if (gebot == Call::Kind::doubled) return "Kontra";
    return gebot == Call::Kind::redoubled ? "Rekontra" : text(gebot);
}

// The search for the last call other than a pass can't fail once there is a contract, as the bid
// itself is one. A double or redouble found there is added, as in "4♠ im Kontra".
std::string endkontrakt(const Auction& reizung)
{
    const auto kontrakt = reizung.getContract();
    if (!kontrakt) return "Alle haben gepasst.";
    const Call letztes = *std::find_if(reizung.calls.rbegin(), reizung.calls.rend(),
                                       [](Call gebot) { return gebot != Call::Kind::pass; });
    const std::string zusatz = letztes.kind == Call::Kind::bid ? "" : " im " + name(letztes);
    return std::string(text(*reizung.declarer())) + " spielt " + text(Call(*kontrakt)) + zusatz + ".";
}

constexpr std::array lob{"Richtig", "Genau", "Sehr gut", "Gut gereizt"};

}  // namespace

Reizuebung::Reizuebung(const Handrekord& hand, int gebotnr)
    : gebotsliste_(hand.reizung),
      erklaerungen_(hand.reizung_erklaerung),
      spieler_(hand.spieler),
      bidding_{hand.teiler, {}}
{
    andere_reizen();
    // Earlier calls are resolved as if the user had asked for them. With gebotnr 3 this happens
    // for counter_ 0 and 1; a number beyond his last call stops at the end of the auction.
    while (counter_ + 1 < gebotnr && !beendet()) {
        aufloesen();
        weiter();
    }
}

// A wrong call doesn't wait: the user is still to call and can try again at once.
bool Reizuebung::wartet() const { return urteil_ != Urteil::offen && urteil_ != Urteil::falsch; }

Call Reizuebung::kontra() const
{
    return bidding_.isValidCall(Call::Kind::redoubled) ? Call::Kind::redoubled : Call::Kind::doubled;
}

// Without a strain the highest one stands in, so a level counts as possible if any bid on it is.
// After 1♠ level one still is, because of 1NT; after 1NT it isn't.
bool Reizuebung::moeglich(Level level) const { return moeglich(Bid{level, farbe_.value_or(Strain::notrump)}); }

// Likewise level seven stands in for a missing level. Each half is tested against the other once
// that is chosen, so a complete choice is a legal bid.
bool Reizuebung::moeglich(Strain farbe) const { return moeglich(Bid{level_.value_or(Level::seven), farbe}); }

void Reizuebung::set_level(Level level)
{
    if (moeglich(level)) level_ = level;
}

void Reizuebung::set_farbe(Strain farbe)
{
    if (moeglich(farbe)) farbe_ = farbe;
}

void Reizuebung::unset_gebot()
{
    level_.reset();
    farbe_.reset();
}

std::optional<Call> Reizuebung::vollstaendiges_gebot() const
{
    if (!level_ || !farbe_) return std::nullopt;
    return Bid{*level_, *farbe_};
}

void Reizuebung::gebot_abgeben(Call gebot)
{
    if (!moeglich(gebot)) return;
    const Reizungserklaerung erwartet = eintrag();
    if (gebot == erwartet.gebot) return trage_ein(Urteil::richtig, gebot);
    if (std::ranges::count(erwartet.alternativen, gebot)) return trage_ein(Urteil::alternative, gebot);
    // The auction and the counter stay where they are, and only the rejected call is kept for the
    // message.
    urteil_ = Urteil::falsch;
    ihr_gebot_ = gebot;
    unset_gebot();
}

void Reizuebung::aufloesen()
{
    if (am_zug()) trage_ein(Urteil::aufgeloest, eintrag().gebot);
}

void Reizuebung::trage_ein(Urteil urteil, Call gebot)
{
    // The expected call is entered even if the user gave an alternative; his own goes to
    // ihr_gebot_ alone. am_zug() has to hold beforehand, or the index would run past the list.
    bidding_.calls.push_back(gebotsliste_[bidding_.calls.size()]);
    ++counter_;
    urteil_ = urteil;
    ihr_gebot_ = gebot;
    system_gezeigt_ = true;
    unset_gebot();
}

void Reizuebung::weiter()
{
    if (!wartet()) return;
    urteil_ = Urteil::offen;
    ihr_gebot_.reset();
    system_gezeigt_ = false;
    andere_reizen();
}

void Reizuebung::andere_reizen()
{
    while (!beendet() && bidding_.whoseTurn() != spieler_)
        bidding_.calls.push_back(gebotsliste_[bidding_.calls.size()]);
}

// A hand that explains nothing can be bid all the same.
Reizungserklaerung Reizuebung::eintrag() const
{
    // Once all is over no call is due, and an index would lie past the end of the list.
    if (!wartet() && beendet()) return {};
    // While the exercise waits, trage_ein has already moved both positions on, so the call just
    // made lies one back. After the user's first call counter_ is 1 and the explanation is number
    // 0. The explanations count his calls only, gebotsliste_ those of all seats.
    const size_t zurueck = wartet() ? 1 : 0, nummer = static_cast<size_t>(counter_) - zurueck;
    Reizungserklaerung ergebnis = nummer < erklaerungen_.size() ? erklaerungen_[nummer] : Reizungserklaerung();
    ergebnis.gebot = gebotsliste_[bidding_.calls.size() - zurueck];
    return ergebnis;
}

std::string Reizuebung::meldung() const
{
    const std::string erwartet = name(eintrag().gebot);
    switch (urteil_) {
        case Urteil::falsch: return name(*ihr_gebot_) + " ist hier leider nicht richtig.";
        // The praise goes round in turn: calls 1 to 4 use entries 0 to 3, and call 5 begins again
        // with "Richtig".
        case Urteil::richtig: return lob[static_cast<size_t>(counter_ - 1) % lob.size()] + (": " + erwartet + "!");
        case Urteil::alternative: return name(*ihr_gebot_) + " ist auch gut! Weiter geht es mit " + erwartet + ".";
        case Urteil::aufgeloest: return "Das richtige Gebot ist " + erwartet + ".";
        case Urteil::offen: break;
    }
    return beendet() ? "Die Reizung ist beendet. " + endkontrakt(bidding_) : "Was reizen Sie?";
}

std::string Reizuebung::erklaerung() const
{
    if (urteil_ == Urteil::falsch)
        return "Versuchen Sie es noch einmal, oder lassen Sie sich mit (fett)Auflösung(fett) das Gebot zeigen.";
    if (!wartet()) return "";
    const Reizungserklaerung erwartet = eintrag();
    std::string andere;
    // If the user chose one of the alternatives himself, only the others are listed.
    for (const Call gebot : erwartet.alternativen)
        if (gebot != ihr_gebot_) andere += (andere.empty() ? "" : ", ") + name(gebot);
    if (andere.empty()) return erwartet.erklaerung;
    return erwartet.erklaerung + (erwartet.erklaerung.empty() ? "" : "\n") + "Auch gut: " + andere + ".";
}

}  // namespace trumpwell
