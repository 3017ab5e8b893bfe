/*
 * Runs each timer as a routine that adds up frame times until the duration is passed, then calls
 * back and either starts over or becomes inactive. SetTimer hands an inactive timer to the next
 * caller before it makes a new one, so a returned reference may later belong to somebody else's
 * timer.
 */
#include "game/core/ROOT_TimerManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/genre/IGameplayCore.h"

namespace Root {
namespace {

bool IsGameplayPaused() {
    const auto* const core = Mechanics::IGameplayCore::Now();
    return core && core->IsPaused();
}

}  // namespace

LOCATED_AS(TimerManager, ROOT_TimerManager)
DESCRIBE(ROOT_Timer) {}
DESCRIBE(ROOT_TimerManager) {}

void ROOT_Timer::Init(float newDuration, bool newLoop, std::function<void()> newCallback) {
    duration = newDuration;
    loop = newLoop;
    callback = std::move(newCallback);
    timerStatus = TimerStatusEnum::Inactive;
    StartTimer();
}

void ROOT_Timer::StartTimer() {
    // The old count has to end first, or two routines would advance the same time.
    timerRoutine.Stop();
    current = 0;
    Start(Count(), timerRoutine);
}

Routine ROOT_Timer::Count() {
    timerStatus = TimerStatusEnum::Executing;
    // Remembers which start this count belongs to, so that it notices when the callback causes
    // another.
    const int own = ++starts;
    do {
        // The duration must be exceeded, not just reached: with 1 and frames of 0.25 it ends after
        // the fifth, at 1.25.
        for (current = 0; current <= duration;) {
            if (!IsGameplayPaused()) current += engine::Time::Delta();
            co_await NextFrame();
        }
        if (const auto ring = callback) ring();  // it may set another one
        if (starts != own) co_return;            // the callback has started it anew
    } while (loop);
    timerStatus = TimerStatusEnum::Inactive;
    current = 0;
}

void ROOT_Timer::PauseTimer() {
    if (timerRoutine.IsDone()) return;
    // Not Inactive, so SetTimer won't give a paused timer away.
    timerStatus = TimerStatusEnum::Paused;
    timerRoutine.Stop();
}

void ROOT_Timer::BreakTimer() {
    timerStatus = TimerStatusEnum::Inactive;
    current = 0;
    timerRoutine.Stop();
}

ROOT_Timer& ROOT_TimerManager::SetTimer(float duration, bool loop, std::function<void()> callback) {
    const auto free = std::ranges::find_if(timers, [](const auto& timer) { return timer && timer->IsInactive(); });
    ROOT_Timer& timer = free != timers.end() ? **free : Object::Create("Timer", object).Add<ROOT_Timer>();
    if (free == timers.end()) timers.emplace_back(timer);
    timer.Init(duration, loop, std::move(callback));
    return timer;
}

}  // namespace Root
