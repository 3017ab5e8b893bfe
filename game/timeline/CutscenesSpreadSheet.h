#pragma once

#include "game/Forward.h"
#include "game/data/SpreadSheet.h"

namespace Root {

/// The document of the game's cutscenes. No timeline can be played yet, so it offers none.
class CutscenesSpreadSheet : public SpreadSheet {
public:
    using SpreadSheet::SpreadSheet;

    std::string Name() const override { return "Cutscenes"; }
    bool IsIntroAvailable() const { return false; }
    bool IsOutroAvailable() const { return false; }

protected:
    Routine LoadSheets() override { co_return; }
};

}  // namespace Root
