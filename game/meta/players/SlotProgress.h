#pragma once

namespace Root {

class ROOT_Slot;

/// How far a player has come, for lists in which players find themselves.
struct SlotProgress {
    explicit SlotProgress(const ROOT_Slot& slot);

    int level = 0;  ///< the number of the furthest one that is open
    int stars = 0;
};

}  // namespace Root
