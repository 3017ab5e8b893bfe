#pragma once

namespace Match3 {

/// What a spell does, as the tables name it. Some have no action yet.
enum class M3_SpellTypeEnum {
    NONE = 0,
    HEAL = 1,
    DAMAGE = 2,
    DESTROY_TOKENS = 3,
    SWAP_TOKENS = 4,
    FREEZE = 5,
    SHUFFLE = 6,
    DESTROY_MANA = 7,
    INCREASE_MANA = 8,
    MIRROR = 10,
    REPLACE_HP = 11,
    DEFENSE = 12,
    SWITCH_TOKENS_TYPE = 13,
    SWAP_TOKENS_ON_MOON = 14,
    SWAP_TOKENS_ON_SUN = 15,
    SWAP_TOKENS_ON_STAR = 16,
    BURN_DAMAGE = 17,
    FROST_DAMAGE = 18,
    INCREASE_DAMAGE = 19,
    REPLACE_MANA = 20,
    RESET_BOARD = 21,
    DISPERSE = 22,
    MORE_TILES = 23,
    CHANGE_RESISTANCE = 24,
    SWITCH_ONE_TILE = 25,
    REFLECT_DAMAGE = 26
};

}  // namespace Match3
