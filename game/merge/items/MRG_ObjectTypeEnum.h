#pragma once

namespace Merge {

/// The kinds of things on a board. Tables name them.
enum class MRG_ObjectTypeEnum {
    Pile,
    EnergyMaker,
    EnergyOrb,
    Flying,
    Crate,
    Coin,
    Collectable,
    Abyss,
    Normal,
    Empty
};

/// Where a thing is seen, and so what it covers.
enum class MRG_ObjectLocationEnum { BOARD, BOARD_ORB_HEALING, OUTSIDE, FLYING, BACKGROUND, ON_TOP };

enum class MRG_Neighbour { UP, DOWN, LEFT, RIGHT };

}  // namespace Merge
