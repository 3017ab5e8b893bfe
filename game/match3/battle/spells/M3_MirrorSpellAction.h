#pragma once

#include "game/match3/battle/spells/M3_SpellAction.h"

namespace Match3 {

/// Repeats for its caster what the opponent cast last, at a price of its own. Its button tells what that would be.
class M3_MirrorSpellAction : public M3_SpellAction {
public:
    void Init(M3_Spell& spell, const Words& args, const Words& tags) override;
    void InvokeMainAction(M3_Character& castingCharacter, const SpendMana& callbackToSpendMana) override;
    void InitPassiveEffect(M3_Character&) override {}
    Priority GetSpellPriority(M3_Character& castingCharacter) override;
    const std::string& ShownSpellID() const override;
    std::string ShownName() const override;

    // As the other one; false as long as there is none
    bool IsChangingBoardState() const override { return mirrored && mirrored->IsChangingBoardState(); }
    bool IsDamagingOpponent() const override { return mirrored && mirrored->IsDamagingOpponent(); }
    bool CanBeCasted(const M3_Character& caster) const override {
        return mirrored && mirrored->CanBeCasted(caster);
    }

    M3_SpellAction* CurrentlyMirroredSpell() const { return mirrored; }

private:
    void OnSpellCasted(M3_Character* castedCharacter, M3_Spell* castedSpell);

    Ref<M3_SpellAction> mirrored;
};

}  // namespace Match3
