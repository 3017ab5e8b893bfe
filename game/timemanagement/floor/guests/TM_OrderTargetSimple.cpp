/*
 * Runs a place where a guest waits for a single service, with the satisfaction from before kept
 * aside. Interact saves that value and fills it up; Order starts WaitForService, which shows the
 * request and polls until Served is set or the guest no longer waits. After a service
 * FinishService restores the value and SendOn chooses what comes next. A finished service is
 * reported with true, an abandoned one with false.
 */
#include "game/timemanagement/floor/guests/TM_OrderTargetSimple.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timeline/walking/ROOT_Chair.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/script/TimelineEventSIMPLESERVICE.h"

namespace TimeManagement {

using Action = TM_Customer::Action;

DESCRIBE(TM_OrderTargetSimple) {
    FIELDS(serviceIcon, hideWhenNoOrder, forceClickPriority);
}

void TM_OrderTargetSimple::Init() {
    TM_OrderTarget::Init();
    // Hidden from the start; WaitForService shows the place for as long as a request lasts.
    if (hideWhenNoOrder) Show(false);
}

void TM_OrderTargetSimple::Show(bool visible) const {
    for (auto* const sprite : object->GetAllBelow<engine::SpriteRenderer>()) sprite->SetEnabled(visible);
    for (auto* const area : object->GetAllBelow<engine::Collider>()) area->SetEnabled(visible);
}

void TM_OrderTargetSimple::Interact(Root::ROOT_PathWalker& walker, std::function<void()> onFinish) {
    if (Customer) {
        // Saved before it is overwritten: a guest who comes with 2 has 2 put back by
        // FinishService, whatever the wait has cost.
        _initialSatisfaction = Customer->patience.Satisfaction();
        Customer->patience.SetSatisfaction(Patience::maxSatisfaction);
    }
    TM_OrderTarget::Interact(walker, std::move(onFinish));
}

Routine TM_OrderTargetSimple::Occupy() {
    Root::ROOT_Actor* const actor = Customer->Actor();
    if (seat && actor) {
        actor->SetSkeleton(Root::ROOT_Actor::SkeletonType::Sit, Root::ROOT_Actor::ShouldFlipSkin(seat->direction));
        seat->Sit(*actor);
    }
    // Without co_await this is a plain function: the guest sits down at the call itself, and the
    // base routine is handed on to the caller.
    return TM_OrderTarget::Occupy();
}

/// The place itself waits: its guest may lose patience, and the end is told all the same.
Routine TM_OrderTargetSimple::Order() {
    Root::GameplayRoutines::StartGameplayCoroutine(*this, WaitForService(Customer));
    co_return;
}

void TM_OrderTargetSimple::ShowRequest(TM_Customer& customer) const {
    const bool isPatient = satisfactionMode == SatisfactionChangeMode::Freeze;
    customer.patience.GoOnWaiting();
    customer.patience.SetSimpleServiceSatisfaction(Patience::maxSatisfaction);
    customer.ShowBubble(
        {.Argument = serviceIcon, .Type = isPatient ? Root::BubbleType::Simple : Root::BubbleType::Fill});
    GroupPlay(orderAnimation);
}

Routine TM_OrderTargetSimple::WaitForService(Ref<TM_Customer> customer) {
    // Still true from the service before, it would end the loop below at once.
    Served = false;
    if (hideWhenNoOrder) Show(true);
    ShowRequest(*customer);
    // The wait is over when the guest is gone, when the place has another guest, or when the guest
    // has turned to another action. Each call looks at the state of that moment.
    const auto isWaiting = [&] {
        return customer && Customer == customer && customer->CurrentAction() == Action::Order;
    };
    while (isWaiting() && !Served) co_await NextFrame();
    if (hideWhenNoOrder) Show(false);
    // Asked again after the loop, because Served alone doesn't settle it: if the guest has stopped
    // waiting in the same frame, the service counts as not completed.
    if (isWaiting())
        co_await FinishService(customer);
    else
        TM_Managers::EventManager()->OnSimpleServiceComplete(customer, this, false);
}

Routine TM_OrderTargetSimple::FinishService(Ref<TM_Customer> customer) {
    // Stopped before the value is restored, so that the consume animation doesn't cost the guest
    // any of it.
    customer->patience.AllowSatisfactionDrop(false);
    customer->patience.SetSatisfaction(_initialSatisfaction);
    if (Root::ROOT_Actor* const actor = customer->Actor(); actor && !consumeAnimation.empty()) {
        actor->PlayAnimation(consumeAnimation, !useCustomerMoodForAnimations);
        co_await Seconds(BalanceValue(TM_MasterValuesNames::SERVICE_CONSUME_TIME));
    }
    // The guest may have gone or been replaced during the animation. Then nobody is sent on and no
    // completion is reported.
    if (!customer || Customer != customer) co_return;
    if (customer->Order()) customer->Order()->Deactivate();
    SendOn(*customer);
    TM_Managers::EventManager()->OnSimpleServiceComplete(customer, this, true);
}

/// Once more, to the place that the script names, or out.
void TM_OrderTargetSimple::SendOn(TM_Customer& customer) {
    const Ref<TimelineEventORDER> row = customer.orderEvent;
    // Renewal goes first: as long as the row is renewable, its afterServiceOrderTarget is not
    // looked at.
    if (row && row->Renewable()) {
        customer.PlayAnimation(TM_CONSTANTS::ANIMATION_AMBIENT);
        customer.patience.SetSatisfaction(Patience::maxSatisfaction);
        return customer.PerformNextAction();
    }
    // The cast gives null for a missing row as well as for one of another type, so both end with
    // the guest leaving.
    const auto* const service = dynamic_cast<TimelineEventSIMPLESERVICE*>(row.Get());
    if (service && service->afterServiceOrderTarget) {
        // HasServed answers with this flag, so it must not stay set once the guest has moved on.
        Served = false;
        return customer.GoOnTo(*service->afterServiceOrderTarget);
    }
    if (customer.Order()) customer.Order()->CompleteOrder(true);
    customer.PerformAction(Action::Leave);
}

}  // namespace TimeManagement
