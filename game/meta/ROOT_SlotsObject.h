#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A place for an item in the briefing. It is empty yet.
class ROOT_SlotsObject : public Component {
    DESCRIBED(ROOT_SlotsObject, Component)
public:
    virtual void EquipSlotWithItem(const std::string& itemName, bool equipConnectedSlot) {
        (void)itemName, (void)equipConnectedSlot;
    }
};

}  // namespace Root
