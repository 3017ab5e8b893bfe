#pragma once

#include "game/match3/pieces/BackgroundPiece.h"

namespace Match3 {

/// Breaks after several hits, and looks different after each.
class M3_StageBackgroundPiece : public BackgroundPiece {
    DESCRIBED(M3_StageBackgroundPiece, BackgroundPiece)
public:
    engine::Event<std::string> stageInitialized;
    engine::Event<std::string> stageReached;
    int defaultStartingStage = 1;  ///< the highest, too
    std::string stagePrefix = "Stage_";

    int Durability() const override { return stage; }

protected:
    void InnerInit(const BoardLayerPieceData* objectData) override;
    bool ShouldBeDestroyed() const override { return stage < 1; }
    void OnDamageApplied() override;

private:
    int stage = 1;
};

}  // namespace Match3
