/*
 * Follows upgrades from the profile into the room: decorations, looks and stages of stations,
 * their effect on the balance, the shop, and the counting of use. Most tests first write into the
 * profile what the player owns or has used, and then start a level, which applies it. Some change
 * upgrade data that the game loads too, so the game sees the change. Others go through popups by
 * clicks, keys or taps and must wait until these are ready.
 */
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Search.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IUpgradesManager.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/level/upgrades/ROOT_ShopUpgrade.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradeNotificationPopup.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/level/upgrades/ROOT_UpgradesPopup.h"
#include "game/level/upgrades/ROOT_UpgradesShopPopup.h"
#include "game/level/upgrades/ROOT_UpgradesShopView.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_ViewsManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "tests/Hand.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {
namespace {

using Root::Managers;

class UpgradesTest : public Root::LevelGame {
protected:
    // The object has to exist and have a renderer. A null result means that it is there and shows
    // nothing, as a decoration does that isn't owned.
    static Sprite* PictureOf(const char* name) {
        return engine::FindObject(name)->Get<engine::SpriteRenderer>()->sprite;
    }
    // Asks the balance manager and not the station, so the answer includes the upgrades in force.
    static float WorkTime(const char* station) {
        return Managers::BalanceManager()->GetValueForObject("workTime", station);
    }
    static float Hearts() { return Managers::BalanceManager()->GetValueFloat("satisfactionTable", 0); }
};

TEST_F(UpgradesTest, WhatThePlayerOwnsIsSeenAndWorks) {
    PlayLevel("1_3");
    EXPECT_FALSE(PictureOf("DecorPots"));
    // Measured in a first visit without upgrades. The later checks are relative to these, so they
    // hold when the tables change.
    const float hearts = Hearts();
    const float teaTime = WorkTime("green_tea");
    const float bunTime = WorkTime("sesame_bun");
    Managers::LevelLauncher()->Exit();
    ReachMap();

    Root::ROOT_Slot& owned = Managers::PlayerProfile()->SelectedSlot();
    owned.locationUpgrades.Add("decor_pots_1");
    // Adds a second entry for the pots, without a look of its own, which must not take away the
    // picture that the first one gives.
    engine::Assets::Load<Root::ROOT_UpgradeData>("Settings/Upgrades/decor_pots_1")
        ->itemUpgradeData.push_back({.itemName = "DecorPots"});  // only its balance changes
    Managers::PlayerProfile()->AddUpgradedItem("green_tea_upg", 1);
    PlayLevel("1_3");
    EXPECT_TRUE(PictureOf("DecorPots"));
    EXPECT_FALSE(PictureOf("DecorPiano"));
    EXPECT_TRUE(owned.seenItems.Contains("decor_pots_1"));
    // The pots add 0.2 to the first value of the table, and the tea takes 0.6 of its time: 5 would
    // become 3. The bun shows that the stage of one station leaves the others alone.
    EXPECT_FLOAT_EQ(Hearts(), hearts + 0.2F);
    EXPECT_FLOAT_EQ(WorkTime("green_tea"), teaTime * 0.6F);
    EXPECT_FLOAT_EQ(WorkTime("sesame_bun"), bunTime);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(UpgradesTest, TheStoryEndsInTheRoomAsThePlayerHasFurnishedIt) {
    Root::ROOT_Slot& owned = Managers::PlayerProfile()->SelectedSlot();
    owned.locationUpgrades.Add("decor_pots_1");
    owned.itemUpgrades["green_tea_upg"] = 1;
    Managers::MainManager()->PlayGameOutro();
    // The room is loaded while the outro starts, so the wait includes the object that is looked at
    // next.
    Await([] { return Managers::LevelLauncher()->IsPlayingCutscene() && engine::FindObject("DecorPots"); });
    Step(30);
    EXPECT_TRUE(PictureOf("DecorPots"));
    EXPECT_FALSE(PictureOf("DecorPiano"));
    const Ref tea = engine::Assets::Load<Root::ROOT_UpgradeData>("Settings/Upgrades/green_tea_upg_1");
    // Compares with the look from the data of stage 1, so it isn't enough that the picture
    // changed.
    EXPECT_EQ(PictureOf("green_tea"), tea->LookOf("green_tea")->sprite);
    EXPECT_FALSE(owned.seenItems.Contains("decor_pots_1")) << "nothing is celebrated behind the curtain";
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

/// One decoration may be several things, and a station may keep its first look.
TEST_F(UpgradesTest, ADesignerWritesWhatChanges) {
    auto& piano = *engine::Assets::Load<Root::ROOT_UpgradeData>("Settings/Upgrades/decor_piano_1");
    auto& tea = *engine::Assets::Load<Root::ROOT_UpgradeData>("Settings/Upgrades/green_tea_upg_0");
    // Copies of both lists, put back as soon as the level has started. The loaded data is shared,
    // and the changes would otherwise reach whatever loads it later.
    const auto asShipped = std::pair(piano.itemUpgradeData, tea.itemUpgradeData);
    piano.itemUpgradeData.push_back(piano.itemUpgradeData.front());
    // The space at the end is meant: a name typed like this still has to find DecorPiano.
    piano.itemUpgradeData[0].itemName = "DecorPiano ";
    piano.itemUpgradeData[1].itemName = "DecorCarpet";
    // Without entries the tea has no look for its first stage and must keep the one it has,
    // without a complaint.
    tea.itemUpgradeData.clear();
    Managers::PlayerProfile()->SelectedSlot().locationUpgrades.Add("decor_piano_1");
    PlayLevel("1_3");
    std::tie(piano.itemUpgradeData, tea.itemUpgradeData) = asShipped;

    EXPECT_TRUE(PictureOf("DecorPiano"));
    EXPECT_TRUE(PictureOf("DecorCarpet"));
    const auto placeOf = [](const char* name) { return engine::FindObject(name)->transform.WorldPosition(); };
    // Two things change at once, but there is one place to celebrate: that of entry 0, the piano,
    // not the carpet.
    EXPECT_EQ(placeOf("Sparkle").x, placeOf("DecorPiano").x) << "it is celebrated at the first";
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(UpgradesTest, WhatIsNewWithoutAnEffectHasASignUntilTheEvening) {
    Managers::PlayerProfile()->SelectedSlot().locationUpgrades.Add("decor_pots_1");
    auto& look = engine::Assets::Load<Root::ROOT_UpgradeData>("Settings/Upgrades/decor_pots_1")->itemUpgradeData[0];
    // Takes the effect out of the shared data and keeps it, so that it can be put back below once
    // the intro runs.
    const auto effect = std::exchange(look.visualEffect, {});
    // Not PlayLevel, since the sign has to be seen during the intro, before play begins.
    Managers::MainManager()->Play("1_3", Root::Difficulty::Medium, true);
    Await([] { return Managers::LevelLauncher()->IsDuringPreLevelIntroState(); });
    look.visualEffect = effect;
    EXPECT_TRUE(engine::FindObject("BadgeNew"));
    AwaitPlay();
    EXPECT_FALSE(engine::FindObject("BadgeNew"));
}

TEST_F(UpgradesTest, ALevelThatBrokeOffLeavesThemToNoOtherGenre) {
    PlayLevel("1_3");
    // Shows that there was something to leave behind; without it the check at the end would pass
    // for no reason.
    EXPECT_FALSE(Managers::UpgradesManager()->CurrentLocationItemUpgradesSheetData.IsEmpty());
    // Goes to the map in the middle of the level, without finishing or leaving it in the usual
    // way.
    Managers::MainManager()->LoadMap();
    ReachMap();
    PlayLevel("2_1");
    EXPECT_TRUE(Managers::UpgradesManager()->CurrentLocationItemUpgradesSheetData.IsEmpty());
}

/// What the shop sells, and for how much, is the tables' affair; that it is paid once is the game's.
TEST_F(UpgradesTest, TheShopSellsEachThingOnceAndSavesItWithItsPrice) {
    PlayLevel("1_3");
    Managers::LevelLauncher()->Exit();
    ReachMap();
    Root::ROOT_UpgradesShopView::OpenFor("1_teahouse");
    Root::ROOT_UpgradesShopView* shop = nullptr;
    ASSERT_TRUE(Managers::ViewsManager()->TryGetView(shop));
    // The view can be active while the change of state still runs, so both are awaited before
    // anything is clicked.
    Await([&] { return shop->object->IsActive() && !Managers::MainManager()->StateManager->DuringSetOrPush; });

    Root::ROOT_UpgradesShopPopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    const auto coins = [] { return Managers::ResourcesManager()->GetResourceValueByName("virtual_currency"); };
    // Selects a thing, notes whether it can be bought, clicks to buy twice and closes the popup.
    // The clicks also come when the button is hidden, and must then cost nothing. The answer is
    // read before them, as buying may change the button.
    const auto take = [&](Root::ROOT_ShopUpgrade& thing) {
        thing.item->Click();
        Step();
        const bool isForSale = popup->purchaseButton->object->IsActive();
        popup->purchaseButton->Click();
        popup->purchaseButton->Click();  // in a hurry
        popup->Close(true);
        return isForSale;
    };
    Root::ROOT_ShopUpgrade& pots = *shop->shopUpgrades[0];
    const std::uint32_t before = coins();
    EXPECT_TRUE(take(pots));
    // Paid once in spite of two clicks: with 500 coins and a price of 120, 380 are left and not
    // 260.
    EXPECT_EQ(coins(), before - pots.Price);
    EXPECT_FALSE(take(pots)) << "it is the player's";
    EXPECT_FALSE(take(*shop->shopUpgrades[7])) << "too dear";
    // Still the same sum, so neither the thing already owned nor the one too dear has taken coins.
    EXPECT_EQ(coins(), before - pots.Price);

    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    EXPECT_TRUE(profile.IsLocationUpgradeBought("decor_pots_1"));
    EXPECT_FALSE(profile.IsLocationUpgradeBought("decor_piano_1"));
    EXPECT_EQ(Root::ROOT_UpgradesManager::ShopUpgradesBoughtCount("1_teahouse"), 1);
}

TEST_F(UpgradesTest, WhatIsUsedOftenCanBecomeMore) {
    using Upgrades = Root::ROOT_UpgradesManager;
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.SelectedSlot().itemUsage["green_tea"] = 60;
    profile.SelectedSlot().itemUsage["sesame_bun"] = 14;
    PlayLevel("1_3");
    // The highest stage that use has opened: 60 reach stage 2, 14 don't reach stage 1 and give 0.
    // An unknown id gives -1, which differs from a known one without progress.
    EXPECT_EQ(Upgrades::GetMaxAvailableLevel("green_tea_upg"), 2) << "60 cups are enough for the second stage";
    EXPECT_EQ(Upgrades::GetMaxAvailableLevel("sesame_bun_upg"), 0);
    EXPECT_EQ(Upgrades::GetMaxAvailableLevel("tea_upg"), -1) << "a part of an id is none";
    // Kept before any choice, to recognise the first look when stage 0 is chosen again.
    const Sprite* const asMade = PictureOf("green_tea");

    std::vector<bool> news;
    Managers::EventManager()->UpgradeItemOnLocation.Connect(
        [&](const std::string&, bool isNew) { news.push_back(isNew); });
    // Goes up to 2, down to 1, back to 2 and down to 0. Just the first choice is news, as the
    // others don't pass the highest stage reached.
    for (const int stage : {2, 1, 2, 0})
        Upgrades::ChooseStage("green_tea_upg", stage, {"green_tea"}, "green_tea_upg_" + std::to_string(stage));
    EXPECT_THAT(news, testing::ElementsAre(true, false, false, false));
    EXPECT_EQ(PictureOf("green_tea"), asMade);
    EXPECT_EQ(profile.GetHighestStageForUpgradedItem("green_tea_upg"), 2) << "it stays as quick";
    // Counts by the highest stage and not by the chosen one: the tea shows stage 0 now but has
    // been at 2, so it counts for stage 1.
    EXPECT_EQ(Upgrades::ItemsUpgradedToStageCount("1_teahouse", 1), 1);
}

TEST_F(UpgradesTest, WhoSaysLaterFindsTheStagesByKeysToo) {
    using engine::Key;
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.SelectedSlot().itemUsage["green_tea"] = 60;
    Press(Key::Right);  // the pointer is in use until then
    Managers::MainManager()->Play("1_3", Root::Difficulty::Medium, true);
    Root::ROOT_UpgradeNotificationPopup* news = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(news));
    // Escape means later only once the popup waits for an answer, so the key must not come before.
    Await([news] { return news->IsWaiting(); });
    Step(60);
    Press(Key::Escape);
    Step(60);

    const Root::ROOT_InputManager& input = *Managers::InputManager();
    const auto selected = [&input] {
        // Gives a name also when nothing is selected, so a failure is readable and no null is
        // followed.
        return input.SelectedBy(0) ? input.SelectedBy(0)->object->Name() : "nothing";
    };
    EXPECT_EQ(selected(), "Play");
    for (const Key key : {Key::Up, Key::Up, Key::Left, Key::Left, Key::Right})
        if (selected() != "green_tea") Press(key);
    ASSERT_EQ(selected(), "green_tea");
    Press(Key::Return);
    Step(60);
    EXPECT_EQ(selected(), "green_tea_upg_0");
    // From stage 0 two steps right to stage 2, Return chooses it, and Escape closes the popup.
    for (const Key key : {Key::Right, Key::Right, Key::Return, Key::Escape}) Press(key);
    EXPECT_EQ(profile.GetUpgradeStageForUpgradeId("green_tea_upg"), 2);
    Step(60);
    EXPECT_EQ(selected(), "green_tea") << "the player is back in the room";

    // Escape asks whether to leave and Return declines. Had that same Return also reached the
    // station, its popup would be open and a stage selected instead.
    Press(Key::Escape);
    Step(60);
    Press(Key::Return);
    Step(60);
    EXPECT_EQ(selected(), "green_tea") << "the key that says no to leaving isn't let go of at the station";
}

TEST_F(UpgradesTest, AStationThatStaysAsItIsOpensNothing) {
    Managers::PlayerProfile()->SelectedSlot().itemUsage["green_tea"] = 60;
    Managers::MainManager()->Play("1_8", Root::Difficulty::Medium, true);
    Root::ROOT_UpgradeNotificationPopup* news = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(news));
    Await([news] { return news->IsWaiting(); });
    Step(60);
    Press(engine::Key::Escape);
    Step(60);
    Root::ROOT_UpgradesPopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    engine::Hand hand(world);
    // The tea comes first and shows that a tap does open the popup, so the firewood's silence
    // means something. The popup is closed after each, so the second starts from a closed one.
    for (const auto& [name, opens] : {std::pair("green_tea", true), {"firewood", false}}) {
        hand.Tap(hand.PixelOf(*engine::FindObject(name)));
        Step(30);
        EXPECT_EQ(popup->IsOpen, opens) << name;
        popup->Close(true);
    }
}

TEST_F(UpgradesTest, UpgradedGoodsCanLeaveATrail) {
    PlayLevel("1_3");
    Root::ROOT_FlyingCanvas& canvas = *Managers::UIManager()->FlyingCanvas();
    // Trails are given by kind of flying object; this allows them for goods, whatever their
    // picture.
    canvas.objectTypesWithTrail = {Root::FlyingObjectType::Item};
    const auto leavesTrail = [&canvas](const char* picture) {
        const Root::ROOT_FlyingObject& good =
            *canvas.FlyItem({.to = {1, 1, 0}, .sprites = {engine::Assets::Load<Sprite>(picture)}});
        return good.object->GetBelow<engine::Particles>(engine::Seek::All)->IsPlaying();
    };
    EXPECT_TRUE(leavesTrail("floor/item-sesame-bun"));
    // From here on the picture decides as well: the plain bun loses its trail, the one of stage 1
    // keeps it.
    canvas.checkUpgrades = true;
    EXPECT_FALSE(leavesTrail("floor/item-sesame-bun"));
    EXPECT_TRUE(leavesTrail("floor/upgrade-sesame-bun-1"));
}

TEST_F(UpgradesTest, SoupCountsForItsKettle) {
    PlayLevel("1_6");
    Managers::PlayerProfile()->AddItemUsage("soup_bowl");
    Managers::PlayerProfile()->AddItemUsage("green_tea");
    // Belongs to the mechanics of the current level, so it is fetched after PlayLevel.
    auto& upgrades = *Root::MechanicsConnector::CurrentMechanicsModel()->UpgradesManager;
    // What is served is a bowl, but what can be upgraded is the kettle, so one use of soup_bowl
    // counts as 1 for soup_kettle. The tea counts for itself, and what wasn't used gives 0.
    EXPECT_EQ(upgrades.GetUsageCountForItem("soup_kettle"), 1);
    EXPECT_EQ(upgrades.GetUsageCountForItem("green_tea"), 1);
    EXPECT_EQ(upgrades.GetUsageCountForItem("sesame_bun"), 0);
}

}  // namespace
}  // namespace TimeManagement
