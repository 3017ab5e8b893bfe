/*
 * Lets play begin without a briefing: the request calls onPlay directly, and the other arguments
 * go unused.
 */
#include "game/level/ROOT_BriefingManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(BriefingManager, ROOT_BriefingManager)
DESCRIBE(ROOT_BriefingManager) {}

void ROOT_BriefingManager::OpenBriefingForLevel(const std::string&, Difficulty, const Action& onPlay,
                                                const Action&) {
    // Calling an empty std::function would throw.
    if (onPlay) onPlay();
}

}  // namespace Root
