#pragma once

#include <string>

#include "game/data/sheets/RowBasedSheet.h"

namespace Merge {

/// What a player who is stuck in a level could buy. Each level has a column.
class MRG_LevelSoftFailsSheet : public Root::DictionaryBasedSheet<std::string, std::string> {
public:
    explicit MRG_LevelSoftFailsSheet(const std::string& levelId) : macrosIx(*this, "#" + levelId) {}

protected:
    std::pair<std::string, std::string> ParseRow(const Root::SheetRowAccessor& row, bool& isValid) override;

private:
    Root::SheetColumn objectIx{*this, "#item"};
    Root::SheetColumn macrosIx;
};

}  // namespace Merge
