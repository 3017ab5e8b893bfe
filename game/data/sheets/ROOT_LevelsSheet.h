/*
 * Describes one level of a place and the table that holds such levels by id. Each column member
 * ties a header to the sheet, and ParseRow uses those members to fill the record field by field.
 */
#pragma once

#include <cstdint>

#include "engine/data/Described.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// What a place's document says of one of its levels.
struct ROOT_LevelSheetData {
    RECORD(ROOT_LevelSheetData)
    std::string level;
    // Stays text, so nothing here requires it to be numeric.
    std::string number;
    // Read from one cell as a list, so a level can name several.
    std::vector<std::string> unlockBy;
    // Unsigned like the three rewards, so a negative cost can't be stored; 0 also stands for a
    // cell that couldn't be read.
    std::uint32_t coinsCost = 0;
    std::string itemsCost;
    std::uint32_t redManaReward = 0;
    std::uint32_t blueManaReward = 0;
    std::uint32_t greenManaReward = 0;
    std::string goal;
    std::string goalParams;
    std::string sO1;
    std::string so1Params;
    std::string sO2;
    std::string so2Params;
    std::string sO3;
    std::string so3Params;

    std::string ToString() const;
};

/// The levels of one place, by id.
class ROOT_LevelsSheet : public DictionaryBasedSheet<std::string, ROOT_LevelSheetData> {
protected:
    std::pair<std::string, ROOT_LevelSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    // Columns take the sheet itself as an argument, which works because the base class is built
    // before these members.
    SheetColumn levelIx{*this, "#level"};
    SheetColumn numberIx{*this, "#number"};
    SheetColumn unlockByIx{*this, "#unlockBy"};
    SheetColumn coinsCostIx{*this, "#C_coins"};
    SheetColumn itemsCostIx{*this, "#C_items"};
    SheetColumn redManaRewardIx{*this, "#R_MR"};
    SheetColumn blueManaRewardIx{*this, "#R_MB"};
    SheetColumn greenManaRewardIx{*this, "#R_MG"};
    // This column and those below may be missing from a document; their fields are then read
    // through AtOrNull.
    SheetColumn goalIx{*this, "#Goal", SheetColumn::Optional};
    SheetColumn goalParamsIx{*this, "#Goal_params", SheetColumn::Optional};
    SheetColumn sO1Ix{*this, "#SO1", SheetColumn::Optional};
    SheetColumn so1ParamsIx{*this, "#so1_params", SheetColumn::Optional};
    SheetColumn sO2Ix{*this, "#SO2", SheetColumn::Optional};
    SheetColumn so2ParamsIx{*this, "#so2_params", SheetColumn::Optional};
    SheetColumn sO3Ix{*this, "#SO3", SheetColumn::Optional};
    SheetColumn so3ParamsIx{*this, "#so3_params", SheetColumn::Optional};
};

}  // namespace Root
