#pragma once

#include <chrono>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Decides how quickly game time passes: everybody who wants it to stand still or to run says so here, and it
/// runs only when nobody stops it. It also knows the date, and tells when a new day begins for the player.
class ROOT_TimeManager : public Component {
    DESCRIBED(ROOT_TimeManager, Component)
public:
    using DateTime = std::chrono::local_seconds;

    bool IsPaused = false;  ///< a level's gameplay is

    virtual void Init() {}
    void Update() override;
    void TimeScaleTutorial(bool on);
    void TimeScalePopup(bool on);
    void TimeScaleGameplayPause(bool on);
    void TimeScaleDebugSet(float value);
    void TimeScaleDebugMultiply(float value) { TimeScaleDebugSet(debugTimeScale * value); }
    void TimeScaleUpdate() const;
    /// Forgets all wishes; the next one takes effect for them.
    void ClearTimeFlags();

    /// The player's date and time, or the one set for a test.
    DateTime CurrentDateTime() const;
    std::chrono::seconds GetTimeToNewDay() const;
    /// "2026-12-24" or "2026-12-24 18:30:00"; empty for the clock.
    void TestDateNow(const std::string& date) { testDateNow = date; }

private:
    void BeginDay() const;

    std::string testDateNow;
    double nextLookAtDate = 0;
    bool tutorialTime = false;
    bool popupTime = false;
    float debugTimeScale = 1;
};

}  // namespace Root
