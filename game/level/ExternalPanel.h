#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A panel that a genre shows beside the level or its briefing.
class ExternalPanel : public Component {
    DESCRIBED(ExternalPanel, Component)
public:
    virtual void Show() {}
    virtual void Hide() {}
};

}  // namespace Root
