/*
 * Holds the score of the level and compares it with the star thresholds loaded for its difficulty.
 * Points come in through AddScore, which grants the stars now due and then tells listeners, or
 * through AdjustScore, which skips the telling. The gameplay core keeps the number of stars
 * reached; this class asks it for the next one and sends a star flying to the score display.
 * Events reset the score and thresholds at the start of a level, and choose the display when the
 * HUD changes.
 */
#include "game/ui/level/ROOT_ScoreManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/profile/LevelData.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_ScoreUI.h"

namespace Root {

LOCATED_AS(ScoreManager, ROOT_ScoreManager)
DESCRIBE(ROOT_ScoreManager) {
    fields.Add("score", &ROOT_ScoreManager::_score);
    fields.Add("starsThresholds", &ROOT_ScoreManager::_starsThresholds);
}

void ROOT_ScoreManager::Started() {
    Start(Subscribe());
}

Routine ROOT_ScoreManager::Subscribe() {
    // This component may start before the event manager exists, so it waits for it rather than
    // miss the events.
    if (!Managers::EventManager()) co_await Until([] { return Managers::EventManager().Get(); });
    ROOT_EventManager& events = *Managers::EventManager();
    events.GameplayInitialised.Connect(this, &ROOT_ScoreManager::Init);
    events.GameplayCoreCleared.Connect(this, &ROOT_ScoreManager::Clear);
    events.HUDSelected.Connect(this, &ROOT_ScoreManager::OnHUDSelected);
    // Stars and points stop flying after a forced completion, until Init or Clear sets the flag
    // again.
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
    if (_scoreUI) _scoreUI->Clear();
    _useVFX = true;
}

void ROOT_ScoreManager::OnHUDSelected(Subject<ROOT_HUD> hud) {
    ROOT_ScoreUI* display = nullptr;
    if (hud.target) hud.target->TryGetComponent(display);
    // Null when the HUD has no score display; then stars are still counted, but none flies.
    _scoreUI = display;
}

void ROOT_ScoreManager::SetupStarThresholds() {
    // Cleared before the lookup, so that a level without thresholds ends with an empty list, not
    // with those of the level before. An empty list grants no stars by points.
    _starsThresholds.clear();
    const std::string& level = PlayedContent::Now().LevelID;
    const auto* const core = Mechanics::IGameplayCore::Now();
    const Difficulty difficulty = core ? core->CurrentDifficulty() : Difficulty::Easy;
    const auto& story = tables::StoryLevels();
    const std::vector<int>* thresholds = nullptr;
    if (!story || !story->TryGetStarsThresholds(level, difficulty, thresholds))
        return Report::InspectorError("Level: {0} is missing stars thresholds for difficulty: {1}!", level,
                                      engine::NameOf(difficulty));
    // The table hands out a pointer to its own list; the values are copied here.
    _starsThresholds = *thresholds;
    std::string all;
    for (const int threshold : _starsThresholds) all += (all.empty() ? "" : " | ") + std::to_string(threshold);
    Report::Log("Star thresholds: " + all);
}

bool ROOT_ScoreManager::TryGetStarThresholdByIndex(int index, int& threshold) const {
    const bool isThere = index >= 0 && index < StarsCount();
    // An index outside the list gives false and a threshold of 0.
    threshold = isThere ? _starsThresholds[static_cast<std::size_t>(index)] : 0;
    return isThere;
}

void ROOT_ScoreManager::AddScore(std::uint32_t points, Object* source) {
    _score += points;
    // Listeners to the added points find both the total and the stars already up to date.
    CheckStars();
    Managers::EventManager()->OnScoreAdded(points, source);
    Report::Log("Added {0} earnedScore. Total earnedScore is {1}", points, _score);
}

void ROOT_ScoreManager::AdjustScore(std::uint32_t newScore) {
    // With 120 points, a new count of 90 changes nothing, while 150 raises the score to 150.
    _score = std::max(_score, newScore);
    CheckStars();
}

void ROOT_ScoreManager::CheckStars() {
    auto* const core = Mechanics::IGameplayCore::Now();
    if (!core || !PlayedContent::Now().IsDuringLevel()) return;
    std::uint32_t reached = core->StarsReached();
    // One gain can bring several stars. With thresholds 100, 200 and 300, a score of 250 and no
    // star yet, the loop grants two and stops at 300. It relies on TryReachNextStar to put the new
    // number into the variable, and leaves if that refuses. The comparison is made for mixed
    // signs, as the score is unsigned and the thresholds are not.
    while (reached < _starsThresholds.size() && std::cmp_greater_equal(_score, _starsThresholds[reached])) {
        if (!core->TryReachNextStar(reached) || reached == 0) return;
        if (_useVFX) AnimateStar(static_cast<int>(reached) - 1);
    }
}

void ROOT_ScoreManager::GiveFirstStar() {
    auto* const core = Mechanics::IGameplayCore::Now();
    std::uint32_t reached = 0;
    // No threshold is consulted, and a level that already has a star gets none from here.
    if (core && core->StarsReached() == 0 && core->TryReachNextStar(reached) && _useVFX) AnimateStar(0);
}

/// It flies to its place in the display, and lights up there.
void ROOT_ScoreManager::AnimateStar(int index) {
    engine::Image* image = nullptr;
    const auto* const core = Mechanics::IGameplayCore::Now();
    ROOT_FlyingCanvas* const canvas = Managers::UIManager()->FlyingCanvas();
    if (!core || !_scoreUI || !_scoreUI->TryGetStarImage(index, image)) return;
    FlyingItem star;
    star.prefab = canvas->starPrefab;
    star.type = FlyingObjectType::Star;
    star.sprites = {Managers::UIManager()->GetDifficultyStarSprite(core->CurrentDifficulty(), false)};
    star.to = image->object->transform.WorldPosition();
    // The display is held by reference and checked on landing, since it may be gone by the time
    // the star arrives.
    star.callback = [display = _scoreUI, index] {
        if (display) display->DisplayStar(index);
    };
    canvas->FlyItem(star);
}

void ROOT_ScoreManager::HandleStars(const RewardsHandlingData& data) const {
    // A reference into the level's data, so the results are recorded there although the argument
    // is const.
    std::vector<int>& stars = data.RootLevelData.stars;
    const int difficulty = static_cast<int>(data.Difficulty);
    for (std::size_t i = 0; i < stars.size(); ++i) {
        LevelRewardEntity star(CONSTANTS::SUMMARY_STAR_ID, 0);
        if (i < data.StarsReached) {
            // Whether the star is new is read from a negative entry, so this must happen before
            // the next line overwrites it.
            star = {star.ID, 1, true, stars[i] < 0};
            // A record is never lowered: a stored 2 stays 2 when the present difficulty has the
            // number 1.
            stars[i] = std::max(stars[i], difficulty);
        }
        // Stars that were missed are added too, with amount 0. Two reached out of three give 1, 1
        // and 0.
        data.LevelRewardData.AddMainReward(std::move(star));
    }
}

}  // namespace Root
