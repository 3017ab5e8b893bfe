/*
 * Checks what a player's save has to remember: upgrades and collectibles, badges, the chosen
 * character, achievements, boosters and items. The tests change state through the profile or a
 * manager and read it back, sometimes from the other side, since booster counts and equipped items
 * follow the selected profile. The fixture has selected a profile before a test body begins.
 * Progress that is checked after Restart has been written by ForcedSave before, because Restart
 * replaces the profile object and reads the saves again.
 */
#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/profile/ROOT_BoostersManager.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_Slot.h"
#include "tests/game/profile/Story.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using SlotTest = StoryTest;

TEST_F(SlotTest, CountsItemsAndUpgrades) {
    ROOT_PlayerProfile& profile = Profile();
    std::vector<int> stages;
    // Stage 1 arrives after stage 2 and must leave the maximum at 2; stage 3 then raises it.
    for (const int stage : {2, 1, 3}) {
        profile.AddUpgradedItem("stove", stage);
        stages.push_back(profile.GetHighestStageForUpgradedItem("stove"));
    }
    EXPECT_THAT(stages, ElementsAre(2, 2, 3));
    profile.AddItemUsage("stove");
    profile.AddItemUsage("stove");
    EXPECT_EQ(profile.GetUsageCountForItem("stove"), 2);
    EXPECT_EQ(profile.GetUsageCountForItem("kettle"), 0);
    // Without a reward taken the value is -1. Two increases lead from -1 over 0 to 1, so it is the
    // zero-based index of the last reward and not a count.
    EXPECT_EQ(profile.GetStageRewardTakenOfAchievement("tea"), -1);
    profile.IncreaseStageRewardTakenOfAchievement("tea");
    profile.IncreaseStageRewardTakenOfAchievement("tea");
    EXPECT_EQ(profile.GetStageRewardTakenOfAchievement("tea"), 1);

    ROOT_CollectiblesSlotData& gallery = profile.AddCollectibleData("gallery");
    gallery.AddCollectibleVariant("vase", 2);
    // The 5 would survive a call that left its output alone; the 0 expected below shows that a
    // failed lookup overwrites it.
    int variant = 5;
    EXPECT_FALSE(gallery.TryGetCollectibleVariant("vase", variant)) << "it isn't bought";
    EXPECT_EQ(variant, 0);
    gallery.SetCollectibleAsPurchased("vase");
    // Adding "gallery" again has to return the entry that exists. A fresh one would have lost the
    // variant and the purchase.
    EXPECT_TRUE(profile.AddCollectibleData("gallery").TryGetCollectibleVariant("vase", variant));
    EXPECT_EQ(variant, 2);
}

TEST_F(SlotTest, FindsBadgesByWholePartsOfTheirPaths) {
    // Parts are compared whole and without regard to letter case. "episode_10" merely begins with
    // "episode_1", and in "level_1/level" the search has to go on after such a near hit. An empty
    // name matches nothing.
    const std::tuple<const char*, const char*, bool> parts[] = {
        {"map/episode_1/level", "episode_1", true},
        {"map/episode_10", "episode_1", false},
        {"Map/Level", "map", true},
        {"level_1/level", "level", true},
        {"map", "map", true},
        {"map", "", false},
    };
    for (const auto& [path, name, isPart] : parts)
        EXPECT_EQ(ROOT_PlayerProfile::IsPartOfPath(path, name), isPart) << path << " " << name;
    // The end has to start where a part starts, so "myshop/item" doesn't count as "shop/item". The
    // last path is shorter than the end asked for, which must give false.
    const std::tuple<const char*, const char*, bool> ends[] = {{"map/shop/item", "shop/Item", true},
                                                               {"map/myshop/item", "shop/item", false},
                                                               {"item", "shop/item", false}};
    for (const auto& [path, end, isEnd] : ends)
        EXPECT_EQ(ROOT_PlayerProfile::IsNotificationPath(path, end), isEnd) << path << " " << end;

    // The second attempt returns false because the path is already there. "shop" finds it by a
    // middle part, while the removal finds it by its end.
    EXPECT_TRUE(Profile().TryToAddNotification("map/shop/item"));
    EXPECT_FALSE(Profile().TryToAddNotification("map/shop/item"));
    EXPECT_TRUE(Profile().IsNotificationActive("shop"));
    Profile().RemoveNotification("item");
    EXPECT_THAT(Profile().Notifications().Items(), IsEmpty());
}

