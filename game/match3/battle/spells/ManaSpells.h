#pragma once

#include "game/match3/battle/spells/M3_SpellAction.h"

namespace Match3 {

/// Spells that take mana from the opponent: a percentage of all that it can have of certain kinds.
class M3_DestroyManaSpellAction : public M3_SpellAction {
public:
    Priority GetSpellPriority(M3_Character& castingCharacter) override;
    std::optional<int> WholeFor(const M3_Character& caster) const override;

protected:
    void InitArgs(const Words& args) override;
    void InitTags(const Words& tags) override { InitManaTypeTags(tags); }
    bool TryAct(M3_Character& caster) override;

    std::uint32_t AmountOf(const Ref<ManaConfig>& mana, const M3_Character& opponent) const;

    int percentage = 10;
};

/// The caster gets it, as far as it was there.
class M3_ReplaceManaSpellAction : public M3_DestroyManaSpellAction {
public:
    M3_ReplaceManaSpellAction() { percentage = 40; }
    Priority GetSpellPriority(M3_Character& castingCharacter) override;

protected:
    void InitArgs(const Words& args) override;
    bool TryAct(M3_Character& caster) override;
};

}  // namespace Match3
