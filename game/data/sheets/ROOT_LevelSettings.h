#pragma once

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// The named settings of one level, such as the size of its board. Each level has a column.
class ROOT_LevelSettings : public DictionaryBasedSheet<std::string, std::string> {
public:
    explicit ROOT_LevelSettings(const std::string& levelId) : levelIx(*this, "#" + levelId) {}

protected:
    std::pair<std::string, std::string> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn objectIx{*this, "#object"};
    SheetColumn levelIx;
};

}  // namespace Root
