/*
 * Ties tutorial assets to the match-3 board: two triggers pass board events on to their listeners,
 * and two others look up the pieces of given kinds, to be tapped or lit. The lookup happens at
 * each call, so it gives the pieces present at that moment.
 */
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

std::vector<Object*> PiecesOf(const Ref<PieceConfigBase>& kinds) {
    std::vector<Object*> found;
    // Without kinds nothing is found, so a double click step can't begin and a spotlight lights
    // nothing.
    if (!kinds) return found;
    for (const Piece* const piece : M3_Managers::BoardManager()->GetPiecesOfType(
             [&kinds](const Piece& one) { return kinds->ContainsOrIs(one.TypeId); }))
        found.push_back(piece->object);
    return found;
}

}  // namespace

// A game may do without this genre, and then nothing of it happens.

void M3_NoPossibleMovesSO::Listen(engine::Referable& listener, const std::function<void()>& call) {
    if (const Ref<M3_EventManager> events = M3_Managers::EventManager())
        events->NoPossibleMovesOnBoard.Connect(&listener, call);
}

void M3_PieceSpawnedTriggerSO::Listen(engine::Referable& listener, const std::function<void()>& call) {
    // Listeners join the asset's own signal, which OnSpawned raises, so one subscription per kind
    // serves them all.
    spawned.Connect(&listener, call);
    const Ref<M3_EventManager> events = M3_Managers::EventManager();
    // The flag is set last, only once events and kinds are there. A call that comes too early thus
    // leaves it false, and a later one can still subscribe; after that, a second subscription
    // would raise the signal twice per piece.
    if (!events || !piecesConfigs || std::exchange(isListening, true)) return;
    for (const PieceConfig* const kind : piecesConfigs->Configs())
        events->PieceSpawned.Subscribe(kind->TypeId, this, &M3_PieceSpawnedTriggerSO::OnSpawned);
}

std::vector<Object*> M3_DoubleClickPieceToContinueSO::Targets() const {
    return PiecesOf(piecesConfigs);
}

void M3_ShowSpotlightOnPiecesSO::Invoke() const {
    for (Object* const piece : PiecesOf(piecesConfigs)) Light(*piece, size);
}

}  // namespace Match3
