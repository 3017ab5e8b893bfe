#pragma once

#include <string_view>

#include "game/match3/battle/spells/HeartSpells.h"

namespace Match3 {

// Spells that work on the meters of fire and ice. Whoever's ice is full misses a turn; whoever has fire burns.

/// A hit that also adds to one of them.
class M3_MeterDamageSpellAction : public M3_DamageSpellAction {
protected:
    using Effect = void (M3_Character::*)(int amount);
    /// The words are for what is wrong in the table.
    M3_MeterDamageSpellAction(Effect effect, std::string_view effectName, std::string_view kind)
        : effect(effect), effectName(effectName), kind(kind) {
        hearts.isPercentage = false;
    }

    void InitArgs(const Words& args) override;
    void Hit(M3_Character& caster, M3_Character& opponent, float points) const override;

    int meterAmount = 25;

private:
    Effect effect;
    std::string_view effectName;
    std::string_view kind;
};

class M3_FrostDamageSpellAction : public M3_MeterDamageSpellAction {
public:
    M3_FrostDamageSpellAction();
    Priority GetSpellPriority(M3_Character& castingCharacter) override;
};

class M3_BurnDamageSpellAction : public M3_MeterDamageSpellAction {
public:
    M3_BurnDamageSpellAction();
    Priority GetSpellPriority(M3_Character& castingCharacter) override;
};

class M3_FreezeSpellAction : public M3_SpellAction {
public:
    Priority GetSpellPriority(M3_Character& castingCharacter) override;

protected:
    void InitArgs(const Words& args) override;
    bool TryAct(M3_Character& caster) override;

private:
    int freezeAmount = 10;
};

/// Somebody can stand more fire or ice than before, or less, until the level ends.
class M3_ChangeResistanceSpellAction : public M3_SpellAction {
public:
    void InitPassiveEffect(M3_Character& caster) override { TryAct(caster); }
    Priority GetSpellPriority(M3_Character&) override { return {30, 0}; }
    bool CanBeCasted(const M3_Character& caster) const override;

protected:
    void InitArgs(const Words& args) override;
    void InitTags(const Words& tags) override;
    bool TryAct(M3_Character& caster) override;

private:
    int changeAmount = 10;
    bool isForSelf = true;
    bool isForFire = true;
};

}  // namespace Match3
