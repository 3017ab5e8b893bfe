/*
 * Keeps a place's holder, its switched scene objects and its dirt in step. Customer holds the
 * place while being served; VirtualCustomer keeps it for a guest who has gone on, and either one
 * makes it reserved. TryRelease, ForceRelease and BeginNextRound all end in Release and differ
 * mainly in the keeper they pass; Release resets the place and then asks the queue for the next
 * guest. Dirt goes through SetDirty, which brings score, bubble, picture and listeners along. Init
 * must run first, as it builds the Queue and clears the holders.
 */
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/OrderTerminal.h"
#include "game/timemanagement/floor/guests/ServedGoods.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetVariantSwitch.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace TimeManagement {

DESCRIBE(TM_OrderTarget::CustomConsumeTimePair) {
    FIELDS(customConsumeTime, itemName);
}
DESCRIBE(TM_OrderTarget) {
    FIELDS(type, paymentType, satisfactionMode, queueDestination, spawnPoint, despawnPoint, forcedDespawnPoint);
    FIELDS(cleanable, removeable, stayOccupied, dirtyOnInit, ignoreByAllCleanBonus, addScoreForCleaning,
           animateFlyingItemOnClean, cleaningItems, dirtySpriteRenderer, spriteSwapForDirty, dirtySprite,
           cleanSprite, useBubblePoint, useDirtyBubblePoint, dirtyBubblePoint);
    FIELDS(thinkDelay, beforeThinkAnimation, thinkAnimation, orderAnimation, consumeAnimation,
           afterConsumeAnimation, afterConsumeWalkAnimation, storyCustomerNotServedAnimation,
           afterActionOperativeWorkAnimation, terminal, useAfterConsumeAnimation, consumeEvenIfNotOccupiable,
           stayConsumingOnFinish, renewableThinking, useCustomerMoodForAnimations, giveInARowBonus,
           giveQuickServiceBonus, dontPlayCashMachineSound, orderIgnoreAvailableRooms, customConsumeTimePairs,
           autoServeFlyingTarget, followerTargetsAfterRelease, actionObjects, onWalkInActions,
           objectsActivatedOnServe, servedGoods);
    FIELDS(bubblePointForBonusLabels, IsOccupied, IsDirty, Locked);
}

void TM_OrderTarget::Created() {
    servicePoint = object->Get<TM_ServicePoint>();
    bubbleSpeaker = object->Get<Root::BubbleSpeaker>();
}

void TM_OrderTarget::Init() {
    Customer = VirtualCustomer = nullptr;
    IsOccupied = IsBeingCleaned = Locked = Served = StayedConsuming = customerIsUnderOperativesAction = false;
    std::vector<const TM_QueueTarget*> way;
    CutCircles(way);
    // Without queueDestination no Queue is made here, which is why CallCustomerFromQueue tests the
    // pointer before using it.
    if (queueDestination) {
        Queue = std::make_unique<TimeManagement::Queue>();
        PrepareQueueData(*Queue);
        if (queueTargets.empty())
            Root::Report::InspectorWarning(
                "Queue target object: {0} has no queue targets || Set queue targets or uncheck queue destination "
                "checkbox in {1} component.",
                object->Name(), GetType().Name());
    }
    SetDirty(dirtyOnInit);
    // Comes after SetDirty, which can switch off the objects of objectsActivatedOnServe: an object
    // in both lists starts as activeOnInit says.
    for (const ActionObject& action : actionObjects) {
        if (action.sceneObject)
            action.sceneObject->SetActive(action.activeOnInit);
        else
            Root::Report::Warning("Empty action object for order target: {0}", object->Name());
    }
}

// Settles the starting dirt again, now only for a place whose parent is active; one without a
// parent starts clean. A place that stays dirty draws its CleaningItem anew, so the one picked by
// Init need not be the one that counts.
void TM_OrderTarget::InitOnGameplay() {
    SetDirty(dirtyOnInit && object->Parent() && object->Parent()->IsActive());
}

