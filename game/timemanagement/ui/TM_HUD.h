#pragma once

#include "game/ui/level/ROOT_ScoreBased_HUD.h"

namespace TimeManagement {

class InventoryView;

/// What stands around a level in which guests are served: points with their stars, the tray with what the worker
/// carries, and the hidden animal once it was found.
class TM_HUD : public Root::ROOT_ScoreBased_HUD {
    DESCRIBED(TM_HUD, Root::ROOT_ScoreBased_HUD)
public:
    Ref<InventoryView> inventory;
    Ref<engine::Image> critterRawImage;

    void Init() override;
    void Show() override;
    void Clear() override;

    Vector3 CritterPosition() const;
    void SetInventoryAnimationOrientation(bool vertical) const;

private:
    void OnCritterFound(const std::string& levelId);
    void ShowCritter(bool isFound);
};

}  // namespace TimeManagement
