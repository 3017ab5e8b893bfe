#pragma once

#include "game/Forward.h"
#include "game/ui/level/ROOT_HUDComponent.h"

namespace engine {
class Button;
class Group;
class Text;
}  // namespace engine

namespace Merge {

class MRG_GrowthRow;
class MRG_NodeData;
struct MRG_PiecesSheetData;

/// Tells of the thing that was touched last and how it grows, and takes it off the board in levels that allow it.
class MRG_ItemDescription : public Root::ROOT_HUDComponent {
    DESCRIBED(MRG_ItemDescription, Root::ROOT_HUDComponent)
public:
    Ref<engine::Text> DescriptionText;
    Ref<engine::Button> ArrowButton;  ///< opens and closes the panel, if it can be closed
    Ref<engine::Button> RemoveButton;
    Ref<engine::Group> RemoveButtonCanvasGroup;
    Ref<engine::Animator> Animator;
    Ref<MRG_GrowthRow> Growth;  ///< of what was touched or merged last; before that, of the goal

    // On the HUD, if there is one
    static void TellOf(MRG_NodeData& item);
    /// None changes nothing.
    static void TellGrowth(const MRG_PiecesSheetData* piece);
    /// As ResetDescription.
    static void Forget(const MRG_NodeData* item);

    void Init() override;
    void Show() override;
    void SetItemDescription(MRG_NodeData* item);
    /// None forgets whatever it tells of; another thing than that changes nothing.
    void ResetDescription(const MRG_NodeData* item);
    void ToggleItemDescription();
    void ToggleRemoveButton(bool on) const;
    static bool canRemoveItems();
    void RemoveItem();

private:
    Ref<MRG_NodeData> actualNodeData;
    bool toggle = true;
};

}  // namespace Merge
