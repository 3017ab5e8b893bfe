#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/data/Event.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"
#include "game/minigames/MinigameTutorialData.h"
#include "game/minigames/StarTimer.h"
#include "game/platform/SoundMarkers.h"
#include "game/ui/input/InputView.h"

namespace engine {
class Button;
class SoundSource;
}  // namespace engine

namespace Root {

class MinigameElement;
class ROOT_MinigamePopup;
class ROOT_MinigameReward;

/// A short puzzle or a test of skill, played over a level that waits or within a scene. It owns what all kinds
/// share: the way in and out, the time that takes stars, pauses, the popup around it and its buttons.
///
/// A kind says its Name, makes itself ready in OnStart (and there shows the pads that it uses), and ends a won run
/// with FinishWithDelay. Whatever a run changes is set anew at the next start. The minigame's things stand
/// somewhere in the world; the popup shows them through a camera, and brings touches to them.
class ROOT_Minigame : public InputView {
    DESCRIBED(ROOT_Minigame, InputView)
public:
    using Action = std::function<void()>;
    static constexpr int Layer = 9;  ///< of objects that are touched in minigames
    /// How one run is played, by who starts it.
    struct MinigameParameters {
        std::vector<std::string> actors;  ///< who takes part, for kinds that move people
        std::string animaName;
        bool closable = false;
        bool withSlider = true;  ///< time takes stars
        Action onMinigameFinishFail;
        Action onMinigameFinishSuccess;
        Ref<ROOT_MinigameReward> minigameReward;
    };

    engine::Event<> onRestart;
    engine::Event<> onSuccess;  ///< won; the end follows after the delay
    engine::Event<> onSkip;
    float finishDelay = 2;  ///< seconds from a win to the end
    bool closeOnClick = false;
    bool visibleBeforeStart = false;
    bool showOnStandaloneCutscene = false;  ///< also when its scene is only watched again
    Ref<engine::SoundClip> onClickAudioClip;
    engine::Event<Ref<Object>> onClickEvent;
    MinigameTutorialData tutorialData;
    Ref<engine::Button> closeButton;  ///< of its own, for a kind without a popup

    unsigned StartingNoOfStars = 0;
    unsigned StarsLeft = 0;
    bool Interrupted = false;  ///< left before its end
    bool Closeable = false;
    Ref<ROOT_MinigamePopup> MinigamePopup;
    Ref<ROOT_MinigameReward> Reward;
    Ref<Camera> UsedCamera;  ///< of the popup that shows it

    /// The kind, as balance values call it.
    virtual std::string Name() const = 0;
    /// It brings its own screen, and no time runs.
    virtual bool WithoutPopup() const { return false; }
    /// Whether the popup shows it; others stand in the scene itself, and the popup's frame stays away.
    virtual bool IsInPicture() const { return true; }
    /// Whether a finger carries or draws there. Otherwise things are tapped, and keys go from one to the next.
    virtual bool IsDragged() const { return false; }

    using InputView::Init;
    /// Makes a run ready, and in a level starts it. One that can't be played ends at once, as left.
    virtual void Init(const MinigameParameters& parameters);
    virtual void OnStart(Action onFinish);
    /// Once in each frame, however many ask for it.
    void OnUpdate(float seconds);
    virtual void OnLateUpdate() {}
    /// The end of a run, whatever its cause; later ones are ignored.
    virtual void OnMinigameFinish(bool interrupted);
    virtual void OnCloseMiniGameByX();
    virtual void OnMinigameRestart();
    /// With the script that it is played in.
    virtual void Skip();
    virtual void Clear() {}
    bool IsRunning() const { return !isFinished; }
    bool IsWon() const { return isWon; }

    // A popup and the level itself pause it independently.
    void PauseMinigame(bool byPopup);
    void ResumeMinigame(bool byPopup);
    bool IsPaused() const { return isPaused || isPausedByPopup; }

    void SetFinishDelay(float seconds) { finishDelay = seconds; }
    void RefreshStars() const;
    void PlayMinigameSound(MinigameSoundMarker marker);
    void PlayMinigameSound(const engine::SoundSource* source) const;
    bool BasedOnTime() const;
    /// What is seen of it, without a border of this width. The popup's camera is there from OnStart on.
    engine::Rect Boundaries(float padding = 0) const;

    // The players move through it, and not through what lies below.
    bool IsWaiting() const override { return IsRunning(); }
    bool LiesAboveScreens() const override { return IsRunning(); }

    // The popup's buttons
    virtual void OnPlayButtonMinigame() {}
    virtual void OnRestartButtonMinigame() {}
    virtual void OnRightButtonClicked() {}
    virtual void OnLeftButtonClicked() {}
    virtual void OnUpButtonClicked() {}
    virtual void OnDownButtonClicked() {}
    virtual void OnRightRotateMiniGame() {}
    virtual void OnLeftRotateMiniGame() {}

protected:
    /// What must be there for a run; whoever misses something reports it.
    virtual bool CanBePlayed() { return true; }
    virtual void OnInternalUpdate(float seconds);
    /// Tells who started it.
    virtual void Finish();
    /// The win: a moment to enjoy it, then the action and the end. Time stands still meanwhile.
    virtual void FinishWithDelay(Action afterDelayAction = {});
    /// Plays the run for the autoplay.
    virtual Routine AutoplayMinigameRoutine();

    void OnClick(Object* clicked);
    void StopSlider() { isTimerStopped = true; }
    void ResumeSlider() { isTimerStopped = false; }

    /// With what this run shows of it; again when another one was played within it.
    void OpenPopup();
    // What the popup shows of its own
    void TogglePads(bool on) const;
    void ToggleRotationPads(bool on) const;
    void TogglePlayPad(bool on) const;
    void ToggleRestartPad(bool on) const;
    void TogglePanels(bool on) const;
    void ToggleFrame(bool on) const;
    void ToggleCloseButton(bool on) const;
    void ToggleScoreObject(bool on) const;

    // With the kind and the object in front
    void Log(const std::string& text) const;
    void LogWarning(const std::string& text) const;
    void LogError(const std::string& text) const;

    const std::vector<Ref<MinigameElement>>& Elements() const { return minigameElements; }

private:
    void Begin(bool withSlider);
    void GiveUp();
    void ConnectPopup();
    void CollectElements();
    void PreparePopup(bool withSlider);
    void BindButtons();
    void TakeInput();
    void AdvanceTimer(float seconds);
    void DisplayStar(unsigned index, bool isShown) const;
    bool HasSucceeded() const;
    Routine WaitForEnd();
    std::string LogPrefix() const;

    std::vector<Ref<MinigameElement>> minigameElements;
    StarTimer timer;
    Action onFinish;
    Action onFinishFail;
    Action onFinishSuccess;
    Action afterDelay;
    std::int64_t lastFrame = -1;  ///< that it was updated in
    bool isFinished = true;
    bool isWon = false;
    bool isTimerStopped = false;
    bool isPaused = false;
    bool isPausedByPopup = false;
};

}  // namespace Root
