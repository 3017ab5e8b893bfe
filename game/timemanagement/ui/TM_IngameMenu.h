#pragma once

#include <functional>

#include "game/mechanics/BaseIngameMenu.h"
#include "game/timemanagement/ui/TM_HUD.h"

namespace Root {
class ObjectiveSet;
}

namespace TimeManagement {

class TM_LastCustomer;

/// The menu in a level in which guests are served. Over its HUD the found animal flies to its place, and the last
/// guest gets a banner.
class TM_IngameMenu : public Mechanics::BaseIngameMenu<TM_HUD> {
    DESCRIBED(TM_IngameMenu, Mechanics::BaseIngameMenu<TM_HUD>)
public:
    Ref<Root::ObjectiveSet> critterSet;
    Ref<TM_LastCustomer> lastCustomer;

    void Disabled() override;

    void StartGameplay(bool instant) override;
    /// Nobody sees the room before its workers are in it.
    bool HandlesFadeInOnStart() const override { return true; }
    void ShowHudVerticalLeft() override;
    void ShowHudHorizontalBottom() override;
    void SetMenusCutscenesOffsets(const Root::AspectRatioSettings& settings) override;
    /// Shows the animal where it was found, and sends it to its place in the HUD.
    void FlyCritter(Vector2 found, std::function<void()> onArrival);
};

}  // namespace TimeManagement
