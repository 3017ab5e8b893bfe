/*
 * Finds the level for the base button by looking up its levelName in the merge game's MainManager.
 */
#include "game/merge/ui/MRG_LevelButton.h"

#include "engine/data/Describe.h"
#include "game/merge/core/MRG_MainManager.h"
#include "game/merge/core/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_LevelButton) {}

const Root::ROOT_LevelSheetData* MRG_LevelButton::Level() const {
    return MRG_Managers::MainManager()->FindLevel(levelName);
}

}  // namespace Merge
