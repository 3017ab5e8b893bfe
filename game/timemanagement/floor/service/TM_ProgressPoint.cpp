#include "game/timemanagement/floor/service/TM_ProgressPoint.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Slider.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/Stageable.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

DESCRIBE(TM_ProgressPoint) {
    NEEDS(progressBar);
    FIELDS(progressSpeed);
}

void TM_ProgressPoint::Init() {
    work.Stop();
    working = false;
    SetProgress(0);
    HideBar();
    if (stageable) stageable->Init();
    Toggle(false);
}

void TM_ProgressPoint::Toggle(bool show) {
    object->SetActive(show);
    if (show) Extensions::StartGameplayCoroutine(*this, ShowBubble());
}

void TM_ProgressPoint::HideBar() const {
    progressBar->object->SetActive(false);
}

/// It asks for somebody, once the player has looked round.
Routine TM_ProgressPoint::ShowBubble() {
    co_await Seconds(1.1F);
    if (auto* const speaker = object->Get<Root::BubbleSpeaker>(); speaker && progress == 0 && !working)
        GuestBubbles::Show({.BubbleSpeaker = speaker, .Argument = Ref<Sprite>(GuestBubbles::ExclamationMark())});
}

void TM_ProgressPoint::Interact(Root::ROOT_PathWalker& walker, Callback onFinish) {
    Root::BubbleSpeaker::HideBubble(object->Get<Root::BubbleSpeaker>());
    TM_Operative* const worker = Welcome(walker);
    if (!worker || progress >= 1) return Finish(onFinish);
    progressBar->object->SetActive(true);
    PlayInteractionAnimation(*worker, interactionAnimation.empty() ? "work" : interactionAnimation);
    Extensions::TryStartGameplayCoroutine(*this, Work(worker, std::move(onFinish)), work);
}

/// Until it is done, or the player wants something else of the worker.
Routine TM_ProgressPoint::Work(Ref<TM_Operative> worker, Callback onFinish) {
    working = true;
    ToggleObjectsToHide(false);
    LetHelpersPlay(&OperativeHelper::interactionAnimation, "work");
    ShowStage();
    while (progress < 1 && worker && !worker->HasyAnyTargetInSchedule()) {
        const float speed = progressSpeed + Balance(TM_MasterValuesNames::PROGRESS_SPEED);
        SetProgress(progress + speed * engine::Time::Delta());
        ShowStage();
        TM_Managers::EventManager()->ProgressPointValueChange.Raise(this);
        co_await NextFrame();
    }
    ToggleObjectsToHide(true);
    LetHelpersPlay(&OperativeHelper::postInteractionAnimation, "ambient");
    working = false;
    Finish(onFinish);
    if (progress >= 1) OnFullProgress();
}

void TM_ProgressPoint::LetHelpersPlay(std::string OperativeHelper::*animation, const char* usual) const {
    const auto& actors = Root::Managers::LevelLauncher()->AllActors();
    for (const OperativeHelper& helper : mainOperativeHelpers) {
        const Ref<Root::ROOT_Actor>* const found = actors.Find(helper.actorName);
        const std::string& own = helper.*animation;
        if (found && *found) (*found)->PlayAnimation(own.empty() ? usual : own, true);
    }
}

void TM_ProgressPoint::SetProgress(float value) {
    progress = std::clamp(value, 0.0F, 1.0F);
    progressBar->Set(progress);
}

/// The first one is for what nobody has begun, the last one for what is done.
void TM_ProgressPoint::ShowStage() const {
    if (!stageable || progress >= 1) return;
    const auto between = static_cast<int>(stageable->stages.size()) - 2;
    const int stage = 1 + static_cast<int>(progress * static_cast<float>(between));
    if (between > 0 && stage != stageable->StageIndex()) stageable->SetStage(stage);
}

void TM_ProgressPoint::OnFullProgress() {
    HideBar();
    if (stageable) stageable->SetStage(static_cast<int>(stageable->stages.size()) - 1);
    TM_Managers::EventManager()->ProgressPointComplete.Raise(this);
}

}  // namespace TimeManagement
