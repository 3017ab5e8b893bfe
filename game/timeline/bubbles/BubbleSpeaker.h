#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/bubbles/BubbleKinds.h"

namespace Root {

class Bubble;

/// Lets its object have a bubble: a person who speaks, a guest with wishes, a station. The bubble stands over the
/// child tagged "BubblePoint", or where an IBubbleDataProvider on the object wants it, and follows that.
class BubbleSpeaker : public Component {
    DESCRIBED(BubbleSpeaker, Component)
public:
    Root::TipPlace tipPlace = TipPlace::Down;  ///< what a place tells the bubbles of its guests
    std::string bubblePointName = "BubblePoint";
    Ref<Bubble> bubble;                ///< the one that it shows now
    Ref<Object> bubblePointTransform;  ///< owners may set another one for a while
    Ref<Object> defaultBubblePointTransform;

    void Created() override { Init(); }
    void Destroyed() override { HideBubble(this); }
    /// Finds its bubble point.
    void Init();

    virtual Vector3 BubblePoint() const;
    /// Back over the point that it has by itself.
    void ResetBubblePoint() { bubblePointTransform = defaultBubblePointTransform; }
    bool HasBubblePointChild() const;
    /// Takes over the bubble of another speaker, which glides over.
    void StealBubble(Bubble& bubbleSource);
    /// Nothing happens without a speaker, or without a bubble.
    static void HideBubble(BubbleSpeaker* speaker);
};

}  // namespace Root
