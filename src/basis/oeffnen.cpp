/*
 * Hands web addresses and files to xdg-open in a child process. Both public functions check their
 * input and then share uebergib(), which starts the child and leaves the waiting to a detached
 * thread. The child's success travels back through a shared future.
 */
#include "basis/oeffnen.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <stdexcept>
#include <thread>

#include "basis/dateien.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace {

// Hands the name to the desktop, never through a shell. Raises when that fails at once; a program that it has
// started may run on.
std::shared_future<bool> uebergib(const std::string& name)
{
    std::string programm = "xdg-open", argument = name;
    char* const worte[]{programm.data(), argument.data(), nullptr};
    pid_t kind = 0;
    const std::runtime_error kein_programm("Für " + name + " ist kein Programm da.");
    if (posix_spawnp(&kind, programm.c_str(), nullptr, nullptr, worte, environ) != 0) throw kein_programm;

    // waitpid also clears the ended child away. The number is captured by value because the thread
    // can outlive this function.
    std::packaged_task<bool()> warte([kind] {
        int status = 0;
        waitpid(kind, &status, 0);
        return status == 0;
    });
    const std::shared_future<bool> gelungen = warte.get_future();
    std::thread(std::move(warte)).detach();
    // A child that fails after 50 ms raises here; one still running after 300 ms is reported
    // through the future alone.
    if (gelungen.wait_for(std::chrono::milliseconds(300)) == std::future_status::ready && !gelungen.get())
        throw kein_programm;
    return gelungen;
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

std::shared_future<bool> oeffne_datei(const std::string& pfad)
{
    // An absolute path starts with "/", so a file named "-x" can't be taken for an option.
    const auto datei = std::filesystem::absolute(dateipfad(pfad));
    if (!std::filesystem::exists(datei)) throw std::runtime_error("Die Datei " + datei.string() + " gibt es nicht.");
    return uebergib(datei.string());
}

}  // namespace trumpwell
