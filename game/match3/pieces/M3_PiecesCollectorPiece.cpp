/*
 * Counts down as pieces of one kind are destroyed and removes itself at zero. Created subscribes
 * to that kind, OnSpawnedAction sets the count, OnPieceDestroyed lowers it, and the last piece
 * leads to Finish, directly or through the callback given to its flying effect.
 */
#include "game/match3/pieces/M3_PiecesCollectorPiece.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectiveDestroyPieces.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_PiecesCollectorPiece) {
    FIELDS(numberOfPiecesToDestroy, pieceToDestroy, flyingEffectPrefab, flyingEffectDuration);
}

void M3_PiecesCollectorPiece::Created() {
    Piece::Created();
    if (pieceToDestroy)
        M3_Managers::EventManager()->PieceDestroyed.Subscribe(pieceToDestroy->TypeId, this,
                                                              &M3_PiecesCollectorPiece::OnPieceDestroyed);
}

void M3_PiecesCollectorPiece::OnSpawnedAction() {
    currentDestroyCount = numberOfPiecesToDestroy;
    const Ref<M3_ObjectivesManager> objectives = M3_Managers::ObjectivesManager();
    if (!objectives || !pieceToDestroy) return;
    for (Root::ROOT_Objective* const objective : objectives->SideObjectives()) {
        const auto* const same = dynamic_cast<const M3_ObjectiveDestroyPieces*>(objective);
        // Only an objective for this kind alone sets the count: with a goal of 20 and 5 done, 15
        // are left.
        if (!same || same->targetPieces.size() != 1 || same->targetPieces.front() != pieceToDestroy) continue;
        currentDestroyCount = same->goal - same->Count();
        return;
    }
}

void M3_PiecesCollectorPiece::OnPieceDestroyed(Piece* piece) {
    // The count is already 0 while the last effect is in flight, so further pieces can't lead to a
    // second Finish.
    if (IsNotOnBoard || IsBeingDestroyed || currentDestroyCount < 1) return;
    const bool isLast = --currentDestroyCount == 0;
    // The collector may be gone before the effect calls back, hence the Ref and the check.
    const std::function<void()> end = [self = Ref(this)] {
        if (self) self->Finish();
    };
    if (flyingEffectPrefab)
        FlyEffect(flyingEffectPrefab, *piece, *object, flyingEffectDuration, isLast ? end : nullptr);
    else if (isLast)
        Finish();
}

void M3_PiecesCollectorPiece::Finish() {
    if (!IsNotOnBoard) CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
}

void M3_PiecesCollectorPiece::ApplyDamageInternal(const DamageInstance& damageInstance, bool& consumed) {
    Piece::ApplyDamageInternal(damageInstance, consumed);
    // Set after the base call, so it holds whatever that left in it.
    consumed = true;
}

}  // namespace Match3
