/*
 * Adds a config to the layer piece and tells the event manager of its hits and its end.
 */
#include "game/match3/pieces/ForegroundPiece.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_ForegroundNode.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

DESCRIBE(ForegroundPiece) {}

void ForegroundPiece::Init(const PieceTypeId& type, ForegroundPieceConfig* config, const std::string& layer) {
    // Set before the base's Init, which raises onSpawn, so listeners can already read it.
    PieceConfig = config;
    LayerPiece::Init(type, layer);
}

void ForegroundPiece::OnDamageApplied() {
    LayerPiece::OnDamageApplied();
    M3_Managers::EventManager()->OnForePieceDamaged(this);
}

void ForegroundPiece::OnPieceDestroy() {
    LayerPiece::OnPieceDestroy();
    M3_Managers::EventManager()->OnForePieceDestroyed(this);
    // The cell is freed as destruction begins, before the wait for the animation.
    M3_ForegroundNode* node = nullptr;
    if (MainNode && MainNode->TryGetForegroundNode(node)) node->DisconnectPiece();
}

}  // namespace Match3
