#pragma once

#include "game/mechanics/BaseBriefingManager.h"

namespace Match3 {

/// The briefing of a match-3 level shows what every briefing shows, and nothing more.
class M3_BriefingManager : public Mechanics::BaseBriefingManager {
    DESCRIBED(M3_BriefingManager, Mechanics::BaseBriefingManager)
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

}  // namespace Match3
