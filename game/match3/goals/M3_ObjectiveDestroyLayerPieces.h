/*
 * Declares a goal for pieces of one board layer, background or foreground as type says, which also
 * serves as a source of damage targets. It remembers the cells that hold wanted pieces, and a cell
 * is a valid target just while its index is in that set.
 */
#pragma once

#include <vector>

#include "game/match3/core/Cells.h"
#include "game/match3/goals/M3_Objective.h"
#include "game/match3/pieces/DamageTarget.h"

namespace Match3 {

class BackgroundPieceConfig;
class ForegroundPieceConfig;

/// So much of what lies behind or before the pieces cleared away.
class M3_ObjectiveDestroyLayerPieces : public M3_Objective, public IBoardDamageTargetsSource {
    DESCRIBED(M3_ObjectiveDestroyLayerPieces, M3_Objective)
public:
    enum class Type { Background = 0, Foreground = 1 };
    Type type = Type::Background;
    std::vector<Ref<BackgroundPieceConfig>> backgroundPiecesConfigs;
    std::vector<Ref<ForegroundPieceConfig>> foregroundPiecesConfigs;
    bool setGoalToAllOnBoard = false;

    void Init() override;
    std::vector<DamageTarget> GetTargets(const DamageInstance& damageInstance, bool avoidPowerups) override;
    // Answers from the remembered cells without looking at the board, so a cell has to leave the
    // set once its piece no longer counts.
    bool IsValidTarget(const M3_Node& node) const override { return nodesWithTargetPiece.Contains(node.Index); }

protected:
    void UnsubscribeFromEvents() override;

private:
    std::vector<PieceTypeId> TargetTypes() const;
    void FindNodes();
    template <class LayerPiece>
    void OnDestroyed(LayerPiece* piece);
    void OnBackPieceDestroyed(BackgroundPiece* piece);
    void OnForePieceDestroyed(ForegroundPiece* piece);

    Cells nodesWithTargetPiece;
};

}  // namespace Match3
