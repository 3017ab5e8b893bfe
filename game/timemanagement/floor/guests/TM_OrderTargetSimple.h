#pragma once

#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace TimeManagement {

/// A place where guests want one thing that a worker does for them on the spot. Nothing has to be fetched. What
/// hearts a guest brings along are put aside meanwhile.
class TM_OrderTargetSimple : public TM_OrderTarget {
    DESCRIBED(TM_OrderTargetSimple, TM_OrderTarget)
public:
    Ref<Sprite> serviceIcon;          ///< in the guest's bubble
    bool hideWhenNoOrder = false;     ///< it can be seen and tapped only while somebody wants it
    bool forceClickPriority = false;  ///< a tap that reaches it is meant for it, whatever else lies there

    void Init() override;
    void Interact(Root::ROOT_PathWalker& walker, std::function<void()> onFinish) override;
    std::vector<Ref<Item>> GetOrderItems() const override { return {}; }
    bool HasServed(const TM_Customer&) const override { return Served; }
    bool HasOwnPatience() const override { return true; }

    Routine Occupy() override;
    Routine Order() override;
    Routine TimeoutOrder() override { return Order(); }

private:
    void Show(bool visible) const;
    void ShowRequest(TM_Customer& customer) const;
    Routine WaitForService(Ref<TM_Customer> customer);
    Routine FinishService(Ref<TM_Customer> customer);
    void SendOn(TM_Customer& customer);

    float _initialSatisfaction = 0;  ///< of its guest, on arrival
};

}  // namespace TimeManagement
