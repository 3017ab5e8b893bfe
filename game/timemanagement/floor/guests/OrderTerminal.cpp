/*
 * Collects the places whose guests want to order and calls a worker with a single bubble for all
 * of them. Satisfaction starts full, is shared and sinks while anybody is pending. A worker's
 * visit moves every waiting guest on to the next action; at zero they are all forced to leave.
 * Either way TakePending empties the list and resets the bell.
 */
#include "game/timemanagement/floor/guests/OrderTerminal.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace TimeManagement {

DESCRIBE(OrderTerminal) {}

void OrderTerminal::ResetTerminal() {
    // The bubble is hidden only if the bell was ringing, so a reset at the start touches no
    // bubble.
    if (std::exchange(_isActive, false)) Root::BubbleSpeaker::HideBubble(object->Get<Root::BubbleSpeaker>());
    _pendingOrderTargets.clear();
    _satisfaction = Patience::maxSatisfaction;
}

OrderTerminal::Places OrderTerminal::TakePending() {
    // The list is moved out first because ResetTerminal clears it. Places that are gone or have no
    // guest any more are left out.
    Places pending = std::exchange(_pendingOrderTargets, {});
    std::erase_if(pending, [](const Ref<TM_OrderTarget>& place) { return !place || !place->Customer; });
    ResetTerminal();
    return pending;
}

void OrderTerminal::OnActionEnd(Object&) {
    for (const Ref<TM_OrderTarget>& place : TakePending())
        if (place && place->Customer) place->Customer->PerformNextAction();
}

void OrderTerminal::Call() {
    _isActive = true;
    _bubble = GuestBubbles::Show({.BubbleSpeaker = object->Get<Root::BubbleSpeaker>(),
                                  .Argument = Ref<Sprite>(GuestBubbles::ExclamationMark()),
                                  .Type = Root::BubbleType::Fill,
                                  .TipType = Root::TipType::Jagged});
}

void OrderTerminal::Update() {
    // While the floor is covered, the bell neither starts to ring nor loses satisfaction.
    if (_pendingOrderTargets.empty() || Floor::IsCovered()) return;
    if (!_isActive) Call();
    // Tested before this frame's drop, so guests leave in the frame after satisfaction has reached
    // zero.
    if (_satisfaction <= 0) {
        for (const Ref<TM_OrderTarget>& place : TakePending())
            if (place && place->Customer) place->Customer->PerformAction(TM_Customer::Action::ForcedLeave);
        return;
    }
    // The drop doesn't depend on how many are waiting, and a guest who joins later gets only what
    // is left. At a speed of 0.5, two seconds cost 1.
    _satisfaction -= engine::Time::Delta() * Root::Managers::BalanceManager()->GetValueForObject(
                                                 TM_MasterValuesNames::SIMPLE_SATISFACTION_DROP_SPEED, *object);
    if (_bubble) _bubble->SetMood(_satisfaction);
}

}  // namespace TimeManagement
