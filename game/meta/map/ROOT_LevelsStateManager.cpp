/*
 * Answers whether a level may be played, and passes changes of a level on to its button. The
 * profile knows the level's state and ROOT_MainLevelsManager finds the button; nothing is stored
 * here. A refusal ends in a popup, while calls for a level without a button do nothing. After a
 * win, ROOT_MapController first has the score played and later calls UnlockLevel for the next
 * level.
 */
#include "game/meta/map/ROOT_LevelsStateManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {
namespace {

/// The numbers of the levels that still have to be completed first.
std::string MissingLevels(const std::string& levelName) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const StoryLevelSheetData* const row = ROOT_StoryLevelsSheet::RowOf(levelName);
    std::vector<std::string> missing;
    // A level without a row in the sheet waits for nothing, so the list stays empty. With unlockBy
    // {a, b} and a completed, b alone is left.
    for (const std::string& id : row ? row->unlockBy : std::vector<std::string>())
        if (!profile.IsLevelCompleted(id)) missing.push_back(id);
    return profile.GetLevelVisibleNumbers(missing);
}

}  // namespace

LOCATED_AS(LevelsStateManager, ROOT_LevelsStateManager)
DESCRIBE(ROOT_LevelsStateManager) {}

bool ROOT_LevelsStateManager::CheckLevelIsAvailableToPlay(const std::string& levelName) const {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    if (profile.IsLevelUnlocked(levelName)) return true;

    const ROOT_LevelData* const data = profile.GetLevelData(levelName);
    const bool isReached = tables::Config()->isUnlockByOverridesPreviousLevel || (data && data->unlocked);
    const bool isBlocked = isReached && !profile.IsLevelUnlockedByUnlockBy(levelName);
    // False just for a level that is reached, not blocked and still not playable. A blocked level
    // that isn't made either therefore gets the blocked text, and an unreached one the plain
    // locked text.
    const bool isMade = ROOT_PlayerProfile::IsLevelPlayable(levelName) || !isReached || isBlocked;
    ROOT_MapController* const map = Managers::UIManager()->MapController();
    if (isBlocked && map) map->RequiredLevelToUnlockBy = MissingLevels(levelName);

    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::Tell({.title = texts["ui_navbar_locked_header"],
                                  .message = texts[!isMade     ? "ui_navbar_not_made_yet"
                                                   : isBlocked ? "ui_story_blocked_level_number"
                                                               : "ui_navbar_locked"],
                                  .setLast = false});
    return false;
}

void ROOT_LevelsStateManager::UnlockLevel(const std::string& levelName) const {
    ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(levelName);
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(levelName);
    if (!button || button->PlayingScoreAnimation || !data || data->unlockAnimationPlayed) return;
    // ShowNews empties the profile's news before it starts the won level's show, so the call at
    // the end of that show gets past this line.
    if (Managers::PlayerProfile()->LevelAfterNews() == levelName) return;
    if (!button->IsLevelUnlocked()) return;  // it waits for others too, and will be seen to open then
    button->HandleUnlock();
    // Has to follow HandleUnlock, which makes the slot remember the opening; a later call then
    // ends at unlockAnimationPlayed.
    button->RefreshState();
    Managers::MainLevelsManager()->SetStartSlotOnLevelButton(levelName);
}

void ROOT_LevelsStateManager::PlayScoreAnimation(const std::string& levelName) const {
    if (ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(levelName))
        button->PlayButtonScoreAnimation();
}

void ROOT_LevelsStateManager::ChangeLevelButtonState(const std::string& levelName, LevelButtonState state) const {
    if (ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(levelName))
        button->SetButton(state);
}

std::string ROOT_LevelsStateManager::LastUnlockedLevelOnList(const std::vector<std::string>& levels) const {
    // Searches from the end: with a and b unlocked in {a, b, c} the result is b. It goes by the
    // slot's flag, so a level still held back by unlockBy counts too.
    const auto last = std::find_if(levels.rbegin(), levels.rend(), [](const std::string& level) {
        const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(level);
        return data && data->unlocked;
    });
    return last == levels.rend() ? "" : *last;
}

}  // namespace Root
