#pragma once

#include "game/mechanics/BaseUIManager.h"
#include "game/merge/ui/MRG_IngameMenu.h"

namespace Merge {

class MRG_DiaryPopup;

/// The way to the screens of the merge genre: the menu in its levels, and the collection.
class MRG_UIManager : public Mechanics::BaseUIManager<MRG_IngameMenu> {
    DESCRIBED(MRG_UIManager, Mechanics::BaseUIManager<MRG_IngameMenu>)
public:
    /// None until the interface is there.
    MRG_DiaryPopup* DiaryPopup() const { return diaryPopup; }
    /// The one beside the board; none before the first level.
    MRG_HUD* HUD() const { return InGameMenu() ? InGameMenu()->CurrentHUD() : nullptr; }

protected:
    Routine Init() override;

private:
    Ref<MRG_DiaryPopup> diaryPopup;
};

}  // namespace Merge
