#pragma once

#include <memory>

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;

/// Shows in the image beside it what a camera sees somewhere else in the world: a minigame in its popup. The
/// picture is as fine as the screen, and places can be followed through it both ways.
class CameraPicture : public Component {
    DESCRIBED(CameraPicture, Component)
public:
    Ref<Camera> camera;

    /// Where on the screen's part of the world a place is shown that the camera sees.
    Vector2 ToScreen(Vector2 seen) const;
    /// What is seen at a place of the picture.
    Vector2 FromScreen(Vector2 shown) const;

    /// The one that shows a place; none for what lies on the screen itself, or nowhere.
    static const CameraPicture* Of(Vector2 seen);
    /// Where players see a place of the world, also through such a picture.
    static Vector2 OnScreen(Vector2 place);
    static Rect OnScreen(const Rect& area);

    void Enabled() override;
    void Disabled() override;

private:
    void Paint();

    std::unique_ptr<Sprite> picture;
};

}  // namespace engine
