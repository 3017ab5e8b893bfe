/*
 * Counts the points of a level and turns them into stars. When gameplay is initialised, Init sets
 * the score to zero and loads the level's thresholds from the tables. AddScore and AdjustScore
 * then change the score and let CheckStars compare it with those thresholds. The number of stars
 * reached is kept by the genre's gameplay core, not here.
 */
#include "game/level/ROOT_ScoreManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_MainSpreadSheet.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/mechanics/IGameplayCore.h"
#include "game/mechanics/MechanicsConnector.h"

namespace Root {
namespace {

Mechanics::IGameplayCore* GameplayCore() {
    const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
    return genre ? genre->GameplayCore.Get() : nullptr;
}

}  // namespace

LOCATED_AS(ScoreManager, ROOT_ScoreManager)
DESCRIBE(ROOT_ScoreManager) {
    fields.Add("score", &ROOT_ScoreManager::_score);
    fields.Add("starsThresholds", &ROOT_ScoreManager::_starsThresholds);
}

void ROOT_ScoreManager::Started() {
    Start(Subscribe());
}

Routine ROOT_ScoreManager::Subscribe() {
    if (!Managers::EventManager()) co_await Until([] { return Managers::EventManager().Get(); });
    ROOT_EventManager& events = *Managers::EventManager();
    events.GameplayInitialised.Connect(this, &ROOT_ScoreManager::Init);
    events.GameplayCoreCleared.Connect(this, &ROOT_ScoreManager::Clear);
    events.HUDSelected.Connect(this, &ROOT_ScoreManager::OnHUDSelected);
    // From a forced completion until the next Init or Clear, stars are reached without their
    // animation.
    events.LevelForcedCompleted.Connect(this, [this](const std::string&) { _useVFX = false; });
}

void ROOT_ScoreManager::Init() {
    _starsThresholds.clear();
    _score = 0;
    SetupStarThresholds();
    _useVFX = true;
}

void ROOT_ScoreManager::Clear() {
    _score = 0;
    _useVFX = true;
}

void ROOT_ScoreManager::OnHUDSelected(Subject<ROOT_HUD>) {}

void ROOT_ScoreManager::SetupStarThresholds() {
    _starsThresholds.clear();
    const std::string& level = Managers::LevelLauncher()->LevelID;
    const Mechanics::IGameplayCore* const core = GameplayCore();
    const Difficulty difficulty = core ? core->CurrentDifficulty() : Difficulty::Easy;
    const ROOT_MainSpreadSheet* const tables = Managers::MainManager()->MainSpreadSheet();
    const std::vector<int>* thresholds = nullptr;
    // On failure the thresholds stay empty, so CheckStars finds no star to reach.
    if (!tables || !tables->storyLevelsSheet ||
        !tables->storyLevelsSheet->TryGetStarsThresholds(level, difficulty, thresholds))
        return Report::InspectorError("Level: {0} is missing stars thresholds for difficulty: {1}!", level,
                                      engine::NameOf(difficulty));
    _starsThresholds = *thresholds;
    std::string all;
    for (const int threshold : _starsThresholds) all += (all.empty() ? "" : " | ") + std::to_string(threshold);
    Report::Log("Star thresholds: " + all);
}

bool ROOT_ScoreManager::TryGetStarThresholdByIndex(int index, int& threshold) const {
    // Outside the range the threshold is set to 0, so the caller doesn't read an old value.
    const bool isThere = index >= 0 && index < StarsCount();
    threshold = isThere ? _starsThresholds[static_cast<std::size_t>(index)] : 0;
    return isThere;
}

void ROOT_ScoreManager::AddScore(std::uint32_t points, Object* source) {
    _score += points;
    // Stars are checked before the event, so its listeners already find the new count of stars.
    CheckStars();
    Managers::EventManager()->OnScoreAdded(points, source);
    Report::Log("Added {0} earnedScore. Total earnedScore is {1}", points, _score);
}

void ROOT_ScoreManager::AdjustScore(std::uint32_t newScore) {
    // The score can only rise here: with 500 counted, 300 changes nothing and 700 replaces it.
    _score = std::max(_score, newScore);
    CheckStars();
}

void ROOT_ScoreManager::CheckStars() {
    Mechanics::IGameplayCore* const core = GameplayCore();
    if (!core || !Managers::LevelLauncher()->IsDuringLevel()) return;
    std::uint32_t reached = core->StarsReached();
    // The stars reached are also the index of the next threshold. With thresholds 100, 200, 300
    // and a score of 250, the loop takes the first two and stops at 300. It relies on
    // TryReachNextStar to raise the count. The comparison is safe for mixed signs: a plain one
    // would turn a threshold of -1 into a huge unsigned number.
    while (reached < _starsThresholds.size() && std::cmp_greater_equal(_score, _starsThresholds[reached])) {
        if (!core->TryReachNextStar(reached) || reached == 0) return;
        if (_useVFX) AnimateStar(static_cast<int>(reached) - 1);
    }
}

void ROOT_ScoreManager::AnimateStar(int) {}

void ROOT_ScoreManager::HandleStars(const RewardsHandlingData&) const {}

}  // namespace Root
