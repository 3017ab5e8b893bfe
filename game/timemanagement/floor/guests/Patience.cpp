/*
 * Runs a guest's satisfaction down while it waits and turns what is left into hearts, a mood and
 * finally a forced departure. Update drives it: RunDown lowers either the hearts or the separate
 * bar of a "Fill" order, and the bubble, the mood animation and the time-out follow from the new
 * values. Both setters clamp to 0 up to maxSatisfaction, so other code may add or subtract freely.
 * Whether anything drops, and whether an empty guest may go, is steered from outside through two
 * flags.
 */
#include "game/timemanagement/floor/guests/Patience.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleComponentHearts.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/TM_BalanceManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace TimeManagement {
namespace {

using Action = TM_Customer::Action;

// Satisfaction lost per second. Steps without a case give 0, so a guest who thinks or consumes
// keeps its hearts even while the drop is allowed.
float DropSpeed(const TM_Customer& guest) {
    switch (guest.CurrentAction()) {
        case Action::Order: return TM_Managers::BalanceManager()->GetSatisfactionDropSpeed(guest.GenericName);
        case Action::Occupy:
        case Action::ProceedToCheckout: return Balance(TM_MasterValuesNames::QUEUE_SATISFACTION_DROP_SPEED);
        case Action::Checkout: return Balance(TM_MasterValuesNames::CHECKOUT_SATISFACTION_DROP_SPEED);
        default: return 0;
    }
}

// The thresholds are tested from the highest down, and a value equal to one belongs to the mood
// below it. Without an order there is nothing to be angry about, whatever the hearts say.
TM_Customer::Mood PrepareMood(const TM_Customer& guest) {
    using enum TM_Customer::Mood;
    const float satisfaction = guest.patience.Satisfaction();
    if (!guest.Order()) return Neutral;
    if (satisfaction > Balance(TM_MasterValuesNames::HAPPY_THRESHOLD)) return Happy;
    if (satisfaction > Balance(TM_MasterValuesNames::NEUTRAL_THRESHOLD)) return Neutral;
    return satisfaction > Balance(TM_MasterValuesNames::ANNOYED_THRESHOLD) ? Annoyed : Angry;
}

}  // namespace

// Hearts

int Patience::Hearts() const {
    // A heart that has been begun counts as a whole one: 3.4 gives 4, and only exactly 0 gives
    // none.
    return static_cast<int>(std::ceil(satisfaction));
}

bool Patience::CurrentHeartIsFull() const {
    // Share of the last heart: 3.4 gives 0.4. A whole number such as 3 leaves 0, which means that
    // its last heart is untouched.
    const float share = satisfaction - std::floor(satisfaction);
    return share == 0 || share >= Root::BubbleComponentHearts::HeartMaxThreshold;
}

void Patience::SetSatisfaction(float value) {
    satisfaction = std::clamp(value, 0.0F, maxSatisfaction);
}

void Patience::SetSimpleServiceSatisfaction(float value) {
    simpleServiceSatisfaction = std::clamp(value, 0.0F, maxSatisfaction);
}

void Patience::IncreaseSatisfaction() {
    IncreaseSatisfaction(Balance(TM_MasterValuesNames::EXTRA_MOOD_FOR_ORDER));
}

void Patience::RefillCurrentHeart() {
    // Up to the next whole heart: 3.4 becomes 4, while 4 stays 4.
    SetSatisfaction(std::ceil(satisfaction));
}

void Patience::AddHeart() {
    constexpr float time = 0.3F;
    constexpr Vector2 heartSize{1.5F, 1.5F};
    // Done before the bubble is looked up, so that a guest without one gains too. The amount comes
    // from the balance and need not be a whole heart.
    IncreaseSatisfaction();
    Root::Bubble* const bubble = guest.Bubble();
    if (!bubble) return;
    bubble->SetMood(satisfaction);
    bubble->AnimateLastHeartOnService(time, heartSize);
}

// Waiting

void Patience::GoOnWaiting() {
    const TM_OrderTarget* const place = guest.OrderTarget();
    // A guest without a place of its own, as in a queue, always loses patience here; only a place
    // in Freeze mode spares it.
    satisfactionDropAllowed = !place || place->satisfactionMode != TM_OrderTarget::SatisfactionChangeMode::Freeze;
}

