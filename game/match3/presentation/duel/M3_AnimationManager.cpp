/*
 * Takes the calls that accompany a duel without acting on them, and answers questions about
 * duration with 0. It keeps no state, so here no call depends on an earlier one.
 */
#include "game/match3/presentation/duel/M3_AnimationManager.h"

#include "engine/data/Describe.h"
#include "game/match3/level/M3_Managers.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Match3 {

M3_LOCATED_AS(AnimationManager, M3_AnimationManager)

DESCRIBE(M3_AnimationManager) {}

// Nobody has animations yet: all stand still, and nobody waits for them.
void M3_AnimationManager::SetAnimationControllerForActor(const Actor&) {}
// Nothing is recorded for an actor, so there is nothing to let go.
void M3_AnimationManager::Clear() {}
void M3_AnimationManager::AnimateThinkingTurn(const Actors&) {}
void M3_AnimationManager::AnimateWaitingOpponent(const Actors&) {}
void M3_AnimationManager::AnimateTakingAction(const Actor&, const std::string&, const Actor&) {}
void M3_AnimationManager::AnimateMoveAndScoreDamagePiece(const Actor&) {}
void M3_AnimationManager::AnimateTakingDamage(const Actor&, float) {}
void M3_AnimationManager::AnimateTakingFireDamage(const Actors&) {}
void M3_AnimationManager::AnimateBeingFrozen(const Actors&) {}
void M3_AnimationManager::AnimateBeingUnFrozen(const Actors&, bool) {}
void M3_AnimationManager::AnimateBeingDefeated(const Actors&) {}
void M3_AnimationManager::AnimateBeingVictorious(const Actors&) {}
void M3_AnimationManager::StopLongLastingEffect(const Actor&, const std::string&) {}
// A caller that waits for this many seconds goes on without a pause. The same holds for the two
// durations below, whoever the actor is.
float M3_AnimationManager::GetAnimationTimeForAbility(const Actor&, const std::string&) const {
    return 0;
}
float M3_AnimationManager::GetTakingFireDamageAnimationTime(const Actor&) const {
    return 0;
}
float M3_AnimationManager::GetBeingUnfrozenAnimationTime(const Actor&) const {
    return 0;
}

}  // namespace Match3
