#pragma once

#include <memory>
#include <string>

#include "game/data/sheets/MechanicConfigSpreadsheet.h"

namespace Root {
class ROOT_ObjectiveSheet;
}

namespace Merge {

class MRG_CoinSheet;
class MRG_EnergyOrbSheet;
class MRG_HierarchiesSheet;
class MRG_PiecesSheet;
class MRG_ProductablePiecesSheet;

/// The genre's own document: all things that can lie on a board, what some of them do, and the names of the goals.
class MRG_ConfigSpreadsheet : public Mechanics::MechanicConfigSpreadsheet {
    DESCRIBED(MRG_ConfigSpreadsheet, Mechanics::MechanicConfigSpreadsheet)
public:
    /// None until it has loaded.
    static const MRG_ConfigSpreadsheet* Now();

    std::shared_ptr<MRG_PiecesSheet> PiecesSheet;
    std::shared_ptr<MRG_ProductablePiecesSheet> ProductablePiecesSheet;
    std::shared_ptr<MRG_EnergyOrbSheet> EnergyOrbSheet;
    std::shared_ptr<MRG_CoinSheet> CoinSheet;
    std::shared_ptr<MRG_HierarchiesSheet> HierarchiesSheet;
    std::shared_ptr<Root::ROOT_ObjectiveSheet> ObjectiveSheet;

    std::string Name() const override { return "Merge_Config"; }
    bool AllowsPlay() const override;

protected:
    Routine LoadSheets() override;
};

}  // namespace Merge
