/*
 * Answers the base profile's questions about a merge level: whether it has stars, and how its side
 * goals went. Stars depend on the story sheet and the current difficulty, goals on the objectives
 * manager, which must still hold the level's goals at that time.
 */
#include "game/merge/level/MRG_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Merge {

DESCRIBE(MRG_PlayerProfile) {}

bool MRG_PlayerProfile::HasStars(const std::string& levelId) const {
    return Root::ROOT_StoryLevelsSheet::HasStars(levelId, Root::Managers::PlayerProfile()->CurrentDifficulty());
}

std::uint32_t MRG_PlayerProfile::HandleGoals(const Root::RewardsHandlingData& data) {
    const MRG_ObjectivesManager& goals = *MRG_Managers::ObjectivesManager();
    // The goal's enum value serves as its index, so renumbering the enum changes what is passed
    // on. Goals that weren't reached are reported too, as false.
    for (const auto order : {ObjectiveOrderEnum::SIDE_1, ObjectiveOrderEnum::SIDE_2, ObjectiveOrderEnum::SIDE_3})
        if (const MRG_Objective* const goal = goals.GetObjective(order))
            HandleSideGoal(data, static_cast<std::size_t>(order), goal->IsComplete());
    return 0;
}

}  // namespace Merge
