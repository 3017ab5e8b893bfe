#pragma once

#include <functional>

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

class ROOT_ClickCallback;

/// The base of minigames in which a finger draws or carries things. A background as large as the picture hears of
/// it wherever it goes, also when it is quicker than what it carries.
class ROOT_BackgroundBasedMinigame : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(ROOT_BackgroundBasedMinigame, ROOT_Minigame)
public:
    Ref<Object> background;  ///< with a click callback and a collider

    bool IsDragged() const override { return true; }
    void OnStart(Action onFinish) override;

protected:
    bool CanBePlayed() override;
    virtual void FirstLaunchInitialization() = 0;
    virtual void EveryLaunchInitialization() = 0;
    virtual bool SuccessConditionsMet() const { return true; }
    virtual void OnSuccess() = 0;

    ROOT_ClickCallback& BackgroundClickCallback() const { return *backgroundClickCallback; }
    void AddBackgroundCallbacks(Action onHold, Action onRelease);
    /// Ends the run once all is done.
    void TryToFinish();
    void Finish() override;

private:
    Ref<ROOT_ClickCallback> backgroundClickCallback;
    bool _initialized = false;
};

}  // namespace Root
