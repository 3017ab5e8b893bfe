/*
 * Runs an effect that lasts for turns, with one timer for each character it works for. TryAct
 * either lengthens a running timer or makes a new one and starts the effect; the timer's callback
 * leads to End, which stops it. Derived classes supply only the effect itself and its urgency.
 */
#include "game/match3/battle/spells/M3_LongLastingSpellAction.h"

#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

void M3_LongLastingSpellAction::Init(M3_Spell& owner, const Words& args, const Words& tags) {
    M3_SpellAction::Init(owner, args, tags);
    // Has to follow the base Init, as the duration is read from the arguments.
    if (duration == 0) duration = FOR_EVER;  // nothing would ever end it
}

bool M3_LongLastingSpellAction::TryReadDuration(const Words& args, std::size_t place) {
    return Spell().IsPassive || TryRead(args, place, duration);
}

M3_LongLastingSpellAction::Timer M3_LongLastingSpellAction::TimerOf(const M3_Character& character) const {
    const Timer* const timer = timers.Find(character);
    return timer ? *timer : nullptr;
}

bool M3_LongLastingSpellAction::CanBeCasted(const M3_Character& caster) const {
    const Timer running = TimerOf(caster);
    // With a duration of 3, a cast is refused at 3 turns left and allowed at 2.
    return !running || running->CurrentRemaningTurns() < duration;
}

bool M3_LongLastingSpellAction::TryAct(M3_Character& caster) {
    if (!CanBeCasted(caster)) return false;
    if (const Timer running = TimerOf(caster)) {
        // The effect already hangs on the character, so StartEffect is not called again; that
        // would add it twice.
        running->ForceChangeTimer(duration, false);
        return true;
    }
    const Timer timer = M3_Managers::TurnCountDownManager()->AddTurnTimer(
        caster, duration, [self = Ref(this), caster = Ref(caster)] { self->End(*caster); });
    // Stored before the event and StartEffect, since both may lead to TimerOf.
    timers[caster] = timer;
    M3_Managers::EventManager()->SpellEffectStarted.Raise(&caster, &Spell(), timer);
    StartEffect(caster);
    return true;
}

void M3_LongLastingSpellAction::End(M3_Character& character) {
    // Removed first, so that whoever reacts to the end finds the effect no longer running.
    timers.Remove(character);
    StopEffect(character);
    M3_Managers::EventManager()->SpellEffectEnded.Raise(&character, &Spell());
}

void M3_LongLastingSpellAction::ForceTriggerAndRemoveTimer(M3_Character& character) {
    // The local copy keeps the timer alive while End drops the one in the map.
    if (const Timer running = TimerOf(character)) running->ForceTriggerEarly();
}

M3_SpellAction::Priority M3_LongLastingSpellAction::GetSpellPriority(M3_Character& caster) {
    return {TimerOf(caster) ? 0 : Urgency(), 0};
}

}  // namespace Match3
