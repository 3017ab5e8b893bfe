#include "game/match3/ui/boosters/M3_BoostersPanel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/boosters/BoosterSwapAction.h"
#include "game/match3/ui/boosters/M3_BoosterToggle.h"

namespace Match3 {

DESCRIBE(M3_BoostersPanel) {
    FIELDS(boosters, typesToRemove);
}

void M3_BoostersPanel::Created() {
    Root::Managers::EventManager()->BriefingStartButtonClicked.Connect(this,
                                                                       &M3_BoostersPanel::CreateBoostersActions);
}

void M3_BoostersPanel::Hide() {
    ROOT_BoostersPanel::Hide();
    frameOfHiding = engine::Time::Frame();
}

/// The briefing closes just before it tells of the click. Those of other genres have nothing to do with this.
void M3_BoostersPanel::CreateBoostersActions() {
    if (frameOfHiding != engine::Time::Frame()) return;
    auto& actions = M3_Managers::PiecesManager()->AdditionalStartingActions;
    actions.clear();  // of a level that was left before its board came
    std::vector<Ref<M3_SwapRandomBoosterToggle>> chosen = boosters;
    std::erase_if(chosen, [](const auto& toggle) { return !toggle || !toggle->IsActive() || !toggle->pieceToAdd; });
    if (!chosen.empty()) actions.push_back(std::make_shared<BoosterSwapAction>(typesToRemove, std::move(chosen)));
}

}  // namespace Match3
