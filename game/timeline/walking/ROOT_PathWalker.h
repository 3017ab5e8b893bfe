#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/walking/Direction.h"

namespace Root {

class ROOT_Actor;
class ROOT_Movement;
class ROOT_MovementGraphNode;
class ROOT_PathTarget;

/// Sends an actor to path targets: from node to node, as their guides say. Customers and workers derive from it.
class ROOT_PathWalker : public Component {
    DESCRIBED(ROOT_PathWalker, Component)
public:
    using Callback = std::function<void()>;

    bool IsActive = false;  ///< otherwise neither it nor its movement goes on

    ROOT_PathTarget* PreviousTarget() const { return previousTarget; }  ///< the last one reached
    ROOT_PathTarget* CurrTarget() const { return currTarget; }          ///< where it is going
    ROOT_PathTarget* InitTarget() const { return initTarget; }          ///< where it came from at first
    ROOT_MovementGraphNode* Previous() const { return previous; }
    ROOT_MovementGraphNode* NextNode() const { return nextNode; }
    /// The node it stands on; none between two.
    ROOT_MovementGraphNode* Current() const { return previous == nextNode ? nextNode.Get() : nullptr; }
    ROOT_Actor* Actor() const { return actor; }
    ROOT_Movement* Movement() const { return movement; }

    /// Says where it stands, and forgets where it was going.
    void SetNodes(ROOT_MovementGraphNode* newPrevious, ROOT_MovementGraphNode* newNext);
    virtual bool IsFreezable() const { return true; }  ///< whether it stands still when all have to
    /// Sets out in the next frame. Of the two callbacks one is called, unless another walk begins or it is halted.
    virtual void WalkTo(ROOT_PathTarget* target, Callback onSuccess, Callback onFailure, bool useStorySpeed,
                        const std::string& animationName);
    /// Every frame, by its actor.
    virtual void OnUpdate() { ManageMovement(); }
    /// An empty name is the actor's own way to rest.
    virtual void Idle(const std::string& ambientAnimationName);
    /// Stops where it is. No callback is called.
    virtual void Halt();
    /// Not while others depend on it: a script can't send it away then.
    virtual bool MayLeave() const { return true; }

    // Scripts and taps need it elsewhere for a while
    /// Before they send or put it there: its own way waits.
    virtual void PutOffWay();
    /// As WalkTo, but its own way goes on waiting.
    void WalkAside(ROOT_PathTarget* target, Callback onSuccess, Callback onFailure, bool useStorySpeed,
                   const std::string& animationName);
    /// And afterwards: it goes on with its own way, unless it has set out anew meanwhile.
    virtual void TakeUpWay();

    void MoveToCurrentTarget();  ///< exactly onto the node where it stands
    void ResetIdleAnimation();
    void Freeze();
    void Resume();

    void Started() override;
    void Destroyed() override;

protected:
    /// Where it goes, and what comes then.
    struct Way {
        Ref<ROOT_PathTarget> target;
        Callback onSuccess;
        Callback onFailure;
        bool useStorySpeed = false;
        std::string animationName;
    };

    void ManageMovement();
    bool IsAside() const { return isAside; }
    std::optional<Way> wayPutOff;

    Ref<ROOT_PathTarget> currTarget;
    Ref<ROOT_PathTarget> initTarget;
    Ref<ROOT_Actor> actor;
    Ref<ROOT_Movement> movement;

private:
    void SetOut(Way next);
    void FindWaysTo(const ROOT_MovementGraphNode& goal);
    void GoOnFromElsewhere();
    void GoOnBetweenNodes();
    void OnNodeReached();
    /// No way leads there, or the target has gone meanwhile.
    void EndInVain();
    void StepTo(ROOT_MovementGraphNode& next, Direction direction);
    Vector3 Detour(const ROOT_MovementGraphNode& next, Direction direction) const;
    void StandOn(ROOT_MovementGraphNode* node);
    void LogWalkToFailure(const ROOT_PathTarget* target) const;

    Ref<ROOT_PathTarget> previousTarget;
    Ref<ROOT_MovementGraphNode> previous;
    Ref<ROOT_MovementGraphNode> nextNode;
    Way way;
    bool isAside = false;      ///< the present way isn't its own
    bool isBesideWay = false;  ///< it goes round somebody
};

}  // namespace Root
