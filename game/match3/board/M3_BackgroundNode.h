#pragma once

#include "game/match3/board/LayerNode.h"

namespace Match3 {

class BackgroundPiece;

/// A cell behind the pieces.
class M3_BackgroundNode : public LayerNode<BackgroundPiece> {
protected:
    void UpdateName() override;
};

}  // namespace Match3
