/*
 * Keeps the state of one side of a duel: health, mana, the fire and ice meters, modifiers that
 * last for some turns, and the actors beside the board. Init has to come first; after that, tiles
 * and spells change the state through the methods here, which tell the rest of the game by raising
 * events. SetThisCharacterTurn runs the start of a turn: burning, passive effects, mana for
 * minions, and then either acting or thawing. Damage, healing and elemental effects are ignored
 * once the end of the level has begun. Where several actors stand for one side, they share its
 * health and fall one after another.
 */
#include "game/match3/battle/M3_Character.h"

#include <algorithm>
#include <cmath>

#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/match3/battle/DuellistColumns.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/battle/spells/M3_LongLastingSpellAction.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/ui/duel/M3_AnimationManager.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Match3 {

using Root::Managers;
using Root::ROOT_Actor;

void M3_Character::Init(const DuellistSheetData& row, Setup setup) {
    CharacterStatsUI = setup.statsUI;
    PlayerName = std::move(setup.playerName);
    // Cuts at the last underscore, so only the level goes: "heroine_2" becomes "heroine".
    CharacterName = row.id.substr(0, row.id.rfind('_'));
    ReflectActor = setup.reflectActor;
    // At least 1, so that a row with no health doesn't begin defeated. SetCurrentHp clamps to this
    // maximum and has to come after it.
    maxHp = std::max(row.hp, 1);
    SetCurrentHp(maxHp);
    fire.maxValue = row.maxFire;
    ice.maxValue = row.maxIce;
    // Every kind begins empty. Kinds without an entry here are unknown to the character, and gains
    // of them are dropped.
    for (const auto& [mana, maximum] : row.maxManaValues) manas[mana] = {0, maximum};
    Opponent = setup.opponent;
    SpellsForThisCharacter = std::move(setup.spells);
    aiManaGainPerTurn = std::move(setup.aiManaGainPerTurn);
    Type = setup.type;
    // Comes after the opponent, type and meters are set, so a spell is attached to a character
    // that already has them.
    for (const auto& spell : SpellsForThisCharacter) spell->AttachCharacterToCast(*this);
    // Last, because it needs the health, the spells, the name and the mirroring from above.
    PrepareActors(setup.actorNames);
}

// Filters a copy of the list; the character keeps all its spells.
M3_Character::Spells M3_Character::PassiveSpellsForThisCharacter() const {
    Spells passive = SpellsForThisCharacter;
    std::erase_if(passive, [](const auto& spell) { return !spell->IsPassive; });
    return passive;
}

// The signal carries neither the side nor the value, so listeners have to read what they show.
void M3_Character::TellOfChange() {
    M3_Managers::EventManager()->PlayerStateAffected.Raise();
}

// Hearts

void M3_Character::SetCurrentHp(int value) {
    currentHp = static_cast<float>(std::clamp(value, 0, maxHp));
}

// The damage passes the incoming modifiers, then the balance value for this kind of side, and only
// then the health. The buffs of the attacker have to be in it already.
void M3_Character::TakeDamage(float damage, const SourceTags& sources, bool withAnimation, float damageDelay) {
    if (M3_LevelFinishManager::HasEndBegun()) return;
    const bool isSentBack = std::ranges::find(sources, M3_SourceTag::Reflect) != sources.end();
    // Damage that was sent back skips the incoming modifiers, so none of them can act on it once
    // more.
    if (!isSentBack) damage = ApplyDamageBuffs(damage, sources, true);
    damage = Managers::BalanceManager()->GetValueFloat(
        IsAIcontrolled() ? "m3_enemyDamageReceive" : "m3_playerDamageReceive", damage);
    const M3_EventManager& events = *M3_Managers::EventManager();
    // Raised before the health changes, so the actor who is hit is the one in front before this
    // blow fells anybody.
    if (withAnimation && Actor()) events.ActorHit.Raise(Actor(), damageDelay);
    // Less than one point left counts as none: 10 minus 9.5 leaves 0.5, which becomes 0. The upper
    // bound matters when modifiers have made the damage negative.
    currentHp = currentHp - damage < 1 ? 0 : std::min(currentHp - damage, static_cast<float>(maxHp));
    if (currentHp <= 0)
        for (const Ref<ROOT_Actor>& actor : NonDefeatedActors()) events.ActorDefeated.Raise(actor);
    CheckIfAnyActorDefeated();
    TellOfChange();
}

