#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"

namespace Root {

class AnimationViewerSlot;

/// Somebody whom a player can choose to be, and the figure that stands for them.
struct CharacterDisplayData {
    std::string Id;  ///< in the table of characters
    std::string displayNameId;
    std::string descriptionId;
    std::string SpineModel;  ///< the actor that is seen here
    std::string AnimationStart;
    std::string CharacterClass;
    std::vector<std::string> ToggleItems;  ///< what they wear
    Ref<Root::AnimationViewerSlot> AnimationViewerSlot;

    // The player may change the language meanwhile
    const std::string& DisplayName() const;
    const std::string& Description() const;
};

}  // namespace Root
