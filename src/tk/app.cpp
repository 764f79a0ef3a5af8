#include "tk/app.h"

#include <fontconfig/fontconfig.h>
#include <tcl.h>
#include <tk.h>

#include <map>
#include <utility>

#include "basis/log.h"
#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

Tcl_Interp* new_interp()
{
    Tcl_FindExecutable(nullptr);
    Tcl_SetSystemEncoding(nullptr, "utf-8");
    return Tcl_CreateInterp();
}

Tcl_Interp*& current()
{
    static Tcl_Interp* tcl = new_interp();
    return tcl;
}

void add_font_rule(const std::string& rule)
{
    const std::string file = R"(<?xml version="1.0"?><!DOCTYPE fontconfig SYSTEM "fonts.dtd"><fontconfig>)" + rule +
                             "</fontconfig>";
    FcConfigParseAndLoadFromMemory(FcConfigGetCurrent(), reinterpret_cast<const FcChar8*>(file.c_str()), FcFalse);
}

// A family that the user can choose has a stand-in where it isn't installed. Its name stays. Its sizes are worked out
// from the window's pixels, so a point is the same number of pixels whatever resolution the screen claims.
void name_stand_in(const std::string& family, const std::string& stand_in)
{
    add_font_rule(R"(<match>
        <test name="family" qual="first"><string>)" + family + R"(</string></test>
        <edit name="family" mode="append" binding="same"><string>)" + stand_in + R"(</string></edit>
        <edit name="dpi"><double>96</double></edit>
        </match>)");
}

// What Tk's own scripts stumble over goes into the log, not into a box on the screen.
int log_failure(ClientData, Tcl_Interp*, int, Tcl_Obj* const words[])
{
    tlog().warning("Fehler in Tk: ", Value::adopt(words[1]).text());
    return TCL_OK;
}

std::map<std::intptr_t, std::function<void()>> later;

void run_later(ClientData number)
{
    const auto step = later.extract(reinterpret_cast<std::intptr_t>(number));
    if (step) guard(step.mapped());
}

ClientData keep(std::function<void()> step)
{
    static std::intptr_t count = 0;
    later.emplace(++count, std::move(step));
    return reinterpret_cast<ClientData>(count);
}

}  // namespace

Tcl_Interp* interp() { return current(); }

// Tests start Tk once for each of them. What an earlier main window has left over is of no use any more.
void start()
{
    static bool again = false;
    if (again) {
        Tcl_DeleteInterp(std::exchange(current(), new_interp()));
        later.clear();
        forget_steps();
        forget_handlers();
    } else {
        name_stand_in("Arial", "Liberation Sans");
        name_stand_in("Comic Sans MS", "Comic Neue");
        name_stand_in("Segoe Print", "Andika");
        again = true;
    }

    call("set", "argv0", "trumpwell");
    if (Tcl_Init(interp()) != TCL_OK) throw Error(Tcl_GetStringResult(interp()));
    call("package", "require", "msgcat");
    call("::msgcat::mclocale", "de");
    if (Tk_Init(interp()) != TCL_OK)
        throw Error("Der Trainer braucht eine grafische Oberfläche: " + std::string(Tcl_GetStringResult(interp())));
    watch_releases();
    watch_menus();
    call("bind", "all", "<KP_Enter>", "event generate %W <Return>");  // two keys, one meaning, in Tk's dialogs too
    // Of one group, Tk's own dialogs too: KDE lets no window of another program come forward by itself.
    root.wm("group", root);
    for (const char* make : {"toplevel", "tk::toplevel"})
        call("trace", "add", "execution", make, "leave",
             "apply {{made failed args} {if {!$failed} {wm group [lindex $made 1] .}}}");
    watch_double_clicks();
    Tcl_CreateObjCommand(interp(), "log_failure", log_failure, nullptr, nullptr);
    call("interp", "bgerror", "", "log_failure");
}

void run_loop()
{
    while (Tk_GetNumMainWindows() > 0) Tcl_DoOneEvent(0);
}

void update() { call("update"); }
void update_idletasks() { call("update", "idletasks"); }

void after(int milliseconds, std::function<void()> step)
{
    Tcl_CreateTimerHandler(milliseconds, run_later, keep(std::move(step)));
}
void after_idle(std::function<void()> step) { Tcl_DoWhenIdle(run_later, keep(std::move(step))); }

}  // namespace trumpwell::tk
