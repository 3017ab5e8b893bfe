#pragma once

#include "engine/scene/Template.h"
#include "game/mechanics/BaseBriefingManager.h"

namespace Root {
class ExternalPanel;
}  // namespace Root

namespace Match3 {

/// The briefing of a match-3 level: its stars, its side goal, and a panel of the genre's own, if it has one.
class M3_BriefingManager : public Mechanics::BaseBriefingManager {
    DESCRIBED(M3_BriefingManager, Mechanics::BaseBriefingManager)
public:
    Template<Root::ExternalPanel> additionalPanelPrefab;

    void PreparePopupUI(Root::ROOT_BriefingPopup& popup, const std::string& levelId) override;
    void OnBriefingOpenAction(const std::string& levelId) override;
    void OnBriefingClosedAction() override;

private:
    Ref<Root::ExternalPanel> spawnedPrefab;
};

}  // namespace Match3
