#pragma once

#include "engine/scene/Template.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

/// Counts how many pieces of a kind are destroyed, and vanishes when it has enough. Each of them may fly to it.
class M3_PiecesCollectorPiece : public Piece {
    DESCRIBED(M3_PiecesCollectorPiece, Piece)
public:
    int numberOfPiecesToDestroy = 0;  ///< without a goal of the level for this kind alone
    Ref<PieceConfig> pieceToDestroy;
    Template<Object> flyingEffectPrefab;
    float flyingEffectDuration = 1;

    void Created() override;

protected:
    void OnSpawnedAction() override;
    void ApplyDamageInternal(const DamageInstance& damageInstance, bool& consumed) override;

private:
    void OnPieceDestroyed(Piece* piece);
    void Finish();

    int currentDestroyCount = 0;
};

}  // namespace Match3
