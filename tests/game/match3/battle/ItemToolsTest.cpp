/*
 * Builds a small debug panel whose tool button opens a popup for resources, clicks it and checks
 * which items then carry the tag for incompatible ones.
 */
#include <gmock/gmock.h>

#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "tests/game/debug/ToolsGame.h"

namespace Root {
namespace {

class ItemToolsTest : public ToolsGame {
protected:
    // A character is chosen before the panel exists, as it takes somebody for an item not to fit.
    ItemToolsTest() : ToolsGame("duels") { Managers::PlayerProfile()->SetCurrentCharacterId("character_1"); }
};

TEST_F(ItemToolsTest, WhatDevelopersGiveIsMarkedAsWhatIsWon) {
    Object& panel = Make(R"({
        "ROOT_CommonDebugPanel": { "toggleAddResourcePanelButton": "Tool" },
        "RPG_CommonDebugPanelModifier": { "toggleAddResourcePanelButton": "Tool", "changeResourcesDebugPopup": "Popup" },
        "children": [ { "name": "Tool", "Button": {} }, { "name": "Popup", "active": false } ] })");
    panel.Need<ROOT_CommonDebugPanel>().Init();
    Step();
    panel.FindChild("Tool")->Need<engine::Button>().Click();
    // The popup starts inactive, so being active now is the work of the click.
    EXPECT_TRUE(panel.FindChild("Popup")->IsActive());
    const auto isMarked = [](const char* item) {
        return Managers::ResourcesManager()->ResourceHasTag(item,
                                                            ROOT_PlayerInventoryManager::INCOMPATIBLE_ITEM_TAG);
    };
    // One item with the tag and one without, so that marking everything would fail too.
    EXPECT_TRUE(isMarked("woolly_cap"));
    EXPECT_FALSE(isMarked("sunday_hat"));
}

}  // namespace
}  // namespace Root
