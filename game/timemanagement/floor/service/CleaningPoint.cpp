/*
 * Has a place cleaned, or its key returned and the place removed, and then lets the next guest
 * come. StartCleaning stores the callback and runs Clean, which uses up the cleaning item if the
 * place needs one, waits out the time, and ends in MakeClean and OnCleanFinish. SelfClean goes
 * straight to that same end without the wait. MakeClean comes first in both, since OnCleanFinish
 * may destroy the object. EndVisit empties the stored callback as it hands it on, so it can't run
 * twice.
 */
#include "game/timemanagement/floor/service/CleaningPoint.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemFlight.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/floor/service/TM_KeySetter.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/ItemView.h"

namespace TimeManagement {

DESCRIBE(CleaningPoint) {
    FIELDS(cleaner, cleanAnimation, destroyAfterClean);
}

void CleaningPoint::Started() {
    OperativeTarget::Started();
    orderTarget = object->Get<TM_OrderTarget>();
    _bubbleSpeaker = object->Get<Root::BubbleSpeaker>();
}

bool CleaningPoint::NeedsCleaning() const {
    // A cleanable place has to be dirty; a removeable one qualifies as soon as nobody holds it,
    // dirty or not.
    return orderTarget && ((orderTarget->cleanable && orderTarget->IsDirty) ||
                           (orderTarget->removeable && !orderTarget->IsReserved()));
}

bool CleaningPoint::IsValidOperativeForCleaning(const TM_Operative& worker) const {
    const TM_Operative* const own = Floor::Now()->GetOperativeByRole(cleaner);
    // When nobody on the floor has the role of the cleaner, any worker will do.
    return !own || own == &worker;
}

float CleaningPoint::GetOrderTargetCleaningTime() const {
    // With a parent, the time is looked up for the parent's object, not for this one.
    const CleaningPoint& named = _cleaningServicePointParent ? *_cleaningServicePointParent : *this;
    return Root::Managers::BalanceManager()->GetValueForObject(TM_MasterValuesNames::OPERATIVE_CLEAN_TIME,
                                                               *named.object);
}

bool CleaningPoint::TryGetCleaningItemModifier(const Item* cleaningItem, float& factor) {
    // Stays -1 without an item. A factor of 0 or less is refused too, so it can't cut the cleaning
    // time to nothing.
    factor = -1;
    if (!cleaningItem) return false;
    factor = Root::Managers::BalanceManager()->GetValueForObject(TM_MasterValuesNames::CLEANING_TIME_MODIFIER,
                                                                 *cleaningItem->object);
    return factor > 0;
}

void CleaningPoint::StartCleaning(TM_Operative& worker, Callback onFinish) {
    // Stored before the routine starts, because Clean can end without any wait and then needs it.
    _currentOnCleanFinishAction = std::move(onFinish);
    Root::GameplayRoutines::TryStartGameplayCoroutine(*this, Clean(&worker), cleaning);
}

Routine CleaningPoint::Clean(Ref<TM_Operative> worker) {
    Item* const item = orderTarget->CleaningItem;
    // Without the needed item the place stays as it is, but the visit still ends properly and the
    // callback is handed on.
    if (item && !worker->HasInventoryItem(item)) {
        EndVisit();
        co_return;
    }
    orderTarget->IsBeingCleaned = true;
    float seconds = GetOrderTargetCleaningTime();
    // With 4 seconds and a factor of 0.5, 2 remain; without a usable factor it stays at 4.
    if (float factor = 1; TryGetCleaningItemModifier(item, factor)) seconds *= factor;
    if (item) {
        // Looks up the slot of the item in the inventory, so it has to come before the item is
        // removed from there.
        FlyCleaningItem(*item);
        auto* const minigame = item->IsMinigame() ? item->object->Get<Root::MinigameLauncher>() : nullptr;
        if (minigame) minigame->OnActionStart(*worker->object, {}, {});
        worker->RemoveInventoryItem(item, -1);
    }
    const InteractionType bonusType = item ? InteractionType::Service : InteractionType::Cleaning;
    PlayInteractionAnimation(*worker, cleanAnimation);
    TM_Managers::EventManager()->CleanStarted.Raise(orderTarget);
    // When the item is to fly, the bubble is its goal, and hiding it is left to the landing.
    if (!orderTarget->animateFlyingItemOnClean) Root::BubbleSpeaker::HideBubble(_bubbleSpeaker);
    // The time is tested before each wait, so 0 seconds finish without a frame in between.
    for (; seconds > 0; co_await NextFrame()) seconds -= Floor::Delta();
    MakeClean();
    OnCleanFinish(bonusType);
}

void CleaningPoint::FlyCleaningItem(Item& item) {
    InventoryView* const inventory = InventoryView::Shown();
    const ItemView* const slot = inventory ? inventory->GetSlotWithItem(&item) : nullptr;
    if (!orderTarget->animateFlyingItemOnClean || !slot) return;
    constexpr float seconds = 0.3F;
    const Root::Bubble* const bubble = _bubbleSpeaker ? _bubbleSpeaker->bubble.Get() : nullptr;
    FlyGood(
        item, slot->object->transform.WorldPosition(),
        (bubble ? bubble->object : object)->transform.WorldPosition(), Root::FadeType::None,
        [self = Ref(this), item = Ref(&item)] {
            // The point or the item may be gone by the time of the landing.
            if (!self || !item) return;
            self->OnItemDelivered(*item);
            Root::BubbleSpeaker::HideBubble(self->_bubbleSpeaker);
        },
        Root::FlyingAnimationType::NONE, seconds);
}

void CleaningPoint::MakeClean() {
    TM_Managers::GameplayCore()->SetCleaningFlag();
    orderTarget->SetDirty(false);
    orderTarget->IsBeingCleaned = false;
    // A place with a key calls nobody yet: ReturnKey decides whether it disappears or goes on
    // serving.
    if (!orderTarget->IsReserved() && !orderTarget->key) orderTarget->CallCustomerFromQueue();
}

void CleaningPoint::ReturnKey() {
    if (!orderTarget || !orderTarget->key) return;
    // When the key can't be returned, the place stays, and the call that MakeClean left out is
    // made here.
    if (!TM_KeySetter::TryReturnKey(*orderTarget->key, object->transform.WorldPosition()))
        return orderTarget->CallCustomerFromQueue();
    // Taken out of the order points and the schedules before it is destroyed, so that neither
    // guests nor workers are sent to it.
    std::erase(TM_Managers::OrderManager()->orderPoints, orderTarget);
    for (const Ref<TM_Operative>& worker : Floor::Now()->operatives)
        if (worker) worker->DeleteTargetFromSchedule(this);
    object->SetActive(false);
    object->Destroy();
    TM_Managers::EventManager()->ServicePointDespawned.Raise(dynamic_cast<TM_ServicePoint*>(this));
}

/// What goes has gone before the worker goes on, who may be planned here once more.
void CleaningPoint::OnCleanFinish(InteractionType bonusType) {
    if (operative) operative->CheckSeriesBonus(bonusType);
    ReturnKey();
    if (destroyAfterClean) object->Destroy();
    EndVisit();
}

void CleaningPoint::EndVisit() {
    HandlePostInteractionTarget(InteractionType::Default, false);
    // The member is empty before the callback runs, so a callback that starts a new cleaning can
    // store its own.
    Finish(std::exchange(_currentOnCleanFinishAction, {}));
}

void CleaningPoint::SelfClean(Callback onFinish) {
    // A cleaning in progress is broken off and its callback settled first; only then is there room
    // for the new one.
    cleaning.Stop();
    Finish(std::exchange(_currentOnCleanFinishAction, {}));
    if (!orderTarget) return;
    // Noted while the place is still as it was, because the kind of bonus depends on it.
    const bool neededItem = orderTarget->CleaningItem;
    MakeClean();
    Root::BubbleSpeaker::HideBubble(_bubbleSpeaker);
    _currentOnCleanFinishAction = std::move(onFinish);
    OnCleanFinish(neededItem ? InteractionType::Service : InteractionType::Cleaning);
}

}  // namespace TimeManagement
