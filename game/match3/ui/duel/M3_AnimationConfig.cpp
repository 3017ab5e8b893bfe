/*
 * Describes the fields of the duel's animation records to the engine, fills a new config with
 * default entries, and finds a character's set by its ID.
 */
#include "game/match3/ui/duel/M3_AnimationConfig.h"

#include <algorithm>

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_AnimationData) {
    FIELDS(nameOfAnimation, overriddenDuration, audioClip, additionalEffectTemplate, additionalEffectSpawnOffset,
           flyingEffectTemplate, flyingEffectSpawnOffset, flyingEffectHitOffset, flyingEffectDuration, moveToEnemy,
           longlastingEffect, longlastingEffectSpawnOffset);
}

DESCRIBE(CharacterAnimations) {
    FIELDS(characterID, prop, takingTurn, takingTurnBow, takingTurnStaff, waitingOpponentsTurn,
           waitingOpponentsTurnBow, waitingOpponentsTurnStaff, defaultActionAnimation, bareHandsAnimation,
           bowActionAnimation);
    FIELDS(moveAndScoreDamagePieceOnBoard, moveAndScoreDamagePieceOnBoardStaff, takingDamage, takingDamageBow,
           shieldedHit, takingFireDamage, takingFireDamageBow, beingFrozen, beingUnfrozen, defeated,
           stayingDefeated, victorious, actionSpecificAnimations);
}

DESCRIBE(M3_AnimationConfig) {
    FIELDS(characterAnimationsList, actorScale, actorOrder);
}

/// Room for a designer's spells.
CharacterAnimations::CharacterAnimations() {
    // Makes the keys "actionAnimation1" to "actionAnimation40". A spell with such an ID gets this
    // entry instead of the one for its weapon.
    for (int number = 1; number <= 40; ++number)
        actionSpecificAnimations["actionAnimation" + std::to_string(number)] = {};
}

M3_AnimationConfig::M3_AnimationConfig() {
    // Only the ID is set; everything else keeps the defaults of CharacterAnimations.
    for (const char* const id : {"Knight", "Ranger", "Siren", "Wizard", "Monk", "Smith", "Fairy"})
        characterAnimationsList.emplace_back().characterID = id;
}

const CharacterAnimations* M3_AnimationConfig::Find(const std::string& characterID) const {
    const auto found = std::ranges::find(characterAnimationsList, characterID, &CharacterAnimations::characterID);
    // The pointer leads into the vector, so it is valid only as long as no sets are added or
    // removed.
    return found == characterAnimationsList.end() ? nullptr : &*found;
}

}  // namespace Match3
