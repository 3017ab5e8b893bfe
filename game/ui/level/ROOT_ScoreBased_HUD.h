#pragma once

#include "game/core/Subject.h"
#include "game/ui/level/ROOT_HUD.h"

namespace engine {
class Image;
class Particles;
}  // namespace engine

namespace Root {

class SkinableImage;

/// The base of HUDs of levels that go by points and time: with a diamond for the side goal, a place for a booster,
/// and frost over the screen while time stands still. A genre may leave out any of them.
class ROOT_ScoreBased_HUD : public ROOT_HUD {
    DESCRIBED(ROOT_ScoreBased_HUD, ROOT_HUD)
public:
    Ref<engine::Image> diamondRawImage;
    Ref<Object> plusMinusSwitchIcon;
    Ref<SkinableImage> freezeImage;
    Ref<engine::Particles> clockParticle;
    Ref<Object> boosterButtonPlaceholder;

    void Enabled() override;
    void Init() override;

    void AnimateClockParticle() const;
    void ChangeFreezeImageAlpha(float targetAlpha);

protected:
    virtual void PrepareHUDOnEnable() {}

private:
    void OnSideObjectiveComplete(Subject<ROOT_Objective> objective, bool success);
    Routine FadeFreezeImage(float targetAlpha);

    Running fading;
    bool isSubscribed = false;
};

}  // namespace Root
