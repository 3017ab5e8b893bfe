#pragma once

#include "game/match3/board/LayerNode.h"

namespace Match3 {

class ForegroundPiece;

/// A cell before the pieces. What it holds may keep the piece below in its place.
class M3_ForegroundNode : public LayerNode<ForegroundPiece> {
public:
    Signal<> OnUnblock;  ///< its piece is gone

protected:
    void UpdateName() override;
    void OnPieceDisconnected() override { OnUnblock.Raise(); }
};

}  // namespace Match3
