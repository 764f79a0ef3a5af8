/*
 * Tests what is handed to the desktop's programs: Desktop records it, and uebergeben() returns it
 * with a line end after each entry.
 */
#include "basis/oeffnen.h"

#include <gtest/gtest.h>

#include "basis/dateien.h"
#include "desktop.h"
#include "ordner.h"

namespace trumpwell {
namespace {

class Oeffnen : public testing::Test, protected Desktop
{
  protected:
    // Creates the file, since a missing one is refused.
    std::string datei(const char* name) const
    {
        schreibe_datei(ordner_.pfad / name, "");
        return ordner_.pfad / name;
    }

  private:
    const Testordner ordner_;
};

TEST_F(Oeffnen, NurWebadressenGehenAnDenBrowser)
{
    for (const char* adresse : {"file:///etc/passwd", "-h", "", "javascript:alert(1)"}) oeffne_webseite(adresse);
    EXPECT_EQ(uebergeben(), "");
    // The characters special to a shell must arrive unchanged.
    oeffne_webseite("https://localhost/?a=$(id)&b='x y'");
    EXPECT_EQ(uebergeben(), "https://localhost/?a=$(id)&b='x y'\n");
}

TEST_F(Oeffnen, EineDateiBrauchtIhrProgramm)
{
    const std::string hilfe = datei("Hilfe für alle.pdf");
    EXPECT_NO_THROW(oeffne_datei(hilfe));
    EXPECT_EQ(uebergeben(), hilfe + "\n");
    EXPECT_THROW(oeffne_datei(hilfe + "x"), std::runtime_error);
    // This file exists, but no program is known for its kind.
    EXPECT_THROW(oeffne_datei(datei("ganz.fremd")), std::runtime_error);
}

}  // namespace
}  // namespace trumpwell
