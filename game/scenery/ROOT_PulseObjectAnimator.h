#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Has an object swell and shrink for as long as it is to be noticed.
class ROOT_PulseObjectAnimator : public Component {
    DESCRIBED(ROOT_PulseObjectAnimator, Component)
public:
    Ref<Object> objectToAnimate;
    float maxPulseScale = 1.15F;
    float pulseDuration = 1;    ///< seconds of one way
    float rewindTimeScale = 2;  ///< how much quicker it comes to rest

    void Created() override;
    void Enabled() override;
    void ToggleAnimation(bool toggle);

private:
    engine::Tween pulse;
};

}  // namespace Root