/// "satisfactionDropFrozen" is named the other way round: hearts run down while it is true.
void Patience::Update() {
    const bool runsDown = satisfactionDropAllowed && Root::Managers::BalanceManager()->GetValueBool(
                                                         TM_MasterValuesNames::SATISFACTION_DROP_FROZEN, true);
    if (!runsDown) return;
    // Compared before this call's loss, so a heart lost in RunDown is shown by the next call: from
    // 3.01 to 2.99 the count falls from 4 to 3, and the next call finds 3 against the remembered
    // 4.
    const bool hasLostHeart = Hearts() != previousHearts;
    RunDown();
    if (guest.Bubble()) {
        if (hasLostHeart) ShowHearts();
        guest.UpdateBubbleMoodValue();
    }
    // At zero the count is taken over at once, so that the next call doesn't show an empty row of
    // hearts. A forced Leave can report the 0 itself.
    if (hasLostHeart || satisfaction <= 0) previousHearts = Hearts();
    if (const auto mood = PrepareMood(guest); mood != guest.mood) guest.UpdateAnimationWithMood(mood);
    // Last, since it changes the guest's step, and all the lines above go by the step in which the
    // patience was lost.
    if (HasRunOut()) TimeOut();
}

/// For a place everybody waits gladly at first.
void Patience::RunDown() {
    const float seconds = engine::Time::Delta();
    const bool isInQueue = guest.CurrentAction() == Action::Occupy;
    // The time is added up over all waits in this step and isn't set back between them, so the
    // patient beginning is granted once.
    if (isInQueue) secondsInQueue += seconds;
    if (isInQueue && secondsInQueue < Balance(TM_MasterValuesNames::QUEUE_PATIENCE_TIME)) return;
    // Only one of the two values drops in a call: while the fill bar runs, the hearts stand still.
    if (!IsWaitingWithFill()) return SetSatisfaction(satisfaction - DropSpeed(guest) * seconds);
    const float speed = Root::Managers::BalanceManager()->GetValueForObject(
        TM_MasterValuesNames::SIMPLE_SATISFACTION_DROP_SPEED,
        guest.OrderTarget() ? guest.OrderTarget()->object->Name() : "");
    SetSimpleServiceSatisfaction(simpleServiceSatisfaction - speed * seconds);
}

bool Patience::IsWaitingWithFill() const {
    const TM_OrderTarget* const place = guest.OrderTarget();
    // Holds only while the order is being waited for. A place with its own patience uses the bar
    // even if the order has another bubble.
    return guest.CurrentAction() == Action::Order && guest.Order() &&
           (guest.Order()->bubbleType == Root::BubbleType::Fill || (place && place->HasOwnPatience()));
}

/// At the desk the payment shows them.
void Patience::ShowHearts() const {
    // The caller must have made sure that there is a bubble, since the sprite is replaced without
    // asking.
    Sprite* const payment = guest.CurrentAction() == Action::Checkout ? GuestBubbles::Payment(Hearts()) : nullptr;
    if (payment) guest.Bubble()->ReplaceItemSprite(payment, 0);
    TM_Managers::EventManager()->OnCustomerHeartsChange(&guest, Hearts());
}

bool Patience::HasRunOut() const {
    const TM_OrderTarget* const place = guest.OrderTarget();
    const bool isServed = guest.CurrentAction() == Action::Order && place && place->HasServed(guest);
    // An empty fill bar is enough by itself, even with all hearts left. A guest whose place has
    // served it stays in spite of that.
    const bool isEmpty = satisfaction <= 0 || (IsWaitingWithFill() && simpleServiceSatisfaction <= 0);
    return isEmpty && isAllowedToLeave && !isServed;
}

void Patience::TimeOut() const {
    // The event goes out while the guest still has its place and its step. The sign of giving up
    // comes last, because Leave hides the bubble.
    TM_Managers::EventManager()->OnCustomerTimeout(guest.OrderTarget(), &guest);
    if (guest.Order()) guest.Order()->CompleteOrder(false);
    guest.PerformAction(Action::ForcedLeave);
    if (guest.IsLeaving()) guest.ShowThatItGivesUp();
}

}  // namespace TimeManagement
