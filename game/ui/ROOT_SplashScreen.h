#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Group;
class Image;
class Sprite;
}  // namespace engine

namespace Root {

/// Covers the screen while the game starts, with one picture after the other. It begins invisible.
class ROOT_SplashScreen : public engine::Component {
    DESCRIBED(ROOT_SplashScreen, engine::Component)
public:
    float FadeTime = 0.8F;
    float DisplayTime = 1;
    engine::Ref<engine::Group> canvasGroup;  ///< its object's own when none is given
    engine::Ref<engine::Image> spriteSlot;

    void Created() override;
    void SetCanvasGroupAlpha(float alpha);
    void FillSpriteSlot(engine::Sprite* sprite);
    /// Nothing plays videos yet, so it answers false.
    bool TryPlayVideoSplash();
};

}  // namespace Root
