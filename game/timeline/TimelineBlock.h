#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {

class TimelineEvent;

/// Events of a script that belong together: the next ones begin when all of these have finished.
class TimelineBlock {
public:
    std::vector<Ref<TimelineEvent>> events;
    bool PlayNextBlock = true;

    /// Makes it the last one that is played.
    void DontPlayNextBlock() { PlayNextBlock = false; }
    bool Finished() const;
    bool AllStarted() const;
};

}  // namespace Root
