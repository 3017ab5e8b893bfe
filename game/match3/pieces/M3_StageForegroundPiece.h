#pragma once

#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/StagePiece.h"

namespace Match3 {

/// Covers a piece and breaks stage by stage.
class M3_StageForegroundPiece : public StagePiece<ForegroundPiece> {
    DESCRIBED(M3_StageForegroundPiece, ForegroundPiece)
protected:
    std::int64_t Checked(std::int64_t wanted) const override;
};

}  // namespace Match3
