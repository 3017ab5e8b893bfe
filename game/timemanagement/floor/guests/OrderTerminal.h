#pragma once

#include <vector>

#include "game/timemanagement/floor/service/TM_InteractableObject.h"

namespace Root {
class Bubble;
}

namespace TimeManagement {

class TM_OrderTarget;

/// A bell for several places: guests who know what they want ring, and a worker who comes here hears all of them at
/// once. They don't wait for ever.
class OrderTerminal : public TM_InteractableObject {
    DESCRIBED(OrderTerminal, TM_InteractableObject)
public:
    void RegisterOrderTarget(TM_OrderTarget& place) { _pendingOrderTargets.emplace_back(&place); }
    void ResetTerminal();

    void Started() override { ResetTerminal(); }
    void Update() override;
    void OnActionEnd(Object& source) override;
    bool SuccessAvailable() const override { return !_pendingOrderTargets.empty(); }

private:
    using Places = std::vector<Ref<TM_OrderTarget>>;

    /// Those whose guests still wait, who then no longer do.
    Places TakePending();
    void Call();

    Places _pendingOrderTargets;
    Ref<Root::Bubble> _bubble;
    bool _isActive = false;
    float _satisfaction = 0;
};

}  // namespace TimeManagement