// Stops at the maximum: 95 and 10 more out of 100 make 100. Actors who have fallen stay down.
void M3_Character::Heal(float healPoints) {
    if (M3_LevelFinishManager::HasEndBegun()) return;
    currentHp = std::min(currentHp + healPoints, static_cast<float>(maxHp));
    TellOfChange();
}

// Mana

float M3_Character::GetManaCountByType(const Ref<ManaConfig>& type) const {
    // The result can be ignored, because the value is written as 0 for an unknown kind.
    float value = 0;
    TryGetManaValue(type, value);
    return value;
}

std::uint32_t M3_Character::GetMaxMana(const Ref<ManaConfig>& type) const {
    const CharacterManaData* const mana = manas.Find(type);
    return mana ? mana->MaxValue : 0;
}

// The result tells an unknown kind from one that is merely empty; both give 0.
bool M3_Character::TryGetManaValue(const Ref<ManaConfig>& type, float& value) const {
    const CharacterManaData* const mana = manas.Find(type);
    value = mana ? mana->ManaValue : 0;
    return mana;
}

// A kind the character has no entry for doesn't stand in the way, in step with DecreaseManaValue,
// which takes nothing for it. An empty cost is always met.
bool M3_Character::CheckIfEnoughManaToCastSpell(const Manas& cost) const {
    return std::ranges::all_of(cost, [this](const auto& part) {
        const CharacterManaData* const mana = manas.Find(part.first);
        return !mana || mana->ManaValue >= static_cast<float>(part.second);
    });
}

// The gain passes the modifiers held here, then the player's balance value, then the temporary
// modifiers, and is clamped last. A gain of 4 under a bonus of 1.5 is 6, and on 17 out of 20 it
// ends at 20.
void M3_Character::IncreaseManaValue(const Ref<ManaConfig>& type, float value, bool ignoreModifiers) {
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    if (!ignoreModifiers) value = ApplyManaGainBuffs(value, type);
    if (!ignoreModifiers && !IsAIcontrolled()) value = balance.GetValueFloat("m3_playerManaGainModifier", value);
    // Applied even when the caller asks to ignore modifiers; that flag covers just the two steps
    // above.
    value = balance.ApplyTemporaryModifiers(type->gainModifierId, CharacterName, value);
    CharacterManaData* const mana = manas.Find(type);
    if (!mana) return;
    mana->ManaValue = std::clamp(mana->ManaValue + value, 0.F, static_cast<float>(mana->MaxValue));
    TellOfChange();
}

// Stops at zero without telling that there was too little, so the cost has to be checked
// beforehand.
void M3_Character::DecreaseManaValue(const Ref<ManaConfig>& type, std::uint32_t value) {
    CharacterManaData* const mana = manas.Find(type);
    if (!mana) return;
    mana->ManaValue = std::max(mana->ManaValue - static_cast<float>(value), 0.F);
    TellOfChange();
}

// Fire and ice

bool M3_Character::Meter::Add(int amount) {
    // A full meter takes nothing and answers false. So true comes only from the addition that
    // fills it, and the signal of a full meter is raised once: 8 of 10 plus 5 gives 10 and true,
    // the next one false.
    if (IsFull()) return false;
    value = std::clamp(value + static_cast<float>(amount), 0.F, static_cast<float>(maxValue));
    return IsFull();
}

void M3_Character::Meter::Fade(std::uint32_t percent) {
    // A meter that was hit since the last fading is spared once, and the mark is cleared for the
    // next time. The loss is a share of the maximum, not of what is left, in whole points: 25
    // percent of 15 takes 3.
    if (!std::exchange(wasHit, false)) value = std::max(value - static_cast<float>(maxValue * percent / 100), 0.F);
}

bool M3_Character::Meter::TryChangeMax(int change) {
    // A maximum of 0 stays 0, whatever the change, and a maximum of 1 can't get smaller.
    if (maxValue == 0 || (maxValue == 1 && change < 0)) return false;
    // Reckoned in signed numbers, as an unsigned one would wrap below zero. A maximum of 3 changed
    // by -5 ends at 1 and still counts as changed.
    maxValue = static_cast<std::uint32_t>(std::max(static_cast<int>(maxValue) + change, 1));
    value = std::min(value, static_cast<float>(maxValue));
    return true;
}

