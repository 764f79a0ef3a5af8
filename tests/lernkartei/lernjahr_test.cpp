/*
 * Plays a year of study with random sessions, settings and ratings, and keeps separate books to
 * compare with the manager. For each answer beantworte records the promised day and the counts.
 * The other helpers derive from these notes which cards must come, which may be left over, and
 * what the statistics must say. An ASSERT leaves only the helper it stands in, so the loops over
 * answers, sessions and days also ask HasFailure.
 */
#include <set>

#include "kartei.h"

namespace trumpwell {
namespace {

using enum Bewertung;

// A learner who keeps his own books: what he answered, and when the button promised the card back.
class Lernjahr : public Kartei
{
  protected:
    struct Notiz
    {
        int gefragt = 0, versprochen = 0;  // days of the year
        // Far enough back that a card never forgotten falls into no span of days.
        int vergessen = -1000;
        bool alt = false, wird_neu_gelernt = false;
    };

    void lerne_einen_tag()
    {
        am_tag.clear();
        heute_gesehen.clear();
        // Limits raised for a single day end here and the lasting ones apply again.
        erlaubt = {dauerhaft.neue_karten_pro_tag, dauerhaft.maximale_wiederholungen_pro_tag};
        kkv.modus = {};
        for (int sitzung = wuerfle(1, 2); sitzung > 0 && !HasFailure(); --sitzung) {
            if (wuerfle(1, 4) == 1) starte_mit_anderer_auswahl();
            if (wuerfle(1, 15) == 1) aendere_einstellungen();
            kkv.continuous_learning = wuerfle(0, 1);
            waehle_modus();
            ASSERT_EQ(kkv.grenzwerte(), erlaubt);
            lerne_sitzung(wuerfle(1, 5) == 1 ? wuerfle(0, 12) : 1000);
            if (wuerfle(1, 6) == 1) wiederhole_vergessene(wuerfle(0, 5));
            pruefe_statistik();
        }
    }

    void starte_mit_anderer_auswahl()
    {
        gewaehlt = alle;
        if (wuerfle(0, 1)) gewaehlt.erase(gewaehlt.begin() + wuerfle(0, 2));
        // The new manager knows only what was saved, including limits raised earlier on the same
        // day.
        starte_neu(gewaehlt);
    }

    void aendere_einstellungen()
    {
        dauerhaft = {.startzeit_tag = wuerfle(3, 6),
                     .neue_karten_pro_tag = wuerfle(0, 2),
                     .maximale_wiederholungen_pro_tag = 1 + (erlaubt.wiederholungen + wuerfle(0, 4)) % 6,
                     .maximum_interval = wuerfle(0, 3) ? 200 : wuerfle(0, 30),
                     .new_interval = wuerfle(0, 100),
                     .interval_modifier = wuerfle(50, 200),
                     .new_steps = wuerfle(0, 1) ? std::vector{1, 10} : std::vector{5, 1500},
                     .lapse_steps = {wuerfle(1, 1439)}};
        kkv.setze_planwerte(dauerhaft);
        erlaubt = {dauerhaft.neue_karten_pro_tag, dauerhaft.maximale_wiederholungen_pro_tag};
    }

    void waehle_modus()
    {
        kkv.modus = {};
        // Eight of the twelve throws leave the normal mode. The first two cases raise the limit in
        // the learner's books and hand the same sum to the manager.
        switch (wuerfle(0, 11)) {
            case 0: kkv.setze_neue_karten_nur_heute(erlaubt.neue_karten += wuerfle(0, 2)); break;
            case 1: kkv.setze_wiederholungen_nur_heute(erlaubt.wiederholungen += wuerfle(0, 4)); break;
            case 2: kkv.modus.vorauslernen = wuerfle(1, 9); break;
            case 3: kkv.modus.nur_neue = true; break;
        }
        kkv.speichere();
    }

