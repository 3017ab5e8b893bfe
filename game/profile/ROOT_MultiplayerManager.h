#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Who plays in a game for two, with which character and items. It is chosen anew each time and never saved.
class ROOT_MultiplayerManager : public Component {
    DESCRIBED(ROOT_MultiplayerManager, Component)
public:
    struct PlayerData {
        std::string PlayerName;
        std::string CharacterClass;
        std::string CharacterID;
        OrderedMap<int, std::string> EquippedSlots;  ///< by place in the inventory
    };
    OrderedMap<int, PlayerData> AllPlayerData;  ///< by controller
};

}  // namespace Root
