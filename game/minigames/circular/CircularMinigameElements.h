#pragma once

#include <span>

#include "engine/base/Color.h"
#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// Goes around in a circle.
class ROOT_CircularMinigameElementMotion : public Component {
    DESCRIBED(ROOT_CircularMinigameElementMotion, Component)
public:
    float speed = 0;  ///< radians a second, against the clock

    /// From this share of the way around.
    void Init(float newRadius, float start);
    void Move(float seconds);

private:
    float radius = 0;
    float angle = 0;
};

/// To be tapped while the marker touches it; it has a rim as long as that is so.
class ROOT_CircularMinigameElementButton : public MinigameElementButton {
    DESCRIBED(ROOT_CircularMinigameElementButton, MinigameElementButton)
public:
    Color outlineColor;
    engine::Event<> onCorrectClick;
    engine::Event<> onWrongClick;  ///< the marker is elsewhere

    void Clear();
    void Click();
    void LookFor(const ROOT_CircularMinigameElementMotion& marker);
    bool IsReached() const { return isReached; }
    bool IsClicked() const { return _clicked; }

private:
    void ShowOutline(bool on) const;

    bool isReached = false;
    bool _clicked = false;
};

/// Draws the way around.
class ROOT_MinigameCircularLineDrawer : public Component {
    DESCRIBED(ROOT_MinigameCircularLineDrawer, Component)
public:
    float width = 0.05F;

    void DrawCircle(std::span<const Vector2> points) const;
};

}  // namespace Root
