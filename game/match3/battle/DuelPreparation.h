#pragma once

#include <array>
#include <string>

#include "game/match3/battle/M3_Character.h"

namespace Match3 {

class M3_CharactersUI;
class M3_ConfigSpreadSheet;

/// Makes the two sides of a duel from the tables: those whom the level's settings name, or in a game for two those
/// whom the players have chosen. Each side gets its spells, its panel and its people beside the board.
class DuelPreparation {
public:
    DuelPreparation(M3_Character& playerOne, M3_Character& playerTwo, const M3_CharactersUI& panels);

    /// False, after a report, when the tables lack somebody.
    bool TryPrepare() const;

private:
    using EquippedSlots = OrderedMap<int, std::string>;
    using Levels = std::vector<std::pair<std::string, std::uint32_t>>;

    bool TryPreparePlayers() const;
    bool TryPreparePlayerAndOpponent() const;
    /// Without slots they carry what the profile has packed; where nobody packs, their row names the spells.
    bool TryPreparePlayerControlledCharacter(const std::string& id, M3_Character::Setup setup,
                                             const EquippedSlots* equippedSlots) const;
    bool TryPrepareAIControlledCharacter(const std::string& id) const;

    /// The highest level that the player's experience is enough for.
    std::string LevelByExperience(const std::string& character) const;
    Levels LevelsOf(const std::string& character) const;
    static std::string Setting(const char* key);
    static M3_Character::Spells PrepareSpells(const std::array<std::string, 4>& names);
    static M3_Character::Spells PrepareSpellsFromEquippedItems(const EquippedSlots* equippedSlots);

    M3_Character& playerOne;
    M3_Character& playerTwo;
    const M3_CharactersUI& panels;
    const M3_ConfigSpreadSheet& tables;
};

}  // namespace Match3
