/*
 * Lets a worker fill a bar bit by bit, over several visits if need be. Init must come first and
 * leaves the point hidden at zero; Toggle shows it, and after a while it calls for help by a
 * bubble. Interact starts the Work routine, which raises the progress frame by frame, moves the
 * stages along and ends when the bar is full, the worker has other plans or an interruption is
 * due. Progress, shown stages and past interruptions outlast a visit, so the next one goes on from
 * there.
 */
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/scene/Time.h"
#include "engine/ui/Slider.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/service/TM_InteractableObject.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/things/Stageable.h"
#include "game/timemanagement/goals/StageObjectives.h"

namespace TimeManagement {

DESCRIBE(TM_ProgressPoint) {
    NEEDS(progressBar);
    FIELDS(progressSpeed, interruptTarget, interruptProgressValues);
}

void TM_ProgressPoint::Init() {
    // The routine is stopped before the values are reset, or it could go on adding to the fresh
    // progress.
    work.Stop();
    working = false;
    SetProgress(0);
    stagesShown = 0;
    interruptions = 0;
    HideBar();
    if (stageable) stageable->Init();
    Toggle(false);
}

void TM_ProgressPoint::Toggle(bool show) {
    object->SetActive(show);
    // The object has to be active before its routine is started, hence the order.
    if (show) Root::GameplayRoutines::StartGameplayCoroutine(*this, ShowBubble());
}

void TM_ProgressPoint::HideBar() const {
    progressBar->object->SetActive(false);
}

/// It asks for somebody, once the player has looked round.
Routine TM_ProgressPoint::ShowBubble() {
    co_await Seconds(1.1F);
    // Things may have changed during the wait, so it asks only if nobody has begun by now.
    if (auto* const speaker = object->Get<Root::BubbleSpeaker>(); speaker && progress == 0 && !working)
        GuestBubbles::Show({.BubbleSpeaker = speaker, .Argument = Ref<Sprite>(GuestBubbles::ExclamationMark())});
}

void TM_ProgressPoint::Interact(Root::ROOT_PathWalker& walker, Callback onFinish) {
    Root::BubbleSpeaker::HideBubble(object->Get<Root::BubbleSpeaker>());
    TM_Operative* const worker = Welcome(walker);
    // The visit ends at once if there is nothing to do: no fitting worker, a full bar, or no
    // objective in the level that counts such bars. The callback is still called, so the visitor
    // isn't left waiting.
    if (!worker || progress >= 1 || !engine::Find<SideObjectiveFillNProgressBars>()) return Finish(onFinish);
    progressBar->object->SetActive(true);
    PlayInteractionAnimation(*worker, interactionAnimation.empty() ? "work" : interactionAnimation);
    Root::GameplayRoutines::TryStartGameplayCoroutine(*this, Work(worker, std::move(onFinish)), work);
}

/// Until it is done, or the player wants something else of the worker.
Routine TM_ProgressPoint::Work(Ref<TM_Operative> worker, Callback onFinish) {
    working = true;
    ToggleObjectsToHide(false);
    LetHelpersPlay(&OperativeHelper::interactionAnimation, "work");
    ShowStage();
    // Any new visit in the plan ends the work here, and the progress made so far is kept.
    while (progress < 1 && worker && !worker->HasyAnyTargetInSchedule()) {
        const float speed = progressSpeed + Balance(TM_MasterValuesNames::PROGRESS_SPEED);
        // Progress runs from 0 to 1 and grows with frame time, not with the number of frames. At a
        // total speed of 0.25, frame times adding up to 4 fill the bar.
        SetProgress(progress + speed * engine::Time::Delta());
        ShowStage();
        TM_Managers::EventManager()->ProgressPointValueChange.Raise(this);
        // The break is needed even though an interruption may plan a visit, because without a
        // target the plan stays empty and the loop would run on.
        if (IsInterrupted(*worker)) break;
        co_await NextFrame();
    }
    ToggleObjectsToHide(true);
    LetHelpersPlay(&OperativeHelper::postInteractionAnimation, "ambient");
    working = false;
    // The worker may have gone during the work, so the reference is checked again.
    if (auto* const used = object->Get<TM_InteractableObject>(); used && worker) used->OnActionEnd(*worker->object);
    Finish(onFinish);
    // Completion is announced last, after the visit has been finished and working is false.
    if (progress >= 1) OnFullProgress();
}

void TM_ProgressPoint::LetHelpersPlay(std::string OperativeHelper::*animation, const char* usual) const {
    const auto& actors = Root::Managers::LevelLauncher()->AllActors();
    for (const OperativeHelper& helper : mainOperativeHelpers) {
        const Ref<Root::ROOT_Actor>* const found = actors.Find(helper.actorName);
        const std::string& own = helper.*animation;
        // Helpers who aren't in the level are skipped, and an empty name means the usual
        // animation.
        if (found && *found) (*found)->PlayAnimation(own.empty() ? usual : own, true);
    }
}

void TM_ProgressPoint::SetProgress(float value) {
    progress = std::clamp(value, 0.0F, 1.0F);
    progressBar->Set(progress);
}

/// The first one is for what nobody has begun, the last one for what is done. Those between share the time.
void TM_ProgressPoint::ShowStage() {
    if (!stageable || progress >= 1) return;
    // With 4 stages this is 2: one step comes at progress 0 and one at 0.5, and OnFullProgress
    // makes the third and last. The minimum of 1 keeps the step at the start when there are fewer
    // than three stages.
    const int between = std::max(static_cast<int>(stageable->stages.size()) - 2, 1);
    // A loop, as a long frame may pass several steps at once. The count is never lowered during
    // work, so a later visit repeats none.
    for (; static_cast<float>(stagesShown) <= progress * static_cast<float>(between); ++stagesShown)
        stageable->Interact();
}

bool TM_ProgressPoint::IsInterrupted(TM_Operative& worker) {
    // Only the next value is looked at, so they should rise. With 0.3 and 0.6, the first visit
    // breaks off at 0.3, and the next one runs on to 0.6 because the count has moved.
    if (interruptions >= interruptProgressValues.size() || progress < interruptProgressValues[interruptions])
        return false;
    ++interruptions;
    if (interruptTarget) worker.AddTarget(*interruptTarget);
    return true;
}

void TM_ProgressPoint::OnFullProgress() {
    // The bar is gone and the last stage shown before the listeners hear of it.
    HideBar();
    if (stageable) stageable->Interact();
    TM_Managers::EventManager()->ProgressPointComplete.Raise(this);
}

}  // namespace TimeManagement
