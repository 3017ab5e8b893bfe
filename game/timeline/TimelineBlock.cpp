/*
 * Answers for a block by asking its events; one that is gone counts as started and finished, and
 * so does an empty block.
 */
#include "game/timeline/TimelineBlock.h"

#include <algorithm>

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

bool TimelineBlock::Finished() const {
    return std::ranges::all_of(events, [](const auto& event) { return !event || event->Finished; });
}

bool TimelineBlock::AllStarted() const {
    return std::ranges::all_of(events, [](const auto& event) { return !event || event->Started; });
}

}  // namespace Root
