#pragma once

#include "engine/scene/Component.h"
#include "game/platform/InputActions.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine

namespace Root {

/// Knows how the buttons of this platform's gamepad look. The configuration's scene may hold one.
class PlatformImageGetter : public engine::Component {
    DESCRIBED(PlatformImageGetter, engine::Component)
public:
    virtual engine::Sprite* GetSprite(PlatformControllerButton button) const = 0;
};

/// Shows on a button which button of the gamepad clicks it, where that is known.
class PlatfromButtonImage : public engine::Component {
    DESCRIBED(PlatfromButtonImage, engine::Component)
public:
    PlatformControllerButton button = PlatformControllerButton::None;

    void Init();
    void DisplayImage();

private:
    engine::Ref<engine::Image> image;
};

}  // namespace Root
