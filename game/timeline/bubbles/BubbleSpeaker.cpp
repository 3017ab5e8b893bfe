#include "game/timeline/bubbles/BubbleSpeaker.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timeline/bubbles/Bubble.h"

namespace Root {

DESCRIBE(BubbleSpeaker) {}

Vector3 BubbleSpeaker::BubblePoint() const {
    return object->transform.WorldPosition();
}

void BubbleSpeaker::HideBubble(BubbleSpeaker* speaker) {
    if (speaker && speaker->bubble) speaker->bubble->Hide();
}

}  // namespace Root
