#pragma once

#include "game/match3/pieces/LayerPiece.h"
#include "game/match3/pieces/LayerPieceConfig.h"

namespace Match3 {

/// Lies behind the pieces: a goal to clear or to show. Some can be hidden again.
class BackgroundPiece : public LayerPiece {
    DESCRIBED(BackgroundPiece, LayerPiece)
public:
    engine::Event<> onRevert;
    Ref<BackgroundPieceConfig> PieceConfig;

    void Init(const PieceTypeId& type, BackgroundPieceConfig* config, const std::string& layer);
    bool CanReceive(const DamageInstance& damageInstance) const {
        return PieceConfig->CanPassFilter(damageInstance);
    }
    /// Off, nothing can hide it again.
    void ToggleRevert(bool toggle) { revertEnabled = toggle; }
    void RevertDamage() {
        if (revertEnabled) OnRevertDamage();
    }

protected:
    void OnDamageApplied() override;
    void OnPieceDestroy() override;
    virtual void OnRevertDamage() { onRevert.Raise(); }

private:
    bool revertEnabled = true;
};

}  // namespace Match3
