#include "game/match3/pieces/M3_PrismPiece.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/level/M3_MainConfig.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/Blast.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_PrismPiece) {
    FIELDS(prismablePieces, delayBetweenAnimations);
}

M3_PowerUpPiece::Nodes M3_PrismPiece::GetPotentialDamagedNodes() {
    Piece* second = nullptr;
    if (!TryGetSecondPieceFromSwap(second)) return {};
    return M3_Managers::BoardManager()->GetNodes([second](const M3_Node& node) {
        Piece* piece = nullptr;
        return node.TryGetPiece(piece) && piece->TypeId == second->TypeId;
    });
}

PieceTypeId M3_PrismPiece::ChooseType() const {
    Piece* second = nullptr;
    if (!prismablePieces) return {};
    if (TryGetSecondPieceFromSwap(second) && prismablePieces->ContainsOrIs(second->TypeId)) return second->TypeId;
    PieceTypeId best;
    int most = 0;
    for (const PieceConfig* const config : prismablePieces->Configs()) {
        const int count = M3_Managers::BoardManager()->NumberOfPiecesOfType(config->TypeId);
        if (count <= most) continue;
        most = count;
        best = config->TypeId;
    }
    return best;
}

Routine M3_PrismPiece::GatherNodes(std::shared_ptr<Blast> toDestroy) {
    const PieceTypeId type = ChooseType();
    M3_BoardManager& board = *M3_Managers::BoardManager();
    Cells taken;  // what lies under a cover isn't reserved by being taken
    while (type) {
        const std::vector<Piece*> left = board.GetPiecesOfType([&](const Piece& piece) {
            return piece.TypeId == type && !piece.IsStatic() && !piece.IsMoving() && !piece.IsBeingDestroyed &&
                   !taken.Contains(piece.Index());
        });
        if (left.empty()) break;
        Piece& piece = *board.Chance().Pick(left);
        taken.Add(piece.Index());
        if (M3_Node* const node = board.NodeAt(piece.Index())) toDestroy->Add(*node);
        piece.ToggleMovableHighlight(true);
        piece.SetAnimatorTrigger(SpawningBoard::MainConfig()->preDestroyPieceTrigger);
        co_await Seconds(delayBetweenAnimations);
    }
}

Routine M3_PrismPiece::DamageNodes(std::shared_ptr<Blast> toDestroy) {
    OnDestructionStart();
    toDestroy->Destroy([](const M3_Node& node) { return !node.IsEmpty(); });
    co_return;
}

}  // namespace Match3
