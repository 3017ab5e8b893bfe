#pragma once

#include <vector>

#include "game/ui/level/ROOT_HUD.h"

namespace Match3 {

class M3_Objective;

/// What stands beside the board: the goals, the moves that are left, the score, and a way to hints.
class M3_HUD : public Root::ROOT_HUD {
    DESCRIBED(M3_HUD, Root::ROOT_HUD)
public:
    Ref<engine::Button> hintButton;
    std::vector<Ref<Root::ROOT_ObjectivesUI>> defaultObjectivesUI;  ///< one for each goal, in their order

    const std::vector<Ref<Root::ROOT_ObjectivesUI>>& ObjectivesUI() const { return defaultObjectivesUI; }
    void InitObjectivesUI(const std::vector<M3_Objective*>& objectives);
    void SetObjectiveCompleted(Root::ROOT_Objective& objective, bool success) override;

protected:
    void OnGameplayStart() override;
};

}  // namespace Match3
