/*
 * Finds the turn limit widget among those of the current HUD.
 */
#include "game/match3/presentation/M3_UIManager.h"

#include "engine/data/Describe.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/presentation/M3_TurnLimitObjectiveUI.h"

namespace Match3 {

M3_LOCATED_AS(UIManager, M3_UIManager)

DESCRIBE(M3_UIManager) {}

M3_TurnLimitObjectiveUI* M3_UIManager::TurnLimit() const {
    const M3_HUD* const hud = InGameMenu() ? InGameMenu()->CurrentHUD() : nullptr;
    if (!hud) return nullptr;
    // The cast gives null for an empty slot as well as for another kind of widget, so both are
    // passed over and the first match wins.
    for (const Ref<Root::ROOT_ObjectivesUI>& widget : hud->ObjectivesUI())
        if (auto* const turns = dynamic_cast<M3_TurnLimitObjectiveUI*>(widget.Get())) return turns;
    return nullptr;
}

}  // namespace Match3
