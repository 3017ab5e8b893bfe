#pragma once

#include "game/mechanics/BaseIngameMenu.h"
#include "game/merge/ui/MRG_HUD.h"

namespace Mechanics {
enum class BoardType;
}

namespace Merge {

/// The menu in a merge level. It has the HUD in two layouts, and gets them ready for each level.
class MRG_IngameMenu : public Mechanics::BaseIngameMenu<MRG_HUD> {
    DESCRIBED(MRG_IngameMenu, Mechanics::BaseIngameMenu<MRG_HUD>)
public:
    bool HandlesFadeInOnStart() const override { return true; }
    /// In both layouts.
    std::vector<Ref<MRG_HUD>> Huds() const { return {HudHorizontal(), HudVertical()}; }

    /// Once the genre's managers are there.
    void InitStartUI();
    void StartGameplay(bool instant) override;
    void HandleDiaryButtonNotification(bool isActive);

    void ShowHudVerticalLeft() override;
    void ShowHudHorizontalBottom() override;

private:
    void OnLayoutChosen(Mechanics::BoardType board);
};

}  // namespace Merge
