/*
 * Lets pieces of certain types act when they reach a cell. Init() waits for such pieces to be
 * instantiated, hooks each one's arrival event, and gives the bag a condition that keeps new ones
 * away from cells where they would act. One kind jumps onto a target beside it and damages both,
 * the other drops off the bottom of the board. Both prepare their damage actions first and carry
 * them out when the movement is over.
 */
#include "game/match3/pieces/ArrivalBehaviours.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(ArrivalBehaviour) {}
DESCRIBE(DestroyNeighbourTargetPiece) {
    FIELDS(targetPieceToDestroy, onDestroy);
}
DESCRIBE(PieceFallingOff) {
    FIELDS(onFallingOff);
}

void ArrivalBehaviour::Init() {
    for (const PieceConfig* const kind : TargetKinds()) {
        M3_Managers::EventManager()->PieceInstantiated.Subscribe(kind->TypeId, this,
                                                                 &ArrivalBehaviour::AddBehaviour);
        // The condition keeps a bare pointer to this behaviour, which therefore has to live as
        // long as the bag may ask. A cell without a node is refused.
        M3_Managers::BoardManager()->Bag().AddSpawnPositionCondition(kind->TypeId, [this](const Cell& cell) {
            const M3_Node* const node = M3_Managers::BoardManager()->NodeAt(cell);
            return node && CheckIfCanSpawnIn(*node);
        });
    }
}

void ArrivalBehaviour::AddBehaviour(Piece* piece) {
    if (!piece->movement)
        return Root::Report::InspectorWarning(
            "Was trying to add piece behaviour '{0}' to piece '{1}' which do not have 'PieceMovement' component "
            "attached to it",
            Path(), piece->object->Name());
    // Destruction may have begun before the piece arrives, and then it must not act any more.
    piece->movement->OnTargetReached.Connect(this, [this, piece = Ref(piece)] {
        if (!piece->IsBeingDestroyed) OnTargetReached(*piece);
    });
}

// Onto a neighbour

Piece* DestroyNeighbourTargetPiece::TargetBeside(const M3_Node& node, const Cell& direction) const {
    // Beyond the edge there is no node and so no target. A piece that is already being destroyed
    // doesn't count either.
    const M3_Node* const neighbour = M3_Managers::BoardManager()->NodeAt(node.Index + direction);
    Piece* piece = nullptr;
    const bool isTarget = targetPieceToDestroy && neighbour && neighbour->TryGetPiece(piece) &&
                          piece->TypeId == targetPieceToDestroy->TypeId && !piece->IsBeingDestroyed;
    return isTarget ? piece : nullptr;
}

// Below comes first, then the sides, then above. With targets to the left and above, the left one
// is taken; with one on each side, chance decides.
Piece* DestroyNeighbourTargetPiece::FindTarget(const M3_Node& node) const {
    if (Piece* const below = TargetBeside(node, {0, 1})) return below;
    Piece* const left = TargetBeside(node, {-1, 0});
    Piece* const right = TargetBeside(node, {1, 0});
    if (left && right) return M3_Managers::BoardManager()->Chance().Below(2) == 0 ? left : right;
    if (left || right) return left ? left : right;
    return TargetBeside(node, {0, -1});
}

void DestroyNeighbourTargetPiece::OnTargetReached(Piece& piece) {
    M3_Node* node = nullptr;
    Piece* const target = piece.TryGetNode(node) ? FindTarget(*node) : nullptr;
    if (!target) return;
    const DamageInstance damage(DamageType::Unfiltered);
    const Vector2 end = target->object->transform.AnchoredPosition();
    // Dividing the way by the speed gives the time, so the pace is the same for any distance: 200
    // at a speed of 400 takes 0.5.
    const float way = Distance(piece.object->transform.AnchoredPosition(), end);
    // Both damage actions are made at once but invoked when the jump ends, so the target stays
    // visible until it is hit.
    piece.movement->Animate(piece.movement->DOPosMove(end, way / M3_MainConfig::Current()->PieceSpeed())
                                .Finally(this, [this, own = piece.CreateDamageAction(damage),
                                                other = target->CreateDamageAction(damage)] {
                                    own->Invoke();
                                    other->Invoke();
                                    onDestroy.Raise();
                                }));
}

// Uses the same search as the arrival, so the two can't disagree on whether there is a target.
// With targets on both sides it draws from Chance() as well.
bool DestroyNeighbourTargetPiece::CheckIfCanSpawnIn(const M3_Node& node) const {
    return !FindTarget(node);
}

// Off the board

void PieceFallingOff::OnTargetReached(Piece& piece) {
    M3_Node* node = nullptr;
    // A foreground that blocks movement holds the piece on the board, even in a bottom cell.
    if (piece.TryGetNode(node) && node->IsBottom && !node->ForegroundBlocksMovement())
        Root::GameplayRoutines::StartGameplayCoroutine(*piece.movement, FallOff(piece));
}

Routine PieceFallingOff::FallOff(Ref<Piece> piece) {
    const M3_MainConfig& config = *M3_MainConfig::Current();
    co_await Until([piece] { return !piece->IsMoving(); });
    // The piece may have been removed while the coroutine waited, so its state is checked again.
    if (piece->IsNotOnBoard || piece->IsBeingDestroyed) co_return;
    // Made while the piece still belongs to its node, which it may leave at the end of the fall.
    const auto removal = piece->CreateDamageAction(DamageInstance(DamageType::Unfiltered));
    piece->SetAnimatorTrigger(config.fallOffBoardTrigger);
    onFallingOff.Raise();
    // Anchored positions grow upwards, cell rows downwards. With a size of 100, a piece at -300
    // falls to -400.
    const Vector2 below{0, -M3_Managers::BoardManager()->SizeOfAPiece()};
    const Vector2 end = piece->object->transform.AnchoredPosition() + below;
    piece->movement->Animate(
        piece->movement->DOPosMove(end, config.PieceFallOffSpeed()).Finally(piece.Get(), [piece, removal] {
            if (removal->IsValid()) piece->DetachFromNodeAndMove();  // it may lie somewhere else again
        }));
    // Removal waits for the animation, or the piece would vanish before it has left the board.
    co_await Until([piece] { return !piece->DuringAnimation(); });
    removal->InstantRemove();
}

// Refuses each bottom cell, even one whose foreground would hold the piece for now.
bool PieceFallingOff::CheckIfCanSpawnIn(const M3_Node& node) const {
    return !node.IsBottom;
}

}  // namespace Match3
