/*
 * Reads each row of a place's level table into a record keyed by its level id. ParseRow leaves the
 * validity flag alone, so no row is turned down here, not even one with an empty id.
 */
#include "game/data/sheets/ROOT_LevelsSheet.h"

#include "engine/data/Describe.h"
#include "game/data/sheets/RowText.h"

namespace Root {

DESCRIBE(ROOT_LevelSheetData) {
    FIELDS(level, number, unlockBy, coinsCost, itemsCost, redManaReward, blueManaReward, greenManaReward, goal,
           goalParams, sO1, so1Params, sO2, so2Params, sO3, so3Params);
}

std::string ROOT_LevelSheetData::ToString() const {
    return RowText(*this);
}

std::pair<std::string, ROOT_LevelSheetData> ROOT_LevelsSheet::ParseRow(const SheetRowAccessor& row, bool&) {
    ROOT_LevelSheetData data;
    data.level = row.At(levelIx).Trimmed();
    data.number = row.At(numberIx).Trimmed();
    data.unlockBy = row.At(unlockByIx).AsArrayOfStrings();
    // A cell that gives no unsigned number counts as 0 here and in the rewards below, without a
    // message.
    data.coinsCost = row.At(coinsCostIx).UnsignedInt().value_or(0);
    data.itemsCost = row.At(itemsCostIx).Trimmed();
    data.redManaReward = row.At(redManaRewardIx).UnsignedInt().value_or(0);
    data.blueManaReward = row.At(blueManaRewardIx).UnsignedInt().value_or(0);
    data.greenManaReward = row.At(greenManaRewardIx).UnsignedInt().value_or(0);
    // From here on the columns are optional, so AtOrNull is used where At would need the column to
    // exist.
    data.goal = row.AtOrNull(goalIx).Trimmed();
    data.goalParams = row.AtOrNull(goalParamsIx).Trimmed();
    data.sO1 = row.AtOrNull(sO1Ix).Trimmed();
    data.so1Params = row.AtOrNull(so1ParamsIx).Trimmed();
    data.sO2 = row.AtOrNull(sO2Ix).Trimmed();
    data.so2Params = row.AtOrNull(so2ParamsIx).Trimmed();
    data.sO3 = row.AtOrNull(sO3Ix).Trimmed();
    data.so3Params = row.AtOrNull(so3ParamsIx).Trimmed();
    // The key is copied before the record is moved, as a pair builds its first member first.
    return {data.level, std::move(data)};
}

}  // namespace Root
