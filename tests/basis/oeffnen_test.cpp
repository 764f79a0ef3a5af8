#include "basis/oeffnen.h"

#include <gtest/gtest.h>

#include "basis/dateien.h"
#include "ordner.h"

namespace trumpwell {
namespace {

namespace fs = std::filesystem;

// Puts a program of its own in the place of the desktop's; it writes down what it was given.
class Oeffnen : public testing::Test
{
  protected:
    Oeffnen()
    {
        const fs::path programm = ordner_.pfad / "xdg-open";
        schreibe_datei(programm,
                       "#!/bin/sh\necho \"$@\" > '" + notiz_.string() + "'\ncase \"$1\" in *fremd) exit 3;; esac\n");
        fs::permissions(programm, fs::perms::owner_all);
        setenv("PATH", (ordner_.pfad.string() + ":" + pfad_vorher_).c_str(), 1);
    }
    ~Oeffnen() override { setenv("PATH", pfad_vorher_.c_str(), 1); }

    std::string datei(const char* name) const
    {
        schreibe_datei(ordner_.pfad / name, "");
        return ordner_.pfad / name;
    }
    std::string uebergeben() const { return fs::exists(notiz_) ? lies_datei(notiz_) : ""; }

  private:
    const std::string pfad_vorher_ = std::getenv("PATH");
    const Testordner ordner_;
    const fs::path notiz_ = ordner_.pfad / "notiz";
};

TEST_F(Oeffnen, NurWebadressenGehenAnDenBrowser)
{
    for (const char* adresse : {"file:///etc/passwd", "-h", "", "javascript:alert(1)"}) oeffne_webseite(adresse);
    EXPECT_EQ(uebergeben(), "");
    oeffne_webseite("https://localhost/?a=$(id)&b='x y'");
    EXPECT_EQ(uebergeben(), "https://localhost/?a=$(id)&b='x y'\n");
}

TEST_F(Oeffnen, EineDateiBrauchtIhrProgramm)
{
    const std::string hilfe = datei("Hilfe für alle.pdf");
    EXPECT_NO_THROW(oeffne_datei(hilfe));
    EXPECT_EQ(uebergeben(), hilfe + "\n");
    EXPECT_THROW(oeffne_datei(hilfe + "x"), std::runtime_error);
    EXPECT_THROW(oeffne_datei(datei("ganz.fremd")), std::runtime_error);
}

}  // namespace
}  // namespace trumpwell
