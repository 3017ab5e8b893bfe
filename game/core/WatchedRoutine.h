#pragma once

#include <memory>

#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {

/// A routine that mustn't break unseen. An exception ends any routine, with a line in the log; whoever holds this
/// one can ask whether it came to its end, and show the player something else if it didn't.
class WatchedRoutine {
public:
    void Start(Component& owner, Routine work);
    /// On purpose, which is no break.
    void Stop();
    bool IsDone() const { return running.IsDone(); }
    bool HasBroken() const { return hasEnded && !*hasEnded && IsDone(); }

private:
    static Routine Watch(Routine work, std::shared_ptr<bool> hasEnded);

    Running running;
    std::shared_ptr<bool> hasEnded;  ///< none when nothing was started
};

}  // namespace Root
