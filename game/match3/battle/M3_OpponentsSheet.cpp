/*
 * Reads the opponents of a duel, one level per row, with what only opponents have: their type, a
 * minion's mana per turn and their actors.
 */
#include "game/match3/battle/M3_OpponentsSheet.h"

#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

std::pair<std::string, M3_OpponentsSheetData> M3_OpponentsSheet::ParseRow(const Root::SheetRowAccessor& row,
                                                                          bool& isValid) {
    M3_OpponentsSheetData data;
    isValid = columns.TryRead(row, data);
    data.aiManaGainPerTurn =
        M3_Managers::SpellsManager()->ParseManasToDictionary(row.At(aiManaGainPerTurnIx).AsArrayOfStrings());
    data.aiMultipleActors = row.At(aiMultipleActorsIx).AsArrayOfStrings();
    const bool isMinion = row.At(aiTypeIx).Trimmed() == "minion";
    // The type is AI_boss from the start and becomes AI_minion only with mana to gain. A minion
    // without it is logged and remains a boss, but its row stays valid.
    if (isMinion && data.aiManaGainPerTurn.IsEmpty())
        LogRowColumnError(aiManaGainPerTurnIx.Name,
                          "#aiType is set to minion, but #aiManaGainPerTurn is not set up properly. Switching type "
                          "to Boss");
    else if (isMinion)
        data.aiType = M3_CharacterType::AI_minion;
    return {data.id, std::move(data)};
}

}  // namespace Match3
