/*
 * Builds order places during play, each a copy of the template that belongs to a key item. GetSlot
 * finds a free slot; SetKey puts the copy into it, hands over the slot's settings, registers the
 * place with the order manager and starts its appearance. The copy is put together while switched
 * off and gets its links before Init. keys and orderTargetTemplates are matched by index, so both
 * lists must be in the same order.
 */
#include "game/timemanagement/floor/guests/TM_OrderTargetVariantSwitch.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/OrderTargetSlot.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemFlight.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"

namespace TimeManagement {

DESCRIBE(TM_OrderTargetVariantSwitch) {
    FIELDS(keys, orderTargetTemplates, orderTargetSlots);
}

OrderTargetSlot* TM_OrderTargetVariantSwitch::GetSlot() const {
    // The first free slot in list order wins. The result is null when none is free, and SetKey
    // takes a reference, so callers have to test it first.
    const auto free =
        std::ranges::find_if(orderTargetSlots, [](const auto& slot) { return slot && slot->IsFree(); });
    return free == orderTargetSlots.end() ? nullptr : free->Get();
}

void TM_OrderTargetVariantSwitch::SetKey(const Vector3& setterPosition, Item& key, OrderTargetSlot& slot) {
    const auto index = static_cast<std::size_t>(std::ranges::find(keys, Ref(key)) - keys.begin());
    // An unknown key gives keys.size() and is turned away. The second test covers a shorter list
    // of templates: with 3 keys and 2 templates, the key at index 2 does nothing.
    if (index >= keys.size() || index >= orderTargetTemplates.size()) return;
    Object& wrapping = Object::Create(key.object->Name() + " place", slot.object);
    wrapping.SetActive(false);  // so that it is complete before it comes to life
    TM_OrderTarget* const place = orderTargetTemplates[index].Copy(&wrapping);
    // The slot has not been taken yet, so after a failed copy only the wrapping has to go.
    if (!place) return wrapping.Destroy();
    AddServicePoint(*place->object, slot);
    // Switched off by itself before it leaves the inactive wrapping, or the move to the slot could
    // bring it to life too early.
    place->object->SetActive(false);
    place->object->SetParent(slot.object, engine::Keep::Local);
    wrapping.Destroy();
    place->object->Prepare();

    slot.Take(*place);
    place->terminal = slot.terminal;
    place->actionObjects = slot.actionObjects;
    place->key = key;
    place->queueDestination = !slot.queueTargets.empty();
    TakeCleaningItems(*place);
    // Init comes after the links and the cleaning items, and before the place joins orderPoints,
    // so that nobody finds it there half set up.
    place->Init();
    TM_Managers::OrderManager()->orderPoints.emplace_back(place);
    Appear(setterPosition, key, slot);
    TM_Managers::EventManager()->OnOrderTargetSpawned(this, place);
    if (TM_Operative* const worker = Floor::Now()->GetOperativeByRole(place->ServicePoint()->operativeRole))
        worker->CheckSeriesBonus(InteractionType::Service);
}

/// As the slot has it.
void TM_OrderTargetVariantSwitch::AddServicePoint(Object& place, const OrderTargetSlot& slot) {
    auto& made = place.Add<TM_ServicePoint>();
    const auto* const model = slot.object->Get<TM_ServicePoint>();
    // The component is added in any case, because SetKey relies on the place having one. Without a
    // model on the slot it keeps its defaults.
    if (!model) return;
    made.workDirection = model->workDirection;
    made.workAnimation = model->workAnimation;
    made.operativeRole = model->operativeRole;
    made.autoBill = model->autoBill;
    made.cleaner = model->cleaner;
    made.postInteractionTarget = model->postInteractionTarget;
    made.destroyAfterClean = model->destroyAfterClean;
}

/// What the level has of them.
void TM_OrderTargetVariantSwitch::TakeCleaningItems(TM_OrderTarget& place) const {
    const auto* const own = object->Get<TM_OrderTarget>();
    // The items come from an order target on the switch's own object. Those available on this
    // level are appended to what the template brought; without such a target the template's stay
    // as they are.
    if (!own) return;
    std::ranges::copy_if(own->cleaningItems, std::back_inserter(place.cleaningItems), [](const Ref<Item>& item) {
        return item && Floor::Now()->IsItemAvailable(item->object->Name());
    });
}

void TM_OrderTargetVariantSwitch::Appear(const Vector3& setterPosition, const Item& key, OrderTargetSlot& slot) {
    // With an Animator the trigger shows the arrival and the key doesn't fly; the slot's first
    // child takes on the look of the new place beforehand. Otherwise the key flies from the setter
    // to the slot, and the flight's callback opens it.
    if (auto* const animator = slot.object->Get<Animator>()) {
        const auto& parts = slot.object->Children();
        auto* const picture = parts.empty() ? nullptr : parts.front()->Get<engine::SpriteRenderer>();
        const auto* const look = slot.orderTarget->object->Get<engine::SpriteRenderer>();
        if (picture && look) picture->sprite = look->sprite;
        return animator->SetTrigger("on_spawn_trigger");
    }
    // Held as a Ref and tested, because the slot may be gone by the time the flight calls back.
    const auto open = [slot = Ref(slot)] {
        if (slot) slot->Open();
    };
    FlyGood(key, setterPosition, slot.object->transform.WorldPosition(), Root::FadeType::None, open);
}

}  // namespace TimeManagement
