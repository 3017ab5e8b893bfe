#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class Bubble;

/// What one kind of bubble has beside its words or pictures: hearts, a fill, buttons. It arranges the bubble, and
/// is made from the kind's template when a bubble takes that kind.
class BubbleComponent : public Component {
    DESCRIBED(BubbleComponent, Component)
public:
    /// Arranges and sizes the bubble.
    virtual void ComponentSpecificUpdate() = 0;
    /// Once, when it is made.
    virtual void SetBubble(Bubble& newBubble);
    /// Guests tell it before they set a new mood.
    virtual void OnMoodUpdate(float /*value*/) {}
    /// Each time that the bubble is shown.
    virtual void Init() {}
    virtual void AnimateComponent() {}

protected:
    Ref<Bubble> bubble;
};

}  // namespace Root
