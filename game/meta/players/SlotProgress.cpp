/*
 * Works out a save's level and stars in one pass over its level records.
 */
#include "game/meta/players/SlotProgress.h"

#include <algorithm>

#include "game/core/Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {

SlotProgress::SlotProgress(const ROOT_Slot& slot) {
    for (const auto& [id, data] : slot.levelsDatas) {
        const ROOT_LevelData& record = data.RootData();
        // With levels 2 and 5 unlocked and 7 locked this gives 5; with none unlocked it stays 0.
        if (record.unlocked) level = std::max(level, Managers::PlayerProfile()->GetLevelNumber(id));
        // Negative entries are not counted: {0, 2, -1} adds 2 stars.
        stars +=
            static_cast<int>(std::ranges::count_if(record.stars, [](int difficulty) { return difficulty >= 0; }));
    }
}

}  // namespace Root
