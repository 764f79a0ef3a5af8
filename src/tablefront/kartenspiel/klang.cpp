#include "tablefront/kartenspiel/klang.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <numbers>
#include <thread>
#include <vector>

#include "basis/dateien.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace {

constexpr int abtastrate = 22050;
constexpr double tonabstand = 0.13, nachhall = 0.7;  // seconds

// In semitones above the A of 440 Hz: up a major chord for the best result, a fifth for a good one, down for a loss.
std::vector<int> melodie(Ergebnis ergebnis)
{
    if (ergebnis == Ergebnis::bestmoeglich) return {3, 7, 10, 15};
    if (ergebnis == Ergebnis::erreicht) return {3, 10};
    return {-2, -6};
}

// A soft bell, so many seconds after it was struck: between -1 and 1.
double glocke(int halbton, double zeit)
{
    if (zeit < 0) return 0;
    const double phase = 2 * std::numbers::pi * 440 * std::exp2(halbton / 12.0) * zeit;
    const double huelle = std::min(zeit / 0.005, 1.0) * std::exp(-7 * zeit);
    return huelle * (0.8 * std::sin(phase) + 0.2 * std::sin(2 * phase));
}

std::string little_endian(long zahl, int bytes)
{
    std::string text;
    for (int i = 0; i < bytes; ++i) text += static_cast<char>(zahl >> 8 * i);
    return text;
}

std::string abschnitt(const std::string& name, const std::string& inhalt)
{
    return name + little_endian(std::ssize(inhalt), 4) + inhalt;
}

// Plain samples of 16 bits, one channel.
std::string wav(const std::string& proben)
{
    const std::string format = little_endian(1, 2) + little_endian(1, 2) + little_endian(abtastrate, 4) +
                               little_endian(2 * abtastrate, 4) + little_endian(2, 2) + little_endian(16, 2);
    return abschnitt("RIFF", "WAVE" + abschnitt("fmt ", format) + abschnitt("data", proben));
}

// False when there is no such program. What it prints is of no use to the user.
bool starte(std::string programm, std::string datei)
{
    posix_spawn_file_actions_t stumm;
    posix_spawn_file_actions_init(&stumm);
    posix_spawn_file_actions_addopen(&stumm, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
    char* const worte[]{programm.data(), datei.data(), nullptr};
    pid_t kind = 0;
    const bool laeuft = posix_spawnp(&kind, worte[0], &stumm, nullptr, worte, environ) == 0;
    posix_spawn_file_actions_destroy(&stumm);
    if (laeuft) std::thread([kind] { waitpid(kind, nullptr, 0); }).detach();
    return laeuft;
}

}  // namespace

std::string klang(Ergebnis ergebnis)
{
    const std::vector<int> toene = melodie(ergebnis);
    const double dauer = tonabstand * static_cast<double>(toene.size()) + nachhall;
    std::string proben;
    for (int i = 0; i < dauer * abtastrate; ++i) {
        double zeit = static_cast<double>(i) / abtastrate, pegel = 0;
        for (const int ton : toene) {
            pegel += glocke(ton, zeit);
            zeit -= tonabstand;
        }
        proben += little_endian(std::lround(8000 * pegel), 2);
    }
    return wav(proben);
}

void spiele_klang(Ergebnis ergebnis)
{
    versuche([&] {
        const auto datei = std::filesystem::absolute(dateipfad(get_app_data_dir() + "/klang.wav"));
        schreibe_datei(datei, klang(ergebnis));
        for (const char* programm : {"paplay", "pw-play", "aplay"})
            if (starte(programm, datei)) return;
    });
}

}  // namespace trumpwell
