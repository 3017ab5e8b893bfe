#pragma once

#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

/// What hits a piece. Some resist one or another; nothing resists the first.
enum class DamageType { Unfiltered = 0, Match = 1, PowerUp = 2, NeighMatch = 3, Superpower = 4 };

/// One hit, with the kind of piece that it comes from.
class DamageInstance {
public:
    DamageInstance() = default;
    explicit DamageInstance(DamageType type, PieceTypeId source = {}) : Type(type), source(std::move(source)) {}

    DamageType Type = DamageType::Unfiltered;
    bool TryGetSource(PieceTypeId& found) const {
        found = source;
        return static_cast<bool>(source);
    }

private:
    PieceTypeId source;
};

}  // namespace Match3
