#pragma once

namespace Root {

/// What a player earns points for beside serving guests.
enum class BonusType {
    Critter = 0,
    AllClean = 1,
    FullOrder = 2,
    Combo = 3,
    QuickService = 4,
    InARow = 5,
    MultiOrder = 6,
    TipForOrder = 7,
};

}  // namespace Root
