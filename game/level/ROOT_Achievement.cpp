/*
 * Works out which stage an achievement's progress has reached, and resets that progress both in
 * the component and in the player's profile.
 */
#include "game/level/ROOT_Achievement.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(ROOT_AchievementStage) {
    FIELDS(goal);
}
DESCRIBE(ROOT_Achievement) {
    FIELDS(AchievementID, stages, Progress);
}
DESCRIBE(ROOT_StoryAchievement) {}

int ROOT_Achievement::HighestUnlockedStageByProgress() const {
    int index = -1;
    const ROOT_AchievementStage* best = nullptr;
    for (const ROOT_AchievementStage& stage : stages) {
        // Counts reached stages with ever higher goals: for goals 5, 10, 20 and a progress of 12
        // the result is 1. It equals the stage's position when the goals rise along the list.
        if (stage.goal > Progress || (best && stage.goal <= best->goal)) continue;
        best = &stage;
        ++index;
    }
    return index;
}

void ROOT_Achievement::Reset() {
    Progress = 0;
    ROOT_AchievementSlotData* data = nullptr;
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    if (!profile || !profile->TryGetAchievementSlotData(AchievementID, data)) return;
    data->Progress = 0;
    std::ranges::fill(data->StagesStatus, static_cast<int>(ROOT_AchievementStageStatusEnum::NotUnlocked));
}

}  // namespace Root
