#pragma once

#include <vector>

#include "engine/data/Described.h"
#include "engine/data/Json.h"

namespace Root {

enum class ROOT_AchievementStageStatusEnum { NotUnlocked = 0, Unlocked = 1, Watched = 2 };

/// How far a player has come with one achievement.
struct ROOT_AchievementSlotData {
    RECORD(ROOT_AchievementSlotData)

    int Progress = 0;
    int CurrentStage = 0;  ///< the highest that was reached when the record was made; -1 for none
    std::vector<int> StagesStatus;
    engine::Json others;

    /// An index that no stage has changes nothing.
    void ChangeStageStatus(int stageIndex, ROOT_AchievementStageStatusEnum status);
    /// One that no stage has is not unlocked.
    ROOT_AchievementStageStatusEnum StatusOf(int stageIndex) const;
    bool HasStageWith(ROOT_AchievementStageStatusEnum status) const;
};

}  // namespace Root
