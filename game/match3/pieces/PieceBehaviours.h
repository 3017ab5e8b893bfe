#pragma once

#include "game/match3/board/ISpawnSources.h"
#include "game/match3/pieces/PieceTypeBehaviour.h"

namespace Match3 {

class Piece;
class PieceConfig;

/// The first pieces of a level are of these kinds only.
class AllowedPieceStartingSpawn : public PieceTypeBehaviour, public IPiecesSourceSpawn {
    DESCRIBED(AllowedPieceStartingSpawn, PieceTypeBehaviour)
public:
    void InitEachLevel() override;
    bool TryGetPiecesConfigs(PieceConfigBase*& piecesConfigs) override;
};

/// Its pieces come only as long as there is another one on the board.
class SpawnOnlyIfPieceExistOnBoard : public PieceTypeBehaviour {
    DESCRIBED(SpawnOnlyIfPieceExistOnBoard, PieceTypeBehaviour)
public:
    Ref<PieceConfig> targetPiece;

    void Init() override;

private:
    void Count(const Piece* gone);
    void OnBoardInitialized() { Count(nullptr); }
    void OnTargetPieceDestroyed(Piece* piece) { Count(piece); }
    void OnTargetPieceSpawned(Piece*) { Count(nullptr); }
};

/// Its pieces vanish with the last one of another kind.
class DestroyIfPieceNotExistOnBoard : public PieceTypeBehaviour {
    DESCRIBED(DestroyIfPieceNotExistOnBoard, PieceTypeBehaviour)
public:
    Ref<PieceConfig> targetPiece;

    void Init() override;

private:
    void OnTargetPieceDestroyed(Piece* piece);
};

}  // namespace Match3
