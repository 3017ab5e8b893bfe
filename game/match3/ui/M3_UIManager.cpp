/*
 * Looks up objective widgets on the HUD now shown, either by their type or by the goal they stand
 * for. Both searches walk the same list from Goals and tell the widgets apart by dynamic_cast,
 * passing over those of another type.
 */
#include "game/match3/ui/M3_UIManager.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_Objective.h"
#include "game/match3/ui/M3_GoalUI.h"
#include "game/match3/ui/M3_TurnLimitObjectiveUI.h"

namespace Match3 {

M3_LOCATED_AS(UIManager, M3_UIManager)

DESCRIBE(M3_UIManager) {}

M3_HUD::Widgets M3_UIManager::Goals() const {
    // Without a menu or a HUD the list is empty, so both callers simply loop over nothing.
    const M3_HUD* const hud = InGameMenu() ? InGameMenu()->CurrentHUD() : nullptr;
    return hud ? hud->ObjectivesUI() : M3_HUD::Widgets();
}

M3_TurnLimitObjectiveUI* M3_UIManager::TurnLimit() const {
    for (const Ref<Root::ROOT_ObjectivesUI>& widget : Goals())
        if (auto* const turns = dynamic_cast<M3_TurnLimitObjectiveUI*>(widget.Get())) return turns;
    return nullptr;
}

// Goals are compared by address, so a copy of an objective matches no widget.
void M3_UIManager::Gather(const M3_Objective& objective, const Vector3& from) const {
    for (const Ref<Root::ROOT_ObjectivesUI>& widget : Goals())
        if (auto* const goal = dynamic_cast<M3_GoalUI*>(widget.Get()); goal && goal->Objective() == &objective)
            goal->Gather(from);
}

}  // namespace Match3
