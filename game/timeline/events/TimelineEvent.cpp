#include "game/timeline/events/TimelineEvent.h"

#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

void TimelineEvent::Init(std::string name, ROOT_Timeline& timeline, float delay, int sourceRow) {
    Name = std::move(name);
    Timeline = timeline;
    Delay = delay;
    SourceRow = sourceRow;
}

void TimelineEvent::TryPlaying() {
    Finished = false;
    Started = true;
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnTimelineEventStarted(this);
    if (TryPrepareForPlay())
        Play();
    else
        NotPlay();
}

void TimelineEvent::PlayEmpty() {
    ForceFinish();
}

void TimelineEvent::Skip() {
    ForceFinish();
}

void TimelineEvent::ForceFinish() {
    Started = true;
    Finish();
}

void TimelineEvent::LogTimelineError(const std::string& message, const std::string& value,
                                     const std::string& eventName) const {
    if (Timeline) Timeline->LogTimelineError(message, value, eventName);
}

void TimelineEvent::LogTimelineWarning(const std::string& message, const std::string& value,
                                       const std::string& eventName) const {
    if (Timeline) Timeline->LogTimelineWarning(message, value, eventName);
}

}  // namespace Root
