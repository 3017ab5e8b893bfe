#pragma once

#include "game/match3/battle/spells/M3_SpellAction.h"

namespace Match3 {

/// So many, or so many percent of all that somebody can have.
struct Hearts {
    int amount = 0;
    bool isPercentage = false;

    float Of(int maxHp) const;
};

/// Spells that take hearts or give them. Those that also burn or freeze stand in MeterSpells.h.
class M3_HeartSpellAction : public M3_SpellAction {
protected:
    explicit M3_HeartSpellAction(Hearts usual) : hearts(usual) {}

    /// The first argument, which also says whether it is a percentage.
    bool TryReadHearts(const Words& args);

    Hearts hearts;
};

class M3_HealSpellAction : public M3_HeartSpellAction {
public:
    M3_HealSpellAction() : M3_HeartSpellAction({30, false}) {}
    Priority GetSpellPriority(M3_Character& castingCharacter) override;
    std::optional<int> WholeFor(const M3_Character& caster) const override;

protected:
    void InitArgs(const Words& args) override;
    bool TryAct(M3_Character& caster) override;
};

/// The hit comes when the caster has acted it out, even if the turn is over by then.
class M3_DamageSpellAction : public M3_HeartSpellAction {
public:
    M3_DamageSpellAction() : M3_HeartSpellAction({10, true}) {}
    Priority GetSpellPriority(M3_Character& castingCharacter) override;
    bool IsDamagingOpponent() const override { return true; }
    std::optional<int> WholeFor(const M3_Character& caster) const override;

protected:
    void InitArgs(const Words& args) override;
    void InitTags(const Words& tags) override { InitSourceTags(tags); }
    bool TryAct(M3_Character& caster) override;

    /// Before anybody strengthens or softens it.
    virtual float DamageTo(const M3_Character& opponent) const;
    virtual void Hit(M3_Character& caster, M3_Character& opponent, float points) const;
    static constexpr float damageDelay = 0.5F;
};

/// The caster gets what the opponent loses.
class M3_ReplaceHPSpellAction : public M3_DamageSpellAction {
public:
    Priority GetSpellPriority(M3_Character& castingCharacter) override;

protected:
    void InitArgs(const Words& args) override;
    float DamageTo(const M3_Character& opponent) const override;
    void Hit(M3_Character& caster, M3_Character& opponent, float points) const override;
};

}  // namespace Match3
