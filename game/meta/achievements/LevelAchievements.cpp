/*
 * Counts progress for achievements earned by playing: wins, stars, side goals, streaks, score,
 * cutscenes and tutorials. Each class connects its handler in SubscribeToEvents, tests the event
 * against its own fields or the player's records, and reports to the base class through AddOne,
 * AddProgress or Reset. The streaks keep no counter of their own here; they rest on the order in
 * which AddOne and Reset are called.
 */
#include "game/meta/achievements/LevelAchievements.h"

#include <algorithm>
#include <limits>

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/LevelIds.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/tutorial/packages/TutorialPackageSO.h"

namespace Root {

DESCRIBE(ROOT_AchievementCompleteLevel) {
    FIELDS(levelNames, levelTypes, completeCondition);
}
DESCRIBE(ROOT_AchievementGetStars) {
    FIELDS(requiredStars);
}
DESCRIBE(ROOT_AchievementBeatSideObjectives) {}
DESCRIBE(ROOT_AchievementUniqueSideObjectives) {}
DESCRIBE(ROOT_AchievementWinLevelsInRow) {}
DESCRIBE(ROOT_AchievementWinLevelsInDay) {}
DESCRIBE(ROOT_AchievementPlayConsecutiveDays) {}
DESCRIBE(ROOT_AchievementGatherScore) {}
DESCRIBE(ROOT_AchievementWatchCutscenes) {
    FIELDS(levelTypes, omittedLevelTypesFlags);
}
DESCRIBE(ROOT_AchievementCompleteTutorial) {}
DESCRIBE(ROOT_AchievementCompleteTutorialById) {
    FIELDS(targetTutorialID);
}

namespace {

bool Contains(const std::vector<std::string>& list, const std::string& text) {
    return std::ranges::find(list, text) != list.end();
}

}  // namespace

void ROOT_AchievementCompleteLevel::SubscribeToEvents() {
    Managers::EventManager()->LevelComplete.Connect(this, [this](const std::string& levelId, bool isFirst) {
        // Any takes each win. Otherwise the two sides have to agree: First needs isFirst true, and
        // Replay needs it false, since false == false holds.
        const bool fits = completeCondition == CompleteCondition::Any ||
                          isFirst == (completeCondition == CompleteCondition::First);
        if (fits && IsConsidered(levelId)) AddOne();
    });
}

bool ROOT_AchievementCompleteLevel::IsConsidered(const std::string& levelId) const {
    // Names take precedence: once one is listed, the types are ignored. With both lists empty no
    // level counts.
    return levelNames.empty() ? Contains(levelTypes, LevelIds::GenreOf(levelId)) : Contains(levelNames, levelId);
}

void ROOT_AchievementGetStars::SubscribeToEvents() {
    Managers::EventManager()->LevelComplete.Connect(this, [this](const std::string&, bool isFirst) {
        int earned = 0;
        int isNew = 0;
        for (const LevelRewardEntity& star : Managers::LevelLauncher()->LevelRewardData->MainRewards) {
            // Rewards with another ID and stars not earned are left out of both counts.
            if (star.ID != CONSTANTS::SUMMARY_STAR_ID || !star.IsEarned) continue;
            ++earned;
            isNew += star.IsNewlyEarned;
        }
        // With 3 stars required, a first win with 3 counts. A replay with 3 counts if at least one
        // of them is new, and adds nothing if the player had them all before.
        if (earned >= requiredStars && (isFirst || isNew > 0)) AddOne();
    });
}

void ROOT_AchievementBeatSideObjectives::SubscribeToEvents() {
    Managers::EventManager()->LevelRewardsHandling.Connect(
        this, [this](LevelRewardData* rewards, bool isCompleted) {
            const auto isNewGoal = [](const LevelRewardEntity& one) {
                return one.ID == "Objective" && one.IsNewlyEarned;
            };
            // The bonus rewards come in groups, and one new objective in any of them is enough. A
            // level that brings two still adds only one.
            const bool isReached = std::ranges::any_of(rewards->BonusRewards, [&](const auto& group) {
                return std::ranges::any_of(group.second, isNewGoal);
            });
            // An objective reached in a level that was not completed does not count.
            if (isCompleted && isReached) AddOne();
        });
}

void ROOT_AchievementUniqueSideObjectives::SubscribeToEvents() {
    Managers::EventManager()->LevelComplete.Connect(this, [this](const std::string& levelId, bool) {
        const ROOT_LevelData* const record = Managers::PlayerProfile()->GetLevelData(levelId);
        // The test reads the stored record and not this play's rewards, so a goal reached earlier
        // counts as well. A negative value means no side goal; 0 is already enough.
        if (record && record->diamond >= 0) AddOne();
    });
}

void ROOT_AchievementWinLevelsInRow::SubscribeToEvents() {
    Managers::EventManager()->LevelComplete.Connect(this, [this](const std::string&, bool) { AddOne(); });
    // A failed level takes the progress back, so only wins without a failure between them add up.
    Managers::EventManager()->LevelFailed.Connect(this, [this](const std::string&) { Reset(); });
}

void ROOT_AchievementWinLevelsInDay::SubscribeToEvents() {
    Managers::EventManager()->LevelComplete.Connect(this, [this](const std::string&, bool) { AddOne(); });
    // Each new day starts the count again, whether or not the player was away.
    Managers::EventManager()->NewDay.Connect(this, [this](bool) { Reset(); });
}

void ROOT_AchievementPlayConsecutiveDays::SubscribeToEvents() {
    Managers::EventManager()->NewDay.Connect(this, [this](bool wasAway) {
        // The reset comes before the step, so the day of return is itself counted: after three
        // days in a row and a break, progress is 1. The other way round it would be 0.
        if (wasAway) Reset();
        AddOne();
    });
}

void ROOT_AchievementGatherScore::SubscribeToEvents() {
    Managers::EventManager()->ScoreAdded.Connect(this, [this](std::uint32_t difference, Object*) {
        // Held as unsigned, because std::min needs both arguments of one type. The cap makes the
        // cast to int keep its value: 3000000000 gives 2147483647.
        constexpr std::uint32_t most = std::numeric_limits<int>::max();
        AddProgress(static_cast<int>(std::min(difference, most)), true);
    });
}

// The header only declares the enum without its values, so None can be named only here, where the
// full definition is included.
ROOT_AchievementWatchCutscenes::ROOT_AchievementWatchCutscenes() : omittedLevelTypesFlags(LevelTypeFlags::None) {}

void ROOT_AchievementWatchCutscenes::SubscribeToEvents() {
    Managers::EventManager()->CutsceneWatchedFirstTime.Connect(
        this, [this](const std::string& levelId, const std::string& levelType) {
            const bool isOmitted = StoryOrder::IsLevelFlaggedAs(levelId, omittedLevelTypesFlags);
            // An omitted flag outweighs a matching type. With an empty list of types no scene
            // counts.
            if (!isOmitted && Contains(levelTypes, levelType)) AddOne();
        });
}

void ROOT_AchievementCompleteTutorial::SubscribeToEvents() {
    Managers::EventManager()->TutorialFinished.Connect(this, [this](bool isSkipped) {
        // A tutorial that was skipped also raises this event, with the flag set, and adds nothing.
        if (!isSkipped) AddOne();
    });
}

void ROOT_AchievementCompleteTutorialById::SubscribeToEvents() {
    Managers::EventManager()->TutorialPackageFinished.Connect(
        this, [this](const TutorialSystemPrototype::TutorialPackageSO* package) {
            // The IDs have to be equal to the letter, including upper and lower case if they are
            // strings.
            if (package->TutorialPackageID() == targetTutorialID) AddOne();
        });
}

}  // namespace Root
