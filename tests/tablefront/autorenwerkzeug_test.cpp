#include "tablefront/autorenwerkzeug.h"

#include "fenster.h"

namespace trumpwell {

TEST_F(Fenster, AnAuthoringToolFindsItsVariablesByName)
{
    const auto speicher = Autorenwerkzeug().speicher;
    EXPECT_EQ(speicher.size(), 301u);
    EXPECT_FALSE(std::get<tk::BooleanVar>(speicher.at("stich13_leader_wichtig")).get());
    EXPECT_EQ(std::get<tk::IntVar>(speicher.at("markierung_richtung_west")).get(), 1);
    EXPECT_EQ(std::get<tk::IntVar>(speicher.at("markierungsmethode_button_innere_sequenzen_normal")).get(), 0);
    EXPECT_EQ(std::get<tk::StringVar>(speicher.at("lavdirzugabekaro_ost")).get(), "");
    EXPECT_EQ(std::get<std::string>(speicher.at("stich1_text")), "");
    EXPECT_FALSE(std::get<tk::Widget>(speicher.at("abwpospik_ost_button")).exists());
}

}  // namespace trumpwell
