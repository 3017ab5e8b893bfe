#pragma once

#include "game/mechanics/BaseBriefingManager.h"

namespace Merge {

/// The briefing of a merge level shows what every briefing shows, and nothing more.
class MRG_BriefingManager : public Mechanics::BaseBriefingManager {
    DESCRIBED(MRG_BriefingManager, Mechanics::BaseBriefingManager)
public:
    Rewards PrepareAndSpawnMainRewards(const Root::ROOT_LevelData&, Root::ROOT_BriefingPopup&, Root::Difficulty,
                                       const std::string&) override {
        return {};
    }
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
};

}  // namespace Merge