TEST_F(SlotTest, HasACharacterAlsoWhenTheChosenOneHasGone) {
    // This is a reference to the sheet pointer inside the main spreadsheet, so a row removed
    // through it later is gone for the profile too.
    auto& people = main.mainSpreadSheet->charactersSheet = std::make_shared<ROOT_CharactersSheet>();
    for (const char* const id : {"captain", "cook"}) people->Rows[id].id = id;
    const auto who = [] {
        const CharactersSheetData* const character = Profile().GetCurrentCharacterSheetData();
        return character ? character->id : "nobody";
    };
    EXPECT_EQ(who(), "nobody") << "before anybody is chosen";
    Profile().SetCurrentCharacterId("cook");
    EXPECT_EQ(who(), "cook");
    people->Rows.Remove("cook");
    // The fallback is for a lost choice, not for a missing one: with both rows present and nobody
    // chosen, the first check still got null.
    EXPECT_EQ(who(), "captain");
    EXPECT_EQ(Profile().CurrentCharacterId(), "cook") << "who may come back";
}

TEST_F(SlotTest, KeepsTheProgressOfAchievements) {
    auto& configs = Make<ROOT_ConfigManager>();
    auto& own = Make<ROOT_AchievementsConfig>();
    auto& story = Make<ROOT_AchievementsConfig>();
    configs.AchievementsConfig = own;
    configs.StoryAchievementsConfig = story;
    auto& tea = Make<ROOT_Achievement>();
    auto& fish = Make<ROOT_StoryAchievement>();
    own.Achievements = {&tea};
    story.Achievements = {&fish};
    tea.AchievementID = "tea";
    tea.stages = {{.goal = 5}, {.goal = 10}, {.goal = 20}};
    tea.Progress = 12;
    fish.AchievementID = "fish";
    fish.stages = {{.goal = 1}};
    Profile().SetAchievementProgress(&tea, 12);
    Profile().SetAchievementProgress(&fish, 0);
    Profile().SetAchievementProgress(&tea, 13);
    Profile().SetAchievementProgress(nullptr, 1);
    ROOT_AchievementSlotData* data = nullptr;
    ASSERT_TRUE(Profile().TryGetAchievementSlotData("tea", data));
    // There is one status for each stage, and setting the progress leaves them at 0. Of the goals
    // 5, 10 and 20, a progress of 13 has reached the first two, so the current stage is index 1.
    EXPECT_THAT(data->StagesStatus, ElementsAre(0, 0, 0));
    EXPECT_EQ(data->CurrentStage, 1);
    EXPECT_EQ(data->Progress, 13);

    using enum ROOT_AchievementStageStatusEnum;
    data->ChangeStageStatus(1, Watched);
    // The stages are 0 to 2, so index 3 is one past the end, and the call has to cope with it.
    data->ChangeStageStatus(3, Watched);
    Profile().GetAchievementsSlotData()["fish"].ChangeStageStatus(0, Unlocked);
    // Tea was only watched and is listed, so that status counts as unlocked too. The flag decides
    // whether story achievements are included, and they come first.
    EXPECT_THAT(Profile().GetUnlockedAchievements(true), ElementsAre(&fish, &tea));
    EXPECT_THAT(Profile().GetUnlockedAchievements(false), ElementsAre(&tea));
    Profile().ResetAchievement(&tea);
    EXPECT_THAT(Profile().GetUnlockedAchievements(false), IsEmpty());
}

