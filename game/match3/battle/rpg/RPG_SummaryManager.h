#pragma once

#include "game/level/summary/ROOT_SummaryManager.h"

namespace RPG {

/// After a fight, what was won in it stands where other summaries have their stars, and who has won it beside that.
class RPG_SummaryManager : public Root::ROOT_SummaryManager {
    DESCRIBED(RPG_SummaryManager, Root::ROOT_SummaryManager)
public:
    void ShowSummaryPopup(const Root::LevelRewardData& rewards) override;

protected:
    void PrepareMainRewards(const Root::LevelRewardData& rewards) override;
    void PrepareAdditionalRewards(const Root::LevelRewardData&) override {}  // they are the main ones

private:
    void PrepareGainedItemInfo(const Root::LevelRewardData& rewards) const;
    void ShowWinner(int player) const;
};

}  // namespace RPG
