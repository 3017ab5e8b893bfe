#pragma once

#include "game/timemanagement/floor/service/TM_InteractableObject.h"

namespace Root {
class BubbleCanvas;
class ROOT_FlyingCanvas;
}  // namespace Root

namespace TimeManagement {

class Item;
class ItemCooker;
class OperativeTarget;
class TM_Customer;
class TM_Operative;
class TM_RestockReward;
class TM_Stocker;

/// What working at a station brings about: a good flies into the worker's hands or to a guest, something compound
/// grows by an ingredient, a stock is filled up. ItemMaker decides which of these happens.
class ItemMakerEffects : public TM_InteractableObject {
    DESCRIBED(ItemMakerEffects, TM_InteractableObject)
public:
    /// The good on the same object: what the station is called by.
    TimeManagement::Item* Item() const;
    TM_Stocker* Stocker() const { return stocker; }
    bool IsStocker() const { return stocker; }
    TM_Operative* Operative() const { return operative; }  ///< who works here, or did last
    TimeManagement::OperativeTarget* OperativeTarget() const { return operativeTarget; }

    // Something compound, in a bubble with what it has so far
    void StartCompound(TimeManagement::Item* stationItem, TimeManagement::Item& output);
    void AddCompound(TimeManagement::Item* stationItem, TimeManagement::Item& output, bool closeAfterCombine);
    void FinishCompound(TimeManagement::Item* stationItem, TimeManagement::Item* input,
                        TimeManagement::Item& output, TM_Customer* customer, bool doNotAddToInventory);
    void FinishCooking(TimeManagement::Item* stationItem, TimeManagement::Item* input, TimeManagement::Item& output,
                       TM_Customer* customer);
    void StartCooker(ItemCooker& cooker, TimeManagement::Item& item);

    /// At once; only its picture takes the time of a flight.
    void AddItemToInventory(TimeManagement::Item& output, TimeManagement::Item* input);
    void SendAutoServeItem(TimeManagement::Item& item, TM_Customer* customer);
    void RestockStocker(TM_Stocker& stocker, TimeManagement::Item& item);
    /// Shows where it is filled up.
    void PlayAnimationForEmptyStocker();

protected:
    /// Who carries what all workers fetch.
    TM_Operative& Carrier() const;
    bool HasRoom() const;
    void ReportFullInventory() const;
    /// None for a station that is worked at without a minigame.
    const TM_RestockReward* RestockReward() const;

    Ref<TM_Stocker> stocker;
    Ref<TM_Operative> operative;
    Ref<TimeManagement::OperativeTarget> operativeTarget;

private:
    int RestockAmount(const TM_Stocker& filled) const;
    void OnFlyServeActionCallback(TM_Customer& customer, TimeManagement::Item& item);
    Routine SpawnRestockerFlyingItems(Ref<TM_Stocker> filled, Ref<TimeManagement::Item> item, int count);
    static Routine BlinkForTime(Ref<TimeManagement::OperativeTarget> restocker, float seconds);

    mutable Ref<TimeManagement::Item> _item;
};

}  // namespace TimeManagement
