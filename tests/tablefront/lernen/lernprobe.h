#pragma once

#include <string>

#include "sammlung/lader.h"
#include "tk/widget.h"

// Flashcards for tests and measurements, and the widgets that show them.
namespace trumpwell::lernprobe {

// The text of a collection: "Frage 1" with "Antwort 1" and so on; every so manyth card is an auction instead.
inline std::string sammlungstext(int anzahl, int jede_reizung)
{
    const std::string reizung = R"({"karteikarte": true, "nur_reizung": true, "spieler": "sued", "teiler": "sued",
        "nord": "K72.A54.KQ93.865", "ost": "QJ94.862.J74.A92", "sued": "A65.K73.AT85.KQ4", "west": "T83.QJT9.62.JT73",
        "reizung": ["1NT", "Pass", "3NT", "Pass", "Pass", "Pass"]})";
    std::string text = R"({"karteikarten": true, "thema": "Probe", "haende": {)";
    for (int nummer = 1; nummer <= anzahl; ++nummer) {
        const std::string nr = std::to_string(nummer);
        text += (nummer > 1 ? ",\"" : "\"") + nr + "\":";
        text += nummer % jede_reizung == 0 ? reizung
                                           : R"({"frage": "Frage )" + nr + R"(", "antwort": "Antwort )" + nr + "\"}";
    }
    return text + "}}";
}

// All widgets of a class in a window, in the order in which they were made; other windows are left out.
inline std::vector<tk::Widget> alle(const std::string& klasse, const tk::Widget& in = tk::root)
{
    std::vector<tk::Widget> gefunden;
    for (const tk::Widget& kind : in.children()) {
        const std::string art = kind.winfo("class");
        if (art == klasse) gefunden.push_back(kind);
        if (art == "Toplevel" || art == "Menu") continue;
        for (const tk::Widget& enkel : alle(klasse, kind)) gefunden.push_back(enkel);
    }
    return gefunden;
}

// No widget when there is none whose text begins so.
inline tk::Widget mit_text(const std::string& anfang, const tk::Widget& in = tk::root)
{
    for (const char* klasse : {"Button", "Radiobutton", "Checkbutton", "Label"})
        for (const tk::Widget& widget : alle(klasse, in))
            if (widget("cget", "-text").text().starts_with(anfang)) return widget;
    return {};
}

}  // namespace trumpwell::lernprobe
