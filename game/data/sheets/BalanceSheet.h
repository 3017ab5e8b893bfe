#pragma once

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// A tunable value of a genre, as text, for each difficulty.
struct BalanceSheetData {
    std::string parameter;
    std::string easy;
    std::string medium;
    std::string hard;
};

class BalanceSheet : public DictionaryBasedSheet<std::string, BalanceSheetData> {
protected:
    std::pair<std::string, BalanceSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn parameterIx{*this, "#parameter"};
    SheetColumn easyIx{*this, "#easy"};
    SheetColumn mediumIx{*this, "#medium"};
    SheetColumn hardIx{*this, "#hard"};
};

}  // namespace Root
