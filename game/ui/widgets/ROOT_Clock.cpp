/*
 * Runs a countdown by setting the speed of one animator state. Init works out the speed, and the
 * other calls only change the running and frozen flags and then let SetCountdown apply them. As
 * the flags are separate, leaving a freeze doesn't start a clock that was stopped.
 */
#include "game/ui/widgets/ROOT_Clock.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/level/ROOT_IngameMenu.h"

namespace Root {

DESCRIBE(ROOT_Clock) {
    FIELDS(clockType);
    CALLS(StartClock, StopClock, FreezeEnter, FreezeLeave, OnClockFinish);
}

void ROOT_Clock::Enabled() {
    const ROOT_UIConfig* const config = ROOT_UIConfig::Current();
    // Without a config the clock stays, whatever its kind.
    if (config && config->clockType != clockType) object->SetActive(false);
}

void ROOT_Clock::Init(float wholeTime) {
    animator = object->Get<Animator>();
    if (!animator) return;
    animator->SetTrigger("Reset");
    animator->SetTrigger("Init");
    // The state lasts one second at speed 1, so a level of 60 seconds gets 1/60. A length of 0 or
    // less gives 0, which also avoids the division.
    clockSpeed = wholeTime > 0 ? 1 / wholeTime : 0;
    isRunning = isFrozen = false;
    SetCountdown();
}

void ROOT_Clock::Show() {
    auto* const menu = object->GetAbove<ROOT_IngameMenu>();
    if (!menu || menu->Clock == this) return;
    // Registers this clock with the menu and keeps the former one to copy from. The first clock
    // has none and relies on Init for its values.
    const Ref<ROOT_Clock> before = std::exchange(menu->Clock, this);
    if (!before) return;
    animator = object->Get<Animator>();
    clockSpeed = before->clockSpeed;
    isRunning = before->isRunning;
    isFrozen = before->isFrozen;
    if (animator && before->animator) animator->TakeOver(*before->animator);
}

void ROOT_Clock::StartClock() {
    isRunning = true;
    if (animator) animator->SetTrigger("Countdown");
    SetCountdown();
}

void ROOT_Clock::StopClock() {
    isRunning = false;
    SetCountdown();
}

void ROOT_Clock::FreezeEnter() {
    isFrozen = true;
    Trigger("FreezeEnter", "StartFreeze");
    SetCountdown();
}

void ROOT_Clock::FreezeLeave() {
    isFrozen = false;
    Trigger("FreezeLeave", "EndFreeze");
    SetCountdown();
}

void ROOT_Clock::SetCountdown() {
    // Any clock that is stopped or frozen gets speed 0 and so holds its place.
    if (animator) animator->SetStateSpeed("Countdown", isRunning && !isFrozen ? clockSpeed : 0);
}

void ROOT_Clock::Trigger(const char* own, const char* ofParent) {
    if (animator) animator->SetTrigger(own);
    const Object* const parent = object->Parent();
    // The parent is told as well, under another trigger name, if it has an animator.
    if (auto* const around = parent ? parent->Get<Animator>() : nullptr) around->SetTrigger(ofParent);
}

void ROOT_Clock::OnClockFinish() {
    Managers::EventManager()->OnClockFinished();
}

}  // namespace Root
