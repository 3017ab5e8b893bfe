#pragma once

#include <functional>

#include "game/Forward.h"
#include "game/ui/InputView.h"

namespace Root {

class ROOT_MinigameReward;

/// A short puzzle or a test of skill, which is played over a level that waits or within a scene. Kinds derive from
/// it. It ends once, won or interrupted, and tells who started it.
class ROOT_Minigame : public InputView {
    DESCRIBED(ROOT_Minigame, InputView)
public:
    bool Interrupted = false;
    Ref<ROOT_MinigameReward> Reward;

    virtual void OnStart(std::function<void()> onFinish);
    virtual void OnMinigameFinish(bool interrupted);
    void OnUpdate(float seconds);
    virtual void OnLateUpdate() {}
    virtual void Clear() {}

    // A popup and the level itself pause it independently.
    void PauseMinigame(bool byPopup) { (byPopup ? isPausedByPopup : isPaused) = true; }
    void ResumeMinigame(bool byPopup) { (byPopup ? isPausedByPopup : isPaused) = false; }
    bool IsPaused() const { return isPaused || isPausedByPopup; }

protected:
    virtual void OnInternalUpdate(float seconds) { (void)seconds; }

private:
    std::function<void()> onFinish;
    bool isFinished = true;
    bool isPaused = false;
    bool isPausedByPopup = false;
};

}  // namespace Root
