#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Described.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Merge {

/// What a producer gives, and how often.
struct MRG_ProductablePiecesSheetData {
    RECORD(MRG_ProductablePiecesSheetData)
    std::string id;
    std::vector<std::string> itemsToProduct;  ///< "boat-1", or "boat-1(9)" with its weight
    float produceDuration = 0;                ///< in seconds; 0 gives at a tap, more after a double tap
    std::string amount;                       ///< of things at a time: "3" or "1-3"
    int lives = 0;                            ///< so many times; -1 for ever
};

/// Which things give other things.
class MRG_ProductablePiecesSheet : public Root::DictionaryBasedSheet<std::string, MRG_ProductablePiecesSheetData> {
public:
    static constexpr int DEFAULT_LIFES_AMOUNT = -1;

    const MRG_ProductablePiecesSheetData* GetPieceById(std::string_view id) const { return Rows.Find(id); }

protected:
    std::pair<std::string, MRG_ProductablePiecesSheetData> ParseRow(const Root::SheetRowAccessor& row,
                                                                    bool& isValid) override;

private:
    Root::SheetColumn idIx{*this, "#id"};
    Root::SheetColumn itemsToProductIx{*this, "#itemsToProduct"};
    Root::SheetColumn produceDurationIx{*this, "#produceDuration"};
    Root::SheetColumn amountIx{*this, "#amount"};
    Root::SheetColumn lifesIx{*this, "#lifes"};
};

}  // namespace Merge
