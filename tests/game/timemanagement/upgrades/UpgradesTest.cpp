#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Search.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/mechanics/IUpgradesManager.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {
namespace {

using Root::Managers;

class UpgradesTest : public Root::LevelGame {
protected:
    static Sprite* PictureOf(const char* name) {
        return engine::FindObject(name)->Get<engine::SpriteRenderer>()->sprite;
    }
    static float WorkTime(const char* station) {
        return Managers::BalanceManager()->GetValueForObject("workTime", station);
    }
    static float Hearts() { return Managers::BalanceManager()->GetValueFloat("satisfactionTable", 0); }
};

TEST_F(UpgradesTest, WhatThePlayerOwnsIsSeenAndWorks) {
    PlayLevel("1_2");
    EXPECT_FALSE(PictureOf("DecorPots"));
    const float hearts = Hearts();
    const float teaTime = WorkTime("green_tea");
    const float bunTime = WorkTime("sesame_bun");
    Managers::LevelLauncher()->Exit();
    ReachMap();

    Root::ROOT_Slot& owned = Managers::PlayerProfile()->SelectedSlot();
    owned.locationUpgrades.Add("decor_pots_1");
    Managers::PlayerProfile()->AddUpgradedItem("green_tea_upg", 1);
    PlayLevel("1_2");
    EXPECT_TRUE(PictureOf("DecorPots"));
    EXPECT_FALSE(PictureOf("DecorPiano"));
    EXPECT_TRUE(owned.seenItems.Contains("decor_pots_1"));
    EXPECT_FLOAT_EQ(Hearts(), hearts + 0.2F);
    EXPECT_FLOAT_EQ(WorkTime("green_tea"), teaTime * 0.6F);
    EXPECT_FLOAT_EQ(WorkTime("sesame_bun"), bunTime);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(UpgradesTest, SoupCountsForItsKettle) {
    PlayLevel("1_6");
    Managers::PlayerProfile()->AddItemUsage("soup_bowl");
    Managers::PlayerProfile()->AddItemUsage("green_tea");
    auto& upgrades = *Root::MechanicsConnector::CurrentMechanicsModel()->UpgradesManager;
    EXPECT_EQ(upgrades.GetUsageCountForItem("soup_kettle"), 1);
    EXPECT_EQ(upgrades.GetUsageCountForItem("green_tea"), 1);
    EXPECT_EQ(upgrades.GetUsageCountForItem("sesame_bun"), 0);
}

}  // namespace
}  // namespace TimeManagement
