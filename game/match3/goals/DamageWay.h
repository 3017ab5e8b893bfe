#pragma once

#include "game/match3/pieces/DamageTarget.h"

namespace Match3 {

/// The way that a damage takes into a cell: through what covers it, to the piece that stands there, and to what
/// lies behind. Goals look along it for cells that they want hit.
class DamageWay {
public:
    DamageWay(M3_Node& node, const DamageInstance& damage);

    bool IsCovered() const { return cover; }
    bool IsOpen() const;  ///< what covers the cell takes the damage, if anything does
    int CoverDurability() const;
    bool IsOnlyForCover() const;  ///< the cover takes no other kind of damage; true without one
    /// The piece lets it through, and isn't to be spared.
    bool PassesPiece(bool avoidPowerups) const;
    bool IsOnlyForPiece() const;  ///< likewise for the piece

    DamageTarget Target(int durability, bool isOnlyForThis) const {
        return {node, durability, damage.Type, isOnlyForThis};
    }

private:
    M3_Node& node;
    const DamageInstance& damage;
    ForegroundPiece* cover = nullptr;
    Piece* piece = nullptr;
};

}  // namespace Match3
