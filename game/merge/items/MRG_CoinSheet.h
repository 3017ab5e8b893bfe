#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/data/Described.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Merge {

struct MRG_CoinSheetData {
    RECORD(MRG_CoinSheetData)
    std::string id;
    std::uint32_t amount = 0;
};

/// What the player gets for each thing that is sold by a tap.
class MRG_CoinSheet : public Root::DictionaryBasedSheet<std::string, MRG_CoinSheetData> {
public:
    const MRG_CoinSheetData* GetPieceById(std::string_view id) const { return Rows.Find(id); }

protected:
    std::pair<std::string, MRG_CoinSheetData> ParseRow(const Root::SheetRowAccessor& row, bool& isValid) override;

private:
    Root::SheetColumn idIx{*this, "#id"};
    Root::SheetColumn amountIx{*this, "#amount"};
};

}  // namespace Merge
