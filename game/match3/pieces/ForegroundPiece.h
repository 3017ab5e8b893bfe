#pragma once

#include "game/match3/pieces/LayerPiece.h"
#include "game/match3/pieces/LayerPieceConfig.h"

namespace Match3 {

/// Covers a cell: it takes all hits for what lies below, and may hold the piece or keep it from matching.
class ForegroundPiece : public LayerPiece {
    DESCRIBED(ForegroundPiece, LayerPiece)
public:
    Ref<ForegroundPieceConfig> PieceConfig;

    void Init(const PieceTypeId& type, ForegroundPieceConfig* config, const std::string& layer);
    bool CanReceive(const DamageInstance& damageInstance) const {
        return PieceConfig->CanPassFilter(damageInstance);
    }
    bool BlocksMovement() const { return PieceConfig && PieceConfig->blockMovement; }
    bool BlocksMatching() const { return PieceConfig && PieceConfig->blockMatching; }

protected:
    void OnDamageApplied() override;
    void OnPieceDestroy() override;
};

}  // namespace Match3
