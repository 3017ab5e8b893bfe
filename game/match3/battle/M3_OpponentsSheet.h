#pragma once

#include "game/match3/battle/DuellistColumns.h"
#include "game/match3/battle/M3_CharacterType.h"

namespace Match3 {

/// Somebody whom the player meets in a duel, at one level.
struct M3_OpponentsSheetData : DuellistSheetData {
    M3_CharacterType aiType = M3_CharacterType::AI_boss;
    Manas aiManaGainPerTurn;                    ///< of a minion
    std::vector<std::string> aiMultipleActors;  ///< who plays it together
};

class M3_OpponentsSheet : public Root::DictionaryBasedSheet<std::string, M3_OpponentsSheetData> {
protected:
    std::pair<std::string, M3_OpponentsSheetData> ParseRow(const Root::SheetRowAccessor& row,
                                                           bool& isValid) override;

private:
    DuellistColumns columns{*this, Root::SheetColumn::Required};
    Root::SheetColumn aiTypeIx{*this, "#aiType"};
    Root::SheetColumn aiManaGainPerTurnIx{*this, "#aiManaGainPerTurn"};
    Root::SheetColumn aiMultipleActorsIx{*this, "#aiMultipleActors"};
};

}  // namespace Match3
