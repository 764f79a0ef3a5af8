#pragma once

#include <gtest/gtest.h>

#include <algorithm>

#include "basis/log.h"
#include "bridge/cardtables.h"
#include "tablefront/gui.h"
#include "tk/app.h"

namespace trumpwell {

// What a widget looks like, and all that is visible in it: a line for each, without the names that Tk has given them.
inline void beschreibe(const tk::Widget& widget, std::vector<std::string>& zeilen)
{
    if (!widget.winfo("viewable")) return;
    const std::string art = widget.winfo("class");
    std::string zeile = art;
    for (const char* mass : {"rootx", "rooty", "width", "height"}) zeile += " " + widget.winfo(mass).text();
    for (const auto& option : std::vector<std::vector<std::string>>(widget("configure"))) {
        const std::string &name = option.front(), &wert = option.back();
        if (name == "-font") zeile += " " + tk::call("font", "actual", wert).text();
        if (name == "-text" || name == "-background" || name == "-value") zeile += " " + wert;
        if (name == "-state" && wert == "disabled") zeile += " " + wert;
    }
    if (art == "Text") zeile += " " + widget("get", "1.0", "end").text();
    zeilen.push_back(zeile);
    for (const tk::Widget& kind : widget.children()) beschreibe(kind, zeilen);
}

// All that the user sees on the table. Two of them are equal when he couldn't tell a difference.
inline std::vector<std::string> abbild(const Gui& gui)
{
    tk::update();
    const tk::Widget& canvas = gui.tisch.canvas;
    std::vector<std::string> zeilen;
    beschreibe(canvas, zeilen);
    int schicht = 0;  // of the cards that lie face up
    for (const int item : std::vector<int>(canvas("find", "all"))) {
        std::string zeile = canvas("type", item).text() + " " + canvas("bbox", item).text();
        if (canvas("gettags", item).text().starts_with(Auslage::tag)) zeile += " " + werttext(++schicht);
        else if (canvas("type", item) != "image") zeile += " " + canvas("itemcget", item, "-fill").text();
        zeilen.push_back(zeile);
    }
    for (const Suit farbe : all_suits)
        for (const Card karte : CardSet::whole_suit(farbe))
            if (const auto ort = gui.tisch.karten.ort(karte))
                zeilen.push_back(werttext(karte) + " " + werttext(int(ort->x)) + " " + werttext(int(ort->y)));
    std::ranges::sort(zeilen);
    return zeilen;
}

// The view is drawn from its state alone: built anew, it shows exactly what stood there.
inline void pruefe_neubau(Gui& gui)
{
    gui.tisch.vergiss_zeiger();
    const auto vorher = abbild(gui);
    gui.baue_neu();
    ASSERT_EQ(abbild(gui), vorher);
}

}  // namespace trumpwell
