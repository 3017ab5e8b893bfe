/*
 * Fills a fixed row of places with the steps of a piece's family and lights the place of the piece
 * itself.
 */
#include "game/merge/ui/MRG_GrowthRow.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_IOManager.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/scenery/VFXManager.h"

namespace Merge {

DESCRIBE(MRG_GrowthRow) {
    FIELDS(things, lights);
}

void MRG_GrowthRow::Show(const MRG_PiecesSheetData& piece) {
    const auto steps = MRG_ConfigSpreadsheet::Now()->PiecesSheet->GetGrowth(piece.hierarchy);
    if (steps.empty()) return;
    // Each place needs a picture and a light, so the shorter list sets the limit. With five
    // places, a family of seven shows its first five steps.
    for (std::size_t i = 0; i < std::min(things.size(), lights.size()); ++i) {
        things[i]->object->Parent()->SetActive(i < steps.size());
        // Goes on instead of stopping, so that the remaining places are hidden too.
        if (i >= steps.size()) continue;
        const bool isIt = steps[i]->id == piece.id;
        MRG_IOManager::GetBoardItemTextureByName(steps[i]->id, things[i]);
        lights[i]->SetActive(isIt);
        if (isIt) Root::VFXManager::DoPulse(things[i]->object);
    }
}

}  // namespace Merge
