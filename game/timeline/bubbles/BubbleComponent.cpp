/*
 * Keeps the bubble that a component serves, for the classes derived from it.
 */
#include "game/timeline/bubbles/BubbleComponent.h"

#include "engine/data/Describe.h"
#include "game/timeline/bubbles/Bubble.h"

namespace Root {

DESCRIBE(BubbleComponent) {}

void BubbleComponent::SetBubble(Bubble& newBubble) {
    bubble = newBubble;
}

}  // namespace Root
