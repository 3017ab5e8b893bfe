// ROOT_DebugManager: brings the selected slot to a chosen point of the story.
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

bool ROOT_DebugManager::TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                                          LevelTypeFlags levelTypesMask) {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    if (!profile || !profile->GetLevelData(targetLevel)) return false;
    for (auto& [id, level] : profile->AllLevelsDatas()) {
        ROOT_LevelData& data = level.RootData();
        data.unlocked = data.unlockedByDebug = data.unlockAnimationPlayed = data.isLevelUnlockedByKey = true;
        if (markIntroOutroAsWatched) data.introWatched = data.outroWatched = CONSTANTS::CUTSCENE_WATCHED;
        // No genre gives rewards for it yet.
        if (ROOT_PlayerProfile::IsLevelFlaggedAs(id, levelTypesMask)) {
            const bool isFirst = !std::exchange(data.completed, true);
            if (ROOT_EventManager* const events = Managers::EventManager()) events->OnLevelComplete(id, isFirst);
        }
        if (id == targetLevel) break;
    }
    return true;
}

}  // namespace Root
