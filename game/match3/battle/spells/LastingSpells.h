#pragma once

#include "game/match3/battle/spells/M3_LongLastingSpellAction.h"

namespace Match3 {

/// Changes for some turns what hits are worth: those that its holder takes, or those that it deals.
class M3_HitSpellAction : public M3_LongLastingSpellAction {
protected:
    explicit M3_HitSpellAction(bool isForIncomingDamage) : isForIncomingDamage(isForIncomingDamage) {}

    void InitTags(const Words& tags) override { InitSourceTags(tags); }
    void StartEffect(M3_Character& character) override;
    void StopEffect(M3_Character& character) override;
    /// The more pieces lie there that hurt, the better.
    int Urgency() const override;

private:
    bool isForIncomingDamage;
};

class M3_DefenseSpellAction : public M3_HitSpellAction {
public:
    M3_DefenseSpellAction() : M3_HitSpellAction(true) {}
    float ModifyValue(float amount, M3_Character&) override { return blockModifier * amount; }

protected:
    void InitArgs(const Words& args) override;

private:
    float blockModifier = 0.5F;
};

class M3_IncreaseDamageSpellAction : public M3_HitSpellAction {
public:
    M3_IncreaseDamageSpellAction() : M3_HitSpellAction(false) {}
    float ModifyValue(float amount, M3_Character&) override { return attackModifier * amount; }

protected:
    void InitArgs(const Words& args) override;

private:
    float attackModifier = 1.3F;
};

/// A part of each hit comes back to whoever dealt it.
class M3_ReflectDamageSpellAction : public M3_HitSpellAction {
public:
    M3_ReflectDamageSpellAction() : M3_HitSpellAction(true) {}
    float ModifyValue(float amount, M3_Character& character) override;

protected:
    void InitArgs(const Words& args) override;
    void InitTags(const Words&) override {}
    int Urgency() const override { return 40; }

private:
    float reduceMultiplier = 0.8F;
    float reflectMultiplier = 0.2F;
};

/// Certain pieces give more mana.
class M3_IncreaseManaSpellAction : public M3_LongLastingSpellAction {
public:
    float ModifyValue(float amount, M3_Character&) override { return modifier * amount; }

protected:
    void InitArgs(const Words& args) override;
    void InitTags(const Words& tags) override { InitManaTypeTags(tags); }
    void StartEffect(M3_Character& character) override;
    void StopEffect(M3_Character& character) override;
    int Urgency() const override { return 50; }

private:
    float modifier = 2;
};

/// Ends all that works for the opponent.
class M3_DisperseSpellAction : public M3_SpellAction {
public:
    void InitPassiveEffect(M3_Character&) override {}
    bool CanBeCasted(const M3_Character& caster) const override;
    Priority GetSpellPriority(M3_Character& castingCharacter) override;

protected:
    bool TryAct(M3_Character& caster) override;
};

}  // namespace Match3
