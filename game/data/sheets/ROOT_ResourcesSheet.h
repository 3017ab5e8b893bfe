#pragma once

#include <cstdint>

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

struct ResourceSheetDataRow {
    std::string resourceCodeName;
    std::string resourceProjectName;  ///< on screen and in other tables
    std::uint32_t initialValue = 0;
    std::vector<std::string> resourceTags;
};

/// What the player can own. Each further column that starts with "#" is a tag, for the rows that have anything in
/// it. Loading the table makes its resources known to the game.
class ROOT_ResourcesSheet : public ListBasedSheet<ResourceSheetDataRow> {
public:
    static constexpr const char* InitialValueColumnName = "#initial_value";

    void OnParsingCellsFinished() override;

protected:
    void PrepareColumnsIndices(const SheetRowAccessor& columnNames) override;
    ResourceSheetDataRow ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn codeNameIx{*this, "#code_name"};
    SheetColumn projectNameIx{*this, "#project_name"};
    SheetColumn initialValueIx{*this, InitialValueColumnName};
    std::vector<std::pair<int, std::string>> tags;  ///< by column
};

}  // namespace Root
