#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {
class ROOT_Actor;
}

namespace Match3 {

class ActorAnimationController;

/// Lets the people beside the board act out the duel: they wait, think, cast, are hit, freeze, fall and win. What
/// somebody does for each of these M3_AnimationConfig says. One thing follows the other; who has nothing to do goes
/// back to waiting.
///
/// Who has no animations there stands still, and nobody waits for them.
class M3_AnimationManager : public Component {
    DESCRIBED(M3_AnimationManager, Component)
public:
    using Actor = Ref<Root::ROOT_Actor>;
    using Actors = std::vector<Actor>;

    ~M3_AnimationManager() override;

    void Update() override;
    /// Before any of the others; once for each.
    void SetAnimationControllerForActor(const Actor& actor);
    /// With the end of the level. They step back once a scene has begun in the dark, or nobody looks any longer.
    void Clear();

    // Turns
    void AnimateThinkingTurn(const Actors& actorsToAnimate) const;
    void AnimateWaitingOpponent(const Actors& actorsToAnimate) const;
    // Deeds
    void AnimateTakingAction(const Actor& actor, const std::string& actionID, const Actor& actorToDamage) const;
    void AnimateMoveAndScoreDamagePiece(const Actor& actor) const;
    // What befalls them
    void AnimateTakingDamage(const Actor& actor, float animationDelay);
    void AnimateTakingFireDamage(const Actors& actorsToAnimate) const;
    void AnimateBeingFrozen(const Actors& actorsToAnimate) const;
    void AnimateBeingUnFrozen(const Actors& actorsToAnimate, bool triggeredByFire) const;
    void AnimateBeingDefeated(const Actors& actorsToAnimate) const;
    void AnimateBeingVictorious(const Actors& actorsToAnimate) const;
    void StopLongLastingEffect(const Actor& actor, const std::string& actionID) const;

    // Seconds; 0 for somebody without animations
    float GetAnimationTimeForAbility(const Actor& actor, const std::string& actionID) const;
    float GetTakingFireDamageAnimationTime(const Actor& actor) const;
    float GetBeingUnfrozenAnimationTime(const Actor& actor) const;

private:
    Routine StepBackInTheDark();
    void StepBack();
    /// None for somebody without animations.
    ActorAnimationController* Of(const Actor& actor) const;
    template <class... Parameters, class... Args>
    void Each(const Actors& actors, void (ActorAnimationController::*act)(Parameters...), Args... args) const;

    OrderedMap<Actor, std::shared_ptr<ActorAnimationController>> actorsControllers;
    Running leaving;
};

}  // namespace Match3
