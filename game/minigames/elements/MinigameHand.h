#pragma once

#include "engine/base/Vector.h"
#include "game/Forward.h"
#include "game/ui/selection/SelectableObject.h"

namespace engine {
class Button;
}  // namespace engine

namespace Root {

class ROOT_MinigamePopup;

/// A pointer for players who have none, in minigames where things are carried or drawn: directions move it over
/// the picture that it stands on and the buttons around that, and the button for yes presses it down.
class MinigameHand : public SelectableObject {
    DESCRIBED(MinigameHand, SelectableObject)
public:
    Ref<Object> hand;  ///< what is seen of it

    bool IsActive() const override;
    bool CheckIfActive() const override { return IsActive(); }
    bool TryHandleDirection(AxisDirection direction, AxisDirection previous,
                            ActionButtonEventType eventType) override;
    bool TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) override;
    void OnHover(int playerId) override;
    void OnDeselect(int playerId) override;
    void LateUpdate() override;
    Vector2 Place() const { return place; }
    /// Back to the middle, for a new run.
    void Enabled() override { place = {}; }

private:
    Ref<ROOT_MinigamePopup> Popup() const;
    /// On the screen's part of the world.
    Vector2 Shown() const;
    /// One beside the picture, that it lies on.
    engine::Button* ButtonBelow() const;

    int player = 0;        ///< who has it
    Vector2 place;         ///< from the middle of the minigame
    float movingTime = 0;  ///< it becomes quicker
    bool isPressed = false;
};

}  // namespace Root
