#pragma once

#include <memory>

#include "game/match3/battle/spells/M3_SpellAction.h"

namespace Match3 {

class M3_TurnCountDown;

/// Works for some turns of whoever cast it, with an icon in his panel that counts them. Cast again, it begins anew;
/// while that would not make it any longer nothing happens.
///
/// The opponent may repeat it: then it works for both, and each has turns of his own.
class M3_LongLastingSpellAction : public M3_SpellAction {
public:
    static constexpr int FOR_EVER = -1;
    using Timer = std::shared_ptr<M3_TurnCountDown>;

    void Init(M3_Spell& spell, const Words& args, const Words& tags) override;
    /// At once, and once for the level.
    void InitPassiveEffect(M3_Character& castingCharacter) override { TryAct(castingCharacter); }
    /// Nothing as long as it works.
    Priority GetSpellPriority(M3_Character& castingCharacter) override;
    bool CanBeCasted(const M3_Character& caster) const override;
    virtual void ForceTriggerAndRemoveTimer(M3_Character& character);

    /// What an amount becomes for whoever is under this effect.
    virtual float ModifyValue(float amount, M3_Character& character) = 0;

    int Duration() const { return duration; }

protected:
    bool TryAct(M3_Character& caster) override;
    virtual void StartEffect(M3_Character& character) = 0;
    virtual void StopEffect(M3_Character& character) = 0;
    virtual int Urgency() const = 0;

    /// A passive effect needs none.
    bool TryReadDuration(const Words& args, std::size_t place);
    /// None when it doesn't work for this one.
    Timer TimerOf(const M3_Character& character) const;

    int duration = FOR_EVER;

private:
    void End(M3_Character& character);

    OrderedMap<Ref<const M3_Character>, Timer> timers;
};

}  // namespace Match3
