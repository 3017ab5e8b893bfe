#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"

namespace Root {

class AnimationViewerSlot;

/// Somebody whom a player can choose to be, in the player's language, with the figure that stands for them.
struct CharacterDisplayData {
    std::string Id;  ///< in the table of characters
    std::string DisplayName;
    std::string Description;
    std::string SpineModel;  ///< the actor that is seen here
    std::string AnimationStart;
    std::string CharacterClass;
    std::vector<std::string> ToggleItems;  ///< what they wear
    Ref<Root::AnimationViewerSlot> AnimationViewerSlot;
};

}  // namespace Root
