/*
 * Finds the point over which a speaker's bubble stands, and passes requests on to the bubble. Init
 * picks a default point once, when the component is created; BubblePoint then decides anew at each
 * call, so the bubble can follow a point that moves or is replaced.
 */
#include "game/timeline/bubbles/BubbleSpeaker.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Report.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/IBubbleDataProvider.h"

namespace Root {

DESCRIBE(BubbleSpeaker) {
    FIELDS(tipPlace, bubblePointName);
}

void BubbleSpeaker::Init() {
    const std::vector<Object*>& children = object->Children();
    // The tag goes before the name. With neither, the object itself is the point, so there is
    // always one; both fallbacks are reported.
    const auto tagged = std::ranges::find(children, CONSTANTS::BUBBLE_POINT_TAG, &Object::tag);
    Object* point = tagged == children.end() ? object->FindChild(bubblePointName) : *tagged;
    if (!point) {
        point = object;
        Report::Warning(
            "Could not find bubble point for BubbleSpeaker added in this game object: {0}. Bubble will be show on "
            "this game object position.",
            object->Name());
    } else if (tagged == children.end()) {
        Report::Warning(
            "Found {0} in {1} by name but its outdated method. Please use tag: BubblePoint for bubble point "
            "object.",
            bubblePointName, object->Name());
    }
    // The default is kept apart, so ResetBubblePoint can return to it after another point was set.
    bubblePointTransform = defaultBubblePointTransform = point;
}

Vector3 BubbleSpeaker::BubblePoint() const {
    const auto* const provider = object->Get<IBubbleDataProvider>();
    const Object* const wanted = provider ? provider->BubblePointTransform() : nullptr;
    const Object* const own = bubblePointTransform ? bubblePointTransform.Get() : object;
    // The provider's point comes first, then the one set here, then the object itself.
    return (wanted ? wanted : own)->transform.WorldPosition();
}

bool BubbleSpeaker::HasBubblePointChild() const {
    return object->FindChild(bubblePointName);
}

void BubbleSpeaker::StealBubble(Bubble& bubbleSource) {
    bubbleSource.SetSpeaker(this);
}

void BubbleSpeaker::HideBubble(BubbleSpeaker* speaker) {
    // Also called when the component is destroyed, with or without a bubble showing.
    if (speaker && speaker->bubble) speaker->bubble->Hide();
}

}  // namespace Root
