/*
 * Collects the names of the critters that take part in one level. Each level has its own column,
 * headed by # and its name, and a row counts when its cell there isn't blank.
 */
#pragma once

#include "engine/base/OrderedSet.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace TimeManagement {

/// Which hidden animals peep out in a level.
class TM_CritterSheet : public Root::RowBasedSheet<std::string> {
public:
    explicit TM_CritterSheet(const std::string& level) : levelIx(*this, "#" + level, Root::SheetColumn::Optional) {}

    OrderedSet<std::string> Enabled;

protected:
    std::string ParseRow(const Root::SheetRowAccessor& row, bool& isValid) override {
        // What the cell says doesn't matter, only that it says something.
        isValid = !row.AtOrNull(levelIx).IsBlank();
        return row.At(objectIx).Trimmed();
    }
    void AddRowAfterParsing(std::string critter) override { Enabled.Add(critter); }

private:
    Root::SheetColumn objectIx{*this, "#object"};
    Root::SheetColumn levelIx;
};

}  // namespace TimeManagement
