#pragma once

#include <vector>

#include "game/ui/level/ROOT_HUD.h"

namespace Root {
class ROOT_ObjectivesPanel;
}

namespace Match3 {

class M3_BoosterSwappingPanel;
class M3_Objective;

/// What stands beside the board: the goals, the moves that are left, the score, and a way to hints.
class M3_HUD : public Root::ROOT_HUD {
    DESCRIBED(M3_HUD, Root::ROOT_HUD)
public:
    using Widgets = std::vector<Ref<Root::ROOT_ObjectivesUI>>;

    Ref<engine::Button> hintButton;
    Ref<Object> boosters;         ///< their buttons
    Widgets defaultObjectivesUI;  ///< each goal takes the first free one of its kind
    Ref<Object> defaultObjectivesPanel;
    Ref<Root::ROOT_ObjectivesUI> sideObjectiveUI;  ///< the only one in a duel
    Ref<M3_BoosterSwappingPanel> boosterSwappingPanel;

    void Started() override;
    void Init() override;
    void Show() override;
    void Clear() override;

    void InitObjectivesUI(const std::vector<M3_Objective*>& objectives);
    /// A panel that the level brings along takes the place of the HUD's own until the next level.
    void InitObjectivesUI(Root::ROOT_ObjectivesPanel& panel);
    Widgets ObjectivesUI() const;
    void SetObjectiveCompleted(Root::ROOT_Objective& objective, bool success) override;

protected:
    void OnGameplayStart() override;

private:
    /// The level's panel, and where it belongs.
    struct CustomObjectivesPanelData {
        Ref<Root::ROOT_ObjectivesPanel> customObjectivesPanel;
        Ref<Object> parent;
        Vector2 anchoredPosition;
        Vector2 localScale;
    };

    void HideGoals();
    void ReturnCustomPanel();
    void OfferButtons() const;

    CustomObjectivesPanelData customObjectivesPanelData;
    Vector2 placeOfObjectives;  ///< also while the HUD's own panel still comes in
};

}  // namespace Match3
