#pragma once

#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

class PieceConfigBase;

/// Takes all pieces of one kind, one after another, with a ray to each: of the kind that it was swapped with, else
/// of the most frequent one that moves.
class M3_PrismPiece : public M3_PowerUpPiece {
    DESCRIBED(M3_PrismPiece, M3_PowerUpPiece)
public:
    Ref<PieceConfig> randomizerPiece;      ///< swapped with this one it chooses for itself
    Ref<PieceConfigBase> prismablePieces;  ///< and with those that aren't among these
    Ref<engine::Particles> rayParticles;
    float delayBetweenAnimations = 0.2F;  ///< seconds between two pieces
    float maxDelayForHighlight = 0.25F;   ///< seconds until a piece lights up; less when its ray is quicker
    engine::Event<> onPiecesHighlightAnimation;
    engine::Event<> onSingleHighlight;

    Nodes GetPotentialDamagedNodes() override;

protected:
    Routine GatherNodes(std::shared_ptr<Blast> toDestroy) override;
    Routine DamageNodes(std::shared_ptr<Blast> toDestroy) override;

private:
    PieceTypeId ChooseType() const;
    PieceTypeId MostFrequentType() const;
    Routine HighlightPiece(Ref<Piece> targetPiece);
    void ShootRay(const Piece& targetPiece);
    static void Mark(Piece& targetPiece);
};

}  // namespace Match3
