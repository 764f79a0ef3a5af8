/*
 * Gathers what the program asks of the machine: random numbers, pauses, the date, the platform and
 * time marks. Random numbers go through an exchangeable function. Time marks are kept by name in
 * seconds since boot, the same scale on which the kernel notes the process start, so the two can
 * be subtracted.
 */
#include "basis/system.h"

#include <sys/utsname.h>
#include <unistd.h>

#include <chrono>
#include <ctime>
#include <fstream>
#include <map>
#include <random>
#include <sstream>
#include <thread>

#include "basis/log.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace {

int wuerfle(int von, int bis)
{
    // Seeded once, at the first call; later calls continue the same sequence. `von` must not
    // exceed `bis`.
    static std::mt19937 quelle{std::random_device{}()};
    return std::uniform_int_distribution(von, bis)(quelle);
}

std::function<int(int, int)>& zufallsquelle()
{
    static std::function<int(int, int)> quelle = wuerfle;
    return quelle;
}

// Seconds since the machine was started, the clock by which the system notes the start of a process.
double laufzeit()
{
    timespec jetzt{};
    clock_gettime(CLOCK_BOOTTIME, &jetzt);
    return static_cast<double>(jetzt.tv_sec) + static_cast<double>(jetzt.tv_nsec) / 1e9;
}

// Before any library was loaded, to a hundredth of a second. It is the 20th word after the program's name.
double prozessstart()
{
    std::string zeile, wort;
    std::getline(std::ifstream("/proc/self/stat"), zeile);
    // The program's name stands in parentheses and may itself hold spaces or ")", so counting
    // starts behind the last one.
    std::istringstream woerter(zeile.substr(zeile.rfind(')') + 1));
    for (int nummer = 0; nummer < 20; ++nummer) woerter >> wort;
    // The start is given in clock ticks: 12345 at 100 ticks a second are 123.45 seconds.
    return static_cast<double>(std::stoll(wort)) / static_cast<double>(sysconf(_SC_CLK_TCK));
}

std::map<std::string, double>& zeitmarken()
{
    static std::map<std::string, double> marken;
    return marken;
}

}  // namespace

int zufallszahl(int von, int bis) { return zufallsquelle()(von, bis); }

void setze_zufall(std::function<int(int, int)> quelle) { zufallsquelle() = quelle ? std::move(quelle) : wuerfle; }

void schlafe(double sekunden)
{
    // Written as a negation so that NaN, for which each comparison is false, returns here too.
    if (!(sekunden > 0)) return;
    std::this_thread::sleep_for(std::chrono::duration<double>(std::min(sekunden, 2.0)));
}

std::string get_datum_string() { return werttext(std::chrono::system_clock::now()).substr(0, 10); }

std::string plattform()
{
    utsname name{};
    if (uname(&name) != 0) return "unbekannt";
    return std::string(name.sysname) + "-" + name.release + "-" + name.machine;
}

void schreibe_zeit(const std::string& text) noexcept
{
    // A second mark of the same name replaces the first.
    versuche([&] { zeitmarken()[text] = laufzeit(); });
}

double sekunden_bis(const std::string& text)
{
    // find() rather than [], which would add a mark of 0 for an unknown name. A mark at 130.5 and
    // a start at 128.25 give 2.25.
    const auto marke = zeitmarken().find(text);
    return marke == zeitmarken().end() ? -1 : marke->second - prozessstart();
}

}  // namespace trumpwell
