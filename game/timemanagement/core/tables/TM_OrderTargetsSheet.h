/*
 * Sorts the order places of one level into disabled and locked by the text in the level's column.
 * A place in neither set is in normal use, and so is one that the table doesn't name.
 */
#pragma once

#include "engine/base/OrderedSet.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace TimeManagement {

/// Which places a level does without: an empty cell takes a place away, "l" leaves it standing, but for nobody.
class TM_OrderTargetsSheet : public Root::RowBasedSheet<std::pair<std::string, std::string>> {
public:
    explicit TM_OrderTargetsSheet(const std::string& level)
        : levelIx(*this, "#" + level, Root::SheetColumn::Optional) {}

    bool IsDisabled(const std::string& orderTargetName) const { return disabled.Contains(orderTargetName); }
    bool IsLocked(const std::string& orderTargetName) const { return locked.Contains(orderTargetName); }

protected:
    using Entry = std::pair<std::string, std::string>;
    Entry ParseRow(const Root::SheetRowAccessor& row, bool& isValid) override {
        // Without a column for the level its cells would read as empty, and an empty cell takes a
        // place away. Marking the rows invalid keeps such a level from losing its places.
        isValid = levelIx >= 0;
        return {row.At(objectIx).Trimmed(), row.AtOrNull(levelIx).Trimmed()};
    }
    void AddRowAfterParsing(Entry row) override {
        const auto& [name, state] = row;
        // Other texts, such as "x", put the place in neither set.
        if (state.empty()) disabled.Add(name);
        if (state == "l" || state == "L") locked.Add(name);
    }

private:
    Root::SheetColumn objectIx{*this, "#object"};
    Root::SheetColumn levelIx;
    OrderedSet<std::string> disabled;
    OrderedSet<std::string> locked;
};

}  // namespace TimeManagement
