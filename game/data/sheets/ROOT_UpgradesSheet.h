#pragma once

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// What a stage of an upgrade changes, and from when on it can be had.
struct ROOT_UpgradesSheetData {
    std::string upgradeId;
    std::string upgradeType;    ///< the balance value that it changes
    std::string itemToUpgrade;  ///< for this object only
    std::string value;          ///< a modifier as text
    int cost = 0;               ///< uses of a good, or the price of what adorns the place
};

/// The upgrades of a genre: those of goods, or those of places.
class ROOT_UpgradesSheet : public ListBasedSheet<ROOT_UpgradesSheetData> {
public:
    /// None for a stage that changes nothing.
    const ROOT_UpgradesSheetData* Find(const std::string& upgradeId) const;

protected:
    ROOT_UpgradesSheetData ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    SheetColumn upgradeIdIx{*this, "#upgradeId"};
    SheetColumn upgradeTypeIx{*this, "#upgradeType"};
    SheetColumn itemToUpgradeIx{*this, "#itemToUpgrade"};
    SheetColumn costIx{*this, "#cost"};
    SheetColumn valueIx{*this, "#value"};
};

}  // namespace Root
