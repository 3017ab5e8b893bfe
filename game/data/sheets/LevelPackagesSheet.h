/*
 * Declares a package of levels with its rewards and the table that holds such packages by id,
 * where the columns with "#r_" in their names fill the reward fields.
 */
#pragma once

#include <cstdint>

#include "engine/data/Described.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// Levels that bring a reward together.
struct LevelPackagesSheetData {
    RECORD(LevelPackagesSheetData)
    std::string packageId;
    std::string location;
    std::string title;  ///< a text id
    std::vector<std::string> levels;
    // The field names differ from the headers: this one is read from "#r_diamonds", virtualReward
    // from "#r_coins".
    std::uint32_t premiumReward = 0;
    std::uint32_t virtualReward = 0;
    std::uint32_t heartsReward = 0;
    std::vector<std::string> boostersRewards;
    std::vector<std::string> itemsRewards;

    std::string ToString() const;
};

class LevelPackagesSheet : public DictionaryBasedSheet<std::string, LevelPackagesSheetData> {
protected:
    // Clears isValid when the diamonds, coins or hearts can't be read as an unsigned number.
    std::pair<std::string, LevelPackagesSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn packageIdIx{*this, "#packageId"};
    SheetColumn locationIx{*this, "#location"};
    SheetColumn titleIx{*this, "#title"};
    SheetColumn levelsIx{*this, "#levels"};
    SheetColumn rewardDiamondsIx{*this, "#r_diamonds"};
    SheetColumn rewardCoinsIx{*this, "#r_coins"};
    SheetColumn rewardHeartsIx{*this, "#r_hearts"};
    SheetColumn rewardBoostersIx{*this, "#r_boosters"};
    SheetColumn rewardItemsIx{*this, "#r_items"};
};

}  // namespace Root
