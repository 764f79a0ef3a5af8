#pragma once

#include <optional>
#include <string>
#include <vector>

#include "basis/dienste.h"
#include "basis/netz.h"
#include "lessonshelf/katalog.h"

namespace trumpwell {

// A collection that the shop offers. All its items are texts to be shown.
struct Produkt
{
    std::string name, haende, level, preis;
    std::string link;
};

struct Themenangebot
{
    std::string thema;
    std::vector<Produkt> produkte;
};

// The news from the product server.
struct Werbung
{
    enum class Stand { keine_verbindung, leer, erhalten };
    Stand stand = Stand::keine_verbindung;
    std::vector<std::string> werbetext = {};
    std::string werbeaktion = {};
    std::vector<Themenangebot> themen = {};  // in the order of the feed
};

// Fetches and deciphers them, within so many seconds. Whatever goes wrong on the way counts as no connection.
class Werbeabruf
{
  public:
    Werbeabruf(const Dienste& dienste, double timeout);
    std::optional<Werbung> get_werbetext();  // nothing while they are on their way
    void gib_auf() { anfrage_.reset(); }

  private:
    std::string schluessel_;
    std::optional<Netzanfrage> anfrage_;
};

Werbung lies_werbung(const std::string& klartext);  // raises when it has the wrong shape

std::vector<Produkt> nicht_installierte(const Themenangebot& angebot, const Katalog& katalog);
// Only themes count of which the user has a collection, and there must be a product in one of them.
bool besitzt_alles(const Werbung& werbung, const Katalog& katalog);

}  // namespace trumpwell
