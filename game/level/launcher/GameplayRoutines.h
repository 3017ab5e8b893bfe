#pragma once

#include <vector>

#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {

/// The steps over several frames that belong to gameplay: guests who walk, timers, delayed actions. They run on
/// their own components, begin only while play goes on, and all end with it.
class GameplayRoutines {
public:
    /// False outside gameplay: nothing was started then.
    bool TryStart(Component* host, Routine routine, Running& handle);
    void Clear();
    std::size_t Count() const { return running.size(); }

private:
    std::vector<Running> running;
};

}  // namespace Root
