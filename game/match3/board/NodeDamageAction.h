#pragma once

#include <memory>

#include "game/match3/board/M3_Node.h"
#include "game/match3/pieces/DamageInstance.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

/// A damage on its way to a cell. It was aimed at the piece that stood there, and passes through the layers when it
/// arrives: what lies before the pieces shields them, and they may shield what lies behind.
class M3_Node::DamageAction {
public:
    /// Whether anything on the cell took the damage.
    struct PostDamageInfo {
        bool used = false;
    };

    DamageAction(M3_Node& node, const DamageInstance& damageInstance);
    PostDamageInfo Invoke();
    void CallOff() {
        if (pieceAction) pieceAction->CallOff();
    }
    const Match3::DamageInstance& DamageInstance() const { return damageInstance; }

private:
    bool IsStoppedByPiece(bool& used);

    Ref<M3_Node> node;
    std::shared_ptr<Piece::DamageAction> pieceAction;
    Match3::DamageInstance damageInstance;
};

}  // namespace Match3
