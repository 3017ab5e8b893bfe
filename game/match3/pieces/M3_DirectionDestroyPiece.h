#pragma once

#include "game/match3/pieces/DirectionDestroyPieceBase.h"

namespace Match3 {

/// Shoots in one direction: the one in which it was swapped, else the one that does most for the level's goals. It
/// turns there first.
class M3_DirectionDestroyPiece : public DirectionDestroyPieceBase {
    DESCRIBED(M3_DirectionDestroyPiece, DirectionDestroyPieceBase)
public:
    float tweenAnimationSpeed = 0.2F;  ///< seconds that it takes to turn

    Nodes GetPotentialDamagedNodes() override { return GetHitNodesForDirection(ChooseDirection()); }

protected:
    std::vector<Front> Fronts() const override;
    Routine GatherNodes(std::shared_ptr<Blast> toDestroy) override;
    Routine DamageNodes(std::shared_ptr<Blast> toDestroy) override;
    void OnFinalizePieceDestruction() override;

private:
    /// The same until something happens on the board.
    Cell ChooseDirection() const;
    static std::vector<const M3_Node*> FindTargets();
    Routine AnimatePiece();
};

}  // namespace Match3
