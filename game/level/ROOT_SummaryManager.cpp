/*
 * Passes over the summary: it is marked as seen and the level is left at once.
 */
#include "game/level/ROOT_SummaryManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_LevelLauncher.h"

namespace Root {

LOCATED_AS(SummaryManager, ROOT_SummaryManager)
DESCRIBE(ROOT_SummaryManager) {
    FIELDS(SeenSummary);
}

void ROOT_SummaryManager::ShowSummaryPopup(const LevelRewardData&) {
    // Set before Exit, which asks for the next state.
    SeenSummary = true;
    Managers::LevelLauncher()->Exit();
}

}  // namespace Root
