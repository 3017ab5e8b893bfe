/*
 * Turns the events of the duel into acts of the actors beside the board. Started connects the
 * events; a handler then finds the controllers it needs through Of or Each and calls one act on
 * them, while Update drives them during active gameplay. The shared state is actorsControllers:
 * SetAnimationControllerForActor fills it and StepBack empties it. An actor has to be prepared
 * before an event about it can show, since one without an entry is passed over. Clear starts a
 * routine that waits for the curtain before the map is emptied.
 */
#include "game/match3/ui/duel/M3_AnimationManager.h"

#include <algorithm>
#include <array>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/battle/spells/M3_SpellAction.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/duel/ActorAnimationController.h"
#include "game/match3/ui/duel/M3_AnimationConfig.h"
#include "game/profile/ActorNames.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/ui/ROOT_UIManager.h"

namespace Match3 {

M3_LOCATED_AS(AnimationManager, M3_AnimationManager)

DESCRIBE(M3_AnimationManager) {}

M3_AnimationManager::~M3_AnimationManager() = default;

void M3_AnimationManager::Started() {
    M3_EventManager& events = *M3_Managers::EventManager();
    events.ActorPrepared.Connect(this, &M3_AnimationManager::SetAnimationControllerForActor);
    // Both handlers get the same character: the first addresses its opponent's side, the second
    // its own.
    events.TurnStarted.Connect(this, &M3_AnimationManager::AnimateWaitingOpponent);
    events.TurnStarted.Connect(this, &M3_AnimationManager::AnimateThinkingTurn);
    events.SpellCasted.Connect(this, &M3_AnimationManager::AnimateTakingAction);
    events.SpellEffectEnded.Connect(this, &M3_AnimationManager::StopLongLastingEffect);
    events.PieceSwapped.Connect(this, &M3_AnimationManager::AnimateMoveAndScoreDamagePiece);
    events.ActorHit.Connect(this, &M3_AnimationManager::AnimateTakingDamage);
    events.CharacterBurned.Connect(this, &M3_AnimationManager::AnimateTakingFireDamage);
    events.IceMeterFull.Connect(this, &M3_AnimationManager::AnimateBeingFrozen);
    events.CharacterUnfrozen.Connect(this, &M3_AnimationManager::AnimateBeingUnFrozen);
    events.ActorDefeated.Connect(this, &M3_AnimationManager::AnimateBeingDefeated);
    events.DuelWon.Connect(this, &M3_AnimationManager::AnimateBeingVictorious);
    events.DuelCleared.Connect(this, &M3_AnimationManager::Clear);
}

void M3_AnimationManager::Update() {
    // While gameplay isn't active the controllers get no update, but they keep their entries and
    // go on afterwards.
    if (!Root::PlayedContent::Now().GameplayIsActive) return;
    for (const auto& [actor, controller] : actorsControllers) controller->Update();
}

/// The second player's copy of a character acts like the first one's.
void M3_AnimationManager::SetAnimationControllerForActor(const Actor& actor) {
    // The next duel may prepare its actors while the last ones still wait for the curtain. The
    // waiting is cut short and its final step done at once; left running, the routine would later
    // sweep away the controllers added from here on.
    if (leaving.IsRunning()) {
        leaving.Stop();
        StepBack();
    }
    const Ref<M3_AnimationConfig> config = M3_MainConfig::Current()->animationConfig;
    // Of(actor) is tested so that a second event for the same actor keeps the controller it has
    // and doesn't make it step forward again.
    if (!config || !actor || Of(actor)) return;
    const CharacterAnimations* const animations = config->Find(Root::ActorNames::ModelOf(actor->object->Name()));
    if (!animations) return;
    const auto controller = std::make_shared<ActorAnimationController>(*this, *actor, *animations);
    controller->StepForward(config->actorScale, config->actorOrder);
    actorsControllers[actor] = controller;
}

void M3_AnimationManager::Clear() {
    // With nobody to send back, or with a routine already waiting, there is nothing to start, so a
    // repeated event does no harm.
    if (!actorsControllers.IsEmpty() && !leaving.IsRunning()) leaving = Start(StepBackInTheDark());
}

Routine M3_AnimationManager::StepBackInTheDark() {
    constexpr float patience = 2;  // for a level that ends without a scene
    const Ref<Root::ROOT_UIManager> interface = Root::Managers::UIManager();
    const Ref<Root::Curtain> curtain = interface ? interface->SheetCurtain() : nullptr;
    // Without a curtain the loop isn't entered and they step back at once. With one that stays
    // open, the frame times add up until they reach 2 seconds.
    for (float waited = 0; curtain && !curtain->IsClosed() && waited < patience; waited += engine::Time::Delta())
        co_await NextFrame();
    StepBack();
}

void M3_AnimationManager::StepBack() {
    // The controllers are cleared before the map lets go of them, since the manager reaches them
    // through the map alone.
    for (const auto& [actor, controller] : actorsControllers) controller->Clear();
    actorsControllers.Clear();
}

// The map keeps ownership. The pointer is for use at once and not for keeping, because StepBack
// drops the entries.
ActorAnimationController* M3_AnimationManager::Of(const Actor& actor) const {
    const auto* const controller = actor ? actorsControllers.Find(actor) : nullptr;
    return controller ? controller->get() : nullptr;
}

// Parameters and Args are deduced apart, so an argument need not have exactly the parameter's
// type. The arguments are passed on as they are and not moved, because several actors may get the
// same ones.
template <class... Parameters, class... Args>
void M3_AnimationManager::Each(const M3_Character& side, void (ActorAnimationController::*act)(Parameters...),
                               Args... args) const {
    for (const Actor& actor : side.NonDefeatedActors())
        if (ActorAnimationController* const controller = Of(actor)) (controller->*act)(args...);
}

void M3_AnimationManager::AnimateWaitingOpponent(M3_Character* character) {
    Each(*character->Opponent, &ActorAnimationController::WaitForOpponent);
}
void M3_AnimationManager::AnimateThinkingTurn(M3_Character* character) {
    Each(*character, &ActorAnimationController::ThinkOverTurn);
}

// What they do

void M3_AnimationManager::AnimateMoveAndScoreDamagePiece(Piece* piece) {
    const M3_CharactersManager& duel = *M3_Managers::CharactersManager();
    const M3_Character* const mover = duel.CurrentCharacter();
    // The config is tested before the type id is asked for. A swap of another piece, or one
    // without a current character, ends here.
    if (!mover || !duel.damagePieceConfig || !piece || piece->TypeId != duel.DamagePieceTypeId()) return;
    if (ActorAnimationController* const one = Of(mover->Actor())) one->MoveAndScoreDamagePiece();
}

void M3_AnimationManager::AnimateTakingAction(M3_Character* caster, M3_Spell* spell) {
    const M3_SpellAction& action = *spell->SpellAction();
    // The actor assigned to the spell acts, not the whole side. A spell that damages the opponent
    // gets the opponent's actor as its target, another gets nullptr.
    if (ActorAnimationController* const one = Of(caster->FindActorAssignedToSpell(*spell)))
        one->TakeAction(action.ShownSpellID(), action.IsDamagingOpponent() ? caster->Opponent->Actor() : nullptr);
}

void M3_AnimationManager::StopLongLastingEffect(M3_Character* character, M3_Spell* spell) {
    if (ActorAnimationController* const one = Of(character->FindActorAssignedToSpell(*spell)))
        one->StopLongLastingEffect(spell->ID);
}

// What befalls them

namespace {

// The shield belongs to a side, so the side is found first by looking for the actor among those
// who stand. A missing side counts as empty, and an actor who has been defeated is found on
// neither and gives false.
bool IsShielded(const M3_AnimationManager::Actor& actor) {
    const M3_CharactersManager& duel = *M3_Managers::CharactersManager();
    return std::ranges::any_of(std::array{duel.LeftCharacter(), duel.RightCharacter()}, [&](M3_Character* side) {
        const M3_Character::Actors standing = side ? side->NonDefeatedActors() : M3_Character::Actors();
        return std::ranges::find(standing, actor) != standing.end() && side->IsShielded();
    });
}

}  // namespace

void M3_AnimationManager::AnimateTakingDamage(const Actor& actor, float animationDelay) {
    if (Of(actor))
        Extensions::DelayedInvoke(*this, animationDelay, [this, actor] {
            // Looked up again because the entry may have gone during the delay. For that reason
            // the actor is captured and not its controller. The shield, too, is read now and not
            // when the hit was reported.
            if (ActorAnimationController* const one = Of(actor)) one->TakeDamage(IsShielded(actor));
        });
}

void M3_AnimationManager::AnimateTakingFireDamage(M3_Character* character) {
    Each(*character, &ActorAnimationController::TakeFireDamage);
}
void M3_AnimationManager::AnimateBeingFrozen(M3_Character* character) {
    Each(*character, &ActorAnimationController::BeFrozen);
}
void M3_AnimationManager::AnimateBeingUnFrozen(M3_Character* character, bool triggeredByFire) {
    Each(*character, &ActorAnimationController::BeUnFrozen, triggeredByFire);
}
void M3_AnimationManager::AnimateBeingDefeated(Root::ROOT_Actor* actor) {
    // Goes to the actor directly: Each asks for NonDefeatedActors, which would pass over somebody
    // who already counts as defeated.
    if (ActorAnimationController* const one = Of(actor)) one->BeDefeated();
}
void M3_AnimationManager::AnimateBeingVictorious(M3_Character* character) {
    Each(*character, &ActorAnimationController::BeVictorious);
}

// How long it takes

float M3_AnimationManager::GetAnimationTimeForAbility(const Actor& actor, const std::string& actionID) const {
    const ActorAnimationController* const one = Of(actor);
    return one ? one->AbilityTime(actionID) : 0;
}
float M3_AnimationManager::GetTakingFireDamageAnimationTime(const Actor& actor) const {
    const ActorAnimationController* const one = Of(actor);
    return one ? one->FireDamageTime() : 0;
}
float M3_AnimationManager::GetBeingUnfrozenAnimationTime(const Actor& actor) const {
    const ActorAnimationController* const one = Of(actor);
    return one ? one->UnfreezingTime() : 0;
}

}  // namespace Match3
