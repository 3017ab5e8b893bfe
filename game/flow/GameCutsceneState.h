#pragma once

#include <string>

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

/// One of the story's own cutscenes. It is played as a level on top of this state, which waits below for its end.
/// However it ends, it counts as seen.
class GameCutsceneState : public State {
    DESCRIBED(GameCutsceneState, State)
public:
    bool returnToMap = false;  ///< and not on with the story
    bool standalone = false;

    Routine Init() override;
    void Clear() override;
    void OnTransition() override;

protected:
    static Routine Play(std::string contentID);
    static Routine UntilItsEnd();
    /// Into the dark, with what was seen saved.
    static void Leave();
};

/// Before the first level.
class GameIntroState : public GameCutsceneState {
    DESCRIBED(GameIntroState, GameCutsceneState)
public:
    Routine Init() override;
    Routine Run() override;
    void Clear() override;

private:
    bool MustPlayFirstLevel(const std::string& level) const;
};

/// After the last one. The credits follow.
class GameOutroState : public GameCutsceneState {
    DESCRIBED(GameOutroState, GameCutsceneState)
public:
    Routine Init() override;
    Routine Run() override;
    void Clear() override;
};

/// Who made the game, and then the title.
class GameCreditsState : public GameCutsceneState {
    DESCRIBED(GameCreditsState, GameCutsceneState)
public:
    Routine Init() override;
    Routine Run() override;
    void Clear() override;
};

}  // namespace Root