    // As many different cards come as were called open, and none that was promised for today is left within a limit.
    void lerne_sitzung(int antworten)
    {
        const Fortschritt anfangs = kkv.fortschritt();
        std::set<Kartenname> gekommen;
        kkv.pack.clear();
        for (int im_pack = 0; antworten > 0 && !HasFailure(); --antworten, ++im_pack) {
            const Fortschritt stand = kkv.fortschritt();
            ASSERT_EQ(stand.erledigt + stand.offen, anfangs.erledigt + anfangs.offen);
            ASSERT_EQ(stand.prozent() == 100, stand.offen == 0);
            // Without continuous learning a pack ends after ten answers, and no card comes until
            // it is cleared.
            if (im_pack == 10 && !kkv.continuous_learning) {
                ASSERT_FALSE(kkv.get_card());
                kkv.pack.clear();
                im_pack = 0;
            }
            const auto karte = kkv.get_card();
            ASSERT_EQ(karte.has_value(), stand.offen > 0);
            if (!karte) break;
            gekommen.insert(karte->name);
            beantworte(*karte);
        }
        // A session cut short says nothing about the cards that remain, so the checks for
        // completeness are left out.
        if (antworten == 0) return;
        ASSERT_EQ(std::ssize(gekommen), anfangs.offen);
        if (!kkv.modus.nur_neue) pruefe_was_liegen_bleibt();
    }

    void beantworte(const Karteikarte& karte)
    {
        ASSERT_TRUE(kkv.ist_offen(karte));
        // This must be looked up before the next statement, which creates the note for a new card.
        const bool neu = !notizen.contains(karte.name), heute_zuerst = heute_gesehen.insert(karte.name).second;
        Notiz& notiz = notizen[karte.name];
        Lernzahlen& zahlen = am_tag[karte.name.sammlung];
        // Learning ahead applies to the first showing of the day only. A card that comes back on
        // the same day must be due by today. A new card has 0 here and passes.
        ASSERT_LE(notiz.versprochen, tag + (heute_zuerst ? kkv.modus.vorauslernen : 0));
        ASSERT_FALSE(neu && zahlen.neue >= erlaubt.neue_karten);
        ASSERT_FALSE(!neu && heute_zuerst && (kkv.modus.nur_neue || zahlen.wiederholte >= erlaubt.wiederholungen));

        const Bewertung bewertung = std::array{again, hard, good, good, good, good, easy}[wuerfle(0, 6)];
        // The promise is read before the rating changes the card, and is later compared with what
        // was saved.
        const std::string versprechen = kkv.intervalltext(karte, bewertung);
        zeit += wuerfle(1, 40);
        kkv.bewerte(karte, bewertung, 0);
        kkv.speichere();

        // Intervals in minutes count as 0 days; for the others stoi reads the number in front, 12
        // from "12 Tage".
        const int tage = versprechen.find("Tag") == std::string::npos ? 0 : std::stoi(versprechen);
        const Reife reife = gespeichert(karte.name.sammlung).reife(karte.name.nummer);
        ASSERT_EQ(abstandstext(reife.abstand), versprechen);
        // These counts need the note as it was before this answer, so it may be overwritten only
        // afterwards. A 25-day card rated again counts as old but not as right.
        Lernzahlen diese{1,
                         bewertung == again,
                         neu,
                         !neu && heute_zuerst,
                         notiz.wird_neu_gelernt && tage > 0,
                         notiz.alt,
                         notiz.alt && bewertung != again,
                         {},
                         {}};
        zahlen += diese;
        gesamt += diese;
        lerntage.insert(tag);
        // A learned card that drops to minutes is marked as being relearned. The first later
        // answer that gives it at least a day counts as relearned and clears the mark.
        notiz = {tag, tag + tage, bewertung == again ? tag : notiz.vergessen, tage > 20,
                 tage == 0 && karte.status != Lernstatus::learning};
    }

    void pruefe_was_liegen_bleibt()
    {
        int neue = 0, faellige = 0;
        for (const auto& [sammlung, haende] : gewaehlt)
            for (const auto& [nummer, hand] : haende) {
                const auto notiz = notizen.find({sammlung, nummer});
                if (notiz == notizen.end()) {
                    ++neue;
                    // A new card may be left over only if its collection has used up its new cards
                    // for the day.
                    ASSERT_GE(am_tag[sammlung].neue, erlaubt.neue_karten);
                } else if (notiz->second.gefragt < tag && notiz->second.versprochen <= tag + kkv.modus.vorauslernen) {
                    // Cards reached by learning ahead must also have met the limit, but only those
                    // due by today count as left over.
                    faellige += notiz->second.versprochen <= tag;
                    ASSERT_GE(am_tag[sammlung].wiederholte, erlaubt.wiederholungen);
                }
            }
        const Vorrat vorrat = kkv.vorrat(erlaubt);
        ASSERT_EQ(std::tuple(vorrat.neue, vorrat.neue_ueber_grenzwert, vorrat.wiederholungen_ueber_grenzwert),
                  std::tuple(neue, neue, faellige));
    }

