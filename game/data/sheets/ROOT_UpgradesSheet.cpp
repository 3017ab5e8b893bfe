/*
 * Reads upgrade stages into a list and finds them by id, refusing rows without a usable cost.
 */
#include "game/data/sheets/ROOT_UpgradesSheet.h"

#include <algorithm>

namespace Root {

const ROOT_UpgradesSheetData* ROOT_UpgradesSheet::Find(const std::string& upgradeId) const {
    // Searches from the front, so the first of several equal ids wins; the result points into
    // Rows.
    const auto found = std::ranges::find(Rows, upgradeId, &ROOT_UpgradesSheetData::upgradeId);
    return found == Rows.end() ? nullptr : &*found;
}

ROOT_UpgradesSheetData ROOT_UpgradesSheet::ParseRow(const SheetRowAccessor& row, bool& isValid) {
    const std::optional<int> cost = row.At(costIx).Int();
    // An unreadable cost becomes -1 and fails like a negative one, while 0 is accepted.
    isValid = cost.value_or(-1) >= 0;
    if (!isValid) LogRowColumnError(costIx.Name, "Could not parse value", row.At(costIx).Trimmed());
    return {.upgradeId = row.At(upgradeIdIx).Trimmed(),
            .upgradeType = row.At(upgradeTypeIx).Trimmed(),
            .itemToUpgrade = row.At(itemToUpgradeIx).Trimmed(),
            .value = row.At(valueIx).Trimmed(),
            .cost = cost.value_or(0)};
}

}  // namespace Root
