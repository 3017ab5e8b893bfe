#pragma once

#include "game/match3/board/ISpawnSources.h"
#include "game/match3/core/Cells.h"
#include "game/match3/goals/M3_Objective.h"
#include "game/match3/pieces/DamageTarget.h"

namespace Match3 {

class BackgroundPieceConfig;

/// The whole background covered with one kind, which shows up where pieces match, and may be hidden again until all
/// is full.
class M3_ObjectiveFillBoardBackground : public M3_Objective,
                                        public ILayerPieceSourceSpawn,
                                        public IBoardDamageTargetsSource {
    DESCRIBED(M3_ObjectiveFillBoardBackground, M3_Objective)
public:
    Ref<BackgroundPieceConfig> targetPiece;

    void Init() override;
    void Complete(bool success) override;
    bool TryGetPieceConfigForNode(const Mechanics::LayerNode& node, LayerPieceConfig*& config) override;
    std::vector<DamageTarget> GetTargets(const DamageInstance& damageInstance, bool avoidPowerups) override;
    bool IsValidTarget(const M3_Node& node) const override { return nodesWithTargets.Contains(node.Index); }

protected:
    void UnsubscribeFromEvents() override;

private:
    bool IsTargetUsed() const;
    void IncreaseGoal(BackgroundPiece* piece);
    void OnBackPieceFullyDestroyed(BackgroundPiece* piece);
    void OnBackPieceReverted(BackgroundPiece* piece);

    Cells nodesWithTargets;  ///< still to be covered
};

}  // namespace Match3