TEST_F(SlotTest, KeepsTheBoostersOfWhoeverPlays) {
    auto& boosters = Make<ROOT_BoostersManager>();
    BoostersConfig config;
    BoosterConfig broom, swap;
    broom.id = "broom";
    broom.initialValue = 2;
    swap.id = "swap";
    swap.initialValue = -3;
    config.boostersConfigs = {&broom};
    // The manager refers to this configuration instead of copying it: the lists assigned to config
    // further down take effect without another assignment here.
    boosters.boostersConfig = config;
    struct Ear : engine::Referable {
        std::vector<int> counts;
        void Hear(int count) { counts.push_back(count); }
    } ear;
    boosters.BoosterCountChanged.Subscribe(broom, &ear, &Ear::Hear);
    boosters.Init();
    // Broom starts at 2. Taking 5 stops at 0 instead of -3, and adding 3 gives 3, hence the two
    // counts that are heard.
    boosters.RemoveFromBoosterCount(&broom, 5);
    boosters.AddToBoosterCount(&broom, 3);
    boosters.AddToBoosterCount(&swap, 3);
    EXPECT_THAT(ear.counts, ElementsAre(0, 3));
    EXPECT_EQ(boosters.GetBoosterCount(&swap), 0) << "it isn't in the configuration yet";
    Profile().ForcedSave();
    Restart();
    EXPECT_EQ(boosters.GetBoosterCount(&broom), 3);
    config.boostersConfigs = {&broom, &swap};
    Restart();
    // Starting from -3 the result couldn't be 1, so a negative initial value is treated as 0.
    boosters.AddToBoosterCount(&swap, 1);
    EXPECT_EQ(boosters.GetBoosterCount(&swap), 1) << "a booster that is newer than the save";
    config.boostersConfigs = {&swap};
    boosters.VerifySlotData();
    EXPECT_EQ(boosters.GetBoosterCount(&broom), 0);
    boosters.AddBoosters();
    // The 1 from above plus the 100 that AddBoosters gives.
    EXPECT_EQ(boosters.GetBoosterCount(&swap), 101);
    // Counts belong to a profile, so the new one doesn't inherit the 101.
    Profile().CreateProfileOnEmptySlot("Ann");
    Profile().SelectProfile("Ann");
    EXPECT_EQ(boosters.GetBoosterCount(&swap), 0);
}

TEST_F(SlotTest, HasOneBoostersManager) {
    BoostersConfig config;
    Make<ROOT_BoostersManager>();  // without a configuration it doesn't count
    auto& first = Make<ROOT_BoostersManager>();
    auto& second = Make<ROOT_BoostersManager>();
    first.boostersConfig = second.boostersConfig = config;
    world.Step();
    EXPECT_FALSE(ROOT_BoostersManager::Instance);
    // The managers wait for this flag before one of them becomes the instance. It is set by hand
    // because the fixture disables the initializer. Of the two managers with a configuration, the
    // one created first wins.
    initializer.ManagersPrefabsLoaded = true;
    world.Step();
    EXPECT_EQ(ROOT_BoostersManager::Instance, &first);
}

/// A genre whose items are canes and hats.
struct Wardrobe : engine::Referable, Mechanics::IPlayerInventoryManager {
    // TabKeys returns a reference, so the list has to live as long as the object.
    const std::vector<std::string> tabs = {"cane", "hat"};
    const std::vector<std::string>& TabKeys() const override { return tabs; }
    // The answer is in capitals while the tab key is "cane", so a caller that looks it up among
    // the tabs must disregard letter case.
    std::string GetItemTypeByItemName(const std::string&) const override { return "CANE"; }
    bool IsItemTwoHanded(const std::string&) const override { return false; }
    bool IsItemToggleable(const std::string&) const override { return false; }
    bool IsItemTypeToggleable(const std::string&) const override { return false; }
    ImageSkinType GetTabImageSkinType(const std::string&) const override { return {}; }
    ButtonSkinType GetTabButtonSkinType(const std::string&, bool) const override { return {}; }
    int GetTabSiblingIndex(const std::string&) const override { return 0; }
    std::pair<SlotVisibilityType, std::vector<std::string>> GetToggleItemsForItem(
        const std::string&) const override {
        return {};
    }
    bool TryGetItemToGainOnLevel(const std::string&, std::string&, bool&) const override { return false; }
    // The class alone decides and the item is ignored: a captain may use anything, others nothing.
    bool IsItemCompatibleWithClass(const std::string& characterClass, const std::string&) const override {
        return characterClass == "captain";
    }
    void OpenItemDescriptionPanel(const std::string&, BaseInventoryItemDescriptionPanel&, bool) override {}
};

