#include "game/match3/core/M3_EventManager.h"

#include "engine/data/Describe.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"

namespace Match3 {

M3_LOCATED_AS(EventManager, M3_EventManager)

DESCRIBE(M3_EventManager) {}

void M3_EventManager::OnGroupMatched(MatchedGroup* matchedGroup) {
    AnyGroupMatched.Raise(matchedGroup);
    if (matchedGroup) GroupsMatched.Invoke(matchedGroup->PieceTypeId, matchedGroup);
}

#define RAISED(Name, Class)                           \
    void M3_EventManager::On##Name(Class* piece) {    \
        if (piece) Name.Invoke(piece->TypeId, piece); \
    }
RAISED(PieceInstantiated, Piece)
RAISED(PieceSpawned, Piece)
RAISED(PieceSpawnedByMatching, Piece)
RAISED(PieceSpawnedByMerging, Piece)
RAISED(PieceDestroyed, Piece)
RAISED(PieceDamaged, Piece)
RAISED(PieceMerged, Piece)
RAISED(BackPieceDamaged, BackgroundPiece)
RAISED(BackPieceDestroyed, BackgroundPiece)
RAISED(BackPieceReverted, BackgroundPiece)
RAISED(ForePieceDamaged, ForegroundPiece)
RAISED(ForePieceDestroyed, ForegroundPiece)

}  // namespace Match3
