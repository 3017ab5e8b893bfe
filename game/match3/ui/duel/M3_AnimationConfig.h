#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"

namespace Match3 {

/// What one of the people beside the board does at one moment of a duel, and what is seen and heard of it. Offsets
/// are in the world, from where they stand.
struct M3_AnimationData {
    RECORD(M3_AnimationData)
    std::string nameOfAnimation = "idle";
    float overriddenDuration = 0;  ///< seconds; 0 for the animation's own
    Ref<engine::SoundClip> audioClip;

    Template<Object> additionalEffectTemplate;  ///< as long as the animation
    Vector2 additionalEffectSpawnOffset;

    Template<Object> flyingEffectTemplate;
    Vector2 flyingEffectSpawnOffset;
    Vector2 flyingEffectHitOffset;
    float flyingEffectDuration = 0;  ///< seconds; 0 for the animation's
    bool moveToEnemy = false;        ///< over the board, to the other side

    Template<Object> longlastingEffect;  ///< from the end of the animation, until it is stopped
    Vector2 longlastingEffectSpawnOffset;
};

/// All that somebody does in duels. Who carries a bow or a staff has other ways for some of it.
struct CharacterAnimations {
    RECORD(CharacterAnimations)
    CharacterAnimations();

    std::string characterID;  ///< the actor's name
    Template<Object> prop;    ///< what stands before them, such as a table
    // Loops
    M3_AnimationData takingTurn;
    M3_AnimationData takingTurnBow;
    M3_AnimationData takingTurnStaff;
    M3_AnimationData waitingOpponentsTurn;
    M3_AnimationData waitingOpponentsTurnBow;
    M3_AnimationData waitingOpponentsTurnStaff;
    // Spells, unless they have one of their own below
    M3_AnimationData defaultActionAnimation;
    M3_AnimationData bareHandsAnimation;
    M3_AnimationData bowActionAnimation;
    // A move that hurts
    M3_AnimationData moveAndScoreDamagePieceOnBoard;
    M3_AnimationData moveAndScoreDamagePieceOnBoardStaff;
    // What befalls them
    M3_AnimationData takingDamage;
    M3_AnimationData takingDamageBow;
    Ref<engine::SoundClip> shieldedHit;  ///< heard in place of the usual one when a shield takes a part of it
    M3_AnimationData takingFireDamage;
    M3_AnimationData takingFireDamageBow;
    M3_AnimationData beingFrozen;
    M3_AnimationData beingUnfrozen;
    M3_AnimationData defeated;
    M3_AnimationData stayingDefeated;
    M3_AnimationData victorious;

    OrderedMap<std::string, M3_AnimationData> actionSpecificAnimations;  ///< by spell
};

/// Who acts in duels, and how. Of several sets for one person the first counts.
class M3_AnimationConfig : public Component {
    DESCRIBED(M3_AnimationConfig, Component)
public:
    M3_AnimationConfig();

    std::vector<CharacterAnimations> characterAnimationsList;
    // Beside the board they stand nearer than in the level's scenes
    float actorScale = 1;
    int actorOrder = 0;  ///< in the world

    /// None for who stands still.
    const CharacterAnimations* Find(const std::string& characterID) const;
};

}  // namespace Match3
