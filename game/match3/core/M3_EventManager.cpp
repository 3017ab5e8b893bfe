/*
 * Turns calls about pieces and groups into keyed events: the subject's own type is read as the
 * key, and the subject is passed along with it. A null subject has no type to read, so it stops
 * before the keyed event.
 */
#include "game/match3/core/M3_EventManager.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Report.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"

namespace Match3 {

M3_LOCATED_AS(EventManager, M3_EventManager)

DESCRIBE(M3_EventManager) {}

void M3_EventManager::OnGroupMatched(MatchedGroup* matchedGroup) {
    // Raised for null as well, so listeners of this signal have to expect no group.
    AnyGroupMatched.Raise(matchedGroup);
    if (matchedGroup) GroupsMatched.Invoke(matchedGroup->PieceTypeId, matchedGroup);
}

// Name serves twice: RAISED(PieceSpawned, Piece) defines OnPieceSpawned(Piece*), which invokes the
// event PieceSpawned. Method and event must therefore keep matching names.
#define RAISED(Name, Class)                           \
    void M3_EventManager::On##Name(Class* piece) {    \
        if (piece) Name.Invoke(piece->TypeId, piece); \
    }
RAISED(PieceInstantiated, Piece)
RAISED(PieceSpawned, Piece)
RAISED(PieceSpawnedByMatching, Piece)
RAISED(PieceSpawnedByMerging, Piece)
RAISED(PieceDamaged, Piece)
RAISED(PieceMerged, Piece)
RAISED(BackPieceDamaged, BackgroundPiece)
RAISED(BackPieceDestroyed, BackgroundPiece)
RAISED(BackPieceReverted, BackgroundPiece)
RAISED(ForePieceDamaged, ForegroundPiece)
RAISED(ForePieceDestroyed, ForegroundPiece)

void M3_EventManager::OnPieceDestroyed(Piece* piece) {
    if (!piece) return;
    // Logged before the listeners run, so the entry stands ahead of anything they log in response.
    Root::Report::Log("PieceDestroyed: {0} {1}  {2}", piece->TypeId.ToString(), piece->object->Name(),
                      Root::FUNCTIONS::GetID(piece->object));
    PieceDestroyed.Invoke(piece->TypeId, piece);
}

}  // namespace Match3
