#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class LevelRewardData;

/// Shows how a level went. It can't yet: the level is left at once.
class ROOT_SummaryManager : public Component {
    DESCRIBED(ROOT_SummaryManager, Component)
public:
    bool SeenSummary = false;

    virtual void Init() {}
    /// Whoever plays leaves the summary by a button, which asks the level launcher for what follows.
    virtual void ShowSummaryPopup(const LevelRewardData& rewards);
    /// Earns and shows what the multiplier adds to the coins of the level.
    void SetCoinBonus(float multiplier, bool animatePile) { (void)multiplier, (void)animatePile; }
};

}  // namespace Root
