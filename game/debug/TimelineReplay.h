#pragma once

#include <functional>

#include "game/Forward.h"
#include "game/core/TimelineType.h"

namespace Root {

class ROOT_Timeline;

/// Plays the present scene or level again, from any of its steps on. A pending one lands on its step when the
/// script begins; until then others are ignored.
class TimelineReplay {
public:
    /// The level if one is played, else the script. Without either nothing happens.
    void ReloadCurrentState(bool restart, bool forceComplete);
    void ReloadCurrentTimeline(bool restart, bool forceComplete, std::function<void()> callback = {});
    /// Reads the script again, and goes on so many steps before the present one, or from its beginning.
    void Reload(ROOT_Timeline* timeline, int offset, bool restart, bool forceComplete,
                std::function<void()> callback = {});
    /// Some steps back, where it stands still.
    void Rewind(ROOT_Timeline* timeline, int steps);
    void Skip(ROOT_Timeline& timeline, int steps);
    Routine GoToIntroAction(std::function<void()> callback);
    Routine GoToGameplayAction(std::function<void()> callback);
    Routine GoToOutroAction(std::function<void()> callback);
    void GoToProperState(const ROOT_Timeline& timeline, std::function<void()> callback);
    static void ForceComplete();
    static void ForceCompleteCurrentTutorial();
    /// Where it was to go has been reached, or there is no such place.
    void FinishReload();

protected:
    /// Until the step is reached, keys have to wait.
    bool IsOnTheWay() const { return _reloading; }
    void OnTimelineStarted(ROOT_Timeline* timeline);
    void LandOnAwaitedStep();
    void ForgetAwaitedStep();

private:
    bool IsReloadPending() const { return _reloadTimelineType != TimelineType::None || _autoSkip >= 0; }
    bool CanReload(const ROOT_Timeline* timeline) const;
    int TakeAutoSkip();
    void BeginWayTo(TimelineType part);
    Routine ReloadDataAndStartProperState(Ref<ROOT_Timeline> timeline, std::function<void()> callback);

    int _autoSkip = -1;  ///< the step to skip to when the awaited script begins
    TimelineType _reloadTimelineType = TimelineType::None;
    bool _reloading = false;
    bool _pauseAfterReload = false;
};

}  // namespace Root
