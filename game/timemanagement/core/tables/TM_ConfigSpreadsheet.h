#pragma once

#include "game/data/sheets/MechanicConfigSpreadsheet.h"

namespace TimeManagement {

/// The genre's own document: its values, places and tutorials.
class TM_ConfigSpreadsheet : public Mechanics::MechanicConfigSpreadsheet {
    DESCRIBED(TM_ConfigSpreadsheet, Mechanics::MechanicConfigSpreadsheet)
public:
    std::string Name() const override { return "TimeManagement_Config"; }

protected:
    Routine LoadSheets() override;
};

}  // namespace TimeManagement
