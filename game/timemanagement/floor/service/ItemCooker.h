#pragma once

#include "game/timemanagement/floor/service/ItemMaker.h"

namespace engine {
class SpriteRenderer;
}

namespace TimeManagement {

/// A station that needs time, and burns what nobody fetches. No level has one yet, so it never starts.
class ItemCooker : public ItemMaker {
    DESCRIBED(ItemCooker, ItemMaker)
public:
    enum class State { Idle = 0, Cooking = 1, Done = 2, Burned = 3, BeforeBurned = 4 };

    bool holdOperativeForCooking = false;
    Ref<Object> TriggerOfCurrentCooker;
    Ref<TimeManagement::Item> receivedItem;

    State CurrentState() const { return State::Idle; }
    void ResetCooker() {}
    void StopCooker() {}
    using ItemMaker::OnActionEnd;
    void OnActionEnd(TM_Operative&, engine::SpriteRenderer*) {}
    const TM_Recipe* GetRecipeForInputItem(const TimeManagement::Item*) const override { return nullptr; }
};

}  // namespace TimeManagement
