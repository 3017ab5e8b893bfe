#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Group;
class Image;
}  // namespace engine

namespace Root {

/// Covers the screen while the game starts, with one picture after the other. It begins invisible.
class ROOT_SplashScreen : public Component {
    DESCRIBED(ROOT_SplashScreen, Component)
public:
    float FadeTime = 0.8F;
    float DisplayTime = 1;
    Ref<engine::Group> canvasGroup;  ///< its object's own when none is given
    Ref<engine::Image> spriteSlot;

    void Created() override;
    void SetCanvasGroupAlpha(float alpha);
    float CanvasGroupAlpha() const;
    void FillSpriteSlot(Sprite* sprite);
    /// Nothing plays videos yet, so it answers false.
    bool TryPlayVideoSplash();
};

}  // namespace Root
