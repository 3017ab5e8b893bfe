#pragma once

#include <functional>
#include <optional>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/match3/core/Cells.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

/// Something that can be done on the board at present: a swap, or setting off a power-up.
struct CharacterMove {
    std::function<void()> Move;
    OrderedMap<PieceTypeId, int> MatchedTypesAndCount;  ///< what it would hit
    std::optional<Cells> PositionsForHint;              ///< the others of the group that it would make
    std::optional<Cell> PieceToMove;
    std::optional<Cell> DirectionToMove;
    bool IsSpecialTileActivation = false;
};

}  // namespace Match3
