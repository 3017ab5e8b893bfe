/*
 * Spreads goals evenly on a circle, sends a marker around it and wins the game once each goal has
 * been tapped while the marker touched it. CanBePlayed makes the objects, OnStart resets them,
 * OnInternalUpdate moves the marker and refreshes what is reached, and OnButtonDown relies on that
 * last result.
 */
#include "game/minigames/circular/ROOT_MinigameCircular.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/data/Describe.h"

namespace Root {
namespace {

constexpr int steps = 100;  ///< of the line

// Share 0 lies at (radius, 0) and 0.25 at (0, radius), against the clock.
Vector2 OnCircle(float radius, float share) {
    const float angle = 2 * std::numbers::pi_v<float> * share;
    return Vector2{std::cos(angle), std::sin(angle)} * radius;
}

}  // namespace

DESCRIBE(ROOT_MinigameCircular::SpawnElements) {
    FIELDS(circularElementMotionTemplate, goalElementTemplates);
}
DESCRIBE(ROOT_MinigameCircular) {
    FIELDS(spawnElements, lineDrawer, radius);
}

/// What goes around and what is tapped is made once.
bool ROOT_MinigameCircular::CanBePlayed() {
    // Empty entries go first, since the number of goals sets their spacing and each copy is
    // dereferenced.
    std::erase_if(spawnElements.goalElementTemplates, [](const auto& goal) { return !goal; });
    if (!spawnElements.circularElementMotionTemplate)
        LogError(
            "There is not any prefab added to script in inspector view in field: CircularElementMotionPrefab!");
    if (spawnElements.goalElementTemplates.empty())
        LogError("There is not any prefab added to script in inspector view in field: GoalElementPrefabs!");
    if (!spawnElements.circularElementMotionTemplate || spawnElements.goalElementTemplates.empty()) return false;
    if (!_circularElementSpawned) SpawnObjects();
    return true;
}

void ROOT_MinigameCircular::SpawnObjects() {
    _circularElementSpawned = spawnElements.circularElementMotionTemplate.Copy(object);
    const auto count = static_cast<float>(spawnElements.goalElementTemplates.size());
    for (const auto& goal : spawnElements.goalElementTemplates) {
        // The size is read before the goal is added, so four goals get the shares 0, 0.25, 0.5 and
        // 0.75.
        const Vector2 place = OnCircle(radius, static_cast<float>(_goalElementsSpawned.size()) / count);
        _goalElementsSpawned.emplace_back(goal.Copy(object));
        _goalElementsSpawned.back()->object->transform.SetPosition(place);
    }
    // Without a drawer just the line is missing; the goals are already made and the game can be
    // played.
    if (!lineDrawer)
        return LogError("There is not any object added to script in inspector view in field: lineDrawer!");
    std::vector<Vector2> points;
    // The last point has share 0.99, so the first is not given twice.
    for (int i = 0; i < steps; ++i) points.push_back(OnCircle(radius, static_cast<float>(i) / steps));
    lineDrawer->DrawCircle(points);
}

/// The marker begins between two of them, away from the first.
void ROOT_MinigameCircular::OnStart(Action onFinish) {
    for (const Ref<ROOT_CircularMinigameElementButton>& goal : _goalElementsSpawned) goal->Clear();
    const auto count = static_cast<float>(_goalElementsSpawned.size());
    // Four goals give 2.5 / 4 = 0.625, between the third at 0.5 and the fourth at 0.75. A single
    // goal gives 0.5, the opposite side.
    _circularElementSpawned->Init(radius, (std::floor(count / 2) + 0.5F) / count);
    ROOT_Minigame::OnStart(std::move(onFinish));
}

void ROOT_MinigameCircular::OnInternalUpdate(float seconds) {
    ROOT_Minigame::OnInternalUpdate(seconds);
    if (!IsRunning() || IsWon()) return;
    // The marker moves first, so that the goals are tested against its new place.
    _circularElementSpawned->Move(seconds);
    for (const Ref<ROOT_CircularMinigameElementButton>& goal : _goalElementsSpawned)
        goal->LookFor(*_circularElementSpawned);
}

void ROOT_MinigameCircular::OnButtonDown(MinigameElementButton& button) {
    auto* const goal = dynamic_cast<ROOT_CircularMinigameElementButton*>(&button);
    // A goal already tapped is passed over and does not count as wrong.
    if (!goal || IsWon() || goal->IsClicked()) return;
    if (!goal->IsReached()) return goal->onWrongClick.Raise();
    goal->Click();
    if (std::ranges::all_of(_goalElementsSpawned, [](const auto& one) { return one->IsClicked(); }))
        FinishWithDelay();
}

}  // namespace Root
