#pragma once

#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/StagePiece.h"

namespace Match3 {

/// Lies behind the pieces and breaks stage by stage. It has no more stages than its kind.
class M3_StageBackgroundPiece : public StagePiece<BackgroundPiece> {
    DESCRIBED(M3_StageBackgroundPiece, BackgroundPiece)
protected:
    std::int64_t Checked(std::int64_t wanted) const override;
};

}  // namespace Match3
