#pragma once

#include <algorithm>

#include "../sammlung/beispiel.h"
#include "basis/dateien.h"
#include "sammlung/sammlungsdateien.h"
#include "tk/widget.h"

// Collections to put on the shelf, and how a user finds his way in the start window.
namespace trumpwell {

enum class Inhalt { haende, karteikarten };

// Two hands to play, or two questions. Gives its path.
inline std::string installiere(const std::string& name, const std::string& thema, const std::string& buttontext,
                               Inhalt inhalt = Inhalt::haende)
{
    const bool karten = inhalt == Inhalt::karteikarten;
    const Json hand = karten ? Json{{"frage", "Frage aus " + name}, {"antwort", "Ja"}} : beispielhand();
    const Json sammlung{{"anzeigename", name},
                        {"thema", thema},
                        {"buttontext", buttontext},
                        {"karteikarten", karten},
                        {"haende", {{"1", hand}, {"2", hand}}}};
    const std::string pfad = sammlungsordner() + name + ".twh";
    schreibe_datei(pfad, sammlung.dump());
    return pfad;
}

inline std::string mal(int anzahl, const std::string& text)
{
    std::string viele;
    while (anzahl-- > 0) viele += text;
    return viele;
}

inline void stelle_dienste_ein(const Json& dienste)
{
    schreibe_datei(get_app_data_dir() + "/settings/dienste.json", dienste.dump());
}

// Everything in a widget that shows a text, in the order in which it was made.
inline std::vector<std::pair<std::string, tk::Widget>> beschriftete(const tk::Widget& widget)
{
    std::vector<std::pair<std::string, tk::Widget>> funde;
    for (const tk::Widget& kind : widget.children()) {
        const std::string art = kind.winfo("class");
        std::string text;
        if (art == "Label" || art == "Button" || art == "Checkbutton") text = kind("cget", "-text").text();
        if (art == "Text") text = kind("get", "1.0", "end - 1 char").text();
        if (!text.empty()) funde.emplace_back(text, kind);
        std::ranges::copy(beschriftete(kind), std::back_inserter(funde));
    }
    return funde;
}

inline std::vector<std::string> aufschriften(const tk::Widget& widget)
{
    std::vector<std::string> texte;
    for (const auto& fund : beschriftete(widget)) texte.push_back(fund.first);
    return texte;
}

inline tk::Widget mit_aufschrift(const tk::Widget& widget, const std::string& text)
{
    for (const auto& [aufschrift, fund] : beschriftete(widget))
        if (aufschrift == text) return fund;
    return {};
}

// The check box ("Checkbutton") or the bar ("TProgressbar") in the cell of a collection.
inline tk::Widget neben(const tk::Widget& knopf, std::string_view art)
{
    for (const tk::Widget& teil : tk::Widget(knopf.winfo("parent")).children())
        if (teil.winfo("class") == art) return teil;
    return {};
}

}  // namespace trumpwell
