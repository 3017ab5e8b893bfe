#include "game/match3/lessons/M3_TutorialAssets.h"

#include <utility>

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_NoPossibleMovesSO) {}
DESCRIBE(M3_PieceSpawnedTriggerSO) {
    FIELDS(piecesConfigs);
}
DESCRIBE(M3_DoubleClickPieceToContinueSO) {
    FIELDS(piecesConfigs);
}
DESCRIBE(M3_ShowSpotlightOnPiecesSO) {
    FIELDS(piecesConfigs, size);
}

namespace {

std::vector<Piece*> PiecesOf(const Ref<PieceConfigBase>& kinds) {
    if (!kinds) return {};
    return M3_Managers::BoardManager()->GetPiecesOfType(
        [&kinds](const Piece& piece) { return kinds->ContainsOrIs(piece.TypeId); });
}

}  // namespace

// A game may do without this genre, and then nothing of it happens.

void M3_NoPossibleMovesSO::Listen(engine::Referable& listener, const std::function<void()>& call) {
    if (const Ref<M3_EventManager> events = M3_Managers::EventManager())
        events->NoPossibleMovesOnBoard.Connect(&listener, call);
}

void M3_PieceSpawnedTriggerSO::Listen(engine::Referable& listener, const std::function<void()>& call) {
    spawned.Connect(&listener, call);
    const Ref<M3_EventManager> events = M3_Managers::EventManager();
    if (!events || !piecesConfigs || std::exchange(isListening, true)) return;
    for (const PieceConfig* const kind : piecesConfigs->Configs())
        events->PieceSpawned.Subscribe(kind->TypeId, this, &M3_PieceSpawnedTriggerSO::OnSpawned);
}

Object* M3_DoubleClickPieceToContinueSO::Target() const {
    const std::vector<Piece*> pieces = PiecesOf(piecesConfigs);
    return pieces.empty() ? nullptr : pieces.front()->object;
}

void M3_ShowSpotlightOnPiecesSO::Invoke() const {
    for (const Piece* const piece : PiecesOf(piecesConfigs)) Light(*piece->object, size);
}

}  // namespace Match3
