/*
 * Keeps the goals by name, so that a level's goal can be looked up for its display text.
 */
#pragma once

#include <string_view>

#include "engine/data/Described.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

struct ROOT_ObjectiveSheetData {
    RECORD(ROOT_ObjectiveSheetData)
    std::string name;
    std::string displayName;  ///< a text id

    std::string ToString() const;
};

/// The goals that a level can have.
class ROOT_ObjectiveSheet : public DictionaryBasedSheet<std::string, ROOT_ObjectiveSheetData> {
public:
    // Gives a pointer into Rows, not a copy, and null for an unknown name. The match is against
    // the trimmed name.
    const ROOT_ObjectiveSheetData* GetObjectiveByName(const std::string& name) const { return Rows.Find(name); }

protected:
    std::pair<std::string, ROOT_ObjectiveSheetData> ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn nameIx{*this, "#name"};
    SheetColumn displayNameIx{*this, "#display_name"};
};

}  // namespace Root
