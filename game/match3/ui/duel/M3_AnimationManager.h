#pragma once

#include <memory>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {
class ROOT_Actor;
}

namespace Match3 {

class ActorAnimationController;
class M3_Character;
class M3_Spell;
class Piece;

/// Lets the people beside the board act out the duel, of which the events tell: they wait, think, cast, are hit,
/// freeze, fall and win. What somebody does for each of these M3_AnimationConfig says. One thing follows the other;
/// who has nothing to do goes back to waiting.
///
/// Who has no animations there stands still, and nobody waits for them.
class M3_AnimationManager : public Component {
    DESCRIBED(M3_AnimationManager, Component)
public:
    using Actor = Ref<Root::ROOT_Actor>;

    ~M3_AnimationManager() override;

    void Started() override;
    void Update() override;
    /// Once for each, before anything happens to them.
    void SetAnimationControllerForActor(const Actor& actor);
    /// With the end of the level. They step back once a scene has begun in the dark, or nobody looks any longer.
    void Clear();
    void AnimateTakingDamage(const Actor& actor, float animationDelay);

    // Seconds; 0 for somebody without animations
    float GetAnimationTimeForAbility(const Actor& actor, const std::string& actionID) const;
    float GetTakingFireDamageAnimationTime(const Actor& actor) const;
    float GetBeingUnfrozenAnimationTime(const Actor& actor) const;

private:
    Routine StepBackInTheDark();
    void StepBack();
    /// None for somebody without animations.
    ActorAnimationController* Of(const Actor& actor) const;
    /// Those of the side who still stand.
    template <class... Parameters, class... Args>
    void Each(const M3_Character& side, void (ActorAnimationController::*act)(Parameters...), Args... args) const;

    // Turns
    void AnimateWaitingOpponent(M3_Character* character);
    void AnimateThinkingTurn(M3_Character* character);
    // Deeds
    void AnimateTakingAction(M3_Character* caster, M3_Spell* spell);
    void StopLongLastingEffect(M3_Character* character, M3_Spell* spell);
    void AnimateMoveAndScoreDamagePiece(Piece* piece);
    // What befalls them
    void AnimateTakingFireDamage(M3_Character* character);
    void AnimateBeingFrozen(M3_Character* character);
    void AnimateBeingUnFrozen(M3_Character* character, bool triggeredByFire);
    void AnimateBeingDefeated(Root::ROOT_Actor* actor);
    void AnimateBeingVictorious(M3_Character* character);

    OrderedMap<Actor, std::shared_ptr<ActorAnimationController>> actorsControllers;
    Running leaving;
};

}  // namespace Match3
