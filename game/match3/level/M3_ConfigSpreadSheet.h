#pragma once

#include <memory>

#include "game/mechanics/MechanicConfigSpreadsheet.h"

namespace Root {
class ROOT_ObjectiveSheet;
}

namespace Match3 {

class M3_CharactersSheet;
class M3_InventoryItemsSheet;
class M3_OpponentsSheet;
class M3_SpellsSheet;

/// The genre's own document: its values, places, tutorials, the names of its goals, and what duels need.
class M3_ConfigSpreadSheet : public Mechanics::MechanicConfigSpreadsheet {
public:
    using MechanicConfigSpreadsheet::MechanicConfigSpreadsheet;

    std::shared_ptr<Root::ROOT_ObjectiveSheet> ObjectiveSheet;
    // None without duels
    std::shared_ptr<M3_SpellsSheet> SpellsSheet;
    std::shared_ptr<M3_CharactersSheet> CharactersSheet;
    std::shared_ptr<M3_OpponentsSheet> OpponentsSheet;
    std::shared_ptr<M3_InventoryItemsSheet> InventoryItemsSheet;
};

}  // namespace Match3
