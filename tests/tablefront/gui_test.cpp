/*
 * Checks how Gui starts: without a modules directory its constructor throws KeineSammlung and
 * leaves neither a root window nor settings/eps.py, while a Karten_Fragen collection opens with
 * kkv_on set and no ai.
 */
#include "tablefront/trainer.h"

namespace trumpwell {

TEST_F(Trainer, EndsQuietlyWithoutACollection)
{
    std::filesystem::remove_all(get_app_data_dir() + "/modules");
    EXPECT_THROW(Gui(), KeineSammlung);
    EXPECT_FALSE(tk::root.exists());
    EXPECT_FALSE(std::filesystem::exists(get_app_data_dir() + "/settings/eps.py"));
}

TEST_F(Trainer, AFlashcardCollectionStartsWithoutAnEngine)
{
    schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", get_app_data_dir() + "/modules/Karten_Fragen.twh");
    oeffne();
    EXPECT_TRUE(gui->kkv_on);
    EXPECT_FALSE(gui->ai);
}

}  // namespace trumpwell
