#include <gtest/gtest.h>

#include "basis/log.h"
#include "ordner.h"

// Whatever a test writes lands in a temporary folder; the three logs open there once.
int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    const Testordner daten;
    trumpwell::vlog(), trumpwell::tlog(), trumpwell::logger();
    return RUN_ALL_TESTS();
}
