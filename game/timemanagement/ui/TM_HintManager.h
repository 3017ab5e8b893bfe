#pragma once

#include <vector>

#include "game/mechanics/BaseHintManager.h"

namespace TimeManagement {

class OperativeTarget;
class TM_Customer;

/// Points at the next useful tap for the guest who waits most impatiently: the fuller the floor, the earlier. It
/// stays with that guest until there is nothing more to do for them.
class TM_HintManager : public Mechanics::BaseHintManager {
    DESCRIBED(TM_HintManager, Mechanics::BaseHintManager)
public:
    struct SatisfactionThresholdData {
        RECORD(SatisfactionThresholdData)
        int customerCount = 0;  ///< with more guests than this
        float satisfactionValue = 0;
    };
    std::vector<SatisfactionThresholdData> satisfactionThresholds;

    void Started() override;
    void Prepare() override {}
    void OnUpdate() override;
    void Clear() override;

    /// Whoever has so much patience left, or less, gets a hint.
    float SatisfactionThreshold() const;

private:
    bool TryGetCustomerToHint();
    bool IsOperativeTargetScheduledByAnyActor() const;
    void HideAt(const Object* place) const;
    void HideFor(const TM_Customer* guest) const;

    Ref<TM_Customer> _hintCustomer;
    Ref<OperativeTarget> _currentHintTarget;
};

}  // namespace TimeManagement