// Null on a floor without a register, so callers have to test the result.
TM_OrderTarget* TM_OrderTarget::GetCheckoutTarget() {
    const TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister();
    return desk ? desk->OrderTarget() : nullptr;
}

float TM_OrderTarget::BalanceValue(std::string_view parameterName) const {
    return Root::Managers::BalanceManager()->GetValueForObject(parameterName, *object);
}

// Holding it

/// At the desk guests always wait in one of its lines, and a place that others are made of serves nobody itself.
bool TM_OrderTarget::CanBeTaken() const {
    // IsReserved counts a VirtualCustomer too, so a place kept by a guest who has gone on is
    // refused. Dirt stands in the way only with cleanable set.
    return !IsReserved() && !NeedsCleaning() && !object->Get<TM_CheckoutRegister>() &&
           !object->Get<TM_OrderTargetVariantSwitch>();
}

void TM_OrderTarget::Reserve(TM_Customer& customer) {
    TM_QueueTarget::Reserve(customer);
    if (servicePoint) servicePoint->SetCustomer(&customer);
    // Started last, because the routine ends at once if it finds no Customer.
    if (!onWalkInActions.empty()) Root::GameplayRoutines::StartGameplayCoroutine(*this, WalkInRoutine());
}

/// Its guest has only this place's node before them.
Routine TM_OrderTarget::WalkInRoutine() {
    while (Customer && Customer->NextNode() != node.Get()) co_await NextFrame();
    // The loop also ends when the guest has gone before arriving, and then nothing is switched.
    if (!Customer) co_return;
    for (const OnWalkInAction& action : onWalkInActions)
        if (action.sceneObject) action.sceneObject->SetActive(action.setAsActive);
}

// With stayOccupied the guest moves from Customer to VirtualCustomer, so the place stays reserved
// and the queue isn't shifted. Otherwise both end up null and the next guest can come. A further
// call without a Customer passes null, which ends the keeping as well.
void TM_OrderTarget::TryRelease() {
    if (!stayOccupied) IsOccupied = false;
    Release(stayOccupied ? Customer.Get() : nullptr);
}

void TM_OrderTarget::ForceRelease() {
    Release(nullptr);
}

// Makes the present guest the keeper whatever stayOccupied says, so the place is still reserved
// when Release gets to the queue.
void TM_OrderTarget::BeginNextRound() {
    Release(Customer);
}

void TM_OrderTarget::Release(TM_Customer* keeper) {
    // Has to run while Customer is still set: it looks at the guest's orders and current action to
    // decide what may be switched.
    HandleActionObjects(ActionObject::ActionType::Release);
    VirtualCustomer = keeper;
    Customer = nullptr;
    if (servedGoods) servedGoods->Clear();
    // Only after both holders have their new values, since a reserved place calls nobody.
    CallCustomerFromQueue();
    // A cleanable place goes on showing what was served until SetDirty(false) resets it; the
    // others do so here.
    if (!cleanable) ResetObjectsSetByItems();
}

void TM_OrderTarget::CallCustomerFromQueue() {
    if (!Locked && !IsReserved() && !IsBeingCleaned && Queue && !object->Get<TM_OrderTargetVariantSwitch>())
        Queue->ShiftCustomers(*this);
}

void TM_OrderTarget::ClearIfFilled(const TM_Customer& newcomer) {
    if (!IsHeldBy(newcomer) && !GetFreeQueueTarget(true)) ClearQueueTarget();
}

// Neither the walker nor onFinish is used, and onFinish isn't called: the guest's own next step
// carries things on. A VirtualCustomer doesn't react.
void TM_OrderTarget::Interact(Root::ROOT_PathWalker&, std::function<void()>) {
    if (Customer) Customer->PerformNextAction();
}

void TM_OrderTarget::FollowerInteract(Follower& follower, const TM_FollowerTarget& followerTarget) {
    const Root::ROOT_Movement* const movement = Customer ? Customer->Movement() : nullptr;
    // The follower is turned to workDirection only when the guest stands still or there is none.
    if (movement && movement->IsMoving()) return follower.Idle("");
    bool flip = false;
    const auto skeleton = Root::ROOT_Actor::DirectionToSkeletonType(followerTarget.workDirection, flip);
    if (follower.Actor()) follower.Actor()->SetSkeleton(skeleton, flip);
}

