#pragma once

#include <chrono>

#include "game/profile/SlotData.h"

namespace Root {

class ROOT_Slot;

/// Remembers in a player's slot the last day on which that player was here.
class PlayedDays : public SlotData {
    DESCRIBED(PlayedDays, SlotData)
public:
    /// Whether this is another day than the last one, and then whether days without play lie between them. A clock
    /// that was set back is believed, but makes no new day.
    static bool Begin(ROOT_Slot& player, std::chrono::local_days today, bool& wasAway);

private:
    static constexpr const char* KEY = "Days";

    int last = 0;  ///< counted from 1970; 0 before the first
};

}  // namespace Root
