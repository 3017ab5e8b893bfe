/*
 * Splits an actor such as "heroine(dtp)" into a name and the choice of a tip. The speaker is
 * looked up at each Find, so it may appear after the row was read.
 */
#include "game/tutorial/scripts/TutorialSpeaker.h"

#include "engine/scene/Search.h"
#include "game/core/CONSTANTS.h"
#include "game/timeline/TimelineParams.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"

namespace Root {

TutorialSpeaker::TutorialSpeaker(const std::string& actor) {
    const TimelineParams params = GetTimelineParams(actor, "name");
    name = params.At("name");
    hasTip = !params.Contains(CONSTANTS::DONT_USE_BUBBLE_TIP_ID);
}

// Also null when the object exists but has no BubbleSpeaker.
BubbleSpeaker* TutorialSpeaker::Find() const {
    const Object* const object = name.empty() ? nullptr : engine::FindObject(name);
    return object ? object->Get<BubbleSpeaker>() : nullptr;
}

}  // namespace Root
