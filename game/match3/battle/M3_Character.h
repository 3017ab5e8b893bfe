#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"
#include "game/match3/battle/M3_CharacterType.h"
#include "game/match3/battle/M3_SourceTag.h"
#include "game/match3/battle/ManasConfig.h"

namespace Root {
class ROOT_Actor;
}

namespace Match3 {

struct DuellistSheetData;
class M3_CharacterStatsUI;
class M3_LongLastingSpellAction;
class M3_Spell;
class M3_TurnCountDown;

/// One side of a duel: its hearts, mana and spells, the meters of fire and ice, what helps or hinders it for some
/// turns, and the people beside the board who act it out.
///
/// M3_CharactersManager makes both for a level and gives them the turn; spells and pieces change them by what
/// stands here. Each change tells PlayerStateAffected, and the panels follow.
class M3_Character : public engine::Referable {
public:
    using Actors = std::vector<Ref<Root::ROOT_Actor>>;
    using Spells = std::vector<std::shared_ptr<M3_Spell>>;
    using Timer = std::shared_ptr<M3_TurnCountDown>;
    /// What an amount becomes for whoever is under an effect.
    using ValueModifier = std::function<float(float amount, M3_Character& character)>;

    /// What a side has beside its row in the tables.
    struct Setup {
        Ref<M3_CharacterStatsUI> statsUI;
        M3_CharacterType type = M3_CharacterType::None;
        std::string playerName;               ///< empty for who plays by himself
        std::vector<std::string> actorNames;  ///< several share its hearts, and each has a spell of its own
        bool reflectActor = false;            ///< looks the other way
        M3_Character* opponent = nullptr;
        Spells spells;
        Manas aiManaGainPerTurn;  ///< of a minion
    };

    M3_CharacterType Type = M3_CharacterType::None;
    std::string CharacterName;  ///< without its level
    std::string PlayerName;
    bool ReflectActor = false;
    Ref<M3_Character> Opponent;
    Ref<M3_CharacterStatsUI> CharacterStatsUI;
    Spells SpellsForThisCharacter;
    Signal<> turnStartPassiveEffects;

    void Init(const DuellistSheetData& row, Setup setup);
    bool IsAIcontrolled() const { return Type == M3_CharacterType::AI_minion || Type == M3_CharacterType::AI_boss; }
    Spells PassiveSpellsForThisCharacter() const;

    // Hearts
    int MaxHp() const { return maxHp; }
    float CurrentHp() const { return currentHp; }
    void SetMaxHp(int value) { maxHp = value; }
    void SetCurrentHp(int value);
    /// It never ends the level: M3_CharactersManager::CheckWinConditions does. From then on nothing hurts or heals.
    void TakeDamage(float damageNumber, const SourceTags& damageSources, bool withAnimation, float damageDelay);
    void Heal(float healPoints);

    // Mana, for the kinds that it can have: it pays nothing in others
    float GetManaCountByType(const Ref<ManaConfig>& type) const;
    std::uint32_t GetMaxMana(const Ref<ManaConfig>& type) const;
    bool TryGetManaValue(const Ref<ManaConfig>& type, float& value) const;
    bool CheckIfEnoughManaToCastSpell(const Manas& cost) const;
    void IncreaseManaValue(const Ref<ManaConfig>& type, float value, bool ignoreModifiers);
    void DecreaseManaValue(const Ref<ManaConfig>& type, std::uint32_t value);

    // Fire burns at the start of a turn, a full meter of ice costs one; they put each other out
    float FireValue() const { return fire.value; }
    float IceValue() const { return ice.value; }
    std::uint32_t FireMaxValue() const { return fire.maxValue; }
    std::uint32_t IceMaxValue() const { return ice.maxValue; }
    bool IsFrozen() const { return ice.IsFull(); }
    void ApplyFireEffect(int fireMeterAddAmount);
    void ApplyIceEffect(int iceMeterAddAmount);
    void AddFireValue(int amount);
    void AddIceValue(int amount);
    void ResetIceValue(bool triggeredByFire);
    void FireIceEndTurnDecrease();
    /// False when it can't get any lower.
    bool TryChangeFireMaxValue(int changeValue);
    bool TryChangeIceMaxValue(int changeValue);

