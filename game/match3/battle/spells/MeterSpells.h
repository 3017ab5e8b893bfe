#pragma once

#include "game/match3/battle/spells/HeartSpells.h"

namespace Match3 {

// Spells that work on the meters of fire and ice. Whoever's ice is full misses a turn; whoever has fire burns.

/// A hit that makes it colder.
class M3_FrostDamageSpellAction : public M3_DamageSpellAction {
public:
    Priority GetSpellPriority(M3_Character& castingCharacter) override;

protected:
    void InitArgs(const Words& args) override;
    void Hit(M3_Character& caster, M3_Character& opponent, float points) const override;

private:
    int freezeAmount = 25;
};

/// A hit that sets the opponent on fire.
class M3_BurnDamageSpellAction : public M3_DamageSpellAction {
public:
    Priority GetSpellPriority(M3_Character& castingCharacter) override;

protected:
    void InitArgs(const Words& args) override;
    void Hit(M3_Character& caster, M3_Character& opponent, float points) const override;

private:
    int burnAmount = 25;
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
