#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// Knows how the buttons of this platform's gamepad look. The configuration's scene may hold one.
class PlatformImageGetter : public Component {
    DESCRIBED(PlatformImageGetter, Component)
public:
    virtual Sprite* GetSprite(PlatformControllerButton button) const = 0;
};

/// Shows on a button which button of the gamepad clicks it, where that is known.
class PlatfromButtonImage : public Component {
    DESCRIBED(PlatfromButtonImage, Component)
public:
    PlatformControllerButton button = PlatformControllerButton::None;

    void Init();
    void DisplayImage();

private:
    Ref<engine::Image> image;
};

}  // namespace Root
