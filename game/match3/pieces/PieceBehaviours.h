#pragma once

#include "engine/scene/Template.h"
#include "game/match3/board/ISpawnSources.h"
#include "game/match3/pieces/PieceTypeBehaviour.h"

namespace Match3 {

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
    void OnTargetPieceSpawned(Piece* piece);
};

/// Its pieces vanish with the last one of another kind.
class DestroyIfPieceNotExistOnBoard : public PieceTypeBehaviour {
    DESCRIBED(DestroyIfPieceNotExistOnBoard, PieceTypeBehaviour)
public:
    Ref<PieceConfig> targetPiece;
    bool damageNodeOnSelfDestruct = false;  ///< what covers them and lies behind them is hit too

    void Init() override;

private:
    void OnTargetPieceDestroyed(Piece* piece);
};

/// Its pieces vanish when the board's background is filled, and no more come.
class DestroyAndStopSpawnIfBoardFilled : public PieceTypeBehaviour {
    DESCRIBED(DestroyAndStopSpawnIfBoardFilled, PieceTypeBehaviour)
public:
    void Init() override;

private:
    void OnBoardFilledBackground();
};

/// The same, and something flies up from each of them and off the screen.
class FlyAwayAndStopSpawnIfBoardFilled : public PieceTypeBehaviour {
    DESCRIBED(FlyAwayAndStopSpawnIfBoardFilled, PieceTypeBehaviour)
public:
    Template<Object> flyingObject;
    float flyingTime = 2;
    // Where it turns, as shares of the screen from its top
    float minDistanceFromTopScreenToTurn = 0.1F;
    float maxDistanceFromTopScreenToTurn = 0.25F;
    // How far aside it flies, in the world
    float minHorizontalOffsetFlyingUp = 1;
    float maxHorizontalOffsetFlyingUp = 3;
    float minHorizontalOffsetOffScreen = 3;
    float maxHorizontalOffsetOffScreen = 6;

    void Init() override;

private:
    void OnBoardFilledBackground();
    void Fly(Vector2 from) const;
};

}  // namespace Match3
