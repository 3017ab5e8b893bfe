#pragma once

#include <memory>
#include <span>
#include <vector>

#include "game/match3/pieces/Piece.h"

namespace Match3 {

class Blast;

/// A piece that takes others with it. It first reserves all cells that it will hit, and then hits them in waves. By
/// itself it hits none.
class M3_PowerUpPiece : public Piece {
    DESCRIBED(M3_PowerUpPiece, Piece)
public:
    using Nodes = std::vector<M3_Node*>;

    bool activateOnDoubleClick = true;
    bool blockedByAbyss = false;  ///< gaps of the board stop it

    ~M3_PowerUpPiece() override;

    /// What it would hit now.
    virtual Nodes GetPotentialDamagedNodes() { return {}; }
    void AssignSecondPieceFromSwap(Piece* piece) { secondPieceFromSwap = piece; }
    bool TryGetSecondPieceFromSwap(Piece*& piece) const { return (piece = secondPieceFromSwap); }
    bool ReactsToDoubleClick() const override { return activateOnDoubleClick; }

protected:
    virtual Routine GatherNodes(std::shared_ptr<Blast> toDestroy);
    virtual Routine DamageNodes(std::shared_ptr<Blast> toDestroy);
    /// The cells that lie in this direction, without the first. Gaps end the ray where they stop the blast.
    Nodes Ray(const Cell& from, const Cell& direction, int reach) const {
        return Ray(from, direction, reach, blockedByAbyss);
    }
    static Nodes Ray(const Cell& from, const Cell& direction, int reach, bool endsAtGap);
    /// From its own cell.
    Nodes Rays(std::span<const Cell> directions, int reach) const;

    void OnPointerDoubleClickAction() override;
    void OnSpawnedAction() override;
    Routine PieceDestructionAction() override;
    void OnDestructionFinish() override;
    void OnFinalizePieceDestruction() override;

private:
    void ClearBlast();

    Ref<Piece> secondPieceFromSwap;
    std::shared_ptr<Blast> blast;  ///< while it runs
};

}  // namespace Match3
