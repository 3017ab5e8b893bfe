#pragma once

#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

/// Hits its row, its column or both, from itself outwards.
class M3_LineDestroyPiece : public M3_PowerUpPiece {
    DESCRIBED(M3_LineDestroyPiece, M3_PowerUpPiece)
public:
    bool destroyHorizontalLines = false;
    int additionalHorizontalLinesToDestroy = 0;  ///< to either side
    bool destroyVerticalLines = false;
    int additionalVerticalLinesToDestroy = 0;  ///< to either side
    int destructionLineLength = 0;             ///< to either side; 0 for the whole board

    Nodes GetPotentialDamagedNodes() override;

protected:
    Routine DamageNodes(std::shared_ptr<Blast> toDestroy) override;

private:
    void Gather(Nodes& nodes, const Cell& point, bool horizontal) const;
    void GatherLines(Nodes& nodes, bool horizontal, int additional) const;
};

}  // namespace Match3
