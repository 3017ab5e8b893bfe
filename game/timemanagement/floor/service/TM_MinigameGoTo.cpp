/*
 * Runs a minigame in which each tapped button sends a worker to a place on the floor. OnButtonDown
 * locks the worker and starts the walk, Arrive begins the interaction, and LookAt plays the
 * animation, the nested minigame and the bubble in turn before Release opens the lock. onTheirWay
 * holds the workers still locked, and sent keeps those called in this run, so that GoOn can be
 * asked of them at the end.
 */
#include "game/timemanagement/floor/service/TM_MinigameGoTo.h"

#include <algorithm>
#include <utility>

#include <fmt/format.h>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"

namespace Root {

using TimeManagement::TM_Managers;

DESCRIBE(TM_MinigameGoTo::Target) {
    FIELDS(button, operativeTarget, onReachDelay, onReachAnimation, minigamePopup, bubbleText);
}
DESCRIBE(TM_MinigameGoTo) {
    FIELDS(targets, useStorySpeed, movementAnimationName, movementSpeed, OnFinishAnimationName, displayProgress,
           _reachedTargets);
}

bool TM_MinigameGoTo::CanBePlayed() {
    // An empty list has to be refused by itself, since all_of is true for it and ShowProgress
    // divides by the number of targets. WorkerFor comes last because it reads through
    // operativeTarget.
    const bool isPlayable =
        TM_Managers::LevelManager() && !targets.empty() && std::ranges::all_of(targets, [](const Target& target) {
            return target.button && target.operativeTarget && WorkerFor(target);
        });
    if (!isPlayable)
        Report::InspectorError("{0}: each target needs a button, and a place for a worker of this level!",
                               object->Name());
    return isPlayable;
}

TM_MinigameGoTo::Worker TM_MinigameGoTo::WorkerFor(const Target& target) {
    return TimeManagement::Floor::Now()->GetOperativeByRole(target.operativeTarget->operativeRole);
}

void TM_MinigameGoTo::OnStart(Action onFinish) {
    _reachedTargets = 0;
    onTheirWay.clear();
    // LookAt hides each button it has dealt with, so a new run has to show them again.
    for (const Target& target : targets) target.button->object->SetActive(true);
    ROOT_Minigame::OnStart(std::move(onFinish));
    ShowProgress();
}

void TM_MinigameGoTo::OnButtonDown(MinigameElementButton& button) {
    const auto target = std::ranges::find(targets, Ref(button), &Target::button);
    if (target == targets.end()) return;
    const Worker worker = WorkerFor(*target);
    // The exchange tests the lock and takes it in one step. A worker already locked ignores the
    // tap, and the button stays for another try.
    if (!worker || std::exchange(worker->targetLock, true)) return;
    onTheirWay.push_back(worker);
    sent.push_back(worker);
    OnClick(button.object);
    // The visit under way goes back to the front of the worker's schedule instead of being lost.
    worker->PutOffVisit();
    // Where no way leads, it looks from afar.
    const auto look = [self = Ref(this), worker, index = static_cast<std::size_t>(target - targets.begin())] {
        // The walk may end after the minigame has, and then the arrival no longer counts.
        if (self && self->IsRunning()) self->Arrive(index, worker);
    };
    // Arriving and finding no way both lead to the same look. With "walk" and a speed of 1.5 the
    // animation is named "walk(spd=1.5)".
    worker->WalkTo(target->operativeTarget, look, look, useStorySpeed,
                   fmt::format("{}(spd={})", movementAnimationName, movementSpeed));
}

void TM_MinigameGoTo::Release(const Worker& worker) {
    if (worker) worker->targetLock = false;
    std::erase(onTheirWay, worker);
}

void TM_MinigameGoTo::Arrive(std::size_t index, const Worker& worker) {
    // The callback is empty, so the end of this interaction doesn't move the worker's own schedule
    // on.
    targets[index].operativeTarget->Interact(*worker, {});
    Start(LookAt(index, worker));
}

Routine TM_MinigameGoTo::LookAt(std::size_t index, Worker worker) {
    // A copy, because the routine waits several times and still reads the target afterwards.
    const Target target = targets[index];
    target.button->object->SetActive(false);
    // Counted on arrival, before the waits below, so the bar moves at once. The count can
    // therefore be full while somebody is still looking.
    ++_reachedTargets;
    ShowProgress();
    target.operativeTarget->PlayInteractionAnimation(*worker, target.operativeTarget->interactionAnimation);
    co_await Seconds(target.onReachDelay);
    // The worker is tested at each call, since it can disappear during a wait.
    const auto play = [&worker](const std::string& animation, bool loops) {
        if (worker && worker->Actor())
            worker->Actor()->PlayAnimation(ROOT_Actor::SkeletonType::Default, animation, loops, false);
    };
    play(target.onReachAnimation, true);
    if (target.minigamePopup) co_await PlayNested(target.minigamePopup);
    if (!target.bubbleText.empty()) co_await Say(worker, target.bubbleText);
    play(OnFinishAnimationName, false);
    // Released before the test below; otherwise the worker's own entry in onTheirWay would keep
    // the game from ending. With two workers out, the last arrival fills the count, but the one
    // who is done last finishes the game.
    Release(worker);
    if (_reachedTargets == targets.size() && onTheirWay.empty()) FinishWithDelay();
}

/// The level takes it as a run within this one.
Routine TM_MinigameGoTo::PlayNested(Ref<ROOT_Minigame> nested) {
    nested->Init(MinigameParameters{.closable = true, .withSlider = false});
    while (nested && nested->IsRunning()) co_await NextFrame();
    if (MinigamePopup) OpenPopup();
}

/// It goes by itself, as soon as one has read it.
Routine TM_MinigameGoTo::Say(Worker worker, std::string textId) {
    BubbleCanvas* const canvas = Managers::UIManager()->BubbleCanvas();
    BubbleSpeaker* const speaker = worker ? worker->BubbleSpeaker() : nullptr;
    // Without a speaker the line is left out, and no reading time is spent on it.
    if (!speaker) co_return;
    const std::string words = Managers::LangManager()->Item(textId);
    const Ref<Bubble> bubble = canvas->ShowBubble({.BubbleSpeaker = speaker,
                                                   .Argument = words,
                                                   .SoundMarker = UISoundMarker::StoryBubbleShown,
                                                   .HidesNobody = true});
    constexpr float secondsToBegin = 1.2F;
    constexpr float secondsForLetter = 0.045F;
    // A text of 40 characters stays for 1.2 + 40 * 0.045 = 3 seconds.
    co_await Seconds(secondsToBegin + secondsForLetter * static_cast<float>(words.size()));
    if (bubble) bubble->Hide();
}

/// On the bar of the level's goal.
void TM_MinigameGoTo::ShowProgress() const {
    const ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu();
    if (!displayProgress || !menu || !menu->Objectives()) return;
    // One target of four gives 0.25; without the casts, whole-number division would show 0 until
    // the last.
    menu->Objectives()->SetProgress(static_cast<float>(_reachedTargets) / static_cast<float>(targets.size()));
}

/// The level stands still, and with it its guests: their walkers are frozen.
void TM_MinigameGoTo::OnLateUpdate() {
    Managers::LevelLauncher()->MoveActors();
}

void TM_MinigameGoTo::OnMinigameFinish(bool interrupted) {
    // Whoever is still locked when the run ends is stopped here, since LookAt may not get as far
    // as Release.
    for (const Worker& worker : std::exchange(onTheirWay, {})) {
        if (!worker) continue;
        worker->targetLock = false;
        worker->HideBubble();
        worker->Halt();
        worker->Idle("");
    }
    ROOT_Minigame::OnMinigameFinish(interrupted);
    // A worker sent twice is in the list twice; the second GoOn does nothing if the first made it
    // busy.
    for (const Worker& worker : std::exchange(sent, {}))
        if (worker) worker->GoOn();
}

}  // namespace Root
