#pragma once

namespace Match3 {

/// Names that tables, balance values, animators and texts of the genre share.
class M3_CONSTANTS {
public:
    // Settings of a level
    static constexpr const char* LEVEL_SETTINGS_PLAYER_NAME_KEY = "playerCharacter";
    static constexpr const char* LEVEL_SETTINGS_PLAYER_LEVEL_KEY = "playerLevel";
    static constexpr const char* LEVEL_SETTINGS_OPPONENT_NAME_KEY = "opponentCharacter";
    static constexpr const char* LEVEL_SETTINGS_OPPONENT_LEVEL_KEY = "opponentLevel";
    static constexpr const char* LEVEL_DIFFICULTY_KEY = "difficulty";
    static constexpr const char* LEVEL_SETTINGS_PREDETERMINED_SPAWN = "predeterminedSpawnValues";
    /// Of a cell on a board: the stage in which its layer piece begins.
    static constexpr const char* STAGE_PARAM = "stage";

    static constexpr const char* HINT_ACTIVATION_TRIGGER = "ActivateHint";

    // Duels
    static constexpr const char* FIRE_TILE_BONUS_ID = "fireTokenBonus";
    static constexpr const char* ICE_TILE_BONUS_ID = "iceTokenBonus";

    // Texts
    static constexpr const char* FIRE_TILE_BONUS_DESC_LANG_KEY = "ui_fire_tile_bonus_description";
    static constexpr const char* ICE_TILE_BONUS_DESC_LANG_KEY = "ui_ice_tile_bonus_description";
    static constexpr const char* TURN_LIMIT_REACHED_LANG_KEY = "ui_turn_limit_reached";
};

}  // namespace Match3
