/*
 * Drives the program under test from a second process, as a person at the screen would. Input goes
 * through xdotool to the real display, while the screen is read by sending Tcl commands to the
 * program's interpreter with Tk's send. That needs a started Tk in the test process and a program
 * that answers to the name trumpwell on the same display. Most actions first poll through
 * warte_bis until the screen is ready, then click or type. The object itself owns only the child
 * process; nearly everything else is static.
 */
#pragma once

#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <functional>
#include <optional>
#include <stdexcept>
#include <thread>

#include "basis/log.h"
#include "basis/versuche.h"
#include "tk/app.h"

namespace trumpwell {

// Somebody who sits before the running program. He acts with the display's own pointer and keyboard, and reads the
// screen by asking the program's Tk. Whatever he waits for in vain raises, with what he sees instead.
class Benutzer
{
  public:
    struct Ding
    {
        std::string pfad, art, text;
        int x = 0, y = 0;  // its middle on the screen
        // Compares the position as well as the text, by which klickt_auf notices that a thing has
        // moved.
        bool operator==(const Ding&) const = default;
    };

    explicit Benutzer(const std::string& programm) : programm_(starte({programm})) {}
    ~Benutzer()
    {
        // After wartet_auf_das_ende the number is 0, and kill(0, ...) would hit the test's own
        // process group. Waiting after the kill leaves no zombie behind.
        if (programm_ != 0 && kill(programm_, SIGKILL) == 0) waitpid(programm_, nullptr, 0);
    }

    template <class... Worte>
    static tk::Value frage(const Worte&... worte)
    {
        // The words are packed into a list, so that send evaluates them as one command with its
        // arguments intact. It waits for the answer, so the program has to be serving its events.
        return tk::call("send", "trumpwell", tk::list(worte...));
    }

