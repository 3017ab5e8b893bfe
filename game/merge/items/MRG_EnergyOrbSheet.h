/*
 * Holds the table that gives an orb's energy by its id. Orbs look up their row once, in Init, and
 * then work on a copy.
 */
#pragma once

#include <string>
#include <string_view>

#include "engine/data/Described.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Merge {

struct MRG_EnergyOrbSheetData {
    RECORD(MRG_EnergyOrbSheetData)
    std::string id;
    int amount = 0;
};

/// How much energy each orb carries.
class MRG_EnergyOrbSheet : public Root::DictionaryBasedSheet<std::string, MRG_EnergyOrbSheetData> {
public:
    // Points into the table, so copy the record before changing it. Callers must be ready for
    // null.
    const MRG_EnergyOrbSheetData* GetPieceById(std::string_view id) const { return Rows.Find(id); }

protected:
    std::pair<std::string, MRG_EnergyOrbSheetData> ParseRow(const Root::SheetRowAccessor& row,
                                                            bool& isValid) override;

private:
    Root::SheetColumn idIx{*this, "#id"};
    Root::SheetColumn amountIx{*this, "#amount"};
};

}  // namespace Merge
