#pragma once

#include "game/mechanics/IntValue.h"

namespace Match3 {

class Piece;
class PieceConfigBase;

/// How many pieces of some kinds have been destroyed since the level began.
class DestroyedPiecesDuringLevel : public Mechanics::IntValue {
    DESCRIBED(DestroyedPiecesDuringLevel, Mechanics::IntValue)
public:
    Ref<PieceConfigBase> pieces;

    void Init() override;

private:
    void OnBoardInitialized() { Set(0); }
    void OnPieceDestroyed(Piece*) { Add(1); }
};

}  // namespace Match3
