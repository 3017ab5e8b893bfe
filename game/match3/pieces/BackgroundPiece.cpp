/*
 * Reports damage and destruction of pieces in the background to the event manager, each time after
 * the base class has done its part. A destroyed piece then leaves its node, and the layers may put
 * another in its place.
 */
#include "game/match3/pieces/BackgroundPiece.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

DESCRIBE(BackgroundPiece) {
    FIELDS(onRevert);
    CALLS(ToggleRevert, RevertDamage);
}

void BackgroundPiece::Init(const PieceTypeId& type, BackgroundPieceConfig* config, const std::string& layer) {
    PieceConfig = config;
    LayerPiece::Init(type, layer);
}

void BackgroundPiece::OnDamageApplied() {
    LayerPiece::OnDamageApplied();
    M3_Managers::EventManager()->OnBackPieceDamaged(this);
}

void BackgroundPiece::OnPieceDestroy() {
    LayerPiece::OnPieceDestroy();
    M3_Managers::EventManager()->OnBackPieceDestroyed(this);
    M3_BackgroundNode* node = nullptr;
    // The node has to be free before the layers try to spawn a successor.
    if (MainNode && MainNode->TryGetBackgroundNode(node)) node->DisconnectPiece();
    M3_Managers::BoardManager()->Layers().TrySpawnNewBackgroundPieceFromPiece(*this);
}

}  // namespace Match3
