#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_Minigame;

/// Knows the minigames in the scenes of the present level by the names of their objects, so that scripts can start
/// them. Until then they are hidden, unless they say otherwise.
class ROOT_MinigameManager : public Component {
    DESCRIBED(ROOT_MinigameManager, Component)
public:
    /// Those of the scenes that are loaded now, in place of earlier ones.
    void CollectMinigames();
    bool TryGetMinigame(const std::string& name, ROOT_Minigame*& minigame) const;

private:
    static void CheckTutorial(const ROOT_Minigame& minigame);

    OrderedMap<std::string, Ref<ROOT_Minigame>> _minigames;
};

}  // namespace Root
