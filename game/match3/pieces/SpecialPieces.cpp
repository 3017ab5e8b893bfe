#include "game/match3/pieces/SpecialPieces.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_BasicPiece) {}
DESCRIBE(M3_DummyMovingPiece) {}
DESCRIBE(M3_DummyStaticPiece) {}
DESCRIBE(M3_DestructibleStaticPiece) {}

std::shared_ptr<Piece::DamageAction> M3_DestructibleStaticPiece::CreateDamageAction(const DamageInstance& damage) {
    IsBeingDestroyed = true;
    return Piece::CreateDamageAction(damage);
}

void M3_DestructibleStaticPiece::ApplyDamageInternal(const DamageInstance& damage, bool& consumed) {
    Piece::ApplyDamageInternal(damage, consumed);
    consumed = true;
}

}  // namespace Match3
