#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {
class ROOT_Actor;
}

namespace Match3 {

/// Lets the people beside the board act out the duel: they wait, think, cast, are hit, freeze, fall and win. What
/// somebody does for each of these M3_AnimationConfig says. One thing follows the other; who has nothing to do goes
/// back to waiting.
class M3_AnimationManager : public Component {
    DESCRIBED(M3_AnimationManager, Component)
public:
    using Actor = Ref<Root::ROOT_Actor>;
    using Actors = std::vector<Actor>;

    /// Before any of the others; once for each.
    void SetAnimationControllerForActor(const Actor& actor);
    /// With the end of the level.
    void Clear();

    // Turns
    void AnimateThinkingTurn(const Actors& actorsToAnimate);
    void AnimateWaitingOpponent(const Actors& actorsToAnimate);
    // Deeds
    void AnimateTakingAction(const Actor& actor, const std::string& actionID, const Actor& actorToDamage);
    void AnimateMoveAndScoreDamagePiece(const Actor& actor);
    // What befalls them
    void AnimateTakingDamage(const Actor& actor, float animationDelay);
    void AnimateTakingFireDamage(const Actors& actorsToAnimate);
    void AnimateBeingFrozen(const Actors& actorsToAnimate);
    void AnimateBeingUnFrozen(const Actors& actorsToAnimate, bool triggeredByFire);
    void AnimateBeingDefeated(const Actors& actorsToAnimate);
    void AnimateBeingVictorious(const Actors& actorsToAnimate);
    void StopLongLastingEffect(const Actor& actor, const std::string& actionID);

    // Seconds; 0 for somebody without animations
    float GetAnimationTimeForAbility(const Actor& actor, const std::string& actionID) const;
    float GetTakingFireDamageAnimationTime(const Actor& actor) const;
    float GetBeingUnfrozenAnimationTime(const Actor& actor) const;
};

}  // namespace Match3
