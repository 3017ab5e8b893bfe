#pragma once

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// A table of texts by id: "#id" and "#value". Neither is trimmed.
class DictionarySheet : public DictionaryBasedSheet<std::string, std::string> {
protected:
    std::pair<std::string, std::string> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn idIx{*this, "#id"};
    SheetColumn valueIx{*this, "#value"};
};

}  // namespace Root
