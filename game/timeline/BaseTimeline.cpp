/*
 * Enters itself as the model's timeline when it starts, and calls OnDestroy on the events it was
 * given when the level is cleared.
 */
#include "game/timeline/BaseTimeline.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/timeline/events/TimelineEvent.h"

namespace Mechanics {

DESCRIBE(BaseTimeline) {}

void BaseTimeline::Started() {
    Model().Timeline = this;
}

void BaseTimeline::OnClear(bool) {
    for (const Ref<Root::TimelineEvent>& event : events)
        if (event) event->OnDestroy();
    // Drops only the references that are empty by now; any other stays for the next clear.
    std::erase(events, nullptr);
}

void BaseTimeline::AddTimelineEvent(Root::TimelineEvent& event) {
    events.emplace_back(event);
}

}  // namespace Mechanics