// Adds two canes to the resources and lets the wardrobe answer for one genre. The inventory finds
// its item rules through MechanicsConnector, so the model that is filled and the genre that is
// selected have to be the same.
class ItemsTest : public StoryTest {
protected:
    ItemsTest() {
        const auto items = std::make_shared<ResourcesSource>();
        items->Entries = {{"red_cane", "cane1", 0, {"cane", "incompatible"}}, {"blue_cane", "cane2", 1, {"cane"}}};
        resources.AddResourcesSource(items);
        MechanicsConnector::GetMechanicsModel(MechanicsEnum::MATCH_3)->PlayerInventoryManager = &wardrobe;
        inventory.CurrentlySelectedMechanicsEnum = MechanicsEnum::MATCH_3;
    }
    // The connector's models are reached statically and would outlast the test. This body runs
    // before the members are destroyed, so the connector lets go of the wardrobe while it still
    // exists.
    ~ItemsTest() override { MechanicsConnector::Clear(); }

    Wardrobe wardrobe;
    ROOT_PlayerInventoryManager& inventory = Make<ROOT_PlayerInventoryManager>();
};

TEST_F(ItemsTest, AreResources) {
    std::vector<Resource> items;
    // The type is matched without regard to letter case, and red_cane is left out because its
    // amount is 0.
    EXPECT_TRUE(inventory.TryGetEarnedItems("Cane", items));
    ASSERT_EQ(items.size(), 1U);
    EXPECT_EQ(items[0].name, "blue_cane");
    resources.Resources().AddResource("old_cane", 1, {"cane"}, false);  // by an earlier version of the game
    // The list still holds blue_cane from the first call. A size of 1 shows that it is replaced,
    // not extended, and that old_cane, which no source lists, is skipped despite its amount of 1.
    EXPECT_TRUE(inventory.TryGetEarnedItems("Cane", items));
    EXPECT_EQ(items.size(), 1U);
    EXPECT_TRUE(inventory.HasItemsOfType("cane"));
    EXPECT_FALSE(inventory.HasItemsOfType("Cane")) << "here the letters count";
    EXPECT_TRUE(inventory.IsItemCompatible("red_cane")) << "nobody has it";
    inventory.AddItemToInventory("red_cane");
    EXPECT_FALSE(inventory.IsItemCompatible("red_cane"));
    Profile().SaveItemToInventory(1, "red_cane");
    EXPECT_TRUE(inventory.IsItemEquipped("red_cane"));
    // The type becomes a folder with one capital and small letters after it; a blank type leaves
    // the folder out.
    EXPECT_EQ(ROOT_PlayerInventoryManager::GetItemSpritePath("rINg", "ruby"), "InventoryItems/Ring/ruby");
    EXPECT_EQ(ROOT_PlayerInventoryManager::GetItemSpritePath(" ", "ruby"), "InventoryItems/ruby");
}

TEST_F(ItemsTest, AllBelongToTwoPlayersWhoLeaveNoTrace) {
    Make<ROOT_DebugManager>();
    Profile().ForcedSave();
    const std::string before = Profile().SelectedSlot().Serialize();
    main.GameplayType = GameplayType::Multiplayer;
    Profile().PrepareMultiplayerSlot();
    // Preparing twice must not make the temporary slot pass for the player's own, or the
    // comparisons at the end would fail.
    Profile().PrepareMultiplayerSlot();
    EXPECT_TRUE(Profile().IsLevelCompleted("2_2"));
    EXPECT_EQ(resources.GetResourceValueByName("red_cane"), 2U);
    EXPECT_FALSE(Profile().ShowTutorials());
    // If the multiplayer slot reached the player's save, these coins would show up in the
    // comparisons below.
    resources.EarnResource("coins", 50);
    Profile().ForcedSave();
    auto& players = Make<ROOT_MultiplayerManager>().AllPlayerData;
    // The key has to equal the index selected next. The class is the one that Wardrobe accepts,
    // and the cane is equipped in this player's data, not through the profile.
    players[1] = {"Ann", "captain", "character_1", {{0, "blue_cane"}}};
    inventory.SetCurrentSelectedPlayerIndex(1);
    EXPECT_TRUE(inventory.IsItemCompatible("red_cane"));
    EXPECT_TRUE(inventory.IsItemEquipped("blue_cane"));

    main.GameplayType = GameplayType::Singleplayer;
    EXPECT_EQ(Profile().SelectedSlot().Serialize(), before);
    EXPECT_EQ(Coins(), 10U);
    // The comparison above looked at the slot in memory. This one reads the saves again, so it
    // would notice what the multiplayer ForcedSave had written.
    Restart();
    EXPECT_EQ(Profile().SelectedSlot().Serialize(), before);
}

}  // namespace
}  // namespace Root
