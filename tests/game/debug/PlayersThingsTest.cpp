/*
 * Opens the popups of the debug panel's player section and checks what their buttons do to
 * resources, upgrades and the looks in the attic. Each test opens a popup by its button's object
 * name and then presses buttons by the words on them. Results are read from the resources manager,
 * the selected slot or the objects themselves, and for resources also from the popup's own line of
 * text.
 */
#include <gmock/gmock.h>

#include "engine/ui/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/ROOT_ChangeResourcesDebugPopup.h"
#include "game/debug/ROOT_CollectiblesDebugPopup.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_UpgradesDebugPopup.h"
#include "game/meta/collectibles/CollectiblesState.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/meta/collectibles/ROOT_CollectibleVariant.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/scenery/ROOT_RandomObjectPicker.h"
#include "tests/game/debug/ToolsGame.h"

namespace Root {
namespace {

/// What a tester gives to the player, and takes away.
class PlayersThingsTest : public ToolsGame {
protected:
    // Resources are cleared so that the amounts below can be exact, and the panel is shown because
    // Open() clicks on it.
    PlayersThingsTest() {
        Managers::ResourcesManager()->ResetAllResources();
        Only<ROOT_CommonDebugPanel>().Show();
    }
    void Open(const char* button) {
        Only<ROOT_CommonDebugPanel>()
            .object->FindChild("Player")
            ->FindChild(button)
            ->Need<engine::Button>()
            .Click();
        Step();
    }
    /// Presses the button that says so.
    static engine::Button& Press(const Component& popup, const std::string& label) {
        // The label must match in full, so "+10" can't press "+100". The button is returned after
        // its click, which lets a test read how it looks then.
        for (auto* const button : popup.object->GetAllBelow<engine::Button>())
            if (const auto* const text = button->object->GetBelow<engine::Text>(); text && text->Get() == label) {
                button->Click();
                return *button;
            }
        // A missing label throws, so a renamed button fails the test instead of being passed over.
        throw std::runtime_error("no button says " + label);
    }
};

TEST_F(PlayersThingsTest, ResourcesAreGivenAndTaken) {
    const char* const diamonds = CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME;
    ROOT_ResourcesManager& resources = *Managers::ResourcesManager();
    const auto count = [&] { return resources.GetResourceValueByName(diamonds); };
    std::vector<std::uint32_t> spent;
    // This event carries the amount that was asked for, not what was really taken: with 100 held,
    // "-1000" leaves 0 but reports 1000.
    Managers::EventManager()->ResourceSpendWithDebug.Connect(
        [&](const std::string&, std::uint32_t amount) { spent.push_back(amount); });
    Open("Resources");
    auto& popup = Only<ROOT_ChangeResourcesDebugPopup>();
    const engine::Text& line = popup.object->FindBelow("Amount")->Need<engine::Text>();
    Press(popup, "+10");
    EXPECT_EQ(count(), 0U) << "nothing is selected";

    Press(popup, "diamonds");
    Press(popup, "+100");
    EXPECT_EQ(count(), 100U);
    EXPECT_EQ(line.Get(), "Resource: premium_currency Current amount: 100");
    Press(popup, "-1000");
    EXPECT_EQ(count(), 0U);
    EXPECT_THAT(spent, testing::ElementsAre(1000));

    // The change applies to every resource at once. The line adds up the clicks, 100 + 100 = 200,
    // and does not name an amount held.
    Press(popup, "all_resources");
    Press(popup, "+100");
    Press(popup, "+100");
    EXPECT_EQ(line.Get(), "All_resources changed amount 200");
    EXPECT_EQ(resources.GetResourceValueByName("virtual_currency"), 200U);
    Press(popup, "Reset");
    EXPECT_EQ(line.Get(), "All resources have been reset");
    EXPECT_EQ(count(), 0U);

    std::uint32_t earned = 0;
    // Custom actions take the place of the usual change for this resource. "+10" only adds to
    // earned, and "-1" has an empty action, so the pair ends as 10 and 0 with the resource
    // untouched.
    popup.AddCustomResourceChangedActions(diamonds, [&](std::uint32_t amount) { earned += amount; }, {});
    Press(popup, "diamonds");
    Press(popup, "+10");
    Press(popup, "-1");
    EXPECT_EQ(std::pair(earned, count()), std::pair(10U, 0U));
}

TEST_F(PlayersThingsTest, UpgradesGoOnByOneStepWithEachClick) {
    Open("Upgrades");
    auto& popup = Only<ROOT_UpgradesDebugPopup>();
    const ROOT_Slot& slot = Managers::PlayerProfile()->SelectedSlot();
    // An upgrade never bought has no entry, which counts as stage 0.
    const auto stage = [&slot] {
        const int* const found = slot.itemUpgrades.Find("green_tea_upg");
        return found ? *found : 0;
    };
    // Three clicks on the same button take the stage through 0, 2 and 0: the first unlocks, the
    // second buys, the third takes back.
    const Color locked = Press(popup, "green_tea_upg_2").colors.normal;
    EXPECT_EQ(stage(), 0);
    Press(popup, "green_tea_upg_2");
    EXPECT_EQ(stage(), 2);
    const Color before = Press(popup, "green_tea_upg_2").colors.normal;
    EXPECT_EQ(stage(), 0);
    EXPECT_NE(before, locked) << "the first click had unlocked it";

    Press(popup, "of places");
    Press(popup, "Reach all");
    EXPECT_GT(slot.locationUpgrades.Count(), 5U);
    // After "Reach all" this one is already held, so a click removes it, as the third click did
    // above.
    Press(popup, "decor_piano_1");
    EXPECT_FALSE(slot.locationUpgrades.Contains("decor_piano_1"));
    Press(popup, "Reset all");
    EXPECT_EQ(slot.locationUpgrades.Count(), 0U);
}

/// What stands around a thing by chance.
TEST_F(PlayersThingsTest, TheAtticShowsWhatStandsAroundTheLook) {
    // The level is marked before the map loads, so the map menu with its attic button is built
    // from a profile that has it.
    Managers::PlayerProfile()->GetLevelData("1_5")->completed = true;
    Managers::MainManager()->LoadMap();
    ReachMap();
    engine::FindObject("MapMenu/Column/Attic")->Need<engine::Button>().Click();
    // The state can begin before its things are in place, so the lamp is awaited as well.
    Await([] { return Managers::MainManager()->IsDuring<CollectiblesState>() && engine::FindObject("lamp"); });
    // Hangs a hidden object on a look and makes it the only one its picker can choose, so the
    // outcome doesn't depend on chance.
    const auto addTo = [](const Component& look) {
        const Ref around = Object::Create("moths", look.object);
        around->SetActive(false);
        look.object->Add<ROOT_RandomObjectPicker>().randomObjects = {{around, 1}};
        return around;
    };
    auto& lamp = engine::FindObject("lamp")->Need<ROOT_Collectible>();
    const Ref<Object> aroundSheet = addTo(*lamp.originalVariant);
    const Ref<Object> aroundLamp = addTo(*lamp.variants.front());
    Open("Attic");
    auto& popup = Only<ROOT_CollectiblesDebugPopup>();
    Press(popup, "Also of shown looks");
    EXPECT_TRUE(aroundSheet->IsActiveSelf() && !aroundLamp->IsActiveSelf()) << "it isn't bought yet";
    // Everything is hidden again before the purchase, so what shows later can only come from the
    // second press.
    Press(popup, "Hide all");
    lamp.Purchase();
    // Closing and opening the popup makes it look afresh, now that the purchase has changed which
    // look is shown.
    popup.object->SetActive(false);
    Open("Attic");
    Press(popup, "Also of shown looks");
    EXPECT_TRUE(!aroundSheet->IsActiveSelf() && aroundLamp->IsActiveSelf());
}

}  // namespace
}  // namespace Root
