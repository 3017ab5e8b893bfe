/*
 * Reads the table of coins row by row into records under their ids.
 */
#include "game/merge/items/MRG_CoinSheet.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_CoinSheetData) {
    FIELDS(id, amount);
}

std::pair<std::string, MRG_CoinSheetData> MRG_CoinSheet::ParseRow(const Root::SheetRowAccessor& row,
                                                                  bool& isValid) {
    const std::optional<std::uint32_t> amount = row.At(amountIx).UnsignedInt();
    if (!amount) LogRowColumnError(amountIx.Name, "Could not parse value!");
    // Validity hangs on the amount alone. If it can't be read, the row is logged and flagged, and
    // the 0 below merely fills the record.
    isValid = amount.has_value();
    const std::string id = row.At(idIx).Trimmed();
    return {id, {.id = id, .amount = amount.value_or(0)}};
}

}  // namespace Merge
