/*
 * Makes a cell that nothing can be done with: it is static, never merges and shows the invisible
 * sprite.
 */
#include "game/merge/items/MRG_NodeData_Abyss.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/core/MRG_UIConfig.h"

namespace Merge {

DESCRIBE(MRG_NodeData_Abyss) {}

void MRG_NodeData_Abyss::SetNode(const MRG_NodeData& baseNode, const MRG_PiecesSheetData* pieceData,
                                 const MergeLevelDataSheetObjectData& objectData, MRG_ObjectTypeEnum kind) {
    // Set ahead of the base call, so that the base SetNode already works on a static thing.
    isStatic = true;
    MRG_NodeData::SetNode(baseNode, pieceData, objectData, kind);
}

void MRG_NodeData_Abyss::SetDefaultValues() {
    MRG_NodeData::SetDefaultValues();
    // Both come after the base defaults, which therefore can't undo them.
    isStatic = true;
    isMergable = false;
}

void MRG_NodeData_Abyss::SetSpriteForItem(const MergeLevelDataSheetObjectData&) const {
    clickableNode->spriteRenderer->sprite = MRG_Managers::ConfigManager()->UIConfig->InvisibleSprite;
}

}  // namespace Merge
