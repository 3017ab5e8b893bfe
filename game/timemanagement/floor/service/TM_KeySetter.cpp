/*
 * Gives a hook's key to the variant switch and brings it back later. OnActionEnd takes one from
 * the stocker on the same object, if there is one, and passes the key on with the slot;
 * TryReturnKey finds the hook by the identity of the item.
 */
#include "game/timemanagement/floor/service/TM_KeySetter.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetVariantSwitch.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemFlight.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

DESCRIBE(TM_KeySetter) {
    FIELDS(variantSwitch);
}

Item* TM_KeySetter::Key() const {
    return object->Get<Item>();
}

bool TM_KeySetter::SuccessAvailable() const {
    const auto* const stocker = object->Get<TM_Stocker>();
    // A hook without a stocker doesn't run out.
    return variantSwitch && variantSwitch->GetSlot() && (!stocker || stocker->Count() > 0);
}

void TM_KeySetter::OnActionEnd(Object&) {
    // Asked again here, because GetSlot is dereferenced below and must still give a slot.
    if (!SuccessAvailable() || !Key()) return;
    if (auto* const stocker = object->Get<TM_Stocker>()) stocker->Decrement(1, false);
    variantSwitch->SetKey(object->transform.WorldPosition(), *Key(), *variantSwitch->GetSlot());
}

bool TM_KeySetter::TryReturnKey(Item& key, const Vector3& from) {
    for (const TM_KeySetter* const hook : engine::FindAll<TM_KeySetter>()) {
        auto* const stocker = hook->Key() == &key ? hook->object->Get<TM_Stocker>() : nullptr;
        if (!stocker) continue;
        // The stocker is held by a Ref and tested, as it may be gone when the flight calls back.
        const auto hang = [stocker = Ref(stocker)] {
            if (stocker) stocker->Increment(1);
        };
        FlyGood(key, from, hook->object->transform.WorldPosition(), Root::FadeType::None, hang);
        return true;
    }
    return false;
}

}  // namespace TimeManagement
