#pragma once

#include <chrono>
#include <concepts>
#include <filesystem>
#include <fstream>
#include <optional>
#include <ranges>
#include <string>
#include <string_view>

namespace trumpwell {

// How a value reads in a log line: 1552.0 for a fractional number, [5, 3, 3, 2] for a list, None for nothing.
inline std::string werttext(std::string_view text) { return std::string(text); }
inline std::string werttext(const char* text) { return text; }
inline std::string werttext(bool wert) { return wert ? "True" : "False"; }
std::string werttext(double zahl);
std::string werttext(std::chrono::system_clock::time_point zeit);  // local time: 2017-02-05 14:03:07.250000
template <std::integral T>
std::string werttext(T zahl) { return std::to_string(zahl); }
template <std::ranges::input_range T>
    requires(!std::convertible_to<T, std::string_view>)
std::string werttext(const T& liste);
template <class T>
std::string werttext(const std::optional<T>& wert) { return wert ? werttext(*wert) : "None"; }

template <std::ranges::input_range T>
    requires(!std::convertible_to<T, std::string_view>)
std::string werttext(const T& liste)
{
    std::string text = "[";
    for (const auto& wert : liste) text += (text.size() > 1 ? ", " : "") + werttext(wert);
    return text + "]";
}

// One of the program's log files: a line for each value, no time, no level. Before a line would bring the file to
// 2500000 bytes the file becomes ".1" and the older ones move up to ".5". Writing never fails: a file that can't be
// opened leaves its log silent. Lines that look like leftovers ("blöder Fehler!") are kept on purpose.
class Logger
{
  public:
    enum class Stufe { debug, info, warning };

    Logger(std::filesystem::path datei, Stufe ab);
    ~Logger() { sichere(); }
    Logger(const Logger&) = delete;
    Logger& operator=(const Logger&) = delete;

    template <class... T>
    void debug(const T&... werte) { schreibe(Stufe::debug, werte...); }
    template <class... T>
    void info(const T&... werte) { schreibe(Stufe::info, werte...); }
    template <class... T>
    void warning(const T&... werte) { schreibe(Stufe::warning, werte...); }

    // A log that takes debug lines gathers them until they are many or someone asks for them here.
    void sichere() noexcept;

  private:
    template <class... T>
    void schreibe(Stufe stufe, const T&... werte)
    {
        if (stufe < ab_ || !strom_.is_open()) return;
        schreibe_zeile((werttext(werte) + ... + std::string()));
    }
    void schreibe_zeile(const std::string& zeile) noexcept;
    void wechsle_datei();

    std::filesystem::path datei_;
    Stufe ab_;
    std::ofstream strom_;
    std::string gesammelt_;
    std::uintmax_t groesse_ = 0;
};

// Lines that set the parts of a report apart.
inline const std::string trennlinie(156, '-'), kurze_trennlinie(104, '-');

Logger& vlog();    // verlauf.log: what the user did
Logger& tlog();    // technik.log: platform, settings, failures
Logger& logger();  // dovodirur.log: how the engine came to its cards

}  // namespace trumpwell
