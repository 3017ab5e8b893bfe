/*
 * Makes the looks of a board reachable through the config manager as soon as the component is
 * created, and picks the template for a piece from a list of overrides above one common default.
 */
#include "game/merge/core/MRG_UIConfig.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_NodeData.h"
#include "game/merge/items/MRG_PiecesSheet.h"

namespace Merge {

DESCRIBE(ClickableNodeTemplate) {
    FIELDS(PieceId, SearchBy, Template);
}
DESCRIBE(MRG_UIConfig) {
    FIELDS(clickableNodeTemplates, ClickableNode, BoardItemTextures, GoalTextures, BorderSprite, OtherBorderSprite,
           InvisibleSprite);
}

void MRG_UIConfig::Created() {
    // The config manager has to be there before this component, since its answer is used without a
    // check.
    MRG_Managers::ConfigManager()->UIConfig = this;
}

Template<MRG_ClickableNode> MRG_UIConfig::GetClickableNode(const MRG_PiecesSheetData* piece) const {
    Template<MRG_ClickableNode> found = ClickableNode;
    if (!piece) return found;
    // The walk goes on after a match: if an entry for a type comes first and one for the id of a
    // piece later, that piece gets the later one.
    for (const ClickableNodeTemplate& candidate : clickableNodeTemplates) {
        const bool isByType = candidate.SearchBy == ClickableNodeTemplateType::TYPE;
        if (engine::text::EqualIgnoringCase(candidate.PieceId, isByType ? piece->type : piece->id))
            found = candidate.Template;
    }
    return found;
}

}  // namespace Merge
