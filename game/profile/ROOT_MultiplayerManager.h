#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"

namespace Root {

/// Who plays in a game for two, with which character and items. It is chosen anew each time and never saved.
class ROOT_MultiplayerManager : public engine::Component {
    DESCRIBED(ROOT_MultiplayerManager, engine::Component)
public:
    struct PlayerData {
        std::string PlayerName;
        std::string CharacterClass;
        std::string CharacterID;
        engine::OrderedMap<int, std::string> EquippedSlots;  ///< by place in the inventory
    };
    engine::OrderedMap<int, PlayerData> AllPlayerData;  ///< by controller
};

}  // namespace Root
