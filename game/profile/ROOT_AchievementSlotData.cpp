/*
 * Keeps the statuses of an achievement's stages as plain integers and turns them into the enum on
 * the way in and out. A stage's index is its place in StagesStatus.
 */
#include "game/profile/ROOT_AchievementSlotData.h"

#include <algorithm>

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_AchievementSlotData) {
    FIELDS(Progress, CurrentStage, StagesStatus);
    fields.KeepOthers(&Self::others);
}

// The list never grows here: with three stages, index 3 or -1 is ignored.
void ROOT_AchievementSlotData::ChangeStageStatus(int stageIndex, ROOT_AchievementStageStatusEnum status) {
    if (stageIndex >= 0 && stageIndex < std::ssize(StagesStatus))
        StagesStatus[static_cast<std::size_t>(stageIndex)] = static_cast<int>(status);
}

ROOT_AchievementStageStatusEnum ROOT_AchievementSlotData::StatusOf(int stageIndex) const {
    return stageIndex >= 0 && stageIndex < std::ssize(StagesStatus)
               ? static_cast<ROOT_AchievementStageStatusEnum>(StagesStatus[static_cast<std::size_t>(stageIndex)])
               : ROOT_AchievementStageStatusEnum::NotUnlocked;
}

// An empty list gives false even for NotUnlocked, although StatusOf() answers NotUnlocked there.
bool ROOT_AchievementSlotData::HasStageWith(ROOT_AchievementStageStatusEnum status) const {
    return std::ranges::find(StagesStatus, static_cast<int>(status)) != StagesStatus.end();
}

}  // namespace Root
