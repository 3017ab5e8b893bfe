#pragma once

#include <memory>
#include <vector>

#include "game/Forward.h"
#include "game/core/genre/ITimeline.h"
#include "game/core/genre/MechanicComponent.h"

namespace Root {
class ROOT_Timeline;
class TimelineEvent;
struct TimelineSheetData;
}  // namespace Root

namespace Mechanics {

/// What a genre adds to the scripts of its levels: events of its own, and when a level is over.
class BaseTimeline : public MechanicComponent, public ITimeline {
    DESCRIBED(BaseTimeline, MechanicComponent)
public:
    void Started() override;
    void OnClear(bool cleanNow) override;
    /// Every frame in which the script is done and the genre isn't, in debug builds.
    virtual void NotFinished() {}
    virtual void SkipToBreak() = 0;
    virtual bool Finished() const = 0;       ///< the level may end, once its script is done too
    virtual void OnAllEventsFinished() = 0;  ///< the script is done
    virtual void OnFinish() = 0;             ///< both are
    virtual void OnClearSpawnedActor(Object& actor) = 0;
    /// None for a row that it doesn't know either. It may let the next row join this one's block.
    virtual std::unique_ptr<Root::TimelineEvent> CreateEvent(Root::ROOT_Timeline& timeline,
                                                             Root::TimelineSheetData& row,
                                                             bool& allowToContinueBlock) = 0;
    /// Whether the row ends the time that the script tells of.
    virtual bool IsEndingEvent(const Root::TimelineSheetData& row) const = 0;

protected:
    /// Keeps an eye on an event that it made, to clean it up.
    void AddTimelineEvent(Root::TimelineEvent& event);

private:
    std::vector<Ref<Root::TimelineEvent>> events;
};

}  // namespace Mechanics
