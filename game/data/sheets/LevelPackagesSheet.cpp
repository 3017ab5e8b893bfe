/*
 * Reads packages of levels and their rewards, one record to a row, keyed by the package's id.
 * Texts and lists are taken as they come; the three amounts must be unsigned numbers, or the row
 * is marked invalid.
 */
#include "game/data/sheets/LevelPackagesSheet.h"

#include "engine/data/Describe.h"
#include "game/data/sheets/RowText.h"

namespace Root {

DESCRIBE(LevelPackagesSheetData) {
    FIELDS(packageId, location, title, levels, premiumReward, virtualReward, heartsReward, boostersRewards,
           itemsRewards);
}

std::string LevelPackagesSheetData::ToString() const {
    return RowText(*this);
}

std::pair<std::string, LevelPackagesSheetData> LevelPackagesSheet::ParseRow(const SheetRowAccessor& row,
                                                                            bool& isValid) {
    // Logs an unreadable amount under its column's name and puts 0 in its place. It can lower
    // isValid but not raise it, so a good amount doesn't hide a bad one before it.
    const auto amount = [&](const SheetColumn& column, const char* mistake) {
        const std::optional<std::uint32_t> number = row.At(column).UnsignedInt();
        if (!number) LogRowColumnError(column.Name, mistake);
        isValid = isValid && number;
        return number.value_or(0);
    };
    // The initializers run in the order written: "x" for diamonds and "5" for coins log one error,
    // store 0 and 5, and leave the row invalid.
    LevelPackagesSheetData data{.packageId = row.At(packageIdIx).Trimmed(),
                                .location = row.At(locationIx).Trimmed(),
                                .title = row.At(titleIx).Trimmed(),
                                .levels = row.At(levelsIx).AsArrayOfStrings(),
                                .premiumReward = amount(rewardDiamondsIx, "Cannot parse value"),
                                .virtualReward = amount(rewardCoinsIx, "Cannot parse value."),
                                .heartsReward = amount(rewardHeartsIx, "Cannot parse value."),
                                .boostersRewards = row.At(rewardBoostersIx).AsArrayOfStrings(),
                                .itemsRewards = row.At(rewardItemsIx).AsArrayOfStrings()};
    return {data.packageId, std::move(data)};
}

}  // namespace Root