    // All that bears a text and isn't covered. Nothing while the program looks busy.
    static std::vector<Ding> sieht()
    {
        // Walks the widget tree breadth first, taking one path off the front and adding its
        // children at the back. A widget counts as seen if it is the topmost one at its own
        // middle, even when its edges are covered. A single visible widget with the watch cursor
        // empties the whole answer.
        constexpr const char* umschau = R"({} {
            set dinge {}
            for {set rest .} {[llength $rest]} {} {
                set rest [lassign $rest w]
                lappend rest {*}[winfo children $w]
                if {![winfo viewable $w]} continue
                if {[$w cget -cursor] eq "watch"} return
                set x [expr {[winfo rootx $w] + [winfo width $w] / 2}]
                set y [expr {[winfo rooty $w] + [winfo height $w] / 2}]
                if {[winfo containing $x $y] ne $w} continue
                switch [set art [winfo class $w]] {
                    Text { lappend dinge [list $w $art [$w get 1.0 end-1c] $x $y] }
                    Entry { lappend dinge [list $w $art [$w get] $x $y] }
                    Label - TLabel - Button - TButton - Radiobutton - Checkbutton {
                        lappend dinge [list $w $art [$w cget -text] $x $y]
                    }
                }
            }
            return $dinge
        })";
        std::vector<Ding> dinge;
        versuche([&] {  // it may not have a window yet
            for (const auto& ding : std::vector<std::vector<std::string>>(frage("apply", umschau)))
                dinge.push_back({ding[0], ding[1], ding[2], std::stoi(ding[3]), std::stoi(ding[4])});
        });
        return dinge;
    }

    static std::optional<Ding> finde(const std::function<bool(const Ding&)>& passt)
    {
        const std::vector<Ding> dinge = sieht();
        const auto fund = std::ranges::find_if(dinge, passt);
        return fund == dinge.end() ? std::nullopt : std::optional(*fund);
    }
    static std::optional<Ding> knopf(std::string_view text)
    {
        // The shortened ending fits Button and TButton as well as Radiobutton and Checkbutton,
        // with their small b.
        return finde([&](const Ding& ding) { return ding.art.ends_with("utton") && ding.text == text; });
    }

    static void warte_bis(std::string_view was, const std::function<bool()>& erreicht)
    {
        // The condition is tested before the time, so it is called at least once, and then about
        // every 5 ms; callers also use it to repeat an action. An exception from it isn't caught
        // and ends the wait.
        const auto geduld = std::chrono::steady_clock::now() + std::chrono::seconds(60);
        for (; !erreicht(); std::this_thread::sleep_for(std::chrono::milliseconds(5))) {
            if (std::chrono::steady_clock::now() < geduld) continue;
            std::string stattdessen;
            for (const Ding& ding : sieht()) stattdessen += "\n  " + ding.art + ": " + ding.text;
            throw std::runtime_error("waited in vain for \"" + std::string(was) + "\"; on the screen:" + stattdessen);
        }
    }
    static void liest(std::string_view text)
    {
        warte_bis(text, [&] {
            return finde([&](const Ding& ding) { return ding.text.find(text) != ding.text.npos; }).has_value();
        });
    }
    static std::string titel() { return frage("wm", "title", "."); }

    // Their titles as the window manager has stacked them, from the lowest.
    static std::vector<std::string> fenster()
    {
        return frage("apply", "{} { lmap w [wm stackorder .] { wm title $w } }");
    }

    static std::string hat_den_fokus_in(const std::string& art)  // gives the widget
    {
        // The whole expression goes to expr as one word, so that winfo class is only evaluated
        // when there is a focus; it would fail on an empty path.
        warte_bis("the focus in: " + art,
                  [&] { return bool(frage("expr", "[focus] ne {} && [winfo class [focus]] eq {" + art + "}")); });
        return frage("focus");
    }

    // A window that has just come up may still move: he clicks once the pointer really is on the thing.
    static Ding klickt_auf(std::string_view was, const std::function<std::optional<Ding>()>& suche)
    {
        std::optional<Ding> ziel;
        warte_bis(was, [&] {
            if ((ziel = suche())) xdotool({"mousemove", werttext(ziel->x), werttext(ziel->y)});
            // Looks again after moving the pointer. The first test matters too, since two empty
            // results would be equal.
            return ziel && ziel == suche();
        });
        klickt(ziel->x, ziel->y);
        return *ziel;
    }
    static void drueckt(std::string_view text)
    {
        klickt_auf(text, [&] { return knopf(text); });
    }

    static void waehlt(const std::string& menue, const std::string& eintrag)
    {
        // Tk shows a clone of the menu bar, named after the original: .menu becomes .#menu. The
        // original itself is never on the screen and has no position there.
        const std::string leiste = ".#" + frage(".", "cget", "-menu").text().substr(1);  // the copy that Tk shows
        const std::string klappe = frage(leiste, "entrycget", menue, "-menu");
        const auto klicke_in = [](const std::string& menu, const std::string& text) {
            // The pulldown becomes viewable only through the click on the bar, hence the order of
            // the two calls below.
            warte_bis(text, [&] { return bool(frage("winfo", "viewable", menu)); });
            klickt(int(frage("winfo", "rootx", menu)) + int(frage(menu, "xposition", text)) + 8,
                   int(frage("winfo", "rooty", menu)) + int(frage(menu, "yposition", text)) + 8);
        };
        klicke_in(leiste, menue);
        klicke_in(klappe, eintrag);
    }

    // Two clicks on the same spot are no double click of his.
    static void klickt(int x, int y, int mal = 1)
    {
        static int x_vorher = -99, y_vorher = -99;
        // Tk counts clicks as double within 500 ms and 5 pixels, so 0.55 s is just enough. The
        // starting values lie off the screen and delay no first click. Clicks sent straight
        // through xdotool() aren't remembered here.
        const bool derselbe_ort = std::abs(x - x_vorher) <= 5 && std::abs(y - y_vorher) <= 5;
        std::tie(x_vorher, y_vorher) = std::pair(x, y);
        xdotool({"mousemove", werttext(x), werttext(y), "sleep", derselbe_ort ? "0.55" : "0", "click", "--repeat",
                 werttext(mal), "--delay", "150", "1"});
    }
    static void tippt(const std::string& taste)
    {
        // Keys go to whichever window has the focus, which without this wait might be another
        // program's.
        warte_bis("the focus", [] { return frage("focus") != ""; });
        xdotool({"key", taste});
    }

    // What he does before the program hears of any of it.
    void waehrend_es_rechnet(const std::function<void()>& tut) const
    {
        // While the process is stopped, its input queues up at the display. The callback must not
        // use frage, as nobody would answer.
        kill(programm_, SIGSTOP);
        tut();
        kill(programm_, SIGCONT);
    }

    static void zieht_das_fenster_auf(int breite, int hoehe)
    {
        frage("wm", "attributes", ".", "-zoomed", false);
        warte_bis("a window that can be sized", [] { return !frage("wm", "attributes", ".", "-zoomed"); });
        xdotool({"getactivewindow", "windowsize", werttext(breite), werttext(hoehe)});
        // Only the width is waited for; callers who need a certain height check it themselves.
        warte_bis("its new size", [&] { return int(frage("winfo", "width", ".")) == breite; });
    }

    // Until no handler is under way any more.
    static void laesst_ausreden()
    {
        // The question itself takes one level. A handler that is waiting in a nested event loop
        // adds its own, so a higher number means it hasn't returned.
        warte_bis("the program's answer", [] { return int(frage("info", "frame")) == 1; });
    }

    int wartet_auf_das_ende()  // gives the program's status
    {
        int status = 0;
        // Doesn't block, so that a program that never ends runs into the time limit instead of
        // hanging the test.
        warte_bis("the end", [&] { return waitpid(programm_, &status, WNOHANG) == programm_; });
        programm_ = 0;
        return status;
    }

    static void xdotool(std::vector<std::string> worte)  // his hands
    {
        worte.insert(worte.begin(), "xdotool");
        // Waits until xdotool is done, so that successive actions keep their order.
        waitpid(starte(worte), nullptr, 0);
    }

  private:
    // Takes the words by value because argv needs writable characters; the pointers stay valid
    // until the child has been spawned. The child inherits the environment, including the data
    // folder that a test has set.
    static pid_t starte(std::vector<std::string> worte)
    {
        std::vector<char*> argv;
        for (std::string& wort : worte) argv.push_back(wort.data());
        argv.push_back(nullptr);
        pid_t kind = 0;
        if (posix_spawnp(&kind, argv[0], nullptr, nullptr, argv.data(), environ) != 0)
            throw std::runtime_error(worte[0] + " can't be started");
        return kind;
    }
    pid_t programm_;
};

}  // namespace trumpwell
