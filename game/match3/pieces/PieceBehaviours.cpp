#include "game/match3/pieces/PieceBehaviours.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_GameplayCore.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

using Root::Report;

DESCRIBE(AllowedPieceStartingSpawn) {}
DESCRIBE(SpawnOnlyIfPieceExistOnBoard) {
    FIELDS(targetPiece);
}
DESCRIBE(DestroyIfPieceNotExistOnBoard) {
    FIELDS(targetPiece);
}

namespace {

/// Counts all that lie there, but for the one that is just going.
bool IsOnBoard(const PieceTypeId& type, const Piece* gone) {
    return !M3_Managers::BoardManager()
                ->GetPiecesOfType([&](const Piece& piece) {
                    return piece.TypeId == type && &piece != gone && !piece.IsNotOnBoard;
                })
                .empty();
}

}  // namespace

void AllowedPieceStartingSpawn::InitEachLevel() {
    if (!behaviourTarget)
        return Report::Error("'{0}' behaviour does not have reference to BehaviourTarget pieces configs.", Path());
    M3_Managers::BoardManager()->AddPiecesSourceSpawn(this);
}

bool AllowedPieceStartingSpawn::TryGetPiecesConfigs(PieceConfigBase*& piecesConfigs) {
    return (piecesConfigs = behaviourTarget);
}

void SpawnOnlyIfPieceExistOnBoard::Init() {
    if (!targetPiece || !behaviourTarget)
        return Report::Error("'{0}' behaviour missing reference to piece that determine spawn condition", Path());
    M3_EventManager& events = *M3_Managers::EventManager();
    events.BoardInitialized.Connect(this, &SpawnOnlyIfPieceExistOnBoard::OnBoardInitialized);
    events.PieceDestroyed.Subscribe(targetPiece->TypeId, this,
                                    &SpawnOnlyIfPieceExistOnBoard::OnTargetPieceDestroyed);
    events.PieceSpawned.Subscribe(targetPiece->TypeId, this, &SpawnOnlyIfPieceExistOnBoard::OnTargetPieceSpawned);
}

void SpawnOnlyIfPieceExistOnBoard::Count(const Piece* gone) {
    M3_BoardManager& board = *M3_Managers::BoardManager();
    const bool isThere = IsOnBoard(targetPiece->TypeId, gone);
    for (const PieceConfig* const config : behaviourTarget->Configs())
        isThere ? board.StartSpawning(config->TypeId) : board.StopSpawning(config->TypeId);
}

void DestroyIfPieceNotExistOnBoard::Init() {
    if (!targetPiece || !behaviourTarget)
        return Report::Error(
            "'{0}' behaviour do not have reference to piece that determine when pieced controlled by this behavior "
            "have "
            "to be destroyed",
            Path());
    M3_Managers::EventManager()->PieceDestroyed.Subscribe(targetPiece->TypeId, this,
                                                          &DestroyIfPieceNotExistOnBoard::OnTargetPieceDestroyed);
}

void DestroyIfPieceNotExistOnBoard::OnTargetPieceDestroyed(Piece* destroyed) {
    if (IsOnBoard(targetPiece->TypeId, destroyed)) return;
    for (Piece* const piece : M3_Managers::BoardManager()->GetPiecesOfType([this](const Piece& one) {
             return behaviourTarget->ContainsOrIs(one.TypeId) && !one.IsStatic() && !one.IsBeingDestroyed;
         }))
        piece->CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
}

}  // namespace Match3
