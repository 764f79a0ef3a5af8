#include "basis/system.h"

#include <sys/utsname.h>

#include <chrono>
#include <map>
#include <random>
#include <thread>

#include "basis/log.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace {

int wuerfle(int von, int bis)
{
    static std::mt19937 quelle{std::random_device{}()};
    return std::uniform_int_distribution(von, bis)(quelle);
}

std::function<int(int, int)>& zufallsquelle()
{
    static std::function<int(int, int)> quelle = wuerfle;
    return quelle;
}

using Uhr = std::chrono::steady_clock;
const Uhr::time_point programmstart = Uhr::now();

std::map<std::string, Uhr::time_point>& zeitmarken()
{
    static std::map<std::string, Uhr::time_point> marken;
    return marken;
}

}  // namespace

int zufallszahl(int von, int bis) { return zufallsquelle()(von, bis); }

void setze_zufall(std::function<int(int, int)> quelle) { zufallsquelle() = quelle ? std::move(quelle) : wuerfle; }

void schlafe(double sekunden)
{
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
    versuche([&] { zeitmarken()[text] = Uhr::now(); });
}

double sekunden_bis(const std::string& text)
{
    const auto marke = zeitmarken().find(text);
    return marke == zeitmarken().end() ? -1 : std::chrono::duration<double>(marke->second - programmstart).count();
}

}  // namespace trumpwell
