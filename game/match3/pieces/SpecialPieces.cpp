/*
 * Gives some kinds of board piece their own answer to damage, spawning and destruction, as a step
 * beside the base version in Piece. The damage hooks tell their caller through the consumed flag
 * whether a hit is used up. Two kinds also reach the background through their node.
 */
#include "game/match3/pieces/SpecialPieces.h"

#include "engine/data/Describe.h"
#include "game/match3/battle/ManasConfig.h"
#include "game/match3/board/M3_Node.h"
#include "game/match3/pieces/BackgroundPiece.h"

namespace Match3 {

DESCRIBE(M3_BasicPiece) {}
DESCRIBE(M3_DummyMovingPiece) {}
DESCRIBE(M3_DummyStaticPiece) {}
DESCRIBE(M3_GeneratorPiece) {}
DESCRIBE(M3_DestructibleStaticPiece) {}
DESCRIBE(M3_ObstacleNodePiece) {
    FIELDS(matchVFX);
}
DESCRIBE(M3_FireNode) {}
DESCRIBE(M3_IceNode) {}
DESCRIBE(M3_SkullNode) {
    FIELDS(leftEyeVFX, rightEyeVFX);
}
DESCRIBE(M3_ManaPiece) {
    FIELDS(manaConfig);
}
DESCRIBE(M3_BackgroundReverterPiece) {}

std::shared_ptr<Piece::DamageAction> M3_DestructibleStaticPiece::CreateDamageAction(const DamageInstance& damage) {
    IsBeingDestroyed = true;
    return Piece::CreateDamageAction(damage);
}

void M3_DestructibleStaticPiece::ApplyDamageInternal(const DamageInstance& damage, bool& consumed) {
    Piece::ApplyDamageInternal(damage, consumed);
    // Set after the base call, so it holds whatever the base has left in the flag.
    consumed = true;
}

void M3_DestructibleStaticPiece::OnDestructionStart() {
    Piece::OnDestructionStart();
    M3_Node* node = nullptr;
    if (TryGetNode(node)) node->ToggleBackground(true);
}

void M3_ObstacleNodePiece::OnDestructionFinish() {
    Piece::OnDestructionFinish();
    PlayEffectAtPosition(matchVFX, Position());
}

void M3_SkullNode::OnSpawnedAction() {
    for (const Ref<Object>& eye : {leftEyeVFX, rightEyeVFX})
        if (eye) eye->transform.SetScale(object->transform.Scale());
}

void M3_BackgroundReverterPiece::ApplyDamageInternal(const DamageInstance& damage, bool& consumed) {
    M3_Node* node = nullptr;
    BackgroundPiece* behind = nullptr;
    // Set before the base call, which gets the flag by reference and can still change it. A hit
    // that isn't a match starts as not consumed and leaves the background alone.
    consumed = damage.Type == DamageType::Match;
    if (consumed && TryGetNode(node) && node->TryGetBackgroundPiece(behind)) behind->RevertDamage();
    Piece::ApplyDamageInternal(damage, consumed);
}

}  // namespace Match3