/// Whoever gets up no longer glows, also when a worker still comes here.
void TM_OrderTarget::StandUp(Root::ROOT_PathWalker& walker) {
    if (servicePoint) servicePoint->StopBlinking();
    IsOccupied = false;
    walker.MoveToCurrentTarget();
    // The facing comes from the place the walker had before, read after the walk has been started.
    // Without an actor or such a place the animation stays as it is.
    const Root::ROOT_PathTarget* const place = walker.PreviousTarget();
    if (!walker.Actor() || !place) return;
    bool flip = false;
    const auto skeleton = Root::ROOT_Actor::DirectionToSkeletonType(place->workDirection, flip);
    walker.Actor()->PlayAnimation(skeleton, "ambient", false, flip);
}

std::vector<Ref<Item>> TM_OrderTarget::GetOrderItems() const {
    // A guest who only keeps the place as VirtualCustomer doesn't count here.
    if (!Customer || !Customer->Order()) return {};
    return Customer->Order()->itemsLeft;
}

std::vector<engine::Drawable*> TM_OrderTarget::MeshRenderersToBlink() const {
    // The figures of the guest and of the followers are appended to the base class's list, which
    // is the whole result when there is no Customer.
    std::vector<engine::Drawable*> meshes = TM_QueueTarget::MeshRenderersToBlink();
    const auto add = [&](const Object& guest) {
        for (engine::Figure* const figure : guest.GetAllBelow<engine::Figure>()) meshes.push_back(figure);
    };
    if (!Customer) return meshes;
    add(*Customer->object);
    for (const Ref<Follower>& follower : Customer->Followers)
        if (follower) add(*follower->object);
    return meshes;
}

// What it switches

/// An object that doesn't suit the moment also keeps those after it as they are.
void TM_OrderTarget::HandleActionObjects(ActionObject::ActionType actionType) {
    // A hotel guest whose last order is complete is treated like an empty place: entries without
    // doIfNoOrdersLeft are held back.
    const bool isHotelGuestDone = type == OrderTargetType::HotelRoom && Customer && !Customer->Orders().empty() &&
                                  Customer->Orders().back()->Complete;
    const bool isForced = Customer && Customer->CurrentAction() == TM_Customer::Action::ForcedLeave;
    for (const ActionObject& action : actionObjects) {
        if (action.actionType != actionType) continue;
        if (!action.sceneObject) {
            Root::Report::InspectorWarning("Empty action object for order target: {0}", object->Name());
            continue;
        }
        // Both returns end the whole loop, so the order of the list matters. With three Release
        // entries of which the second lacks doOnForcedLeave, a forced leave switches the first and
        // leaves the second and third alone. A missing object, in contrast, skips just its own
        // entry.
        if (!action.doIfNoOrdersLeft && (!Customer || isHotelGuestDone)) return;
        if (!action.doOnForcedLeave && isForced) return;
        if (action.delay <= 0) {
            action.sceneObject->SetActive(action.setAsActive);
            continue;
        }
        // Target and flag are copied into the lambda, as the loop's reference is gone when it
        // runs; the object is tested again because it may have vanished during the delay.
        Extensions::DelayedInvoke(*this, action.delay, [target = action.sceneObject, on = action.setAsActive] {
            if (target) target->SetActive(on);
        });
    }
}

// Only switches on; switching off is left to ResetObjectsSetByItems. Goods are matched by the name
// of their object, and one match is enough: an entry for "tea" and "cake" is shown when just
// "cake" is served. An entry without names suits every serving.
void TM_OrderTarget::ActivateObjectsByItems(const std::vector<Ref<Item>>& items) const {
    for (const ObjectActivatedByItem& shown : objectsActivatedOnServe) {
        const auto isServed = [&](const std::string& name) {
            return std::ranges::any_of(items,
                                       [&](const Ref<Item>& item) { return item && item->object->Name() == name; });
        };
        const bool suits = shown.activatingItems.empty() || std::ranges::any_of(shown.activatingItems, isServed);
        if (shown.objectToSetActive && suits) shown.objectToSetActive->SetActive(true);
    }
    if (servedGoods) servedGoods->Add(items);
}

