/*
 * Runs handlers, catches what they throw, and puts steps off until nothing is under way. guard()
 * counts handlers and Work counts marks; plan_postponed() sets a timer only when both counts are
 * zero, so whatever lowers one must call it afterwards. Waiting lifts both counts for its
 * lifetime. Widgets that look busy are kept in lists, so that a failure can restore them.
 */
#include "tk/busy.h"

#include <utility>

#include "basis/log.h"
#include "basis/versuche.h"
#include "tk/app.h"
#include "tk/interp.h"
#include "tk/window.h"

namespace trumpwell::tk {

namespace {

int handlers = 0;  // under way, one inside the other
int work = 0;      // marks in force

std::vector<std::function<void()>> postponed, tidying;  // by when_free() and after_handlers()
bool run_planned = false;

void run_postponed()
{
    run_planned = false;
    // Nothing is lost here: the steps stay in their lists, and the end of the outermost guard() or
    // Work plans them again.
    if (handlers > 1 || work > 0) return;  // called from an update in the middle of something
    // Each list is emptied before its steps run, so a step that adds to its own list waits for the
    // next round.
    for (auto* steps : {&tidying, &postponed})
        for (const auto& step : std::exchange(*steps, {})) guard(step);
}

void plan_postponed()
{
    if ((postponed.empty() && tidying.empty()) || run_planned || handlers > 0 || work > 0) return;
    run_planned = true;
    after(0, run_postponed);
}

std::vector<Widget> waiting_cursors, pressed;

// When the pointer has come to the button meanwhile, Tk takes the pressed look for its own and would give it back.
void show_raised(const Widget& widget)
{
    std::erase(pressed, widget);
    versuche([&] {
        widget("configure", "-relief", "raised");
        call("unset", "-nocomplain", "::tk::Priv(" + widget.name() + ",relief)");
    });
}

void end_busy_look()
{
    // Loops over copies, since show_raised() and show_idle() erase from the lists.
    for (const Widget& widget : std::vector(pressed)) show_raised(widget);
    for (const Widget& widget : std::vector(waiting_cursors)) show_idle(widget);
}

std::optional<std::string> newest_failure;

void report(std::string_view failure)
{
    newest_failure = failure;
    tlog().warning("Fehler in der Bedienung: ", failure);
    end_busy_look();
}

}  // namespace

void guard(const std::function<void()>& step) noexcept
{
    ++handlers;
    try {
        step();
    } catch (const std::exception& failure) {
        report(failure.what());
    } catch (...) {
        report("unbekannt");
    }
    --handlers;
    logger().sichere();
    // With two handlers nested, the inner one leaves the count at 1 and plans nothing; the outer
    // one brings it to 0 and does.
    plan_postponed();
}

std::optional<std::string> last_failure() { return newest_failure; }

void forget_steps()
{
    postponed.clear();
    tidying.clear();
    // Left true without its timer, it would keep plan_postponed() from ever planning again.
    run_planned = false;
}

// The tidying steps are set aside because the handlers that wait may still need what these remove;
// postponed ones may run meanwhile.
Waiting::Waiting()
    : handlers_(std::exchange(handlers, 0)), work_(std::exchange(work, 0)), tidying_(std::exchange(tidying, {}))
{
    plan_postponed();
}

Waiting::~Waiting()
{
    handlers = handlers_;
    work = work_;
    tidying.insert(tidying.end(), tidying_.begin(), tidying_.end());
    plan_postponed();
}

Work::Work() { ++work; }

Work::~Work()
{
    --work;
    plan_postponed();
}

bool working() { return work > 0; }

void press(const std::function<void()>& worker)
{
    if (working()) return;
    const Work mark;
    worker();
}

void press(const Widget& button, const std::function<void()>& worker)
{
    // The mark is set only after the update() in button_busy(), so presses already waiting aren't
    // dropped.
    if (!working()) button_busy(button, [&] { press(worker); });
}

void when_free(std::function<void()> step)
{
    postponed.push_back(std::move(step));
    plan_postponed();
}

void after_handlers(std::function<void()> step)
{
    tidying.push_back(std::move(step));
    plan_postponed();
}

void show_busy(const Widget& widget)
{
    widget("configure", "-cursor", cursor("wait"));
    waiting_cursors.push_back(widget);
}

void show_idle(const Widget& widget)
{
    std::erase(waiting_cursors, widget);
    versuche([&] { widget("configure", "-cursor", ""); });
}

void button_busy(const Widget& widget, const std::function<void()>& worker)
{
    if (widget == Widget()) return worker();
    widget("configure", "-relief", "sunken");
    pressed.push_back(widget);
    show_busy(widget);
    update();
    if (widget.exists()) worker();
    // Skipped when the worker throws; guard() then restores the look through report().
    show_raised(widget);
    show_idle(widget);
}

}  // namespace trumpwell::tk
