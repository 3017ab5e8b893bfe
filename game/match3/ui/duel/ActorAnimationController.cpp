/*
 * Acts out a duel with one actor beside the board. Requests such as TakeAction and TakeDamage go
 * into a queue, from which Update takes one act at a time once the figure is free, and Play starts
 * its animation, sound and effects. The actor to damage is told when the animation ends, or at the
 * latest when the next one begins. Freezing and defeat go past the queue straight to Play.
 * StepForward has to come before Update and Clear, since both work from the place and scale it
 * stores.
 */
#include "game/match3/ui/duel/ActorAnimationController.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/Camera.h"
#include "engine/draw/Group.h"
#include "engine/motion/Figure.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/battle/M3_PlayerInventoryManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/duel/M3_AnimationConfig.h"
#include "game/match3/ui/duel/M3_AnimationManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/profile/ActorNames.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"

namespace Match3 {

using Root::Managers;
using Root::ROOT_Actor;

// The weapon is read once, so equipment changed later has no effect here. The queue, waiting and
// longLastingEffects hold addresses of records inside animations, which therefore has to outlive
// this object and stay where it is in memory.
ActorAnimationController::ActorAnimationController(Component& host, ROOT_Actor& actor,
                                                   const CharacterAnimations& animations)
    : host(host), actor(actor), animations(animations), weapon(WeaponOf(actor)) {
    if (engine::Figure* const figure = actor.MeshRenderer())
        figure->ended.Connect(this, &ActorAnimationController::OnAnimationEnded);
}

void ActorAnimationController::StepForward(float scale, int order) {
    engine::Transform& place = actor->object->transform;
    // Place and scale are stored before anything changes them. A second call without Clear between
    // would take the enlarged scale for the usual one: from 1 and a factor of 1.5, Clear would
    // then go back to 1.5.
    usualPlace = place.WorldPosition();
    usualScale = place.Scale();
    place.SetScale(usualScale * scale);
    StandBesideBoard();
    prop = animations.prop.Copy(actor->object);
    if (engine::Figure* const figure = actor->MeshRenderer())
        usualOrder = std::exchange(figure->order, static_cast<std::int16_t>(order));
}

/// As near to it as the screen is wide, and on a narrow one further to the front: barrels and crates stand there.
/// What is seen of them for long comes along.
void ActorAnimationController::StandBesideBoard() {
    constexpr float usualWidth = 18.2F;
    constexpr float frontOnNarrowScreens = 1.7F;
    // At a view width of 9.1 the share is 0.5: somebody usually at x -6 stands at -3, and 1.7 *
    // 0.5 = 0.85 lower. At 27.3 it is 1.5, which gives x -9 and leaves the height alone, as max
    // stops the negative difference at 0.
    const float share = Camera::ScreenView().Width() / usualWidth;
    engine::Transform& place = actor->object->transform;
    place.SetWorldPosition(
        Vector2{usualPlace.x * share, usualPlace.y - frontOnNarrowScreens * std::max(1 - share, 0.0F)});
    // The place is read back from the transform, so that this comparison and the one in Clear are
    // made with what the transform itself reports.
    const Vector2 before = std::exchange(besideBoard, place.WorldPosition());
    if (besideBoard == before) return;
    // These effects hang on the HUD and not on the actor, so they don't follow by themselves.
    // Update comes here each time, but they are moved only when the place has changed.
    for (const auto& [record, effect] : longLastingEffects)
        if (effect) effect->transform.SetWorldPosition(PlaceOfEffect(record->longlastingEffectSpawnOffset));
}

/// The scene after the duel may have sent them elsewhere already, and turned them round.
void ActorAnimationController::Clear() {
    if (actor) {
        engine::Transform& place = actor->object->transform;
        // Any place other than the last one set here means that something else has moved the
        // actor, and then it is left there.
        if (Vector2(place.WorldPosition()) == besideBoard) place.SetWorldPosition(usualPlace);
        // Only the size goes back, the direction stays: with a usual x of 1 and a present one of
        // -1.5 the result is -1.
        place.SetScale({std::copysign(usualScale.x, place.Scale().x), usualScale.y});
        if (engine::Figure* const figure = actor->MeshRenderer()) figure->order = usualOrder;
    }
    if (prop) prop->Destroy();
    for (const auto& [record, effect] : longLastingEffects)
        if (effect) effect->Destroy();
    longLastingEffects.Clear();
    Extensions::DestroyGameObjectsFromList(additionalEffects);
}

// What somebody holds

namespace {

// Effects of the second player are mirrored, which is what this decides in the methods below.
bool IsSecondPlayers(const ROOT_Actor& actor) {
    return Root::ActorNames::PlayerOf(actor.object->Name()) == 1;
}

}  // namespace

/// Only a player's own character shows it.
ActorAnimationController::Weapon ActorAnimationController::WeaponOf(const ROOT_Actor& actor) {
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    if (!profile.IsPlayerCharacter(actor)) return Weapon::None;
    // In a game for two the items come from the data of the player this actor belongs to. An
    // unknown player or an unfilled slot gives an empty string, the same as nothing equipped.
    const auto itemIn = [&](int slot) {
        if (!Root::IsGameForTwo()) return profile.GetEquippedItemForSlot(slot);
        const auto* const player =
            Managers::MultiplayerManager()->AllPlayerData.Find(Root::ActorNames::PlayerOf(actor.object->Name()));
        const std::string* const item = player ? player->EquippedSlots.Find(slot) : nullptr;
        return item ? *item : std::string();
    };
    const std::string first = itemIn(0);
    // Slot 1 only rules out bare hands. The kind of weapon depends on slot 0 alone.
    if (first.empty() && itemIn(1).empty()) return Weapon::BareHands;
    const M3_InventoryItemsSheetData* const item =
        M3_Managers::PlayerInventoryManager()->GetInventoryItemSheetData(first);
    if (!item) return Weapon::None;
    // The first match counts, so an item that is marked both two-handed and a staff is a Bow here.
    return item->twoHanded ? Weapon::Bow : item->staff ? Weapon::Staff : Weapon::None;
}

const M3_AnimationData& ActorAnimationController::ActionRecord(const std::string& actionID) const {
    // An entry for the spell wins over any weapon, even one still at its defaults, which plays
    // "idle". A staff has no record of its own here and gets the default one.
    if (const M3_AnimationData* const own = animations.actionSpecificAnimations.Find(actionID)) return *own;
    if (weapon == Weapon::BareHands) return animations.bareHandsAnimation;
    return weapon == Weapon::Bow ? animations.bowActionAnimation : animations.defaultActionAnimation;
}

const M3_AnimationData& ActorAnimationController::FireDamageRecord() const {
    return weapon == Weapon::Bow ? animations.takingFireDamageBow : animations.takingFireDamage;
}

// Turns

void ActorAnimationController::ThinkOverTurn() {
    WaitWith(weapon == Weapon::Bow     ? animations.takingTurnBow
             : weapon == Weapon::Staff ? animations.takingTurnStaff
                                       : animations.takingTurn);
}

void ActorAnimationController::WaitForOpponent() {
    WaitWith(weapon == Weapon::Bow     ? animations.waitingOpponentsTurnBow
             : weapon == Weapon::Staff ? animations.waitingOpponentsTurnStaff
                                       : animations.waitingOpponentsTurn);
}

/// Who has just come takes up the stance at once, and whoever does something else meanwhile afterwards.
void ActorAnimationController::WaitWith(const M3_AnimationData& record) {
    if (isFrozen) return;
    // The first call finds waiting null and starts the loop whatever is being played. Later calls
    // change the animation only during a waiting loop; otherwise the record is just kept, and
    // Update falls back to it when the present act is over and the queue empty.
    const bool hasJustCome = !std::exchange(waiting, &record);
    if ((hasJustCome || IsWaiting()) && actor->CurrentAnimation != record.nameOfAnimation)
        actor->PlayAnimation(record.nameOfAnimation, true);
}

bool ActorAnimationController::IsWaiting() const {
    const auto isPlayed = [this](const M3_AnimationData& record) {
        return actor->CurrentAnimation == record.nameOfAnimation;
    };
    return isPlayed(animations.waitingOpponentsTurn) || isPlayed(animations.takingTurn) ||
           isPlayed(animations.takingTurnBow);
}

// One thing after the other

void ActorAnimationController::Update() {
    if (!actor) return;
    // Done before the checks below, so that even a defeated actor keeps its place when the width
    // of the view changes.
    StandBesideBoard();
    if (isDefeated || (!IsWaiting() && !isOver)) return;
    if (!queue.empty()) {
        // Copied and removed before Play, and only one act is taken in each call.
        const Act next = queue.front();
        queue.pop_front();
        return Play(next);
    }
    if (IsWaiting() || !(isFrozen || waiting)) return;
    // An act whose animation was missing, or left out in the cold, may have brought no end signal,
    // so its target is told here before the loop begins.
    TellDamaged();
    isOver = false;
    const M3_AnimationData& rest = isFrozen ? animations.beingFrozen : *waiting;
    actor->PlayAnimation(rest.nameOfAnimation, true, 1, isFrozen);
}

void ActorAnimationController::Enqueue(const M3_AnimationData& record, ROOT_Actor* actorToDamage) {
    queue.push_back({&record, actorToDamage});
}

void ActorAnimationController::EnqueueOnce(const M3_AnimationData& record, Ref<engine::SoundClip> sound) {
    // Several hits in quick succession become one reaction. With an empty queue the present
    // animation is compared, otherwise only the two ends: after damage, action another damage is
    // dropped, while after action, damage, action it is added. A dropped request loses its sound
    // too.
    const auto isSame = [&record](const std::string& name) { return name == record.nameOfAnimation; };
    if (queue.empty()
            ? isSame(actor->CurrentAnimation)
            : isSame(queue.back().record->nameOfAnimation) || isSame(queue.front().record->nameOfAnimation))
        return;
    queue.push_back({&record, nullptr, std::move(sound)});
}

/// In the cold only the figure stands still: the rest is seen and heard all the same.
void ActorAnimationController::Play(const Act& act, bool ignoreFreeze) {
    // This comes before everything else, so an act that Update has already taken from the queue is
    // dropped without sound, effects or a reaction.
    if (!Root::PlayedContent::Now().GameplayIsActive) return;
    const M3_AnimationData& record = *act.record;
    // The target of the previous act has to be told before the last line puts the new one in its
    // place, or it would never react.
    TellDamaged();
    const Ref<engine::SoundClip>& sound = act.sound ? act.sound : record.audioClip;
    if (sound) Managers::AudioManager()->PlaySound(sound);
    // When the figure is left out, isOver keeps its value, so in the cold Update can go on to the
    // next act without waiting for this one.
    if (ignoreFreeze || !isFrozen) {
        actor->missingAnimation.clear();
        actor->PlayAnimation(record.nameOfAnimation, false, 1, true, record.overriddenDuration);
        // After defeat isOver stays false even for a missing animation, because OnAnimationEnded
        // needs it so to go on to stayingDefeated.
        isOver = !isDefeated && !actor->missingAnimation.empty();  // nobody waits for what can't be seen
    }
    if (record.longlastingEffect) StartLongLastingEffect(record);
    if (record.additionalEffectTemplate) StartAdditionalEffect(record);
    if (record.flyingEffectTemplate) StartFlyingEffect(record);
    damagedByPresent = act.actorToDamage;
}

void ActorAnimationController::OnAnimationEnded() {
    TellDamaged();
    // The first end after the defeat starts stayingDefeated. Play sets isOver back to false, so it
    // has to be set again afterwards; later ends then find it true and don't start the animation
    // once more.
    if (isDefeated && !isOver) Play({&animations.stayingDefeated, nullptr});
    isOver = true;
}

void ActorAnimationController::TellDamaged() {
    // Emptied before the call, so a target reacts once although OnAnimationEnded, Play and Update
    // all come here.
    if (const Ref<ROOT_Actor> damaged = std::exchange(damagedByPresent, nullptr))
        M3_Managers::AnimationManager()->AnimateTakingDamage(damaged, 0);
}

// Deeds

void ActorAnimationController::TakeAction(const std::string& actionID, ROOT_Actor* actorToDamage) {
    Enqueue(ActionRecord(actionID), actorToDamage);
}

void ActorAnimationController::MoveAndScoreDamagePiece() {
    Enqueue(weapon == Weapon::BareHands ? animations.bareHandsAnimation
            : weapon == Weapon::Bow     ? animations.bowActionAnimation
            : weapon == Weapon::Staff   ? animations.moveAndScoreDamagePieceOnBoardStaff
                                        : animations.moveAndScoreDamagePieceOnBoard);
}

// What befalls them

void ActorAnimationController::TakeDamage(bool isShielded) {
    // Without a shield the sound is null, and Play falls back to the record's own clip.
    EnqueueOnce(weapon == Weapon::Bow ? animations.takingDamageBow : animations.takingDamage,
                isShielded ? animations.shieldedHit : nullptr);
}

void ActorAnimationController::TakeFireDamage() {
    EnqueueOnce(FireDamageRecord());
}

void ActorAnimationController::BeFrozen() {
    // Play has to come before the flag, since with isFrozen set it would leave the figure out.
    // What is queued stays queued, and somebody already shown frozen doesn't start again.
    if (actor->CurrentAnimation != animations.beingFrozen.nameOfAnimation) Play({&animations.beingFrozen, nullptr});
    isFrozen = true;
}

void ActorAnimationController::BeUnFrozen(bool triggeredByFire) {
    constexpr float unFrozenDelay = 2.5F;
    if (!isFrozen) return;
    // Fire thaws without the 2.5 seconds of delay. Until Thaw runs isFrozen stays true, and the
    // controller or the actor may be gone by then, hence both checks.
    Extensions::DelayedInvoke(*host, triggeredByFire ? 0 : unFrozenDelay, [self = Ref(this)] {
        if (self && self->actor) self->Thaw();
    });
}

void ActorAnimationController::Thaw() {
    StopGently(animations.beingFrozen);
    isFrozen = false;
    // Placed behind whatever the queue still holds. The figure keeps its frozen animation until
    // Update gets there.
    EnqueueOnce(animations.beingUnfrozen);
}

/// Nothing comes after it.
void ActorAnimationController::BeDefeated() {
    // The flag is set before Play, which reads it when it works out isOver. A second defeat does
    // nothing.
    if (std::exchange(isDefeated, true)) return;
    // Ignores the cold, so that a frozen actor falls as well.
    Play({&animations.defeated, nullptr}, true);
    for (const auto& [record, effect] : longLastingEffects)
        if (effect) effect->Destroy();
    longLastingEffects.Clear();
}

/// Until the level is left.
void ActorAnimationController::BeVictorious() {
    Enqueue(animations.victorious);
    // Once the queued animation is over, Update repeats it as the loop. ThinkOverTurn or
    // WaitForOpponent called after this would replace it.
    waiting = &animations.victorious;
}

// How long it takes

float ActorAnimationController::Duration(const M3_AnimationData& record) const {
    return record.overriddenDuration > 0 ? record.overriddenDuration
                                         : actor->GetAnimationDuration(record.nameOfAnimation);
}

// Looks up the same record as TakeAction, so the time fits what will be played. Time spent waiting
// in the queue isn't included.
float ActorAnimationController::AbilityTime(const std::string& actionID) const {
    return Duration(ActionRecord(actionID));
}
float ActorAnimationController::FireDamageTime() const {
    return Duration(FireDamageRecord());
}
float ActorAnimationController::UnfreezingTime() const {
    return Duration(animations.beingUnfrozen);
}

// What is seen beside the figure

/// On the HUD, over the figure.
Object* ActorAnimationController::PlaceEffect(const Template<Object>& effect, Vector2 offset) const {
    Object* const copy = effect.Copy(M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->object);
    const Vector2 scale = copy->transform.Scale();
    if (IsSecondPlayers(*actor)) copy->transform.SetScale({-scale.x, scale.y});
    copy->transform.SetWorldPosition(PlaceOfEffect(offset));
    return copy;
}

Vector3 ActorAnimationController::PlaceOfEffect(Vector2 offset) const {
    const Vector3 place = actor->object->transform.WorldPosition();
    // For a second player at x 6 an offset of 1.5 gives 4.5, for a first player at -6 it gives
    // -4.5: both towards the middle.
    return {place.x + (IsSecondPlayers(*actor) ? -offset.x : offset.x), place.y + offset.y, 0};
}

void ActorAnimationController::StartLongLastingEffect(const M3_AnimationData& record) {
    // One effect for each record: a repeat leaves the present one as it is, whether it is already
    // seen or still waiting for its delay.
    if (longLastingEffects.Contains(&record)) return;
    const Ref<Object> effect = PlaceEffect(record.longlastingEffect, record.longlastingEffectSpawnOffset);
    // Made now but switched on only after the animation. Being in the map already, it moves along
    // with the actor and can be stopped before it has been seen.
    effect->SetActive(false);
    longLastingEffects[&record] = effect;
    Extensions::DelayedInvoke(*host, Duration(record), [effect] {
        if (effect && Root::PlayedContent::Now().IsPlayingGameplay()) effect->SetActive(true);
    });
}

void ActorAnimationController::StartAdditionalEffect(const M3_AnimationData& record) {
    const Ref<Object> effect = PlaceEffect(record.additionalEffectTemplate, record.additionalEffectSpawnOffset);
    // Drops the references that have become null, so the list doesn't grow through a long duel.
    std::erase(additionalEffects, nullptr);
    additionalEffects.push_back(effect);
    Extensions::DelayedInvoke(*host, Duration(record), [effect] {
        if (effect) effect->Destroy();
    });
}

/// The sides stand as far from the middle of the world as each other.
void ActorAnimationController::StartFlyingEffect(const M3_AnimationData& record) const {
    const Vector3 place = actor->object->transform.WorldPosition();
    const float aside = IsSecondPlayers(*actor) ? -1 : 1;
    const Vector3 from{place.x + aside * record.flyingEffectSpawnOffset.x,
                       place.y + record.flyingEffectSpawnOffset.y, place.z};
    // Subtracting from.x mirrors the start about x 0. A first player at -6 with a spawn offset of
    // 1 starts at -5, and a hit offset of 0.5 leads to 5.5. The height counts from the start, so
    // both vertical offsets add up.
    const Vector3 enemy{record.flyingEffectHitOffset.x - from.x, from.y + record.flyingEffectHitOffset.y, from.z};
    Managers::UIManager()->FlyingCanvas()->FlyItem(
        {.prefab = record.flyingEffectTemplate,
         .from = from,
         .to = record.moveToEnemy ? enemy : from,
         .type = Root::FlyingObjectType::Spell,
         .flyingTime = record.flyingEffectDuration > 0 ? record.flyingEffectDuration : Duration(record)});
}

void ActorAnimationController::StopLongLastingEffect(const std::string& actionID) {
    // Spells without an entry of their own share a record and so an effect: stopping one of them
    // stops it for the others.
    const M3_AnimationData* const record = &ActionRecord(actionID);
    const Ref<Object>* const effect = longLastingEffects.Find(record);
    if (effect && *effect) (*effect)->Destroy();
    longLastingEffects.Remove(record);
}

/// What is in the air still comes down, while the rest of it fades.
void ActorAnimationController::StopGently(const M3_AnimationData& record) {
    const Ref<Object>* const found = longLastingEffects.Find(&record);
    if (!found) return;
    // Copied first, because found points into the map and is of no use after the removal.
    const Ref<Object> effect = *found;
    // From here on the same record can start a fresh effect while the old one fades.
    longLastingEffects.Remove(&record);
    auto* const particles = effect ? effect->GetBelow<engine::Particles>() : nullptr;
    if (!particles) {
        if (effect) effect->Destroy();
        return;
    }
    // Nothing new is emitted, and the object stays for one more particle duration: with 3 seconds
    // it fades for 3, if it has a group, and is then destroyed.
    particles->Stop();
    if (effect->Get<engine::Group>()) engine::FadeTo(*effect, 0, particles->duration);
    Extensions::DelayedInvoke(*host, particles->duration, [effect] {
        if (effect) effect->Destroy();
    });
}

}  // namespace Match3
