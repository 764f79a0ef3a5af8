/*
 * Adds the product server's news below the installed collections without blocking the window.
 * hole_neuigkeiten starts the request and hands a weak pointer to erwarte, which looks for the
 * answer every 20 milliseconds in Tk's event loop. Once there is one, a Neuigkeiten writes a
 * failure with a button to retry, a congratulation, or the offers. While it writes offers, one
 * Platz counts down the room that is left on the page.
 */
#include "lessonshelf/neuigkeiten.h"

#include <algorithm>

#include "basis/oeffnen.h"
#include "lessonshelf/werbung.h"
#include "tk/app.h"

namespace trumpwell {

namespace {

// What is left on the page for the rows of a feed.
class Platz
{
  public:
    explicit Platz(const Seite& seite) : pixel_(seite.freie_hoehe()) {}
    // Has to be asked before a row is made, whose height is known only afterwards. The last row
    // may thus take the count below zero.
    bool reicht() const { return zeilen_ > 0 && pixel_ > 0; }

    // A row is as high as the highest of its parts, and its margins.
    void belege(const std::vector<tk::Widget>& teile)
    {
        // Covers the largest margins in use, those of a theme's row: 14 above, 6 below and a line
        // of 1 pixel.
        constexpr int raender = 21;
        int hoehe = 0;
        // The parts are asked, not their row: Tk works out a frame's requested height only when it
        // is idle.
        for (const tk::Widget& teil : teile) hoehe = std::max<int>(hoehe, teil.winfo("reqheight"));
        pixel_ -= hoehe + raender;
        --zeilen_;
    }

  private:
    int zeilen_ = 200, pixel_;
};

// The part of a page below the installed collections.
class Neuigkeiten
{
  public:
    // hole_neuigkeiten fills these four by position, so their order counts, and none may become
    // private.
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
    void zeige_angebot(const Themenangebot& angebot, Platz& platz) const;
    tk::Widget zeige_produkt(const Produkt& produkt) const;
};

// Both failures are ruled out before the answer is compared with what is installed.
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
    // The button can outlast this object, so the lambda takes a copy of the address instead of
    // this.
    if (ist_webadresse(webseite))
        seite.knopfzeile("Zur Homepage", seite.aussehen().font14, [link = webseite] { oeffne_webseite(link); });
}

void Neuigkeiten::wirb(const Werbung& werbung) const
{
    melde("");
    Platz platz(seite);
    const auto schreibe = [&](const std::string& text, const std::string& font) {
        if (platz.reicht()) platz.belege({seite.textzeile(text, font)});
    };
    for (const std::string& zeile : werbung.werbetext) schreibe(zeile, seite.aussehen().font24);
    if (!werbung.werbeaktion.empty()) schreibe(werbung.werbeaktion, seite.aussehen().font18);
    if (werbung.themen.empty())
        melde(
            "Derzeit können leider keine alternativen Produkte angezeigt werden, weil der Server nicht erreicht wird!");
    for (const Themenangebot& angebot : werbung.themen) zeige_angebot(angebot, platz);
}

void Neuigkeiten::zeige_angebot(const Themenangebot& angebot, Platz& platz) const
{
    const std::vector<Produkt> produkte = nicht_installierte(angebot, installiert);
    // Heading and hint are only for a theme that the user has something of. The products
    // themselves are shown below in any case, as far as there is room.
    if (platz.reicht() && !produkte.empty() && finde_thema(installiert, angebot.thema)) {
        platz.belege(seite.themenzeile(angebot.thema).children());
        if (!platz.reicht()) return;
        const tk::Widget hinweis = seite.label(
            seite.zeile(), "Klicken Sie auf den gelben Button für weitere Informationen!", seite.aussehen().font18);
        hinweis.pack("-side", "left", "-padx", 5, "-pady", 10);
        platz.belege({hinweis});
    }
    for (const Produkt& produkt : produkte)
        if (platz.reicht()) platz.belege(zeige_produkt(produkt).children());
}

tk::Widget Neuigkeiten::zeige_produkt(const Produkt& produkt) const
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
    // The product stays on the list, but without a proper web address there is nothing to open.
    if (!ist_webadresse(produkt.link)) knopf("configure", "-state", "disabled");
    stelle(knopf);
    for (const std::string& angabe : {produkt.haende, produkt.level, produkt.preis})
        stelle(seite.feld(reihe, angabe, font, spalten));
    return reihe;
}

void erwarte(const std::weak_ptr<Werbeabruf>& laufender, const Neuigkeiten& neuigkeiten)
{
    constexpr int millisekunden = 20;
    // Everything is copied, as this function returns before the timer fires. The weak pointer lets
    // the caller end the request: once the last shared one is dropped, lock gives null and no new
    // timer is set.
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
    // Null tells the caller that nothing was asked; the page then keeps its width.
    if (dienste.produktserver.empty()) return nullptr;

    seite.nimm_ganze_breite();
    const auto abruf = std::make_shared<Werbeabruf>(dienste, timeout);
    erwarte(abruf, {seite, installiert, dienste.webseite, erneut});
    return abruf;
}

}  // namespace trumpwell
