/*
 * Turns one row of the spells table into data, and refuses it if its id, name, description or type
 * is blank.
 */
#include "game/match3/battle/M3_SpellsSheet.h"

#include "engine/base/Text.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

std::pair<std::string, M3_SpellsSheetData> M3_SpellsSheet::ParseRow(const Root::SheetRowAccessor& row,
                                                                    bool& isValid) {
    M3_SpellsSheetData data{.id = row.At(idIx).Trimmed(),
                            .name = row.At(nameIx).Trimmed(),
                            .description = row.At(descriptionIx).Trimmed(),
                            .spellTypeId = row.At(spellTypeIdIx).Trimmed()};
    // All four are looked at before the row is given up, so each blank cell is reported.
    for (const Root::SheetColumn* const column : {&idIx, &nameIx, &descriptionIx, &spellTypeIdIx}) {
        if (!row.At(*column).IsBlank()) continue;
        LogRowColumnError(column->Name, "is empty");
        isValid = false;
    }
    if (!isValid) return {};
    // A bad cost word doesn't spoil the row: the spell just goes without that part of its cost.
    data.cost = M3_Managers::SpellsManager()->ParseManasToDictionary(row.At(costIx).AsArrayOfStrings());
    data.args = row.At(argsIx).AsArrayOfStrings();
    data.tags = row.At(tagsIx).AsArrayOfStrings();
    data.passive = engine::text::EqualIgnoringCase(row.At(passiveIx).Trimmed(), "x");
    // A pair fills its first member first, so the id is copied before the row is moved.
    return {data.id, std::move(data)};
}

}  // namespace Match3
