#pragma once

#include "engine/scene/Template.h"
#include "game/core/genre/IBriefingManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Root {
class ROOT_Objective;
class SideGoalPanel;
}  // namespace Root

namespace Mechanics {

/// The base of what a genre puts into the briefing before its levels: the stars as the player has earned them, and
/// what there is to reach for the crown. A genre adds what else its levels have.
class BaseBriefingManager : public MechanicComponent, public IBriefingManager {
    DESCRIBED(BaseBriefingManager, MechanicComponent)
public:
    Template<Root::SideGoalPanel> sideGoalPanelPrefab;

    void Started() override;
    void PrepareMechanicBriefingData(const std::string& levelId) final;
    Rewards PrepareAndSpawnMainRewards(const Root::ROOT_LevelData& data, Root::ROOT_BriefingPopup& popup,
                                       Root::Difficulty difficulty, const std::string& levelId) override;
    Rewards PrepareAndSpawnBonusRewards(const Root::LevelData&, Root::ROOT_BriefingPopup&, Root::Difficulty,
                                        const std::string&) override {
        return {};
    }
    Rewards PrepareAndSpawnAdditionalRewards(const Root::LevelData&, Root::ROOT_BriefingPopup&, Root::Difficulty,
                                             const std::string&) override {
        return {};
    }
    void PreparePopupUI(Root::ROOT_BriefingPopup&, const std::string&) override {}
    void OnBriefingOpenAction(const std::string&) override {}
    void OnBriefingClosedAction() override {}

protected:
    /// As it looks for the difficulty at which it was earned; below 0 it never was. None without a pool for it.
    static Root::RewardPlaceHolder* TakeReward(const std::string& rewardId, int earned);
    /// It stands in its place now.
    virtual void PresentReward(Root::RewardPlaceHolder& reward) const;
    /// What there is to reach for the crown; nothing for a level without such a goal.
    void ShowSideGoal(const Root::ROOT_BriefingPopup& popup, const Root::ROOT_Objective* goal) const;

    std::string _location;  ///< of the level whose briefing was prepared last
};

}  // namespace Mechanics
