/*
 * Turns a row of the orb table into a record under its trimmed id.
 */
#include "game/merge/items/MRG_EnergyOrbSheet.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_EnergyOrbSheetData) {
    FIELDS(id, amount);
}

std::pair<std::string, MRG_EnergyOrbSheetData> MRG_EnergyOrbSheet::ParseRow(const Root::SheetRowAccessor& row,
                                                                            bool& isValid) {
    const std::optional<std::int32_t> amount = row.At(amountIx).Int();
    if (!amount) LogRowColumnError(amountIx.Name, "Could not parse value!");
    // A row with an unreadable amount is logged and marked invalid; the record returned for it
    // carries 0.
    isValid = amount.has_value();
    const std::string id = row.At(idIx).Trimmed();
    return {id, {.id = id, .amount = amount.value_or(0)}};
}

}  // namespace Merge
