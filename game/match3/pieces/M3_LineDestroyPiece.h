#pragma once

#include "engine/scene/Template.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

/// Hits its row, its column or both, from itself outwards.
class M3_LineDestroyPiece : public M3_PowerUpPiece {
    DESCRIBED(M3_LineDestroyPiece, M3_PowerUpPiece)
public:
    bool destroyHorizontalLines = false;
    int additionalHorizontalLinesToDestroy = 0;  ///< to either side
    Template<Object> horizontalLightningVFX;     ///< on each row, as long as the board
    bool destroyVerticalLines = false;
    int additionalVerticalLinesToDestroy = 0;  ///< to either side
    Template<Object> verticalLightningVFX;     ///< on each column
    int destructionLineLength = 0;             ///< to either side; 0 for the whole board

    Nodes GetPotentialDamagedNodes() override;

protected:
    Routine DamageNodes(std::shared_ptr<Blast> toDestroy) override;

private:
    /// The rows that it hits, or the columns: of each the cell that lies beside its own.
    std::vector<Cell> Lines(bool horizontal) const;
    void PlayLightning(const Template<Object>& effect, bool horizontal) const;
};

}  // namespace Match3
