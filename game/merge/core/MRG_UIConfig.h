#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/data/Described.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Merge {

class MRG_ClickableNode;
struct MRG_PiecesSheetData;

enum class ClickableNodeTemplateType { NAME, TYPE };

/// How things of one name or of one type look.
struct ClickableNodeTemplate {
    RECORD(ClickableNodeTemplate)
    std::string PieceId;
    ClickableNodeTemplateType SearchBy = ClickableNodeTemplateType::NAME;
    engine::Template<MRG_ClickableNode> Template;
};

/// The looks of what lies on a board.
class MRG_UIConfig : public Component {
    DESCRIBED(MRG_UIConfig, Component)
public:
    std::vector<ClickableNodeTemplate> clickableNodeTemplates;  ///< the last one that fits counts
    Template<MRG_ClickableNode> ClickableNode;                  ///< of everything else
    std::vector<Ref<Sprite>> BoardItemTextures;                 ///< each named like the thing that it shows
    OrderedMap<std::string, Ref<Sprite>> GoalTextures;          ///< by the kinds of goals
    Ref<Sprite> BorderSprite;                                   ///< of a cell
    Ref<Sprite> OtherBorderSprite;                              ///< of every second cell; none: the same
    Ref<Sprite> InvisibleSprite;

    void Created() override;

    /// By the kind of thing; without one, what everything else looks like.
    Template<MRG_ClickableNode> GetClickableNode(const MRG_PiecesSheetData* piece) const;
};

}  // namespace Merge
