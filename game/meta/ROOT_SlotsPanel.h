#pragma once

#include <string>

#include "game/level/ExternalPanel.h"

namespace Root {

class ROOT_SlotsObject;

/// The places for what a character carries into a level. It has none yet.
class ROOT_SlotsPanel : public ExternalPanel {
    DESCRIBED(ROOT_SlotsPanel, ExternalPanel)
public:
    int MultiplayerPlayerIndex = 0;

    virtual ROOT_SlotsObject* GetFirstEmptySlotByType(const std::string&) const { return nullptr; }
    virtual ROOT_SlotsObject* GetFirstSlotByType(const std::string&) const { return nullptr; }
};

}  // namespace Root
