#pragma once

#include <memory>

#include "game/data/sheets/MechanicConfigSpreadsheet.h"

namespace Root {
class ROOT_ObjectiveSheet;
}

namespace Match3 {

class M3_CharactersSheet;
class M3_InventoryItemsSheet;
class M3_OpponentsSheet;
class M3_SpellsSheet;

/// The genre's own document: its values, places, tutorials and the names of its goals, and who duels with what.
class M3_ConfigSpreadSheet : public Mechanics::MechanicConfigSpreadsheet {
    DESCRIBED(M3_ConfigSpreadSheet, Mechanics::MechanicConfigSpreadsheet)
public:
    std::shared_ptr<Root::ROOT_ObjectiveSheet> ObjectiveSheet;
    // Of duels; a game may do without
    std::shared_ptr<M3_SpellsSheet> SpellsSheet;
    std::shared_ptr<M3_CharactersSheet> CharactersSheet;
    std::shared_ptr<M3_OpponentsSheet> OpponentsSheet;
    std::shared_ptr<M3_InventoryItemsSheet> InventoryItemsSheet;

    /// The one of this game; none before it is loaded.
    static M3_ConfigSpreadSheet* Loaded();

    std::string Name() const override { return "M3_Config"; }

protected:
    Routine LoadSheets() override;
};

}  // namespace Match3
