#pragma once

#include "game/match3/pieces/BackgroundPiece.h"

namespace Match3 {

/// Lies hidden until it is hit, which counts as cleared, and may be hidden again.
class M3_ShowUpLayerPiece : public BackgroundPiece {
    DESCRIBED(M3_ShowUpLayerPiece, BackgroundPiece)
public:
    bool IsShown() const { return isShown; }
    int Durability() const override { return 1; }

protected:
    void InnerInit(const BoardLayerPieceData* objectData) override;
    bool ShouldBeDestroyed() const override { return false; }
    void OnDamageApplied() override;
    void OnRevertDamage() override;

private:
    void Show(bool show);
    bool isShown = false;
};

}  // namespace Match3
