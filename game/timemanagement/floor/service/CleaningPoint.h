#pragma once

#include "game/timemanagement/floor/service/OperativeTarget.h"

namespace Root {
class BubbleSpeaker;
}

namespace TimeManagement {

class Item;
class TM_OrderTarget;

/// Cleans the guests' place beside it, by a worker with the right thing in hand or by itself, and calls the next
/// guest.
class CleaningPoint : public OperativeTarget {
    DESCRIBED(CleaningPoint, OperativeTarget)
public:
    OperativeRole cleaner = OperativeRole::Main;
    std::string cleanAnimation = "clean";
    bool destroyAfterClean = false;

    void Started() override;

    bool IsValidOperativeForCleaning(const TM_Operative& worker) const;
    /// Its name says how long cleaning takes here too.
    void SetCleaningServicePointParent(CleaningPoint* parent) { _cleaningServicePointParent = parent; }
    float GetOrderTargetCleaningTime() const;
    static bool TryGetCleaningItemModifier(const Item* cleaningItem, float& factor);
    /// At once, without a worker. One who is cleaning is done.
    void SelfClean(Callback onFinish = {});
    TM_OrderTarget* OrderTarget() const { return orderTarget; }

protected:
    bool NeedsCleaning() const;
    void StartCleaning(TM_Operative& worker, Callback onFinish);
    /// The item has landed: it is ticked off wherever it is wished for.
    virtual void OnItemDelivered(Item& item) = 0;

    Ref<TM_OrderTarget> orderTarget;
    Ref<Root::BubbleSpeaker> _bubbleSpeaker;

private:
    Routine Clean(Ref<TM_Operative> worker);
    void FlyCleaningItem(Item& item);
    void MakeClean();
    /// A place that was made for its key goes with it. Without a hook for the key it takes the next guest.
    void ReturnKey();
    void OnCleanFinish(InteractionType bonusType);
    void EndVisit();

    Ref<CleaningPoint> _cleaningServicePointParent;
    Running cleaning;
    Callback _currentOnCleanFinishAction;
};

}  // namespace TimeManagement
