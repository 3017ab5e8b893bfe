#pragma once

#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

class PieceConfigBase;

/// Takes all pieces of one kind, one after another: of the kind that it was swapped with, else of the most frequent
/// one that it can take.
class M3_PrismPiece : public M3_PowerUpPiece {
    DESCRIBED(M3_PrismPiece, M3_PowerUpPiece)
public:
    Ref<PieceConfigBase> prismablePieces;
    float delayBetweenAnimations = 0.2F;  ///< seconds between two pieces

    Nodes GetPotentialDamagedNodes() override;

protected:
    Routine GatherNodes(std::shared_ptr<Blast> toDestroy) override;
    Routine DamageNodes(std::shared_ptr<Blast> toDestroy) override;

private:
    PieceTypeId ChooseType() const;
};

}  // namespace Match3
