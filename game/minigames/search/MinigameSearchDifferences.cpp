/*
 * Runs a search in which touches on hidden things score and other touches raise onMiss. OnStart
 * takes the run's set from ChooseDifferences, which MinigameSearch overrides to pick some that
 * don't overlap, and OnButtonDown looks up touches in that set. The count shown and the end of the
 * game both compare _points with the size of the set, so points have to be reset along with the
 * things themselves.
 */
#include "game/minigames/search/MinigameSearchDifferences.h"

#include <algorithm>
#include <utility>

#include <fmt/format.h>

#include "engine/base/Random.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "game/core/Extensions.h"
#include "game/core/Report.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(MinigameSearchDifferences) {
    FIELDS(onMiss, FalseObject, differencesToHide, useCounter, ShowChecks);
    CALLS(TriggerAnimationOnActiveDifference, ShowFalseWithAnimationName);
}
DESCRIBE(MinigameSearch) {
    FIELDS(shownDifferencesCount);
}

bool MinigameSearchDifferences::CanBePlayed() {
    // Empty entries refuse the game instead of being removed, since OnStart uses each entry
    // without a null check.
    const char* const mistake = differencesToHide.empty()                            ? "0 elements"
                                : std::ranges::count(differencesToHide, nullptr) > 0 ? "empty elements"
                                                                                     : nullptr;
    if (mistake)
        Report::InspectorError("Minigame: {0} at {1} has {2} in DifferencesToHide!", object->Name(),
                               Extensions::GetSceneName(object), mistake);
    return !mistake;
}

void MinigameSearchDifferences::OnStart(Action onFinish) {
    differences = ChooseDifferences();
    // Goes through the full list and not just the chosen ones, so that what was left out is
    // hidden, even if an earlier run had shown it.
    for (const Ref<HiddenDifference>& one : differencesToHide)
        one->InitDifference(std::ranges::find(differences, one) != differences.end());
    _points = 0;
    ROOT_Minigame::OnStart(std::move(onFinish));
    if (MinigamePopup) MinigamePopup->SetCounterActive(useCounter);
    ShowCount();
}

void MinigameSearchDifferences::OnMinigameRestart() {
    if (IsWon()) return;
    // The set chosen at the start stays; a restart doesn't draw a new one.
    for (const Ref<HiddenDifference>& one : differences) one->RestartToInitialState();
    _points = 0;
    ShowCount();
    ROOT_Minigame::OnMinigameRestart();
}

void MinigameSearchDifferences::OnButtonDown(MinigameElementButton& button) {
    if (IsWon()) return;
    HiddenDifference* const found = GetHiddenDifferenceByButton(button);
    // A thing that was already found counts as a miss, just like a button that belongs to none.
    if (!found || !found->TryToFind()) return Miss(button.ClickCallback->eventPosition);
    // Set before the event is raised, so that a listener calling
    // TriggerAnimationOnActiveDifference reaches this thing and not the one before.
    activeDifference = found;
    OnClick(object);
    found->onClickAction.Raise();
    found->PlaySound(MinigameSoundMarker::DifferenceClick);
    AddPoint();
    if (_points >= differences.size()) FinishWithDelay();
}

HiddenDifference* MinigameSearchDifferences::GetHiddenDifferenceByButton(
    const MinigameElementButton& button) const {
    const auto found = std::ranges::find_if(differences, [&button](const Ref<HiddenDifference>& one) {
        // A touch in either picture leads to the same thing, which therefore gives one point and
        // not two.
        return one == &button || one->originalEquivalentButton == &button;
    });
    return found == differences.end() ? nullptr : found->Get();
}

void MinigameSearchDifferences::Miss(Vector2 place) const {
    if (FalseObject) FalseObject->transform.SetWorldPosition(place);
    onMiss.Raise();
}

void MinigameSearchDifferences::AddPoint() {
    ++_points;
    ShowCount();
}

void MinigameSearchDifferences::ShowCount() const {
    // With 2 of 5 found the text is "2/5".
    if (MinigamePopup && useCounter)
        MinigamePopup->SetCounterText(fmt::format("{}/{}", _points, differences.size()));
}

Routine MinigameSearchDifferences::AutoplayMinigameRoutine() {
    // Walks a copy, because the routine pauses between touches and a change to the list meanwhile
    // would break the loop. Things left out of this run aren't to be found and are skipped without
    // a wait.
    for (const Ref<HiddenDifference>& one : Differences(differencesToHide)) {
        if (!one || !one->IsToBeFound()) continue;
        OnButtonDown(*one);
        co_await Seconds(0.35F);
    }
}

void MinigameSearchDifferences::TriggerAnimationOnActiveDifference(const std::string& trigger) {
    if (activeDifference) activeDifference->TriggerAnimation(trigger);
}

void MinigameSearchDifferences::ShowFalseWithAnimationName(const std::string& trigger) {
    if (auto* const animator = FalseObject ? FalseObject->Get<Animator>() : nullptr) animator->SetTrigger(trigger);
}

// Some of many

void MinigameSearch::OnStart(Action onFinish) {
    MinigameSearchDifferences::OnStart(std::move(onFinish));
    ToggleRestartPad(true);
}

MinigameSearch::Differences MinigameSearch::ChooseDifferences() const {
    const auto bounds = [](const Ref<HiddenDifference>& one) {
        const auto* const area = one->object->Get<engine::Collider>();
        return area ? area->WorldBounds() : engine::Rect{};
    };
    // Takes things in random order and keeps each one that overlaps none kept so far. Fewer than
    // asked for may come out: if 5 are wanted but only 3 find room, the run has 3.
    Differences pool = differencesToHide;
    engine::Random::Shared().Shuffle(pool);
    Differences chosen;
    for (const Ref<HiddenDifference>& candidate : pool) {
        if (std::ranges::none_of(chosen, [&](const Ref<HiddenDifference>& other) {
                return bounds(other).Overlaps(bounds(candidate));
            }))
            chosen.push_back(candidate);
        // Tested after the first thing is in, so a count of 0 is never met and everything with
        // room is taken. The comparison handles the signed count, so a negative one acts the same.
        if (std::cmp_equal(chosen.size(), shownDifferencesCount)) break;
    }
    return chosen;
}

}  // namespace Root