void M3_Character::ApplyFireEffect(int fireMeterAddAmount) {
    if (M3_LevelFinishManager::HasEndBegun()) return;
    AddFireValue(fireMeterAddAmount);
    // Spares the meter at the next FireIceEndTurnDecrease. AddFireValue alone doesn't do this.
    fire.wasHit = true;
    TellOfChange();
}

void M3_Character::ApplyIceEffect(int iceMeterAddAmount) {
    if (M3_LevelFinishManager::HasEndBegun()) return;
    AddIceValue(iceMeterAddAmount);
    ice.wasHit = true;
    TellOfChange();
}

void M3_Character::AddFireValue(int amount) {
    // Fire and ice put each other out: whatever is added to one empties the other first. Thawing
    // by fire is told to listeners, hence the method here and not a plain reset.
    ResetIceValue(true);
    if (fire.Add(amount)) M3_Managers::EventManager()->FireMeterFull.Raise(this);
}

void M3_Character::AddIceValue(int amount) {
    fire.value = 0;
    if (ice.Add(amount)) M3_Managers::EventManager()->IceMeterFull.Raise(this);
}

void M3_Character::ResetIceValue(bool triggeredByFire) {
    // Asked and told before the meter is emptied, so listeners still find the old value.
    if (IsFrozen()) M3_Managers::EventManager()->CharacterUnfrozen.Raise(this, triggeredByFire);
    ice.value = 0;
}

bool M3_Character::TryChangeFireMaxValue(int changeValue) {
    return TryChangeMaxValue(fire, changeValue, M3_Managers::EventManager()->FireMeterFull);
}
bool M3_Character::TryChangeIceMaxValue(int changeValue) {
    return TryChangeMaxValue(ice, changeValue, M3_Managers::EventManager()->IceMeterFull);
}

/// What is there already may fill a smaller one.
bool M3_Character::TryChangeMaxValue(Meter& meter, int change, const Signal<M3_Character*>& full) {
    // With 6 of 10 and a change of -4 the meter is suddenly full at 6, and that has to be told as
    // if it had been filled. One that was full before raises nothing again.
    const bool wasFull = meter.IsFull();
    if (!meter.TryChangeMax(change)) return false;
    if (!wasFull && meter.IsFull()) full.Raise(this);
    return true;
}

// Meant for once per turn: a second call would fade the meters that the first one spared for
// having been hit.
void M3_Character::FireIceEndTurnDecrease() {
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    const M3_MainConfig& config = *M3_MainConfig::Current();
    fire.Fade(balance.GetValueUnsignedInt("fireMeterDecreaseRatePct", config.defaultFireDecreaseValueMultiplier));
    ice.Fade(balance.GetValueUnsignedInt("iceMeterDecreaseRatePct", config.defaultIceDecreaseValueMultiplier));
}

// What lasts for some turns

float M3_Character::ApplyDamageBuffs(float damage, const SourceTags& sources, bool isIncomingDamage) {
    // An action without tags is for any damage; otherwise one tag in common is enough.
    const auto isFor = [&sources](const M3_LongLastingSpellAction& action) {
        const SourceTags& own = action.SourceTags();
        return own.empty() || std::ranges::find_first_of(own, sources) != own.end();
    };
    // A copy, because an action may end and leave the list while it is being run.
    const DamageModifiers present = ModifiersOf(isIncomingDamage);
    // Lets an action see, through the character it is given, on which side of the blow it is being
    // asked.
    isDefending = isIncomingDamage;
    // Each action gets the result of the one before, so the order of adding counts: on 10 points,
    // adding 5 and then doubling gives 30, the other way round 25.
    for (const Ref<M3_LongLastingSpellAction>& action : present)
        if (action && isFor(*action)) damage = action->ModifyValue(damage, *this);
    isDefending = false;
    return damage;
}

void M3_Character::AddDamageModifier(M3_LongLastingSpellAction& action, bool isForIncomingDamage) {
    ModifiersOf(isForIncomingDamage).emplace_back(action);
}

// Takes off one entry even if the action was added more than once, so each adding needs its own
// removal. Nothing happens if it isn't listed.
void M3_Character::RemoveDamageModifier(const M3_LongLastingSpellAction& action, bool isForIncomingDamage) {
    DamageModifiers& modifiers = ModifiersOf(isForIncomingDamage);
    const auto first = std::ranges::find_if(modifiers, [&action](const auto& one) { return one.Get() == &action; });
    if (first != modifiers.end()) modifiers.erase(first);
}

