#include "game/ui/widgets/ROOT_Clock.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"

namespace Root {

DESCRIBE(ROOT_Clock) {
    FIELDS(clockType);
    CALLS(StartClock, StopClock, FreezeEnter, FreezeLeave, OnClockFinish);
}

void ROOT_Clock::Init(float wholeTime) {
    animator = object->Get<Animator>();
    if (!animator) return;
    animator->speed = 1;
    animator->SetTrigger("Reset");
    animator->SetTrigger("Init");
    clockSpeed = wholeTime > 0 ? 1 / wholeTime : 0;
}

void ROOT_Clock::StartClock() {
    if (!animator) return;
    animator->SetTrigger("Countdown");
    animator->speed = clockSpeed;
}

void ROOT_Clock::StopClock() {
    if (animator) animator->speed = 0;
}

void ROOT_Clock::FreezeEnter() {
    if (animator) animator->speed = 1;
    Trigger("FreezeEnter", "StartFreeze");
}

void ROOT_Clock::FreezeLeave() {
    Trigger("FreezeLeave", "EndFreeze");
    if (animator) animator->speed = clockSpeed;
}

void ROOT_Clock::Trigger(const char* own, const char* ofParent) {
    if (animator) animator->SetTrigger(own);
    const Object* const parent = object->Parent();
    if (auto* const around = parent ? parent->Get<Animator>() : nullptr) around->SetTrigger(ofParent);
}

void ROOT_Clock::OnClockFinish() {
    Managers::EventManager()->OnClockFinished();
}

}  // namespace Root
