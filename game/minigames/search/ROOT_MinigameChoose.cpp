/*
 * Adds two ways of choosing to the search for differences. By default a random few of the
 * ROOT_ObjectToChoose things are in play, and touches go through the base class with its points.
 * Otherwise the things come in groups, each with its own number still missing and a progress
 * display in the popup, and the game ends when no group misses any. The displays are made at start
 * and restart and destroyed at the finish.
 */
#include "game/minigames/search/ROOT_MinigameChoose.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "game/core/Report.h"
#include "game/minigames/ROOT_MinigamePopup.h"

namespace Root {
namespace {

// A plain HiddenDifference in the list doesn't count as a choice, and neither does null.
bool IsToChoose(const Ref<HiddenDifference>& one) {
    return dynamic_cast<const ROOT_ObjectToChoose*>(one.Get());
}

}  // namespace

DESCRIBE(ROOT_MinigameChoose::HiddenObjectsPair) {
    FIELDS(hiddenObjects, actionAfterClick);
}
DESCRIBE(ROOT_MinigameChoose) {
    FIELDS(mode, shownDifferencesCount, feedbackAnimator, hiddenObjectsPairs, progressTemplate);
}

bool ROOT_MinigameChoose::CanBePlayed() {
    // The base check applies in both modes, so differencesToHide needs entries even when the
    // groups are what is played.
    if (!MinigameSearchDifferences::CanBePlayed()) return false;
    // Gaps in a group are dropped, as the loops over groups use their things without a null check.
    for (HiddenObjectsPair& group : hiddenObjectsPairs) std::erase(group.hiddenObjects, nullptr);
    const auto isFilled = [](const HiddenObjectsPair& group) { return !group.hiddenObjects.empty(); };
    const bool hasSomething = mode == ChooseMode::Default ? std::ranges::any_of(differencesToHide, IsToChoose)
                                                          : std::ranges::any_of(hiddenObjectsPairs, isFilled);
    if (!hasSomething) Report::InspectorError("{0}: there is nothing to choose!", object->Name());
    return hasSomething;
}

/// Of the groups all are there.
MinigameSearchDifferences::Differences ROOT_MinigameChoose::ChooseDifferences() const {
    Differences chosen = differencesToHide;
    if (mode != ChooseMode::Default) return chosen;
    std::erase_if(chosen, std::not_fn(IsToChoose));
    engine::Random::Shared().Shuffle(chosen);
    // At least one is in play: a count of 0 or less gives 1, not all. With 10 things and a count
    // of 3, the first 3 after the shuffle stay.
    const auto most = static_cast<std::size_t>(std::max(shownDifferencesCount, 1));
    if (chosen.size() > most) chosen.resize(most);
    return chosen;
}

void ROOT_MinigameChoose::OnStart(Action onFinish) {
    MinigameSearchDifferences::OnStart(std::move(onFinish));
    if (mode == ChooseMode::ChooseItemsAndShowProgress) ShowChooseItemsWithProgress();
}

void ROOT_MinigameChoose::OnMinigameRestart() {
    // The base makes the same check, but its return wouldn't keep the groups below from being set
    // up anew after a win.
    if (IsWon()) return;
    MinigameSearchDifferences::OnMinigameRestart();
    if (mode == ChooseMode::ChooseItemsAndShowProgress) ShowChooseItemsWithProgress();
}

void ROOT_MinigameChoose::OnMinigameFinish(bool interrupted) {
    MinigameSearchDifferences::OnMinigameFinish(interrupted);
    HideProgress();
}

void ROOT_MinigameChoose::OnButtonDown(MinigameElementButton& button) {
    mode == ChooseMode::Default ? MinigameSearchDifferences::OnButtonDown(button)
                                : ChooseItemsAndShowProgressButtonDown(button);
}

// Touches on groups keep their own numbers and don't come through here, so this feedback belongs
// to the default mode.
void ROOT_MinigameChoose::AddPoint() {
    MinigameSearchDifferences::AddPoint();
    if (feedbackAnimator) feedbackAnimator->SetTrigger("Feedback");
}

// Groups, and how many of each are missing

void ROOT_MinigameChoose::ShowChooseItemsWithProgress() {
    // A restart comes here with the old displays still up; without this they would stay beside the
    // new ones.
    HideProgress();
    TogglePanels(true);
    for (HiddenObjectsPair& group : hiddenObjectsPairs) {
        // Set even where no display can be made, because the end of the game depends on this
        // number. An empty group gets 0 and so counts as complete.
        group.AmountToFound = static_cast<int>(group.hiddenObjects.size());
        for (const Ref<HiddenDifference>& one : group.hiddenObjects) one->InitDifference(true);
        if (group.hiddenObjects.empty() || !MinigamePopup || !MinigamePopup->bottomPanelContainer) continue;
        group.FoundedObjectProgress = progressTemplate.Copy(MinigamePopup->bottomPanelContainer);
        // The first thing of the group lends its picture to the display.
        const auto* const picture =
            group.hiddenObjects.front()->object->GetBelow<engine::SpriteRenderer>(engine::Seek::All);
        if (group.FoundedObjectProgress)
            group.FoundedObjectProgress->Init(group.AmountToFound, picture ? picture->sprite.Get() : nullptr);
    }
}

/// Things of one name are one thing: a touch counts in every group that has it, and once.
void ROOT_MinigameChoose::ChooseItemsAndShowProgressButtonDown(const MinigameElementButton& button) {
    if (IsWon()) return;
    Differences found;
    // Things are only collected here and marked as found afterwards. If one belongs to two groups,
    // marking it at once would make the second group skip it, and that group could never reach 0.
    for (HiddenObjectsPair& group : hiddenObjectsPairs)
        for (const Ref<HiddenDifference>& one : group.hiddenObjects) {
            if (one->object->Name() != button.object->Name() || !one->IsToBeFound()) continue;
            --group.AmountToFound;
            if (group.FoundedObjectProgress) group.FoundedObjectProgress->RefreshCounter(group.AmountToFound);
            group.actionAfterClick.Raise();
            one->onClickAction.Raise();
            found.push_back(one);
        }
    // A touch that matches nothing left to find is ignored; no miss is raised in this mode.
    if (found.empty()) return;
    for (const Ref<HiddenDifference>& one : found) one->TryToFind();
    if (std::ranges::all_of(hiddenObjectsPairs,
                            [](const HiddenObjectsPair& one) { return one.AmountToFound <= 0; }))
        FinishWithDelay();
}

void ROOT_MinigameChoose::HideProgress() {
    // The field is emptied before the object is destroyed, so calling this again, as at a finish
    // after a restart, never destroys the same display twice.
    for (HiddenObjectsPair& group : hiddenObjectsPairs)
        if (const auto shown = std::exchange(group.FoundedObjectProgress, nullptr)) shown->object->Destroy();
}

}  // namespace Root
