#pragma once

#include <gtest/gtest.h>

#include <cstdlib>
#include <string>

#include "basis/dateien.h"
#include "tk/app.h"
#include "tk/window.h"

// A desktop that wants its texts twice as large. Under another name Tk opens the display anew, and learns of it.
class GrosseTexte
{
  public:
    GrosseTexte()
    {
        trumpwell::schreibe_datei(wuensche_, "Xft.dpi: 192\n");
        setenv("XENVIRONMENT", wuensche_.c_str(), 1);
        setenv("DISPLAY", ("unix/" + schirm_).c_str(), 1);
        trumpwell::tk::root.destroy();
        trumpwell::tk::start();
        EXPECT_EQ(trumpwell::tk::text_scale(), 2);
    }
    ~GrosseTexte()
    {
        setenv("DISPLAY", schirm_.c_str(), 1);
        unsetenv("XENVIRONMENT");
    }

  private:
    const std::string schirm_ = std::getenv("DISPLAY"), wuensche_ = trumpwell::get_app_data_dir() + "/Xresources";
};