    void wiederhole_vergessene(int tage)
    {
        std::set<Kartenname> erwartet, gekommen;
        std::map<std::string, Lernstand> vorher;
        for (const auto& [sammlung, haende] : gewaehlt) vorher[sammlung] = gespeichert(sammlung);
        // Only chosen collections have an entry in vorher, so forgotten cards of the others aren't
        // expected.
        for (const auto& [name, notiz] : notizen)
            if (vorher.contains(name.sammlung) && notiz.vergessen >= tag - tage) erwartet.insert(name);

        kkv.modus = {.vergessene = kkv.vergessene_karten(tage)};
        kkv.continuous_learning = true;
        while (const auto karte = kkv.get_card()) {
            ASSERT_EQ(kkv.fortschritt().offen, std::ssize(erwartet) - std::ssize(gekommen));
            const bool gewusst = wuerfle(0, 2) > 0;
            // A missed card has to come again until it is known, but once known it must not
            // return.
            ASSERT_FALSE(gewusst && !gekommen.insert(karte->name).second);
            kkv.bewerte(*karte, gewusst ? good : again, 0);
        }
        kkv.speichere();
        ASSERT_EQ(gekommen, erwartet);
        // This practice must leave the saved state of the cards as it was, even after speichere.
        for (const auto& [sammlung, stand] : vorher) ASSERT_EQ(gespeichert(sammlung).karten, stand.karten);
    }

    void pruefe_statistik()
    {
        // The books keep no times, so these two fields are emptied before comparing. The comma
        // makes the lambda return the changed copy.
        const auto ohne_zeiten = [](Lernzahlen zahlen) { return zahlen.fragen = zahlen.reizungen = {}, zahlen; };
        Lernzahlen heute, heute_gewaehlte;
        for (const auto& [sammlung, zahlen] : am_tag) heute += zahlen;
        for (const auto& [sammlung, haende] : gewaehlt) heute_gewaehlte += am_tag[sammlung];
        const Statistik statistik = kkv.statistik();
        ASSERT_EQ(ohne_zeiten(statistik.heute), heute);
        ASSERT_EQ(ohne_zeiten(statistik.heute_gewaehlte), heute_gewaehlte);
        ASSERT_EQ(ohne_zeiten(statistik.gesamt), gesamt);
        ASSERT_EQ(statistik.lerntage, std::ssize(lerntage));
    }

    // One collection's name is the beginning of another's, so mixed-up names would show in the
    // books.
    const std::vector<Haendesammlung> alle{kartensammlung("Eröffnung", 25), kartensammlung("Level-1", 15),
                                           kartensammlung("Level", 5)};
    std::vector<Haendesammlung> gewaehlt = alle;
    Planwerte dauerhaft{.neue_karten_pro_tag = 1, .maximale_wiederholungen_pro_tag = 3};
    Grenzwerte erlaubt;
    int tag = 0;
    std::map<Kartenname, Notiz> notizen;
    std::set<Kartenname> heute_gesehen;
    std::map<std::string, Lernzahlen> am_tag;
    Lernzahlen gesamt;
    std::set<int> lerntage;
};

TEST_F(Lernjahr, TheManagerAgreesWithTheLearnersOwnBooksOnEveryDay)
{
    starte_neu(gewaehlt);
    kkv.setze_planwerte(dauerhaft);
    kkv.speichere();
    for (tag = 10; tag < 10 + 365 && !HasFailure(); ++tag) {
        const bool umstellung = tag == 88 || tag == 298;  // the eves of 30 March and 26 October
        if (!umstellung && wuerfle(1, 6) == 1) continue;
        SCOPED_TRACE("day " + std::to_string(tag));
        // Hour 25 is one in the morning of the next date. The study day starts at three at the
        // earliest, so this still belongs to tag. On the two eves study starts at 1:55, shortly
        // before the clock changes.
        zeit = umstellung ? ortszeit(1, tag + 1, 1, 55) : ortszeit(1, tag, wuerfle(6, 25), wuerfle(0, 59));
        lerne_einen_tag();
    }
    // Agreement would mean little if hardly anything had happened, so the year must contain many
    // answers, forgotten old cards and relearned ones.
    EXPECT_GT(gesamt.antworten, 500);
    EXPECT_GT(gesamt.alte - gesamt.alte_richtig, 0);
    EXPECT_GT(gesamt.erneut_gelernte, 0);
}

}  // namespace
}  // namespace trumpwell
