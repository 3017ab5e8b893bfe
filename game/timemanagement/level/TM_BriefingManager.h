#pragma once

#include "game/mechanics/BaseBriefingManager.h"

namespace TimeManagement {

/// What the briefing shows of a level in which guests are served: its stars, the hidden animal and the side goal,
/// each as the player has earned it.
class TM_BriefingManager : public Mechanics::BaseBriefingManager {
    DESCRIBED(TM_BriefingManager, Mechanics::BaseBriefingManager)
public:
    Rewards PrepareAndSpawnBonusRewards(const Root::LevelData& data, Root::ROOT_BriefingPopup& popup,
                                        Root::Difficulty difficulty, const std::string& levelId) override;
    void PreparePopupUI(Root::ROOT_BriefingPopup& popup, const std::string& levelId) override;

protected:
    void PresentReward(Root::RewardPlaceHolder& reward) const override;

private:
    bool HidesCritter(const std::string& levelId) const;
};

}  // namespace TimeManagement
