#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/meta/ROOT_SlotsObject.h"

namespace Root {

/// Where an item is picked for a place. It is empty yet.
class ROOT_PlayerInventoryPopup : public Component {
    DESCRIBED(ROOT_PlayerInventoryPopup, Component)
public:
    Ref<ROOT_SlotsObject> CurrentSlot;
    std::string CurrentSlotType;
};

}  // namespace Root