void TM_OrderTarget::ResetObjectsSetByItems() const {
    for (const ObjectActivatedByItem& shown : objectsActivatedOnServe) {
        if (shown.objectToSetActive)
            shown.objectToSetActive->SetActive(false);
        else
            Root::Report::InspectorError(
                "Objects Activated On Serve have null Object To Set Active (OrderTarget on {0})", object->Name());
    }
}

// Dirt

void TM_OrderTarget::SetDirty(bool dirty) {
    if (!dirty) ResetObjectsSetByItems();
    // Compares with the old state, so it has to stand before IsDirty is assigned. Setting a clean
    // place clean again earns nothing.
    if (IsDirty && !dirty && addScoreForCleaning) EarnScoreForCleaning();
    // Each call with true draws again, even if the place was dirty already. It is null for a clean
    // place and for one that needs no particular item.
    CleaningItem = dirty && !cleaningItems.empty() ? engine::Random::Shared().Pick(cleaningItems) : nullptr;
    IsDirty = dirty;
    if (dirty) TM_Managers::EventManager()->OnCleanEvent(bubbleSpeaker);
    // Bubble and picture read IsDirty and CleaningItem, so both must be set by now.
    ShowDirtInBubble();
    ShowDirtInPicture();
    TM_Managers::EventManager()->OnOrderTargetSetDirty(this, dirty);
}

void TM_OrderTarget::EarnScoreForCleaning() const {
    // SetDirty also runs while a level is being made ready, when going from dirty to clean is
    // nobody's work.
    if (!Root::PlayedContent::Now().GameplayStarted) return;
    const auto score =
        Root::Managers::BalanceManager()->GetValueUnsignedInt(TM_MasterValuesNames::SCORE_PER_CLEAN, 0);
    if (score == 0) return;
    Root::Managers::ScoreManager()->AddScore(score, object);
    TM_Managers::UIManager()->ShowScoreLabel(score, object, false);
}

Root::TipPlace TM_OrderTarget::TipPlace() const {
    return bubbleSpeaker ? bubbleSpeaker->tipPlace : Root::TipPlace::Down;
}

void TM_OrderTarget::ShowDirtInBubble() const {
    if (!bubbleSpeaker) return;
    if (!IsDirty) {
        if (useDirtyBubblePoint) bubbleSpeaker->ResetBubblePoint();
        // With animateFlyingItemOnClean the bubble is left standing here, and something else has
        // to hide it.
        if (!animateFlyingItemOnClean) Root::BubbleSpeaker::HideBubble(bubbleSpeaker);
        return;
    }
    // Set before the bubble is shown, so that it appears at the point for dirt; the branch for a
    // clean place takes this back.
    if (useDirtyBubblePoint) bubbleSpeaker->bubblePointTransform = dirtyBubblePoint;
    if (!useBubblePoint) return Root::BubbleSpeaker::HideBubble(bubbleSpeaker);
    // Without a certain item to ask for, an exclamation mark stands for the dirt.
    Sprite* const wanted = CleaningItem ? CleaningItem->InventorySprite() : GuestBubbles::ExclamationMark();
    GuestBubbles::Show({.BubbleSpeaker = bubbleSpeaker, .Argument = Ref<Sprite>(wanted)});
}

void TM_OrderTarget::ShowDirtInPicture() const {
    auto* const picture = object->Get<engine::SpriteRenderer>();
    // Two ways that exclude each other: either the place's own sprite is swapped, or a separate
    // renderer is laid over it. With spriteSwapForDirty set, dirtySpriteRenderer is left as it is.
    if (spriteSwapForDirty && picture)
        picture->sprite = IsDirty ? dirtySprite : cleanSprite;
    else if (!spriteSwapForDirty && dirtySpriteRenderer)
        dirtySpriteRenderer->SetEnabled(IsDirty);
}

}  // namespace TimeManagement
