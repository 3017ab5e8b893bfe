#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Something that lies hidden in a scene, with a ROOT_ClickCallback beside it: whoever taps it has found it.
class HiddenObject : public Component {
    DESCRIBED(HiddenObject, Component)
public:
    void Started() override;
    void OnFindObject();
};

}  // namespace Root
