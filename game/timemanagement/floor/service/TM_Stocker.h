#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class SpriteRenderer;
}

namespace TimeManagement {

class Item;
class ItemMaker;

/// Counts and shows what a station has left. Each take uses one; restockers fill it up again.
class TM_Stocker : public Component {
    DESCRIBED(TM_Stocker, Component)
public:
    int incrementValue = 1;
    bool flyingItemsCountDependentOnIncrement = true;  ///< a picture flies for each
    float flyingItemDelay = 0.1F;
    int initialCount = 3;  ///< for the scene; levels begin with what the balance says
    int maxCount = 5;
    bool autoScheduleRestock = false;  ///< whoever fills it up goes on until it is full
    bool visibleWhenEmpty = true;
    std::vector<Ref<ItemMaker>> restockers;
    Ref<Object> emptyStockerObject;   ///< seen when nothing is left
    std::vector<Ref<Object>> pieces;  ///< so many are seen as there are left

    void Created() override;
    /// Full as at the start of a level.
    void Init();

    int Count() const { return count; }
    int MaxCount() const { return maxCount; }
    Item* EmptyStockerItem() const;
    virtual void Increment(int amount);
    void Increment() { Increment(incrementValue); }
    /// What can be restored comes back when the worker's compound fails.
    virtual void Decrement(int amount, bool canBeRestored);
    /// Its restockers take something away in place of filling it up.
    virtual bool IsEmptiedByWork() const { return false; }
    /// As a level's script says.
    void SetCounter(int value);
    void OnStockerCompoundFailed();
    void ResetUsedForCompoundCounter() { usedForCurrentCompound = 0; }
    void RefreshDisplay();
    /// What it is a stock of.
    std::vector<Item*> Items() const;
    /// The first station that fills it up; none when it has to do without.
    ItemMaker* TryGetRestockingItemMaker() const;

private:
    void CheckEmptyStockerObject() const;

    Ref<engine::SpriteRenderer> spriteRenderer;
    int count = 0;
    int usedForCurrentCompound = 0;
};

}  // namespace TimeManagement
