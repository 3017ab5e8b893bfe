/*
 * Dresses up what a producing piece does: it plays the harvest animations, adds the lives left to
 * the description and lets a new orb rise. The producing itself stays with the base class, whose
 * results these overrides extend.
 */
#include "game/merge/items/MRG_EnergyMakerNodeData.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/merge/items/MRG_ItemDescription.h"

namespace Merge {

DESCRIBE(MRG_EnergyMakerNodeData) {}

namespace {

void Play(const Ref<MRG_ClickableNode>& visual, const char* trigger) {
    if (!visual) return;
    constexpr auto own = Mechanics::AnimatorControllerEnum::CUSTOM;
    // Both triggers are cleared, the wanted one too, so that a start still pending can't play
    // after a stop, or the other way round.
    for (const char* const other : {"startHarvest", "stopHarvest"}) visual->ResetTriggerToController(other, own);
    visual->SetTriggerToController(trigger, own);
}

}  // namespace

std::string MRG_EnergyMakerNodeData::PieceDescription() const {
    const std::string description = MRG_ProductablePieceNodeData::PieceDescription();
    // A piece without production data counts as having no lives, and then the description stays as
    // the base class gives it.
    const int lives = ProductablePieceData ? ProductablePieceData->lives : 0;
    return lives > 0 ? engine::Format(Root::Managers::LangManager()->Item("merge_left"), description, lives)
                     : description;
}

void MRG_EnergyMakerNodeData::VisualiseStartProduceOnProductableItem() {
    Play(clickableNode, "startHarvest");
}
/// What is given at once would never be seen.
void MRG_EnergyMakerNodeData::VisualiseStopProduceOnProductableItem() {
    if (IsTimedProducer()) Play(clickableNode, "stopHarvest");
}

/// An orb rises out of it, and shows itself for a moment.
MRG_NodeData& MRG_EnergyMakerNodeData::CreateNewNodeOnBoard(const std::string& id, const Mechanics::Cell& point) {
    MRG_NodeData& item = MRG_ProductablePieceNodeData::CreateNewNodeOnBoard(id, point);
    MRG_ItemDescription::TellOf(*this);
    auto* const orb = dynamic_cast<MRG_EnergyOrbNodeData*>(&item);
    // Anything else that is produced stays as the base class placed it, without the rise.
    if (!orb) return item;
    orb->StartCreateOrbAnimation();
    // The orb changes its drawing order for the rise only; the callback below puts it back to
    // BOARD, so the two calls belong together.
    MRG_BoardManager::SetOrderInLayer(*orb->clickableNode, MRG_ObjectLocationEnum::BOARD_ORB_HEALING, false);
    const auto end = [made = Ref(orb)] {
        made->StopCreateOrbAnimation();
        MRG_BoardManager::SetOrderInLayer(*made->clickableNode, MRG_ObjectLocationEnum::BOARD, false);
    };
    // The target is the cell the orb was made on, so the move is for show and its arrival marks
    // the end of the animation.
    orb->MoveNodeToPoint(point, {.velocity = 0.3F, .acceleration = 0.1F, .arrived = end});
    return item;
}

}  // namespace Merge
