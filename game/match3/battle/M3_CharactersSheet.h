#pragma once

#include "game/match3/battle/DuellistColumns.h"

namespace Match3 {

/// Somebody whom the player can be in a duel, at one level of experience.
struct M3_CharactersSheetData : DuellistSheetData {
    std::uint32_t experience = 0;  ///< that this level takes
};

class M3_CharactersSheet : public Root::DictionaryBasedSheet<std::string, M3_CharactersSheetData> {
public:
    /// The levels of a character with the experience that each takes, least first.
    std::vector<std::pair<std::string, std::uint32_t>> GetSortedExperience(const std::string& characterId) const;

protected:
    std::pair<std::string, M3_CharactersSheetData> ParseRow(const Root::SheetRowAccessor& row,
                                                            bool& isValid) override;

private:
    DuellistColumns columns{*this, Root::SheetColumn::Optional};
    Root::SheetColumn experienceIx{*this, "#experience"};
};

}  // namespace Match3
