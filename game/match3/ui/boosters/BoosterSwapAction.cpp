/*
 * Replaces random pieces on the board with the pieces of the chosen boosters. Prepare pairs each
 * toggle with a piece and puts a picture on the panel; Invoke lets the pictures fly and waits for
 * them. They share singleSwapData, so Prepare has to run first. A booster is used up when its
 * picture has landed, not when it is paired.
 */
#include "game/match3/ui/boosters/BoosterSwapAction.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/data/sheets/BoardLevelDataSheet.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/boosters/M3_BoosterSwappingPanel.h"
#include "game/match3/ui/boosters/M3_BoosterToggle.h"

namespace Match3 {

BoosterSwapAction::BoosterSwapAction(Ref<PieceConfigBase> typesToRemove, Toggles boostersToggles)
    : typesToRemove(std::move(typesToRemove)), boostersToggles(std::move(boostersToggles)) {}

/// Not what the level's table has put there for a reason, and nothing in a crate: nobody would find what was taken
/// along.
bool BoosterSwapAction::MayMakeRoom(const Piece& piece) const {
    // The order of the tests matters: node is null until TryGetNode has filled it, and is read
    // just after that. Without typesToRemove no piece qualifies.
    M3_Node* node = nullptr;
    return typesToRemove && typesToRemove->ContainsOrIs(piece.TypeId) && piece.TryGetNode(node) &&
           !node->ForegroundBlocksMovement() &&
           M3_BoardManager::NameAt(Root::BoardCONSTANTS::BOARD_TILES_LAYER, piece.Index()).empty();
}

void BoosterSwapAction::Prepare() {
    const M3_HUD* const hud = M3_Managers::UIManager()->InGameMenu()->CurrentHUD();
    M3_BoosterSwappingPanel* const panel = hud ? hud->boosterSwappingPanel.Get() : nullptr;
    // With no panel no swap is recorded, so Invoke has nothing to fly and the boosters stay with
    // the player.
    if (!panel) return;
    M3_BoardManager& board = *M3_Managers::BoardManager();
    std::vector<Piece*> candidates =
        board.GetPiecesOfType([this](const Piece& piece) { return MayMakeRoom(piece); });
    // Once shuffled, taking from the back is a random draw that can't give one piece to two
    // toggles. With 3 toggles and 2 candidates, the third is reported and keeps its booster.
    board.Chance().Shuffle(candidates);
    for (const Ref<M3_SwapRandomBoosterToggle>& toggle : boostersToggles) {
        if (!toggle) continue;
        if (candidates.empty()) {
            Root::Report::CodeError("Could not get random piece. Check _typesToRemove in M3_BoostersPanel");
            continue;
        }
        singleSwapData.push_back({candidates.back(), toggle, panel->CreateVisual(toggle->flyingObjectTemplate)});
        candidates.pop_back();
    }
}

Routine BoosterSwapAction::Invoke() {
    std::vector<engine::Tween> flights;
    // The flights start one frame apart, so the pictures set off one after another.
    for (const SwapData& swap : singleSwapData) {
        flights.push_back(Fly(swap));
        co_await engine::NextFrame();
    }
    // With no swaps the condition holds at once, as all_of is true for an empty list.
    co_await engine::Until([&flights] { return std::ranges::all_of(flights, &engine::Tween::IsDone); });
}

engine::Tween BoosterSwapAction::Fly(const SwapData& swap) {
    Object& picture = *swap.spawnedFlyingObject;
    picture.SetParent(picture.Parent()->Parent(), engine::Keep::World);  // the panel leaves meanwhile
    const Vector2 end = swap.pieceToChange->object->transform.WorldPosition();
    // The lambda keeps its own copy of swap, since it runs long after Fly has returned. The cell
    // is read on landing, and UseUp comes last, so a flight whose piece is gone costs no booster.
    return engine::MoveAlong(picture, {end}, swap.toggle->flyingDuration).Then([swap] {
        swap.spawnedFlyingObject->Destroy();
        if (!swap.pieceToChange) return;  // the level has been left meanwhile
        M3_Managers::BoardManager()->Spawning().ForceChangeValueAtPoint(swap.pieceToChange->Index(),
                                                                        swap.toggle->pieceToAdd->TypeId);
        swap.toggle->UseUp();
    });
}

}  // namespace Match3
