#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// A screen that players can move through without a pointer. Nothing can be selected yet, so it has only its hooks.
class InputView : public engine::Component {
    DESCRIBED(InputView, engine::Component)
public:
    /// Makes it ready for use. A menu is made ready each time it is shown.
    virtual void Init() {}
    /// The players are back from the screen that lay above.
    virtual void OnViewReturn() {}
};

}  // namespace Root
