#pragma once

#include "engine/scene/Template.h"
#include "game/match3/ui/boosters/NodeSelectionButton.h"

namespace Match3 {

class M3_AnimateObjectFromPiece;
class Piece;
class PieceConfigBase;

/// Is charged by certain pieces that burst: each gives a use. The cell that the player chooses is struck when its
/// effect has played.
class M3_DamageAtSelectedButton : public NodeSelectionButton {
    DESCRIBED(M3_DamageAtSelectedButton, NodeSelectionButton)
public:
    Ref<PieceConfigBase> targetPiece;
    Ref<M3_AnimateObjectFromPiece> onPieceDestroyed;  ///< flies to it first
    Template<Object> damageAtAnimator;
    float animationDuration = 0.3F;

    void Created() override;

protected:
    void OnNodeSelected(M3_Node& node, int usageCount) override;

private:
    void OnPieceDestroyed(Piece* piece);
    Routine Strike(Ref<M3_Node> node);
};

}  // namespace Match3
