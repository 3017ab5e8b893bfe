/*
 * Hides a background piece until damage uncovers it, and hides it again when the damage is
 * reverted. isShown guards both ways, so a second hit in a row, or a second revert, changes
 * nothing and raises no event.
 */
#include "game/match3/pieces/M3_ShowUpLayerPiece.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

DESCRIBE(M3_ShowUpLayerPiece) {}

void M3_ShowUpLayerPiece::InnerInit(const BoardLayerPieceData* objectData) {
    BackgroundPiece::InnerInit(objectData);
    Show(false);
}

void M3_ShowUpLayerPiece::Show(bool show) {
    isShown = show;
    // Only the alpha changes; the object stays active while hidden.
    if (spriteRenderer) spriteRenderer->color.a = show ? 1.0F : 0.0F;
}

void M3_ShowUpLayerPiece::OnDamageApplied() {
    if (isShown) return;
    Show(true);
    BackgroundPiece::OnDamageApplied();
    M3_Managers::EventManager()->OnBackPieceDestroyed(this);
}

void M3_ShowUpLayerPiece::OnRevertDamage() {
    if (!isShown) return;
    Show(false);
    BackgroundPiece::OnRevertDamage();
    M3_Managers::EventManager()->OnBackPieceReverted(this);
}

}  // namespace Match3
