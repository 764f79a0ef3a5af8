#include "lessonshelf/neuigkeiten.h"

#include "basis/oeffnen.h"
#include "lessonshelf/werbung.h"
#include "tk/app.h"

namespace trumpwell {

namespace {

// The part of a page below the installed collections.
class Neuigkeiten
{
  public:
    Seite seite;
    Katalog installiert;
    std::string webseite;
    std::function<void()> erneut;

    void zeige(const Werbung& werbung) const;

  private:
    void melde(const std::string& text) const { seite.textzeile(text, seite.aussehen().font18); }
    void zeige_fehlschlag(const std::string& text) const;
    void gratuliere() const;
    void wirb(const Werbung& werbung) const;
    void zeige_angebot(const Themenangebot& angebot) const;
    void zeige_produkt(const Produkt& produkt) const;
};

void Neuigkeiten::zeige(const Werbung& werbung) const
{
    melde("");
    if (werbung.stand == Werbung::Stand::leer)
        zeige_fehlschlag("Leider sind keine Händesammlungen vorhanden, weil der Server nicht so schnell antwortet!");
    else if (werbung.stand == Werbung::Stand::keine_verbindung)
        zeige_fehlschlag(
            "Leider können keine weiteren Händesammlungen angezeigt werden, weil Sie nicht mit dem Internet verbunden "
            "sind.");
    else if (besitzt_alles(werbung, installiert)) gratuliere();
    else wirb(werbung);
}

void Neuigkeiten::zeige_fehlschlag(const std::string& text) const
{
    melde(text);
    seite.knopfzeile("Erneute Anfrage an Server starten", seite.aussehen().font18, erneut);
}

void Neuigkeiten::gratuliere() const
{
    melde("Sie kennen alle Produkte auf der Homepage! Herzlichen Glückwunsch!");
    melde("Mit dem Newsletter können Sie sich über Neuerscheinungen auf dem Laufenden halten!");
    if (ist_webadresse(webseite))
        seite.knopfzeile("Zur Homepage", seite.aussehen().font14, [link = webseite] { oeffne_webseite(link); });
}

void Neuigkeiten::wirb(const Werbung& werbung) const
{
    melde("");
    for (const std::string& zeile : werbung.werbetext) seite.textzeile(zeile, seite.aussehen().font24);
    if (!werbung.werbeaktion.empty()) melde(werbung.werbeaktion);
    if (werbung.themen.empty())
        melde(
            "Derzeit können leider keine alternativen Produkte angezeigt werden, weil der Server nicht erreicht wird!");
    for (const Themenangebot& angebot : werbung.themen) zeige_angebot(angebot);
}

void Neuigkeiten::zeige_angebot(const Themenangebot& angebot) const
{
    const std::vector<Produkt> produkte = nicht_installierte(angebot, installiert);
    if (!produkte.empty() && finde_thema(installiert, angebot.thema)) {
        seite.themenzeile(angebot.thema);
        seite
            .label(seite.zeile(), "Klicken Sie auf den gelben Button für weitere Informationen!",
                   seite.aussehen().font18)
            .pack("-side", "left", "-padx", 5, "-pady", 10);
    }
    for (const Produkt& produkt : produkte) zeige_produkt(produkt);
}

void Neuigkeiten::zeige_produkt(const Produkt& produkt) const
{
    constexpr int spalten = 4;
    const std::string& font = seite.aussehen().font14;
    const tk::Widget reihe = seite.raster(spalten);
    int spalte = 0;
    const auto stelle = [&](const tk::Widget& teil) {
        teil.grid("-row", 0, "-column", spalte++, "-sticky", "nsew", "-padx", 5, "-pady", 10);
    };

    const auto oeffne_link = [link = produkt.link] { oeffne_webseite(link); };
    const tk::Widget knopf = seite.knopf(reihe, name_aendern(produkt.name), font, oeffne_link, spalten);
    if (!ist_webadresse(produkt.link)) knopf("configure", "-state", "disabled");
    stelle(knopf);
    for (const std::string& angabe : {produkt.haende, produkt.level, produkt.preis}) {
        const tk::Widget feld = reihe.make("text", "-height", 3, "-width", 20, "-wrap", "word", "-font", font,
                                           "-background", "grey", "-borderwidth", 1, "-relief", "flat", "-padx", 8);
        feld("insert", "1.0", angabe);
        feld("configure", "-state", "disabled");
        stelle(feld);
    }
}

void erwarte(const std::weak_ptr<Werbeabruf>& laufender, const Neuigkeiten& neuigkeiten)
{
    constexpr int millisekunden = 20;
    tk::after(millisekunden, [=] {
        const std::shared_ptr<Werbeabruf> abruf = laufender.lock();
        if (!abruf) return;
        if (!neuigkeiten.seite.exists()) return abruf->gib_auf();
        const std::optional<Werbung> werbung = abruf->get_werbetext();
        if (!werbung) return erwarte(laufender, neuigkeiten);
        abruf->gib_auf();
        neuigkeiten.zeige(*werbung);
    });
}

}  // namespace

std::shared_ptr<Werbeabruf> hole_neuigkeiten(const Seite& seite, const Katalog& installiert, double timeout,
                                             const std::function<void()>& erneut)
{
    const Dienste dienste = lies_dienste();
    if (dienste.produktserver.empty()) return nullptr;

    const auto abruf = std::make_shared<Werbeabruf>(dienste, timeout);
    erwarte(abruf, {seite, installiert, dienste.webseite, erneut});
    return abruf;
}

}  // namespace trumpwell
