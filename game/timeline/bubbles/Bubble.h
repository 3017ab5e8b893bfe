#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/bubbles/BubbleKinds.h"

namespace Root {

/// One bubble: what somebody says, wants or thinks. It can't be seen yet.
class Bubble : public Component {
    DESCRIBED(Bubble, Component)
public:
    using BubbleType = Root::BubbleType;
    using TipType = Root::TipType;
    using TipPlace = Root::TipPlace;

    std::function<void()> BubbleHiddenCallback;  ///< once, when it begins to hide

    void Hide();
    void Destroyed() override;
};

}  // namespace Root