float M3_Character::ApplyManaGainBuffs(float value, const Ref<ManaConfig>& type) {
    // This goes over the map itself and not a copy, so a ModifierFunc must not add or remove mana
    // modifiers. A modifier without types is for all kinds.
    for (const auto& [source, modifier] : manaGainModifiers) {
        const auto& types = modifier.ManaTypes;
        if (types.empty() || std::ranges::find(types, type) != types.end())
            value = modifier.ModifierFunc(value, *this);
    }
    return value;
}

void M3_Character::AddManaGainModifier(const std::string& sourceID, std::vector<Ref<ManaConfig>> types,
                                       ValueModifier modifier, Timer timer) {
    // The first modifier of a source stays, and a later one is dropped along with its timer. To
    // prolong it, callers change the timer they get from GetManaGainModifierTimer.
    if (manaGainModifiers.Contains(sourceID)) return;
    manaGainModifiers[sourceID] = {std::move(types), std::move(modifier), std::move(timer)};
}

M3_Character::Timer M3_Character::GetManaGainModifierTimer(const std::string& sourceID) const {
    const ManaModifierData* const modifier = manaGainModifiers.Find(sourceID);
    // Null means either no modifier of this source or one without a timer.
    return modifier ? modifier->timer : nullptr;
}

/// Each takes itself off the list as it ends.
void M3_Character::ForceRemoveAbilityModifiersEarly() {
    for (const bool isForIncomingDamage : {true, false}) {
        // Ending an action changes the real list, so a copy is walked.
        const DamageModifiers present = ModifiersOf(isForIncomingDamage);
        for (const Ref<M3_LongLastingSpellAction>& action : present)
            if (action) action->ForceTriggerAndRemoveTimer(*this);
    }
    // A copy again, for the end of a timer may remove its modifier, as the fire and ice bonuses
    // do.
    const auto gains = manaGainModifiers;
    for (const auto& [source, modifier] : gains)
        if (modifier.timer) modifier.timer->ForceTriggerEarly();
    // Clears what did not remove itself, such as modifiers without a timer. Done earlier, it would
    // leave the loops nothing to end.
    incomingDamageModifiers.clear();
    outgoingDamageModifiers.clear();
    manaGainModifiers.Clear();
}

int M3_Character::BuffsCount() const {
    return static_cast<int>(incomingDamageModifiers.size() + outgoingDamageModifiers.size() +
                            manaGainModifiers.Count());
}

// Turns

Routine M3_Character::SetThisCharacterTurn() {
    const M3_AnimationManager& animations = *M3_Managers::AnimationManager();
    // Fire above zero also means a maximum above zero, which Burn divides by.
    if (fire.value > 0) {
        Burn();
        co_await Seconds(animations.GetTakingFireDamageAnimationTime(Actor()));
    }
    // Passive effects come even to a frozen side, as the ice is looked at only afterwards.
    turnStartPassiveEffects.Raise();
    // Minions get exactly what their row says, apart from temporary modifiers; the gain modifiers
    // are skipped.
    if (Type == M3_CharacterType::AI_minion)
        for (const auto& [mana, amount] : aiManaGainPerTurn)
            IncreaseManaValue(mana, static_cast<float>(amount), true);
    M3_CharactersManager& duel = *M3_Managers::CharactersManager();
    if (!IsFrozen()) {
        duel.BeginToAct();
        co_return;
    }
    // Being frozen costs this one turn. The meter is emptied here, so the side can act next time,
    // and the turn ends after the animation without BeginToAct.
    ResetIceValue(false);
    co_await Seconds(animations.GetBeingUnfrozenAnimationTime(Actor()));
    duel.EndTurn();
}

/// The fuller the meter, the more it hurts.
void M3_Character::Burn() {
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    const M3_MainConfig& config = *M3_MainConfig::Current();
    const auto least =
        static_cast<float>(balance.GetValueUnsignedInt("minFireMeterDamagePct", config.defaultFireMeterMinDamage));
    const auto most =
        static_cast<float>(balance.GetValueUnsignedInt("maxFireMeterDamagePct", config.defaultFireMeterMaxDamage));
    constexpr float delay = 0.5F;
    // Runs evenly from the least to the most: with 5 and 25, a meter that is half full hurts for
    // 0.5 * 20 + 5 = 15. The result is taken as points of health, not as a share of them.
    const float share = fire.value / static_cast<float>(fire.maxValue);
    // Only the character's own incoming modifiers apply; the opponent's damage buffs take no part.
    TakeDamage(share * (most - least) + least, {M3_SourceTag::Fire}, false, delay);
    M3_Managers::EventManager()->CharacterBurned.Raise(this);
}

