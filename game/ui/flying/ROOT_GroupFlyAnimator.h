#pragma once

#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Sends a group of objects one after another in light arcs to one place. It makes nothing: they stand in the
/// scene, come on for the flight, go off at its end, and can be put back. A clip sends them with
/// "Coins.AnimateFlyTo([3, 2, 0])".
class ROOT_GroupFlyAnimator : public Component {
    DESCRIBED(ROOT_GroupFlyAnimator, Component)
public:
    std::vector<Ref<Object>> flyingObjects;
    float delay = 0;
    float animationTime = 0;  ///< for all of them
    std::string playAnimationTriggerName = "Play";
    std::string playAnimationStateName = "Flying";  ///< the flight isn't over before this state is
    std::uint32_t archMovementAnimationSampling = 5;
    bool useRandomArchMovementAnimationRatio = true;
    float archMovementAnimationRatioLimit = 0.1F;
    float archMovementAnimationRatio = 0;

    void Created() override;
    /// From where each of them stands.
    void AnimateFlyTo(const Vector3& destination, float startDelay, float time);
    void AnimateFlyTo(const Vector3& destination) { AnimateFlyTo(destination, delay, animationTime); }
    void AnimateFly(const Vector3& source, const Vector3& destination, float startDelay, float time);
    void AnimateFly(const Vector3& source, const Vector3& destination) {
        AnimateFly(source, destination, delay, animationTime);
    }
    void StopFlying();
    void RestorePositions();

private:
    void RememberPositions();
    Routine Fly(Vector3 destination, float startDelay, float time);
    void Send(Object& flying, const Vector3& destination, float time) const;

    std::vector<Vector3> _flyingObjectsStartingPositions;
    Ref<Animator> _animator;
};

}  // namespace Root
