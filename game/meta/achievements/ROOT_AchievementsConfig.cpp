/*
 * Gathers the achievements from the first child object, starts them, and fills them with the
 * selected player's progress. Init has to come before LoadAchievements, which goes through the
 * list that Init builds. Created hands the config to the config manager, where the achievements
 * popup finds it.
 */
#include "game/meta/achievements/ROOT_AchievementsConfig.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/profile/ROOT_AchievementSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(ROOT_AchievementsConfig) {
    FIELDS(Achievements);
}

void ROOT_AchievementsConfig::Created() {
    Managers::ConfigManager()->AchievementsConfig = this;
}

bool ROOT_AchievementsConfig::AreWanted() const {
    return CONSTANTS::IF_ENABLE_ACHIEVEMENTS;
}

void ROOT_AchievementsConfig::Init() {
    if (!AreWanted()) return;
    GetAchievementComponents();
    for (const Ref<ROOT_Achievement>& achievement : Achievements) achievement->Init();
    Initialized = true;
}

void ROOT_AchievementsConfig::GetAchievementComponents() {
    if (object->Children().empty())
        return Report::InspectorError("Object with achievements config: {0} does not contain a child object!",
                                      object->Name());
    // Emptied first, so that gathering again doesn't list an achievement twice.
    Achievements.clear();
    for (ROOT_Achievement* const one : object->Children().front()->GetAll<ROOT_Achievement>())
        Achievements.emplace_back(one);
}

void ROOT_AchievementsConfig::LoadAchievements() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    for (const Ref<ROOT_Achievement>& achievement : Achievements) {
        ROOT_AchievementSlotData* data = nullptr;
        if (!profile.TryGetAchievementSlotData(achievement->AchievementID, data)) achievement->Reset();
        // Saved progress is raised here but not lowered: with 5 expected, a saved 2 becomes 5 and
        // a saved 7 stays.
        if (const int expected = achievement->ExpectedProgress(); expected > (data ? data->Progress : 0))
            profile.SetAchievementProgress(achievement.Get(), expected);
        // Looked up again, as the entry may have been made just now; without one the achievement
        // keeps what Reset left.
        if (!profile.TryGetAchievementSlotData(achievement->AchievementID, data)) continue;
        const int highest = achievement->HighestUnlockedStage(data->Progress);
        achievement->LoadState(data->Progress, data->StatusOf(highest) == ROOT_AchievementStageStatusEnum::Watched);
    }
}

}  // namespace Root
