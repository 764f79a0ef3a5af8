#include <algorithm>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/stich/protokoll.h"

namespace trumpwell {

namespace {

// The partner has the highest card and keeps the trick, unless every discard costs one.
Kartenliste ohne_truempfe(const Ai& ai, Suit truempfe)
{
    protokoll::partner_hat_stich(ai.spieler, ai.werdran(), CardSet::of(ai.dd_spielbar));
    if (ai.dd_spielbar.size() <= 1) return ai.dd_spielbar;
    Kartenliste abwuerfe = ai.dd_spielbar;
    std::erase_if(abwuerfe, [&](Card karte) { return karte.suit == truempfe; });
    logger().info("in if dd_spielbar neu ist: ", abwuerfe);
    return abwuerfe.empty() ? ai.dd_spielbar : abwuerfe;
}

}  // namespace

// What remains of the solver's best cards when a seat that can't follow suit weighs a ruff: the discards where the
// partner holds the trick, else the lowest of the trumps among them. Once somebody has ruffed, all of them remain.
Kartenliste Ai::keine_gewinner_stechen() const
{
    const Play& play = aktuelles_spiel().play;
    const Trick stich = play.getCurrentTrick();
    const Suit ausgespielt = stich.suitLed().value();
    const Direction sitz = play.whoseTurn();
    const auto partnerkarte = stich[partner(sitz)];

    const CardSet viertehand = play.remaining(seat_after(stich.leader, 3)).in(ausgespielt);
    CardSet maximumauswahl = viertehand;
    for (const auto& gespielt : stich)
        if (gespielt.card.suit == ausgespielt) maximumauswahl.add(gespielt.card);
    protokoll::stechlage(stich, sitz, viertehand, maximumauswahl);

    if (!play.trumps || play.winningCard(stich).suit == play.trumps) return dd_spielbar;
    if (partnerkarte == maximumauswahl.highest()) return ohne_truempfe(*this, *play.trumps);
    const CardSet offen = CardSet::whole_suit(ausgespielt) - play.playedCards();
    const bool partner_hat_maximum = !partnerkarte && !viertehand.empty() && viertehand.contains(offen.highest());
    if (partner_hat_maximum && !spielart) return dd_spielbar;

    CardSet truempfe = play.remaining(sitz).in(*play.trumps);
    if (!dd_spielbar.empty()) truempfe = truempfe & CardSet::of(dd_spielbar);
    return truempfe.empty() ? dd_spielbar : Kartenliste{truempfe.lowest()};
}

}  // namespace trumpwell
