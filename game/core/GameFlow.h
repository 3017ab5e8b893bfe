#pragma once

#include <functional>
#include <string>

#include "game/Forward.h"
#include "game/core/CONSTANTS.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/core/states/StateManager.h"

namespace Root {

class IManager;

/// Where the game is, and the ways from there to its other screens. The main manager leads them; whoever stands
/// below it names the place, and needs to know no more: `Managers::Flow()->LoadMap()`.
class GameFlow {
public:
    static inline Root::DebugData DebugData;

    bool GameLoaded = false;      ///< the first screen may be shown
    bool IsLoadingScene = false;  ///< further wishes are refused
    Root::GameplayType GameplayType = GameplayType::Singleplayer;
    Ref<Root::StateManager> StateManager;

    virtual ~GameFlow() = default;

    /// For managers that the start doesn't initialise by itself. They come last, in this order.
    virtual void AddManagerToInit(IManager* manager) = 0;

    // Where it is
    template <class T>
    bool IsDuring() const {
        return StateManager && StateManager->IsDuring<T>();
    }
    virtual bool IsDuringMainMap() const = 0;
    virtual bool IsDuringSubMap() const = 0;
    virtual bool IsDuringMap() const { return IsDuringMainMap() || IsDuringSubMap(); }
    bool CameFromGameplay() const {
        return StateManager && StateManager->TransitionInformation.Has("cameFromGameplay");
    }

    // Screens
    virtual void LoadMainMenu() = 0;
    virtual void LoadMap() = 0;
    /// A fade, and then another screen on top of this one, or in its place. One at a time.
    template <class T>
    void LoadAdditionalScene(std::function<void()> additionalActions = {}, std::function<void()> callback = {},
                             bool replace = false, float duration = CONSTANTS::FADE_DURATION) {
        FadeToScene(T::ClassType(), std::move(additionalActions), std::move(callback), replace, duration);
    }
    virtual void PopWithFadeOut(float duration, std::function<void()> prePopAction = {},
                                std::function<void()> callback = {}) = 0;
    virtual void PlayGameIntro() = 0;
    virtual void PlayGameOutro() = 0;
    virtual void PlayGameCredits(bool standalone) = 0;
    /// The present screen decides where to.
    virtual void OnTransition() = 0;
    /// Another way between two screens, which ends on one that answers even if it breaks.
    virtual void Go(Routine way) = 0;
    /// The Back key, whoever pressed it: the topmost thing that cares takes it. Lessons don't let it through.
    virtual void EscapeContent() = 0;

    // Levels
    virtual void Play(const std::string& levelID, Difficulty difficulty, bool onSkipIntro) = 0;
    virtual void TryPlayLevel(const std::string& level) = 0;
    virtual void ReplayContent() = 0;
    /// Empties the stage, and its scenes if asked.
    virtual Routine ClearBeforeLoad(bool withScenesUnload) = 0;

protected:
    virtual void FadeToScene(const engine::Type& type, std::function<void()> additionalActions,
                             std::function<void()> callback, bool replace, float duration) = 0;
};

}  // namespace Root
