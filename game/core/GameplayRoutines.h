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
    static bool TryStartGameplayCoroutine(Component& host, Routine routine, Running& handle);
    static Running StartGameplayCoroutine(Component& host, Routine routine);
    /// Whoever began it may go meanwhile.
    static Running StartGameplayCoroutine(Routine routine);
    static void ClearGameplayCoroutines();

private:
    static inline std::vector<Running> running;
};

}  // namespace Root
