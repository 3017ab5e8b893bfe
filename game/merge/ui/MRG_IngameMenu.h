#pragma once

#include "game/mechanics/BaseIngameMenu.h"
#include "game/merge/ui/MRG_HUD.h"

namespace Merge {

class MRG_NodeData;

/// The menu in a merge level. It has the HUD in two layouts, and gets them ready for each level.
class MRG_IngameMenu : public Mechanics::BaseIngameMenu<MRG_HUD> {
    DESCRIBED(MRG_IngameMenu, Mechanics::BaseIngameMenu<MRG_HUD>)
public:
    bool HandlesFadeInOnStart() const override { return true; }

    // What the HUD tells of, in any layout
    Ref<MRG_NodeData> TouchedItem;  ///< the last one, while it is there
    std::string GrowingThing;       ///< touched or merged last; before that, the goal

    /// Once the genre's managers are there.
    void InitStartUI();
    void StartGameplay(bool instant) override;
    void HandleDiaryButtonNotification(bool isActive);

    void ShowHudVerticalLeft() override;
    void ShowHudHorizontalBottom() override;

private:
    std::vector<Ref<MRG_HUD>> Huds() const { return {HudHorizontal(), HudVertical()}; }
};

}  // namespace Merge
