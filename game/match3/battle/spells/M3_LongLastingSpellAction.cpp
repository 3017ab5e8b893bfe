#include "game/match3/battle/spells/M3_LongLastingSpellAction.h"

#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/presentation/duel/M3_AnimationManager.h"
#include "game/match3/presentation/duel/M3_CharacterStatsUI.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Match3 {

void M3_LongLastingSpellAction::InvokeMainAction(M3_Character& caster, const SpendMana& callbackToSpendMana) {
    if (timer) {
        if (timer->CurrentRemaningTurns() >= duration) return;
        timer->ForceChangeTimer(duration, false);
    } else {
        const auto end = [this, caster = Ref(caster)] {
            timer = nullptr;
            StopEffect(*caster);
            M3_Managers::AnimationManager()->StopLongLastingEffect(caster->Actor(), SpellID());
            caster->CharacterStatsUI->RemoveBuffEffectUI(SpellID());
            M3_Managers::EventManager()->SpellEffectEnded.Raise();
        };
        timer = M3_Managers::TurnCountDownManager()->AddTurnTimer(caster, duration, end);
        caster.CharacterStatsUI->CreateBuffEffectUI(SpellID(), Spell(), timer);
        StartEffect(caster);
    }
    if (callbackToSpendMana) callbackToSpendMana();
}

void M3_LongLastingSpellAction::ForceTriggerAndRemoveTimer() {
    if (const auto running = std::exchange(timer, nullptr)) running->ForceTriggerEarly();
}

}  // namespace Match3
