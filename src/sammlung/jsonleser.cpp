#include "sammlung/jsonleser.h"

#include <algorithm>
#include <stdexcept>

#include "basis/text.h"

namespace trumpwell {

namespace {

constexpr size_t tiefste = 20;
constexpr size_t tiefe_einer_hand = 3;  // of its items: file, "haende", number
constexpr int meiste_werte = 2'000'000;

// Puts the values together as the parser reports them. The parser could do that too, with a function that says what to
// leave out, but then it looks at all siblings of each table.
class Aufbau : public nlohmann::json_sax<Daten>
{
  public:
    Aufbau(Lesegang& gang, const std::string& inhalt, Umfang umfang) : gang_(gang), inhalt_(inhalt), umfang_(umfang) {}

    Daten dokument;

    bool null() override { return nimm(nullptr); }
    bool boolean(bool wert) override { return nimm(wert); }
    bool number_integer(number_integer_t wert) override { return nimm(wert); }
    bool number_unsigned(number_unsigned_t wert) override { return nimm(wert); }
    bool number_float(number_float_t wert, const string_t&) override { return nimm(wert); }
    bool string(string_t& wert) override { return nimm(std::move(wert)); }
    bool binary(binary_t&) override { return false; }  // no text holds one
    bool start_object(std::size_t) override { return oeffne(Daten::object()); }
    bool start_array(std::size_t) override { return oeffne(Daten::array()); }
    bool end_object() override { return schliesse(); }
    bool end_array() override { return schliesse(); }

    // Of two entries with the same name the last counts. Whoever copied a hand and forgot its number should hear of it.
    bool key(string_t& name) override
    {
        zaehle();
        offen_.back().name = std::move(name);
        if (!wird_ausgelassen() && offen_.back().wert->contains(offen_.back().name))
            gang_.melde(ort() + "Diesen Eintrag gibt es zweimal, es gilt der letzte.");
        return true;
    }

    // Not every complaint of the parser names its place.
    bool parse_error(std::size_t gelesen, const std::string&, const Daten::exception& fehler) override
    {
        gang_.melde(gekuerzt(fehler.what(), 1000, 1));
        const auto heil = static_cast<std::ptrdiff_t>(std::min(gelesen, inhalt_.size())) - 1;
        const auto zeile = 1 + std::count(inhalt_.begin(), inhalt_.begin() + std::max<std::ptrdiff_t>(heil, 0), '\n');
        throw std::runtime_error("Die Datei ist in Zeile " + std::to_string(zeile) + " beschädigt.");
    }

  private:
    struct Ebene
    {
        Daten* wert;  // none where it is left out
        std::string name = {};
    };

    // A file that nests deeply or holds millions of values isn't a collection of hands.
    void zaehle()
    {
        if (offen_.size() > tiefste || ++werte_ > meiste_werte) throw std::runtime_error("Die Datei enthält zu viel.");
    }
    bool wird_ausgelassen() const { return umfang_ == Umfang::kopf && offen_.size() >= tiefe_einer_hand; }

    Daten* lege_ab(Daten wert)
    {
        zaehle();
        if (wird_ausgelassen()) return nullptr;
        if (offen_.empty()) return &(dokument = std::move(wert));
        Daten& darum = *offen_.back().wert;
        if (darum.is_object()) return &(darum[offen_.back().name] = std::move(wert));
        darum.push_back(std::move(wert));
        return &darum.back();
    }
    bool nimm(Daten wert)
    {
        lege_ab(std::move(wert));
        return true;
    }
    bool oeffne(Daten wert)
    {
        offen_.push_back({lege_ab(std::move(wert))});
        return true;
    }
    bool schliesse()
    {
        offen_.pop_back();
        return true;
    }

    std::string ort() const
    {
        std::string namen;
        for (const Ebene& ebene : offen_)
            if (!ebene.name.empty()) namen += ebene.name.substr(0, 60) + ": ";
        return namen;
    }

    Lesegang& gang_;
    const std::string& inhalt_;
    const Umfang umfang_;
    std::vector<Ebene> offen_;
    int werte_ = 0;
};

}  // namespace

Daten lies_json(Lesegang& gang, const std::string& inhalt, Umfang umfang)
{
    constexpr bool bis_zum_ende = true, mit_kommentaren = true;
    Aufbau aufbau(gang, inhalt, umfang);
    Daten::sax_parse(inhalt, &aufbau, Daten::input_format_t::json, bis_zum_ende, mit_kommentaren);
    return std::move(aufbau.dokument);
}

}  // namespace trumpwell
