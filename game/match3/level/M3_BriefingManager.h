#pragma once

#include "engine/scene/Template.h"
#include "game/mechanics/BaseBriefingManager.h"

namespace Root {
class ExternalPanel;
class ROOT_SlotsPanel;
}  // namespace Root

namespace Match3 {

/// The briefing of a match-3 level: its stars, its side goal, and a panel of the genre's own, if it has one.
class M3_BriefingManager : public Mechanics::BaseBriefingManager {
    DESCRIBED(M3_BriefingManager, Mechanics::BaseBriefingManager)
public:
    Template<Root::ExternalPanel> additionalPanelPrefab;
    Template<Root::ROOT_SlotsPanel> slotsPanelPrefab;  ///< for what a chosen character takes along

    void PreparePopupUI(Root::ROOT_BriefingPopup& popup, const std::string& levelId) override;
    void OnBriefingOpenAction(const std::string& levelId) override;
    void OnBriefingClosedAction() override;

private:
    void PrepareCharacterSlots(const Root::ROOT_BriefingPopup& popup) const;

    Ref<Root::ExternalPanel> spawnedPrefab;
};

}  // namespace Match3
