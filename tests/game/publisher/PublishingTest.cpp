/*
 * Checks when the default publisher asks for a rating: each listed level waits for its number of
 * stars, and an unlisted one never asks.
 */
#include <gmock/gmock.h>

#include "engine/storage/Preferences.h"
#include "game/profile/LevelData.h"
#include "game/publisher/ROOT_DefaultPublishingManager.h"
#include "tests/game/profile/Story.h"

namespace Root {
namespace {

TEST_F(StoryTest, AsksForARatingAfterLevelsWithTheStarsThatItWaitsFor) {
    auto& publisher = Make<ROOT_DefaultPublishingManager>();
    publisher.rateUsAfterLevels = {{"1_1", 2}, {"1_2", 0}};
    EXPECT_FALSE(publisher.ShouldShowRateUs("1_1"));
    EXPECT_TRUE(publisher.ShouldShowRateUs("1_2"));
    EXPECT_FALSE(publisher.ShouldShowRateUs("1_3"));
    // Two entries of 0 and one of -1 make the two stars that 1_1 waits for.
    Profile().GetLevelData("1_1")->stars = {0, 0, -1};
    EXPECT_TRUE(publisher.ShouldShowRateUs("1_1"));

    publisher.Init();
    for (int i = 0; i < 3; ++i) events.OnMainMapLoaded();
    EXPECT_EQ(engine::Preferences::GetInt("RatePopupShownCount"), 2) << "as many as there are levels for it";
}

}  // namespace
}  // namespace Root
