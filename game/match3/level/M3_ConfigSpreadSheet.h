#pragma once

#include <memory>

#include "game/mechanics/MechanicConfigSpreadsheet.h"

namespace Root {
class ROOT_ObjectiveSheet;
}

namespace Match3 {

/// The genre's own document: its values, places, tutorials and the names of its goals.
class M3_ConfigSpreadSheet : public Mechanics::MechanicConfigSpreadsheet {
    DESCRIBED(M3_ConfigSpreadSheet, Mechanics::MechanicConfigSpreadsheet)
public:
    std::shared_ptr<Root::ROOT_ObjectiveSheet> ObjectiveSheet;

    std::string Name() const override { return "M3_Config"; }

protected:
    Routine LoadSheets() override;
};

}  // namespace Match3
