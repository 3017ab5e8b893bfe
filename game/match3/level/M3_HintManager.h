#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Match3 {

/// Stand-in.
class M3_HintManager : public Component {
    DESCRIBED(M3_HintManager, Component)
public:
    bool HintsEnabled() const { return false; }
    void TryShowAutomaticHints() {}
};

}  // namespace Match3
