/*
 * Starts a level either at once or, when the debug data ask for it, after a briefing. Both ways
 * end in InitGameplay, which announces the preparation, lets the base class prepare the level,
 * starts the core and only then the gameplay. Without a chosen character the level is abandoned
 * before either begins.
 */
#include "game/match3/battle/rpg/RPG_LevelManager.h"

#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/timeline/events/TimelineEventSPAWN.h"
#include "game/ui/ROOT_UIManager.h"

namespace RPG {

using Root::Managers;

DESCRIBE(RPG_LevelManager) {}

void RPG_LevelManager::PrepareGameplay() {
    const bool isCharacterChosen =
        Root::tables::Config()->firstGameLaunchAction == Root::FirstGameLaunchActionEnum::ChooseCharacter;
    Root::ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // OpenBriefing dereferences the launcher's character without a check of its own and relies on
    // this one.
    if (!isCharacterChosen || !launcher.PlayerCharacter)
        return launcher.Abandon("Level " + LevelID + " has nobody in it whom the player has chosen to be");
    Root::GameFlow::DebugData.OpenBriefingPopup ? OpenBriefing() : InitGameplay();
}

/// The character takes off what was packed before, and puts on what is packed then.
void RPG_LevelManager::OpenBriefing() {
    // One call serves for taking off and putting on because it toggles; it must run once before
    // the briefing and once after.
    const auto toggleItems = [] {
        Root::TimelineEventSPAWN::ToggleItemsOnPlayer(*Managers::LevelLauncher()->PlayerCharacter);
    };
    toggleItems();
    Managers::BriefingManager()->OpenBriefingForLevel(LevelID, Root::Difficulty::Medium, [this, toggleItems] {
        InitGameplay();
        toggleItems();
        // Closed last, and only if the popup is still there.
        if (Root::ROOT_BriefingPopup* popup = nullptr; Managers::UIManager()->TryGetUIElement(popup))
            popup->Close();
    });
}

void RPG_LevelManager::InitGameplay() {
    Managers::EventManager()->OnPrepareGameplayStarted();
    M3_LevelManager::PrepareGameplay();
    Core()->OnStart();
    StartGameplay();
}

}  // namespace RPG
