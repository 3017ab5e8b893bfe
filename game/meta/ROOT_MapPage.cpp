/*
 * Puts level buttons on the spots of a map page and brings them in line with the player's profile.
 * Init stores the page's data and makes the buttons through the main levels manager, where a
 * refresh later finds them by level id. The refresh also sets off the unlock and score animations
 * of levels whose unlock was not played yet.
 */
#include "game/meta/ROOT_MapPage.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_MainManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/meta/ROOT_LevelButton.h"
#include "game/meta/ROOT_LevelsStateManager.h"
#include "game/meta/ROOT_MainLevelsManager.h"
#include "game/meta/ROOT_ScrollMapController.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_MapPage) {
    FIELDS(levelButtonsSpawnsParent);
}

void ROOT_MapPage::Init(const MapPageData& mapPageData) {
    data = mapPageData;
    CreateLevelButtons();
}

void ROOT_MapPage::CreateLevelButtons() {
    // Without a parent there are no spots, and so no buttons.
    const std::vector<engine::Object*> spots =
        levelButtonsSpawnsParent ? levelButtonsSpawnsParent->Children() : std::vector<engine::Object*>();
    if (spots.size() != data.Levels.size())
        Managers::DebugManager()->LogWarning(engine::Format(
            "Number of level buttons spawns {0} is different than the number of levels {1} for this map page, "
            "redundancy will be skipped.",
            spots.size(), data.Levels.size()));
    // Spots and levels are paired by index up to the shorter list: five spots and three levels
    // leave two spots bare, three spots and five levels leave two levels without a button.
    for (std::size_t i = 0; i < std::min(spots.size(), data.Levels.size()); ++i) {
        const std::string& level = data.Levels[i]->ID();
        // The click handler holds its own copy of the id, since it runs long after this loop.
        Managers::MainLevelsManager()->CreateButton(
            level, *spots[i], [level] { OnLevelButtonClick(level); },
            [] {
                // With no controller, or one of another kind, the cast gives null and nothing is
                // played.
                if (auto* const map =
                        dynamic_cast<ROOT_ScrollMapController*>(Managers::UIManager()->MapController()))
                    map->Start(map->OnScoreAnimCallback());
            });
    }
}

void ROOT_MapPage::RefreshLevelButtonsState() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const bool cameFromGameplay = Managers::MainManager()->CameFromGameplay();
    for (const ROOT_Level* const level : data.Levels) {
        const std::string& id = level->ID();
        ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(id);
        if (!button) continue;
        // After gameplay, a level that is unlocked but not completed is left as it is; a completed
        // one is refreshed either way.
        const bool isSeenNow = (profile.IsLevelUnlocked(id) && !cameFromGameplay) || profile.IsLevelCompleted(id);
        if (!isSeenNow) continue;
        button->RefreshState();
        // Tested after RefreshState, so that a button whose unlock was already played still gets
        // its present state.
        if (profile.GetLevelData(id)->unlockAnimationPlayed) continue;
        Managers::LevelsStateManager()->UnlockLevel(id);
        Managers::LevelsStateManager()->PlayScoreAnimation(id);
    }
}

void ROOT_MapPage::OnLevelButtonClick(const std::string& levelName) {
    if (!Managers::LevelsStateManager()->CheckLevelIsAvailableToPlay(levelName)) return;
    Managers::DebugManager()->Log("Level available");  // its briefing comes with the levels
}

}  // namespace Root
