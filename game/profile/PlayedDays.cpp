/*
 * Swaps today's day number into a record kept in the player's slot and compares it with the old
 * one.
 */
#include "game/profile/PlayedDays.h"

#include "engine/data/Describe.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {

DESCRIBE(PlayedDays) {
    FIELDS(last);
}

bool PlayedDays::Begin(ROOT_Slot& player, std::chrono::local_days today, bool& wasAway) {
    PlayedDays* own = nullptr;
    if (!player.TryGetSlotData(KEY, own)) {
        player.AddSlotData(KEY, std::make_unique<PlayedDays>());
        player.TryGetSlotData(KEY, own);
    }
    const int day = static_cast<int>(today.time_since_epoch().count());
    const int before = std::exchange(own->last, day);
    // With 100 stored, day 101 gives false and 102 gives true; a first visit finds 0 and counts as
    // no absence.
    wasAway = before != 0 && day > before + 1;
    return day > before;
}

}  // namespace Root
