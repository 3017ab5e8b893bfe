#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class Bubble;

/// Lets its object have a bubble: a person who speaks, a guest with wishes, a station. The bubble stands over the
/// child tagged "BubblePoint".
class BubbleSpeaker : public Component {
    DESCRIBED(BubbleSpeaker, Component)
public:
    Ref<Bubble> bubble;  ///< the one that it shows now

    virtual Vector3 BubblePoint() const;
    /// Back over the point that it has by itself.
    void ResetBubblePoint() {}
    /// Nothing happens without a speaker, or without a bubble.
    static void HideBubble(BubbleSpeaker* speaker);
};

}  // namespace Root
