#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
}

namespace Root {

class SkinableButton;

enum class LocationMarkerState { Locked = 0, Unlocked = 1, Current = 2, Selected = 3 };

/// A place of the story on a static map: shut, open, or the one that is played in now. Its animator shows which, by
/// the triggers "show_lock", "show_small", "show_current" and "show_big" and the flag "current"; "show_current" may
/// be missing, and is "show_big" then. While the bar shows the levels of an open place, it is larger.
class ROOT_LocationMarker : public Component {
    DESCRIBED(ROOT_LocationMarker, Component)
public:
    std::vector<std::string> locations;       ///< by their scenes
    Ref<SkinableButton> locationButton;       ///< of an open place
    Ref<engine::Button> lockedImageButton;    ///< of a shut one; it says why
    Ref<engine::Button> unlockedImage;        ///< more that opens the place, such as its building
    Ref<Object> iconForLevelWithoutGameplay;  ///< on the button, if this level is only told:
    std::string _levelName;
    Ref<Sprite> locationPreviewSprite;  ///< for the bar
    float unlockPopupOffset = 0;        ///< how high above it a new place is announced
    LocationMarkerState CurrentState = LocationMarkerState::Locked;

    bool Has(const std::string& location) const;
    bool IsLocked() const { return CurrentState == LocationMarkerState::Locked; }
    bool IsCurrent() const { return stateAtRest == LocationMarkerState::Current; }
    /// Whether a level there is open.
    bool CheckCanBeUnlock() const;

    void SetState(LocationMarkerState state);
    /// The place is discovered then.
    void Activate();
    void Select() { ShowState(LocationMarkerState::Selected); }
    void RefreshMarker() { ShowState(CurrentState); }
    /// As it is while it isn't selected.
    void ReturnToPreviousState() { ShowState(stateAtRest); }

private:
    void ShowState(LocationMarkerState state);
    void ShowIcon() const;

    LocationMarkerState stateAtRest = LocationMarkerState::Locked;
};

}  // namespace Root
