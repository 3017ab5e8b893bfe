/*
 * Works out the time scale from several independent wishes and watches for the change of day. Each
 * setter stores its wish and then calls TimeScaleUpdate, which weighs them all afresh. Update
 * looks at the date now and then, and BeginDay announces a new day and saves the player. All dates
 * are local and come from CurrentDateTime, so a test date moves the day for everyone who asks
 * here.
 */
#include "game/core/ROOT_TimeManager.h"

#include <ctime>
#include <iomanip>
#include <sstream>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/profile/PlayedDays.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {
namespace {

using namespace std::chrono;

// tm counts years from 1900 and months from 0, so 126 and 11 mean December 2026.
local_seconds FromFields(const std::tm& fields) {
    return local_days(year(fields.tm_year + 1900) / (fields.tm_mon + 1) / fields.tm_mday) + hours(fields.tm_hour) +
           minutes(fields.tm_min) + seconds(fields.tm_sec);
}

local_seconds ClockNow() {
    const std::time_t now = system_clock::to_time_t(system_clock::now());
    std::tm fields{};
    localtime_r(&now, &fields);
    return FromFields(fields);
}

}  // namespace

LOCATED_AS(TimeManager, ROOT_TimeManager)
DESCRIBE(ROOT_TimeManager) {
    FIELDS(IsPaused);
}

void ROOT_TimeManager::Update() {
    if (engine::Time::RealNow() < nextLookAtDate) return;
    nextLookAtDate = engine::Time::RealNow() + 1;
    BeginDay();
}

/// Each player has days of their own; a game for two leaves no trace.
void ROOT_TimeManager::BeginDay() const {
    const GameFlow* const game = Managers::Flow();
    if (!game || !game->GameLoaded || game->GameplayType != GameplayType::Singleplayer) return;
    bool wasAway = false;
    ROOT_PlayerProfile& player = *Managers::PlayerProfile();
    // When no day has begun, there is neither an event nor a save.
    if (!PlayedDays::Begin(player.SelectedSlot(), floor<days>(CurrentDateTime()), wasAway)) return;
    Managers::EventManager()->OnNewDay(wasAway);
    player.Save();
}

void ROOT_TimeManager::TimeScaleTutorial(bool on) {
    tutorialTime = on;
    TimeScaleUpdate();
}

void ROOT_TimeManager::TimeScalePopup(bool on) {
    popupTime = on;
    TimeScaleUpdate();
}

void ROOT_TimeManager::TimeScaleGameplayPause(bool on) {
    IsPaused = on;
    TimeScaleUpdate();
}

void ROOT_TimeManager::TimeScaleDebugSet(float value) {
    debugTimeScale = value;
    TimeScaleUpdate();
}

void ROOT_TimeManager::TimeScaleUpdate() const {
    // A single stop outweighs the debug scale but doesn't erase it: with a scale of 2, a popup
    // gives 0, and closing it gives 2 again.
    engine::Time::SetScale(tutorialTime || popupTime || IsPaused ? 0 : debugTimeScale);
}

void ROOT_TimeManager::ClearTimeFlags() {
    tutorialTime = popupTime = IsPaused = false;
    debugTimeScale = 1;
}

ROOT_TimeManager::DateTime ROOT_TimeManager::CurrentDateTime() const {
    const DateTime now = ClockNow();
    std::tm fields{};
    std::istringstream date(testDateNow);
    if (!(date >> std::get_time(&fields, "%Y-%m-%d"))) return now;
    const DateTime day = FromFields(fields);
    // Reads on into the same fields, which still hold the date from the first step.
    if (date >> std::get_time(&fields, "%H:%M:%S") && FromFields(fields) != day) return FromFields(fields);
    // With "2026-12-24" and the clock at 14:05, it is 14:05 on that day, and time goes on from
    // there.
    return day + (now - floor<days>(now));  // a day without a time gets the clock's
}

std::chrono::seconds ROOT_TimeManager::GetTimeToNewDay() const {
    const DateTime now = CurrentDateTime();
    // Counts to the last second of the day: 86399 at midnight, 0 at 23:59:59.
    return floor<days>(now) + days(1) - seconds(1) - now;
}

}  // namespace Root
