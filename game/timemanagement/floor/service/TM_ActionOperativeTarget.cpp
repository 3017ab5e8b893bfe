/*
 * Sends a special worker to a guest in two steps: Interact at home, where there is no order
 * target, selects the worker, and Interact at a guest's place then sends it off. The team's
 * ActionOperativeTargeted links the two steps. ServeAction plays the work and activates the
 * action, and Release frees place and worker.
 */
#include "game/timemanagement/floor/service/TM_ActionOperativeTarget.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/sound/SoundClip.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/ActionOperative.h"
#include "game/timemanagement/floor/service/TM_OperativeActionManager.h"

namespace TimeManagement {

DESCRIBE(TM_ActionOperativeTarget) {
    FIELDS(operativeRole, operativeAction, ambientAnimation, waitingAnimation, workAnimation, postWorkAnimation,
           usePostWorkAction, onActionAudioClip);
}

/// None at home.
TM_OrderTarget* TM_ActionOperativeTarget::Place() const {
    return object->Get<TM_OrderTarget>();
}

void TM_ActionOperativeTarget::Interact(ActionOperative& worker) {
    ActionOperatives& team = Floor::Now()->actionOperatives;
    if (Place()) {
        // Without a selected worker, or while one is coming or at work, nothing happens.
        if (team.ActionOperativeTargeted && !IsBusy) SendHere(worker);
        return;
    }
    if (team.ActionOperativeTargeted) return team.OnActionOperativeTargetNotClicked();
    team.OnActionOperativeClicked();
    worker.TargetOperative();
    worker.PlayAnimation(workDirection, waitingAnimation, false);
}

void TM_ActionOperativeTarget::SendHere(ActionOperative& worker) {
    Floor::Now()->actionOperatives.OnActionOperativeTargetClicked();
    // Set before the walk begins, so that a second call cannot send the worker here again on the
    // way.
    IsBusy = true;
    // The callbacks run later, when the worker may be gone, so they hold a Ref that can be tested.
    const Ref<ActionOperative> sent(&worker);
    worker.MoveToTarget(
        *this,
        [this, sent] {
            if (sent) Root::GameplayRoutines::StartGameplayCoroutine(*this, ServeAction(sent));
        },
        [this, sent] { Release(sent); });
}

void TM_ActionOperativeTarget::Release(ActionOperative* worker) {
    // The place is freed even if there is no worker left to reset.
    IsBusy = false;
    if (worker) worker->ResetToIdle();
}

/// Whose guest has gone meanwhile came for nothing.
Routine TM_ActionOperativeTarget::ServeAction(Ref<ActionOperative> worker) {
    const Ref<TM_OrderTarget> place = Place();
    if (!place->IsOccupied || !place->Customer) {
        co_await worker->NoRoutine();
        co_return Release(worker);
    }
    worker->PlayAnimation(workDirection, workAnimation, true);
    Root::ROOT_AudioManager& sounds = *Root::Managers::AudioManager();
    if (onActionAudioClip) sounds.PlaySound(onActionAudioClip);
    // Ends early if the guest leaves, and the worker may vanish too, so both are tested
    // afterwards.
    co_await CountDown(TM_MasterValuesNames::ACTION_OPERATIVE_WORK_TIME);
    if (!worker) co_return Release(nullptr);
    if (!place->Customer) {
        // The guest left during the work: the sound is cut and the action is not activated.
        if (onActionAudioClip) sounds.ClearSoundSource();
        co_return Release(worker);
    }
    TM_Managers::OperativeActionManager()->ActivateOperativeTargetAction(*this);
    // Awaited, so the place stays busy until the animation after the work is over.
    if (usePostWorkAction) co_await PostWorkAction(worker);
    Release(worker);
}

Routine TM_ActionOperativeTarget::PostWorkAction(Ref<ActionOperative> worker) {
    const Ref<TM_OrderTarget> place = Place();
    TM_Managers::EventManager()->OnUseCharacterComplete(worker.Get(), true);
    // Read before OnActionTargetPostPlay, so that the finishing call gets the animation from
    // before it.
    const std::string before = place->Customer->LastPlayedAnimationName;
    worker->PlayAnimation(workDirection, postWorkAnimation, true);
    place->OnActionTargetPostPlay();
    co_await CountDown(TM_MasterValuesNames::ACTION_OPERATIVE_POST_WORK_TIME);
    place->OnActionTargetPostPlayFinish(before);
}

/// For as long as the guest is here.
Routine TM_ActionOperativeTarget::CountDown(const char* valueName) {
    const Ref<TM_OrderTarget> place = Place();
    float seconds = Root::Managers::BalanceManager()->GetValueForObject(valueName, *object);
    // Time runs only while the guest is active: 2 seconds with a guest who is inactive for 3 take
    // about 5 in all.
    for (; seconds > 0 && place->Customer; co_await NextFrame())
        if (place->Customer->IsActive) seconds -= Floor::Delta();
}

}  // namespace TimeManagement
