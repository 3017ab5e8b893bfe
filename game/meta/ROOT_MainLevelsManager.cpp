/*
 * Copies the prefab for a level, sets the copy up with the number that the profile gives, and
 * keeps it by level id, so that other code can find the button without holding on to it.
 */
#include "game/meta/ROOT_MainLevelsManager.h"

#include "game/core/Managers.h"
#include "game/meta/ROOT_LevelButton.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

LOCATED_AS(MainLevelsManager, ROOT_MainLevelsManager)
DESCRIBE(ROOT_MainLevelsManager) {
    FIELDS(levelButtonPrefab);
}

ROOT_LevelButton& ROOT_MainLevelsManager::CreateButton(const std::string& levelID, engine::Object& parent,
                                                       std::function<void()> onButtonClick,
                                                       std::function<void()> onScoreAnim) {
    ROOT_LevelButton& button = *levelButtonPrefab.Copy(&parent);
    button.object->SetName(levelID);
    button.Init(levelID, Managers::PlayerProfile()->GetLevelVisibleNumber(levelID), std::move(onButtonClick),
                std::move(onScoreAnim));
    // An earlier button of the same level only loses its entry; its object is not destroyed here.
    levelButtons[levelID] = button;
    return button;
}

ROOT_LevelButton* ROOT_MainLevelsManager::GetLevelButton(const std::string& levelName) const {
    const auto found = levelButtons.find(levelName);
    return found == levelButtons.end() ? nullptr : found->second.Get();
}

}  // namespace Root
