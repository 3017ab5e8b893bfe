#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Shows one picture until a level is completed, and another one from then on. Either may be missing.
class ROOT_ShowAfterLevel : public Component {
    DESCRIBED(ROOT_ShowAfterLevel, Component)
public:
    std::string showAfterLevelName;
    Ref<Object> lockedImage;
    Ref<Object> unlockedImage;

    void Enabled() override;
};

}  // namespace Root
