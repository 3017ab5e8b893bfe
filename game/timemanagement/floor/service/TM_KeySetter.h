#pragma once

#include "game/timemanagement/floor/service/TM_InteractableObject.h"

namespace TimeManagement {

class Item;
class TM_OrderTargetVariantSwitch;

/// A hook with a key: a worker who comes here takes it to where it makes a new place for guests. It comes back when
/// that place has been cleared away.
class TM_KeySetter : public TM_InteractableObject {
    DESCRIBED(TM_KeySetter, TM_InteractableObject)
public:
    Ref<TM_OrderTargetVariantSwitch> variantSwitch;

    Item* Key() const;
    void OnActionEnd(Object& source) override;
    bool SuccessAvailable() const override;
    InteractionType GetSuccessInteractionType() const override { return InteractionType::Service; }

    /// The key leaves its place and flies home. It stays where no hook counts it.
    static bool TryReturnKey(Item& key, const Vector3& from);
};

}  // namespace TimeManagement
