// What a guest has of patience: hearts that run down while it waits, and the mood that they make.

#include <algorithm>
#include <cmath>

#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleComponentHearts.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/TM_BalanceManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/goals/OrderObjectives.h"

namespace TimeManagement {
namespace {

// Lets a guest's patience run down and shows it. OnUpdate does this while dropping is allowed: it
// lowers one of two values, announces changed hearts, refreshes the bubble, adapts the mood and
// calls TimeOut when patience is gone. Hearts and mood come from Satisfaction;
// SimpleServiceSatisfaction is a separate reserve that falls in its stead while IsWaitingWithFill
// holds. DropSpeed picks the loss per second by the current action. The bubble functions take tip
// and position from the guest's current place until it leaves.
float DropSpeed(const TM_Customer& guest) {
    switch (guest.CurrentAction()) {
        case TM_Customer::Action::Order:
            return TM_Managers::BalanceManager()->GetSatisfactionDropSpeed(guest.GenericName);
        case TM_Customer::Action::Occupy:
        case TM_Customer::Action::ProceedToCheckout:
            return Balance(TM_MasterValuesNames::QUEUE_SATISFACTION_DROP_SPEED);
        case TM_Customer::Action::Checkout: return Balance(TM_MasterValuesNames::CHECKOUT_SATISFACTION_DROP_SPEED);
        default: return 0;
    }
}

}  // namespace

// Hearts

int TM_Customer::Hearts() const {
    // Rounds up, so a heart counts until its last bit is gone: 2.1 gives 3 hearts, 2.0 gives 2,
    // and only 0 gives none.
    return static_cast<int>(std::ceil(Satisfaction));
}

bool TM_Customer::CurrentHeartIsFull() const {
    const float share = Satisfaction - std::floor(Satisfaction);
    // A whole number has the share 0 although its top heart is complete, so 3.0 needs the first
    // test to count as full.
    return share == 0 || share >= Root::BubbleComponentHearts::HeartMaxThreshold;
}

void TM_Customer::SetSatisfaction(float value) {
    Satisfaction = std::clamp(value, 0.0F, maxSatisfaction);
}

void TM_Customer::IncreaseSatisfaction() {
    IncreaseSatisfaction(Balance(TM_MasterValuesNames::EXTRA_MOOD_FOR_ORDER));
}

void TM_Customer::RefillCurrentHeart() {
    // 2.3 becomes 3, while whole numbers stay as they are. That includes 0, so a lost last heart
    // does not come back this way.
    SetSatisfaction(std::ceil(Satisfaction));
}

void TM_Customer::AddHeart() {
    constexpr float time = 0.3F;
    constexpr Vector2 heartSize{1.5F, 1.5F};
    IncreaseSatisfaction();
    if (!Bubble()) return;
    Bubble()->SetMood(Satisfaction);
    Bubble()->AnimateLastHeartOnService(time, heartSize);
}

void TM_Customer::AddHeartBeforeLast() {
    // Filling up first keeps the started heart from swallowing part of the gain: with an extra of
    // 1, 2.3 goes to 3 and then to 4 instead of 3.3, as far as maxSatisfaction allows.
    RefillCurrentHeart();
    IncreaseSatisfaction();
}

void TM_Customer::GoOnWaiting() {
    satisfactionDropAllowed =
        !OrderTarget || OrderTarget->satisfactionMode != TM_OrderTarget::SatisfactionChangeMode::Freeze;
}

// Every frame

/// "satisfactionDropFrozen" is named the other way round: hearts run down while it is true.
void TM_Customer::OnUpdate() {
    CustomerGroup::OnUpdate();
    const bool runsDown = satisfactionDropAllowed && Root::Managers::BalanceManager()->GetValueBool(
                                                         TM_MasterValuesNames::SATISFACTION_DROP_FROZEN, true);
    // Ends the whole update, so while nothing runs down there is no change of mood, no timeout and
    // no hotel time shown either.
    if (!runsDown) return;
    // Compared before this frame's drop, so a loss shows one frame later: falling from 2.01 to
    // 1.99 is noticed in the next frame, when 2 hearts meet the remembered 3. A gained heart
    // counts as a change too.
    const bool hasLostHeart = Hearts() != _previousHearts;
    DropSatisfaction();
    if (Bubble()) {
        if (hasLostHeart) ShowHearts();
        UpdateBubbleMoodValue();
    }
    // At 0 the count is taken over at once, so the next frame does not see the last heart as newly
    // lost.
    if (hasLostHeart || Satisfaction <= 0) _previousHearts = Hearts();
    if (const Mood newMood = PrepareMood(); newMood != mood) {
        mood = newMood;
        UpdateAnimationWithMood(newMood);
    }
    // The reserve counts only during a wait that uses it. A 0 left in it does not drive out a
    // guest who is doing something else.
    const bool hasWaitedTooLong = Satisfaction <= 0 || (IsWaitingWithFill() && SimpleServiceSatisfaction <= 0);
    // Spares a guest whose place has already served it, even if its patience ends in this very
    // frame.
    const bool isServed = CurrentAction() == Action::Order && OrderTarget && OrderTarget->HasServed(*this);
    if (hasWaitedTooLong && _isAllowedToLeave && !isServed) return TimeOut();
    if (HotelMechanic) hotelWait.ShowTime();
}

bool TM_Customer::IsWaitingWithFill() const {
    return CurrentAction() == Action::Order && Order &&
           (Order->bubbleType == Root::BubbleType::Fill || (OrderTarget && OrderTarget->HasOwnPatience()));
}

/// For a place everybody waits gladly at first.
void TM_Customer::DropSatisfaction() {
    const bool isInQueue = CurrentAction() == Action::Occupy;
    if (isInQueue) _secondsInQueue += engine::Time::Delta();
    // The grace time adds up only in frames in which patience may run down. With a value of 5, the
    // hearts stay untouched until 5 seconds in the queue are reached.
    if (isInQueue && _secondsInQueue < Balance(TM_MasterValuesNames::QUEUE_PATIENCE_TIME)) return;
    // Scaled by the frame time, so the loss does not depend on the frame rate: at speed 0.1, a
    // frame of 0.02 seconds costs 0.002, and a heart lasts 10 seconds.
    if (!IsWaitingWithFill()) return SetSatisfaction(Satisfaction - DropSpeed(*this) * engine::Time::Delta());
    const float speed = Root::Managers::BalanceManager()->GetValueForObject(
        TM_MasterValuesNames::SIMPLE_SATISFACTION_DROP_SPEED, OrderTarget ? OrderTarget->object->Name() : "");
    SimpleServiceSatisfaction =
        std::clamp(SimpleServiceSatisfaction - speed * engine::Time::Delta(), 0.0F, maxSatisfaction);
}

/// At the desk the payment shows them.
void TM_Customer::ShowHearts() {
    // Needs a bubble, which OnUpdate has checked. Away from the desk payment is null and the
    // bubble's item stays, but the event is sent in either case.
    Sprite* const payment = CurrentAction() == Action::Checkout ? GuestBubbles::Payment(Hearts()) : nullptr;
    if (payment) Bubble()->ReplaceItemSprite(payment, 0);
    TM_Managers::EventManager()->OnCustomerHeartsChange(this, Hearts());
}

TM_Customer::Mood TM_Customer::PrepareMood() const {
    if (!Order) return Mood::Neutral;
    // The thresholds have to fall from happy to annoyed, as the first one exceeded decides. A
    // value equal to a threshold gets the lower mood: with 3, 2 and 1, Satisfaction 2.0 is
    // Annoyed.
    if (Satisfaction > Balance(TM_MasterValuesNames::HAPPY_THRESHOLD)) return Mood::Happy;
    if (Satisfaction > Balance(TM_MasterValuesNames::NEUTRAL_THRESHOLD)) return Mood::Neutral;
    return Satisfaction > Balance(TM_MasterValuesNames::ANNOYED_THRESHOLD) ? Mood::Annoyed : Mood::Angry;
}

void TM_Customer::TimeOut() {
    // Sent first, while OrderTarget and Order are still set; leaving may clear both.
    TM_Managers::EventManager()->OnCustomerTimeout(OrderTarget, this);
    if (Order) Order->CompleteOrder(false);
    PerformAction(Action::ForcedLeave);
    // Leave hides the bubble, so the exclamation mark has to come after the step has been started.
    if (IsLeaving())
        ShowBubble(
            {.Argument = Ref<Sprite>(GuestBubbles::ExclamationMark()), .Type = Root::BubbleType::SimpleNoTip});
}

// Its bubble

Root::BubbleSpeaker* TM_Customer::Speaker() const {
    return object->Get<Root::BubbleSpeaker>();
}

Root::Bubble* TM_Customer::Bubble() const {
    return Speaker() ? Speaker()->bubble.Get() : nullptr;
}

Root::BubbleSpeaker* TM_Customer::SpeakerOfPlace() const {
    // Null once the guest is leaving, so its bubble no longer follows the place: the tip points
    // down and there is no special bubble point.
    return CurrentTarget && !IsLeaving() ? CurrentTarget->object->Get<Root::BubbleSpeaker>() : nullptr;
}

Root::TipPlace TM_Customer::TipPlace() const {
    const Root::BubbleSpeaker* const place = SpeakerOfPlace();
    return place ? place->tipPlace : Root::TipPlace::Down;
}

Object* TM_Customer::BubblePointTransform() const {
    const Root::BubbleSpeaker* const place = SpeakerOfPlace();
    return place ? place->bubblePointTransform.Get() : nullptr;
}

/// Orders still to come, unless they are what the side goal counts. Who waits with a key, and not for it, shows
/// all.
int TM_Customer::NextOrderMakersCount() const {
    // Null if there is no side goal or one of another kind, and then the orders are counted as
    // usual.
    const auto* const counted =
        dynamic_cast<const SideObjectiveServeCharacterNTimes*>(TM_Managers::GameplayCore()->CurrentSideObjective());
    if (counted && counted->customerName == Root::FUNCTIONS::GetDecustomisedName(*object)) return 0;
    // The order in progress is not one to come: with 3 left it shows 2. In the queue nothing has
    // been started yet, so the case below shows all 3.
    if (CurrentAction() == Action::Order) return OrdersLeft() - 1;
    const bool waitsForKey = Order && std::ranges::find(Order->itemsLeft, Key) != Order->itemsLeft.end();
    return CurrentAction() == Action::Occupy && Key && !waitsForKey ? OrdersLeft() : 0;
}

Root::Bubble* TM_Customer::ShowBubble(Root::ROOT_BubbleShowData shown) const {
    // Overwrites whatever speaker the caller has put in; the data is a copy, so the caller's own
    // stays unchanged.
    shown.BubbleSpeaker = Speaker();
    return GuestBubbles::Show(shown);
}

void TM_Customer::HideBubble() const {
    Root::BubbleSpeaker::HideBubble(Speaker());
}

void TM_Customer::UpdateBubbleMoodValue() const {
    Root::Bubble* const bubble = Bubble();
    if (!bubble) return;
    // Goes by the type of the bubble alone. At a place with its own patience but another bubble,
    // Satisfaction is shown although the reserve is what falls.
    const float value = bubble->Type() == Root::BubbleType::Fill ? SimpleServiceSatisfaction : Satisfaction;
    if (bubble->BubbleComponent()) bubble->BubbleComponent()->OnMoodUpdate(value);
    bubble->SetMood(value);
}

}  // namespace TimeManagement
