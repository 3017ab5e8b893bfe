// ROOT_PlayerProfile: the slot that two players share.
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelTypeFlags.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/profile/ActorNames.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {

// Builds the slot for a game of two and fills it, so that nothing has to be won first.
// InitMultiplayerSlot creates the slot in memory once and keeps it on later calls, without putting
// it among the players' slots. PrepareMultiplayerSlot works through the managers instead of on the
// slot itself: it resets the resources, completes the levels and then has GainAllItems hand out
// the items.
void ROOT_PlayerProfile::InitMultiplayerSlot() {
    if (currentMultiplayerSlot) return;
    currentMultiplayerSlot = std::make_shared<ROOT_Slot>("multiplayer");
    currentMultiplayerSlot->characterId = ActorNames::DEFAULT_CHARACTER_ID;
    currentMultiplayerSlot->showTutorials = false;
    // Later calls that record these cutscenes can only raise the state, so it stays at least at
    // this value.
    currentMultiplayerSlot->isIntroWatched = CONSTANTS::CUTSCENE_WATCHED;
    currentMultiplayerSlot->isOutroWatched = CONSTANTS::CUTSCENE_WATCHED;
}

void ROOT_PlayerProfile::PrepareMultiplayerSlot() {
    ROOT_UIManager* const ui = Managers::UIManager();
    if (ROOT_SettingsPopup* popup = nullptr; ui && ui->TryGetUIElement(popup))
        popup->ConfirmChangeTutorialsToggle(false);
    // The levels bring resources, so these have to be there first.
    if (ROOT_ResourcesManager* const resources = Managers::ResourcesManager())
        resources->ResetResourceManager(true);
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    ROOT_DebugManager* const debug = Managers::DebugManager();
    // The test for an empty story comes before LastLevel, which needs a level to return. The flags
    // include side levels, not just those of the story.
    if (debug && story && !story->Levels().empty())
        debug->TryCompleteLevels(story->LastLevel().ID(), true, LevelTypeFlags::All);
    // Comes after the reset and the levels, so the items are added to what those left.
    GainAllItems();
}

void ROOT_PlayerProfile::GainAllItems() {
    ROOT_ResourcesManager* const resources = Managers::ResourcesManager();
    if (!resources) return;
    for (const MechanicsEnum genre : MechanicsConnector::AvailableMechanicsKeys()) {
        const Mechanics::IPlayerInventoryManager* const inventory =
            MechanicsConnector::GetMechanicsModel(genre)->PlayerInventoryManager;
        // A genre without an inventory has no tabs to take items from.
        if (!inventory) continue;
        for (const std::string& tag : inventory->TabKeys()) {
            // A fresh list per tag, so that items of the previous tag are not earned again. If the
            // tag has none, the list stays empty and the loop does nothing.
            std::vector<Resource> items;
            resources->TryGetResourcesByTag(tag, items);
            for (const Resource& item : items) resources->EarnResource(item.name, 1);
        }
    }
}

}  // namespace Root
