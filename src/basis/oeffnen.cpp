#include "basis/oeffnen.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <future>
#include <stdexcept>
#include <thread>

#include "basis/dateien.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace {

// Hands the name to the desktop, never through a shell. Says false when that fails at once; a program that it has
// started may run on.
bool uebergib(const std::string& name)
{
    std::string programm = "xdg-open", argument = name;
    char* const worte[]{programm.data(), argument.data(), nullptr};
    pid_t kind = 0;
    if (posix_spawnp(&kind, programm.c_str(), nullptr, nullptr, worte, environ) != 0) return false;

    std::packaged_task<int()> warte([kind] {
        int status = 0;
        waitpid(kind, &status, 0);
        return status;
    });
    auto ende = warte.get_future();
    std::thread(std::move(warte)).detach();
    return ende.wait_for(std::chrono::milliseconds(300)) == std::future_status::timeout || ende.get() == 0;
}

}  // namespace

bool ist_webadresse(const std::string& adresse)
{
    return adresse.starts_with("http:") || adresse.starts_with("https:");
}

void oeffne_webseite(const std::string& adresse) noexcept
{
    if (!ist_webadresse(adresse)) return;
    versuche([&] { uebergib(adresse); });
}

void oeffne_datei(const std::string& pfad)
{
    const auto datei = std::filesystem::absolute(dateipfad(pfad));
    if (!std::filesystem::exists(datei)) throw std::runtime_error("Die Datei " + datei.string() + " gibt es nicht.");
    if (!uebergib(datei.string())) throw std::runtime_error("Für " + datei.string() + " ist kein Programm da.");
}

}  // namespace trumpwell
