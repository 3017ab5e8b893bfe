#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"

namespace Root {

class ROOT_Actor;

/// Moves somebody from one point to the next: turns to where it goes, walks first along the way it faces and then
/// straight on, and tells when it is there. What is attached moves along.
class ROOT_Movement : public Component {
    DESCRIBED(ROOT_Movement, Component)
public:
    using Callback = std::function<void()>;

    struct Parameters {
        Vector3 target;
        Direction direction = Direction::N;
        Callback callback;
        bool moveDirectlyToTarget = false;
        bool useStorySpeed = false;
        bool isFinalTarget = true;           ///< where the walk ends; others are passed without a stop
        std::string animationName = "walk";  ///< with its own speed, if so wished: "walk(spd=3)"
        ROOT_MovementGraphNode::TransitionType transitionType = ROOT_MovementGraphNode::TransitionType::Normal;
    };

    float animationToMovementRatio = 1;  ///< units a second at which the feet of the walk stand on the ground
    float gameplaySpeed = 2;
    float storySpeed = 2;
    bool goesOn = false;  ///< there are further places behind the present one, so that it doesn't slow down
    std::vector<Ref<Object>> attachedTransforms;
    Ref<ROOT_Movement> masterMovement;  ///< whom it is attached to itself

    /// In place of the present walk, whose callback is never called.
    void GoTo(Parameters newOrder);
    void GoTo(const Vector3& target, Callback callback, bool useStorySpeed, const std::string& animationName);
    /// Goes on by one frame, however often it is called in that frame.
    void OnUpdate();
    void Stop() { isMoving = false; }
    /// Is there at once.
    void Skip() { FinishMovement(); }
    /// For whoever moves it in another way than by walking: those who are attached come along.
    void TakeAlong(const Vector3& way) const;
    bool IsMoving() const { return isMoving; }
    float WalkAnimationTimescale() const { return currentSpeed / animationToMovementRatio; }

    void OverrideGameplaySpeed(float speed) { gameplaySpeed = speed; }
    void OverrideStorySpeed(float speed) { storySpeed = speed; }
    /// What it walks with in gameplay; an empty name changes nothing.
    void ChangeMovementWithTrayAnimation(const std::string& name);

    /// Ties an object to a master: it goes wherever the master goes.
    static void Attach(ROOT_Movement* master, Object* slave);
    static void Detach(ROOT_Movement& slave);
    static void Detach(ROOT_Movement& master, Object& slave);

    void Created() override;

private:
    struct Step {
        bool isFinished = false;
        float rest = 0;  ///< of the way that this frame allows
    };

    float SpeedOf(const Parameters& newOrder) const;
    void PlayWalkAnimation();
    float Brake();
    Step Move(float way);
    Step MoveStraight(float way);
    Step MoveAlongAxis(float way);
    void PutAt(const Vector3& position);
    void FinishMovement();

    Parameters order;
    Direction currentDirection = Direction::N;
    Direction previousDirection = Direction::N;  ///< the one that the walk animation shows
    Ref<ROOT_Actor> actor;
    float currentSpeed = 0;
    std::int64_t currentFrameCount = -1;
    std::string animationWithTrayName;
    bool isMoving = false;
};

}  // namespace Root
