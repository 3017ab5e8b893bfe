#pragma once

#include <functional>

#include "game/Forward.h"
#include "game/ui/counters/ROOT_AmountResourceCounter.h"

namespace Root {

/// A currency of the player in the summary. It begins with what there was before the level, and counts what comes
/// flying: always up to what the player has, less what is still on its way.
class ROOT_SummaryCurrencyLabel : public ROOT_AmountResourceCounter {
    DESCRIBED(ROOT_SummaryCurrencyLabel, ROOT_AmountResourceCounter)
public:
    Ref<engine::Text> currencyCount;
    Ref<engine::Text> gain;  ///< what the level has brought, on a tag of its own

    void Created() override;
    ROOT_ResourceId ResourceId() const override { return ROOT_ResourcesIds::Virtual; }
    void Toggle(bool show);
    void SetCurrencyCount(int count);
    /// Nothing for 0.
    void ShowGain(std::uint32_t amount);
    /// Counts what has arrived; the difference is still to come.
    Routine PlayAnimations(int count, float delay, int diffInResources, std::function<void()> callback = {});
    /// All that has arrived, at once.
    void Refresh() override;
    /// Nothing more is to come.
    void Settle();
    float GetResourceChangeDuration(int change) override;

private:
    std::uint32_t toCome = 0;
};

}  // namespace Root
