#pragma once

#include "engine/data/Event.h"
#include "game/match3/core/Cells.h"
#include "game/match3/pieces/PieceTypeBehaviour.h"

namespace Match3 {

class M3_Node;

/// Something happens when one of its pieces arrives at a cell. New ones don't come where it would happen at once.
class ArrivalBehaviour : public PieceTypeBehaviour {
    DESCRIBED(ArrivalBehaviour, PieceTypeBehaviour)
public:
    void Init() override;

protected:
    virtual void OnTargetReached(Piece& piece) = 0;
    virtual bool CheckIfCanSpawnIn(const M3_Node& node) const = 0;

private:
    void AddBehaviour(Piece* piece);
};

/// It jumps onto a certain piece beside it, and both are gone.
class DestroyNeighbourTargetPiece : public ArrivalBehaviour {
    DESCRIBED(DestroyNeighbourTargetPiece, ArrivalBehaviour)
public:
    Ref<PieceConfig> targetPieceToDestroy;
    engine::Event<> onDestroy;

protected:
    void OnTargetReached(Piece& piece) override;
    bool CheckIfCanSpawnIn(const M3_Node& node) const override;

private:
    Piece* TargetBeside(const M3_Node& node, const Cell& direction) const;
    Piece* FindTarget(const M3_Node& node) const;
};

/// It falls off the board at the bottom.
class PieceFallingOff : public ArrivalBehaviour {
    DESCRIBED(PieceFallingOff, ArrivalBehaviour)
public:
    engine::Event<> onFallingOff;

protected:
    void OnTargetReached(Piece& piece) override;
    bool CheckIfCanSpawnIn(const M3_Node& node) const override;

private:
    Routine FallOff(Ref<Piece> piece);
};

}  // namespace Match3