// The people beside the board

void M3_Character::PrepareActors(const std::vector<std::string>& names) {
    const bool areSeveral = names.size() > 1;
    // Whole points per actor: 100 among three is 33. It isn't set for a single actor, who falls
    // only when the health is gone.
    if (areSeveral) hpPerActor = maxHp / static_cast<int>(names.size());
    Spells active = SpellsForThisCharacter;
    // Passive spells leave the copy, so that the actor at each place goes with the active spell at
    // the same place.
    std::erase_if(active, [](const auto& spell) { return spell->IsPassive; });
    for (std::size_t i = 0; i < names.size(); ++i) {
        const Ref<Object>* const found = Managers::LevelLauncher()->SpawnedActors.Find(names[i]);
        if (!found || !*found) {
            // One who can't be found is left out, and the others still get prepared. The spell
            // goes by the place in the names, so it stays with the right actor.
            Root::Report::InspectorError("Was not able to find actor " + names[i] +
                                         " Check if name is correct and if actor was set up in intro");
            continue;
        }
        auto* const actor = (*found)->Get<ROOT_Actor>();
        if (!actor) {
            Root::Report::InspectorError("Was not able to take an actor from " + (*found)->Name());
            continue;
        }
        M3_Managers::EventManager()->ActorPrepared.Raise(actor);
        if (ReflectActor) {
            // The negated absolute width faces the actor the other way however it was scaled
            // before; plain negation would turn a mirrored one back.
            const Vector2 size = (*found)->transform.Scale();
            (*found)->transform.SetScale({-std::abs(size.x), size.y});
        }
        actor->PlayAnimation("ambient", true);
        // One actor alone gets no spell of its own; FindActorAssignedToSpell falls back on it.
        if (!areSeveral) {
            actors.push_back({actor, nullptr});
            return;
        }
        // Without a spell the actor isn't added, since CheckIfAnyActorDefeated uses the connected
        // spell unchecked.
        if (i < active.size())
            actors.push_back({actor, active[i]});
        else
            Root::Report::Error("There are more actors than active spells for " + CharacterName);
    }
    // From here on the last one named stands in front, and is the first to be hit and to fall.
    std::ranges::reverse(actors);
}

void M3_Character::CheckIfAnyActorDefeated() {
    // A negative share means that the health isn't split among actors.
    if (hpPerActor < 0) return;
    for (std::size_t i = 0; i < actors.size(); ++i) {
        Match3ActorData& one = actors[i];
        // With 100 points and four actors each stands for 25: the first falls below 75 and the
        // second below 50, while at exactly 75 everybody still stands. One great blow can fell
        // several in one pass.
        if (one.defeated || currentHp >= static_cast<float>(maxHp - hpPerActor * static_cast<int>(i + 1))) continue;
        M3_Managers::EventManager()->ActorDefeated.Raise(one.actor);
        one.defeated = true;
        // The fallen actor's spell goes with it.
        one.connectedSpell->ToggleDisabled(true);
    }
}

// The first one still standing, or null when there is none, so callers have to check.
ROOT_Actor* M3_Character::Actor() const {
    const Actors standing = NonDefeatedActors();
    return standing.empty() ? nullptr : standing.front().Get();
}

M3_Character::Actors M3_Character::NonDefeatedActors() const {
    Actors standing;
    // Leaves out those marked as fallen and those whose object is no longer there.
    for (const Match3ActorData& one : actors)
        if (!one.defeated && one.actor) standing.push_back(one.actor);
    return standing;
}

ROOT_Actor* M3_Character::FindActorAssignedToSpell(const M3_Spell& spell) const {
    // Compares the spell object itself, not its id. Passive spells, and any spell of a lone actor,
    // are connected to nobody and go to the one in front.
    const auto own = std::ranges::find_if(
        actors, [&spell](const Match3ActorData& one) { return one.connectedSpell.get() == &spell; });
    return own == actors.end() ? Actor() : own->actor.Get();
}

}  // namespace Match3
