#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"

namespace Root {
class ROOT_Actor;
}

namespace Match3 {

struct CharacterAnimations;
struct M3_AnimationData;

/// One of the people beside the board. What happens in the duel waits in a queue and is acted one after another;
/// with an empty queue it is the loop for whoever's turn it is. Cold stops both until it thaws, defeat for good.
class ActorAnimationController : public engine::Referable {
public:
    /// The host runs what comes later.
    ActorAnimationController(Component& host, Root::ROOT_Actor& actor, const CharacterAnimations& animations);

    void StepForward(float scale, int order);
    void Update();
    /// Steps back, and takes away what it has put on the screen.
    void Clear();

    void ThinkOverTurn();
    void WaitForOpponent();
    void TakeAction(const std::string& actionID, Root::ROOT_Actor* actorToDamage);
    void MoveAndScoreDamagePiece();
    void TakeDamage(bool isShielded);
    void TakeFireDamage();
    void BeFrozen();
    void BeUnFrozen(bool triggeredByFire);
    void BeDefeated();
    void BeVictorious();
    void StopLongLastingEffect(const std::string& actionID);

    // Seconds
    float AbilityTime(const std::string& actionID) const;
    float FireDamageTime() const;
    float UnfreezingTime() const;

private:
    enum class Weapon { None, BareHands, Bow, Staff };
    struct Act {
        const M3_AnimationData* record;
        Ref<Root::ROOT_Actor> actorToDamage;     ///< reacts when it is over
        Ref<engine::SoundClip> sound = nullptr;  ///< none: the record's
    };

    static Weapon WeaponOf(const Root::ROOT_Actor& actor);
    const M3_AnimationData& ActionRecord(const std::string& actionID) const;
    const M3_AnimationData& FireDamageRecord() const;
    float Duration(const M3_AnimationData& record) const;

    void StandBesideBoard();
    bool IsWaiting() const;
    void WaitWith(const M3_AnimationData& record);
    void Enqueue(const M3_AnimationData& record, Root::ROOT_Actor* actorToDamage = nullptr);
    void EnqueueOnce(const M3_AnimationData& record, Ref<engine::SoundClip> sound = nullptr);
    void Play(const Act& act, bool ignoreFreeze = false);
    void OnAnimationEnded();
    void TellDamaged();
    void Thaw();

    // What is seen beside the figure
    Object* PlaceEffect(const Template<Object>& effect, Vector2 offset) const;
    Vector3 PlaceOfEffect(Vector2 offset) const;
    void StartLongLastingEffect(const M3_AnimationData& record);
    void StartAdditionalEffect(const M3_AnimationData& record);
    void StartFlyingEffect(const M3_AnimationData& record) const;
    void StopGently(const M3_AnimationData& record);

    Ref<Component> host;
    Ref<Root::ROOT_Actor> actor;
    const CharacterAnimations& animations;
    Weapon weapon = Weapon::None;
    const M3_AnimationData* waiting = nullptr;  ///< the loop to fall back to
    std::deque<Act> queue;
    Ref<Root::ROOT_Actor> damagedByPresent;
    bool isOver = false;  ///< the present animation, or its first round
    bool isFrozen = false;
    bool isDefeated = false;
    // What stepping forward has changed
    Vector2 usualPlace;
    Vector2 besideBoard;
    Vector2 usualScale{1, 1};
    std::int16_t usualOrder = 0;
    Ref<Object> prop;
    OrderedMap<const M3_AnimationData*, Ref<Object>> longLastingEffects;
    std::vector<Ref<Object>> additionalEffects;
};

}  // namespace Match3