    // What lasts for some turns
    float ApplyDamageBuffs(float damageAmount, const SourceTags& damageSources, bool isIncomingDamage);
    /// Some effect softens the hits that it takes, or returns them.
    bool IsShielded() const { return !incomingDamageModifiers.empty(); }
    /// They do so just now, and the hit itself is still to come.
    bool IsDefending() const { return isDefending; }
    void AddDamageModifier(M3_LongLastingSpellAction& action, bool isForIncomingDamage);
    void RemoveDamageModifier(const M3_LongLastingSpellAction& action, bool isForIncomingDamage);
    float ApplyManaGainBuffs(float value, const Ref<ManaConfig>& type);
    /// For these kinds of mana, or for all when there are none. The first one under an id stays.
    void AddManaGainModifier(const std::string& sourceID, std::vector<Ref<ManaConfig>> types,
                             ValueModifier modifier, Timer timer);
    void RemoveManaGainModifier(const std::string& sourceID) { manaGainModifiers.Remove(sourceID); }
    Timer GetManaGainModifierTimer(const std::string& sourceID) const;
    void ForceRemoveAbilityModifiersEarly();
    int BuffsCount() const;
    bool DoesHaveModifiers() const { return BuffsCount() > 0; }

    // The people beside the board
    /// The first who still stands.
    Root::ROOT_Actor* Actor() const;
    Actors NonDefeatedActors() const;
    Root::ROOT_Actor* FindActorAssignedToSpell(const M3_Spell& spell) const;

    /// What happens at the start of its turn: it burns, it gains, or it thaws and has lost the turn. Then it can
    /// act.
    Routine SetThisCharacterTurn();

private:
    struct Meter {
        float value = 0;
        std::uint32_t maxValue = 100;
        bool wasHit = false;  ///< since its last turn ended

        /// Never without any room: whoever has none can't be harmed that way.
        bool IsFull() const { return maxValue > 0 && value >= static_cast<float>(maxValue); }
        /// True when that filled it.
        bool Add(int amount);
        void Fade(std::uint32_t percent);
        bool TryChangeMax(int change);
    };
    struct CharacterManaData {
        float ManaValue = 0;
        std::uint32_t MaxValue = 0;
    };
    struct ManaModifierData {
        std::vector<Ref<ManaConfig>> ManaTypes;
        ValueModifier ModifierFunc;
        Timer timer;
    };
    struct Match3ActorData {
        Ref<Root::ROOT_Actor> actor;
        std::shared_ptr<M3_Spell> connectedSpell;
        bool defeated = false;
    };
    using DamageModifiers = std::vector<Ref<M3_LongLastingSpellAction>>;

    bool TryChangeMaxValue(Meter& meter, int change, const Signal<M3_Character*>& full);
    void Burn();
    void PrepareActors(const std::vector<std::string>& names);
    void CheckIfAnyActorDefeated();
    DamageModifiers& ModifiersOf(bool isForIncomingDamage) {
        return isForIncomingDamage ? incomingDamageModifiers : outgoingDamageModifiers;
    }
    static void TellOfChange();

    int maxHp = 100;
    float currentHp = 0;
    Meter fire;
    Meter ice;
    OrderedMap<Ref<ManaConfig>, CharacterManaData> manas;
    Manas aiManaGainPerTurn;
    DamageModifiers incomingDamageModifiers;
    DamageModifiers outgoingDamageModifiers;
    OrderedMap<std::string, ManaModifierData> manaGainModifiers;
    bool isDefending = false;
    std::vector<Match3ActorData> actors;
    int hpPerActor = -1;  ///< where several share its hearts
};

}  // namespace Match3
