#pragma once

#include "game/data/sheets/ROOT_ChanceSheet.h"

namespace TimeManagement {

/// Which goods a level has, which of them are new there, and what serving them is worth.
class TM_OrdersSheet : public Root::ROOT_ChanceSheet {
public:
    using ROOT_ChanceSheet::ROOT_ChanceSheet;

    OrderedSet<std::string> NewItems;

    /// As for all goods, unless the table knows better.
    int GetPointsForItem(const std::string& itemName) const;
    bool IsAvailable(const std::string& itemName) const {
        return LevelColumnIx() >= 0 && !Disabled.Contains(itemName);
    }

protected:
    void PrepareColumnsIndices(const Root::SheetRowAccessor& columnNames) override;
    Entry ParseRow(const Root::SheetRowAccessor& row, bool& isValid) override;

private:
    bool IsNew(const Root::SheetRowAccessor& row) const;

    Root::SheetColumn itemIx{*this, "#object"};
    Root::SheetColumn pointsIx{*this, "#points", Root::SheetColumn::Optional};
    Root::SheetColumn argIx{*this, "#arg", Root::SheetColumn::Optional};
    Root::SheetColumn newItemIx{*this, "#new_item", Root::SheetColumn::Optional};
    int lastHeaderIx = -1;  ///< the columns of levels follow it
    OrderedMap<std::string, int> points;
};

}  // namespace TimeManagement
