#include "game/timeline/bubbles/BubbleSpeaker.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/timeline/bubbles/Bubble.h"

namespace Root {

DESCRIBE(BubbleSpeaker) {}

Vector3 BubbleSpeaker::BubblePoint() const {
    for (const Object* const child : object->Children())
        if (child->tag == CONSTANTS::BUBBLE_POINT_TAG) return child->transform.WorldPosition();
    return object->transform.WorldPosition();
}

void BubbleSpeaker::HideBubble(BubbleSpeaker* speaker) {
    if (speaker && speaker->bubble) speaker->bubble->Hide();
}

}  // namespace Root
