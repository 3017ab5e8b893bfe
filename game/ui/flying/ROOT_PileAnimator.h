#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A small pile of coins that pop up and fly to a counter, one behind the other.
class ROOT_PileAnimator : public Component {
    DESCRIBED(ROOT_PileAnimator, Component)
public:
    std::vector<Ref<Object>> pileChildren;
    float initialScale = 1.3F;  ///< that they grow to
    float flyingDuration = 1;

    float FlyingDuration() const { return flyingDuration; }
    /// When the first coin is there.
    float FirstArrival() const { return ADDED_DURATION + flyingDuration; }
    void ResetPositions();
    /// A place in the world.
    void AnimatePile(const Vector3& destination);

    void Created() override;
    void Disabled() override;

private:
    static constexpr float ADDED_DURATION = 0.3F;
    static constexpr float SCALE_DOWN_DELAY = 1.5F;

    std::vector<Vector2> _initialPos;
};

}  // namespace Root
