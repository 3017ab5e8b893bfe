#pragma once

#include <memory>

#include "game/match3/battle/spells/M3_SpellAction.h"

namespace Match3 {

class M3_TurnCountDown;

/// Works for some of the caster's turns, with an icon in the caster's panel that counts them. Cast again, it begins
/// anew; while that would not make it any longer nothing happens.
class M3_LongLastingSpellAction : public M3_SpellAction {
public:
    static constexpr int FOR_EVER = -1;

    void InvokeMainAction(M3_Character& castingCharacter, const SpendMana& callbackToSpendMana) override;
    void InitPassiveEffect(M3_Character& castingCharacter) override { InvokeMainAction(castingCharacter, nullptr); }
    virtual void ForceTriggerAndRemoveTimer();

    /// What an amount becomes for whoever is under this effect.
    virtual float ModifyValue(float amount, M3_Character& character) = 0;
    virtual void StartEffect(M3_Character& character) = 0;
    virtual void StopEffect(M3_Character& character) = 0;

    int Duration() const { return duration; }
    bool IsRunning() const { return timer != nullptr; }

protected:
    int duration = 0;
    std::shared_ptr<M3_TurnCountDown> timer;
};

}  // namespace Match3
