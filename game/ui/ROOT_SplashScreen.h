#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Group;
class Image;
class VideoPlayer;
}  // namespace engine

namespace Root {

class SplashScreenConfig;

/// Covers the screen while the game starts, with one picture after the other, and a film. It begins invisible.
class ROOT_SplashScreen : public Component {
    DESCRIBED(ROOT_SplashScreen, Component)
public:
    float FadeTime = 0.8F;
    float DisplayTime = 1;
    Ref<engine::Group> canvasGroup;  ///< its object's own when none is given
    Ref<engine::Image> spriteSlot;
    Ref<Object> fader;  ///< lies behind the pictures, and makes room for the film
    Ref<engine::VideoPlayer> VideoPlayer;

    void Created() override;
    void Init(SplashScreenConfig& newConfig);
    void SetCanvasGroupAlpha(float alpha);
    float CanvasGroupAlpha() const;
    void FillSpriteSlot(Sprite* sprite);
    bool TryPlayVideoSplash();

private:
    Ref<SplashScreenConfig> config;
};

}  // namespace Root
