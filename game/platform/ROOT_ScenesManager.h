#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Root {

/// Loads and unloads the game's scenes.
class ROOT_ScenesManager : public engine::Component {
    DESCRIBED(ROOT_ScenesManager, engine::Component)
public:
    /// The scene of the level that is being played.
    bool TryGetCurrentLocationName(std::string& locationName) const;
};

}  // namespace Root
