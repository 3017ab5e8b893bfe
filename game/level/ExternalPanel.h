#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// A panel that a genre shows beside the level or its briefing.
class ExternalPanel : public engine::Component {
    DESCRIBED(ExternalPanel, engine::Component)
public:
    virtual void Show() {}
    virtual void Hide() {}
};

}  // namespace Root
