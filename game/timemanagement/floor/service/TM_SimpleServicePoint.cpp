/*
 * Serves a guest on the spot with a shorter form of the base class's Serving: it hides the guest's
 * bubble and perhaps the place's own sprite, waits or talks, marks the target as served, and only
 * then hands over to Serve. Choosing the branch and delivering the goods stay with
 * TM_ServicePoint.
 */
#include "game/timemanagement/floor/service/TM_SimpleServicePoint.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/things/Stageable.h"

namespace TimeManagement {

DESCRIBE(TM_SimpleServicePoint) {}

Routine TM_SimpleServicePoint::Serving(Ref<TM_Operative> worker, Callback onFinish) {
    working = true;
    // Kept through the wait, so that afterwards it can be told whether the same guest is still
    // here.
    const Ref<TM_Customer> guest = Customer();
    const Ref<engine::SpriteRenderer> hidden =
        hideObjectsWhileWorking ? object->Get<engine::SpriteRenderer>() : nullptr;
    guest->PlayAnimation(customerBeingServedAnimation);
    guest->HideBubble();
    if (hidden) hidden->SetEnabled(false);
    if (Dialogue* const dialogue = ChooseDialogue())
        co_await Talk(worker, *dialogue);
    else
        co_await Seconds(
            Root::Managers::BalanceManager()->GetValueForObject(TM_MasterValuesNames::SERVE_TIME, *object));
    working = false;
    if (hidden) hidden->SetEnabled(true);
    if (guest) guest->HideBubble();
    // False if the guest has left or another has come. The first test matters because two empty
    // references would compare equal.
    orderTarget->Served = orderTarget->Customer && orderTarget->Customer == guest;
    HandlePostInteractionTarget(InteractionType::Default, false);
    if (stageable) stageable->Interact();
    if (disappearAfterInteraction) Disappear();
    Start(UnlockNextTarget());
    if (worker) Serve(*worker);
    Finish(onFinish);
}

Routine TM_SimpleServicePoint::UnlockNextTarget() {
    co_await TM_ServicePoint::UnlockNextTarget();
    // Tested after the base routine has run, since the target may be unset or gone by then.
    if (!targetToUnlock) co_return;
    if (auto* const area = targetToUnlock->object->Get<engine::Collider>()) area->SetEnabled(true);
}

}  // namespace TimeManagement
