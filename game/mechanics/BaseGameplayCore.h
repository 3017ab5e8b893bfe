#pragma once

#include "game/core/genre/IGameplayCore.h"
#include "game/ui/input/InputView.h"

namespace Mechanics {

/// Runs one level's play of a genre: it is made ready, started, updated every frame by the level manager, finished
/// and cleared. It counts the stars, knows the side goal, and takes the players' selection during play.
class BaseGameplayCore : public Root::InputView, public IGameplayCore {
    DESCRIBED(BaseGameplayCore, Root::InputView)
public:
    bool IsRunning = false;
    bool Interrupted = false;
    /// The level manager stretches each frame by it.
    static constexpr float LocalTimeScale = 1;

    void Created() override;
    /// For a new run of the level.
    void Init() override;
    void OnStart() override;
    virtual void OnUpdate(float seconds) { (void)seconds; }
    virtual void OnLateUpdate() {}
    virtual void Pause() { isPaused = true; }
    virtual void Resume() { isPaused = false; }
    bool IsPaused() const final { return isPaused; }
    void Finish(bool interrupted) override;
    void SetAsInterrupted() { Interrupted = true; }
    virtual void Clear();
    /// As if the level had been played: for the developers' tools.
    virtual void DebugLevelCompletion(const std::string& levelId) = 0;

    std::uint32_t StarsReached() const final { return starsReached; }
    bool TryReachNextStar(std::uint32_t& stars) final;
    Root::Difficulty CurrentDifficulty() const final { return currentDifficulty; }
    Root::ROOT_Objective* CurrentSideObjective() const final;
    bool IsObjectiveSuccess() const override;
    /// Seconds between the end of play and what follows.
    virtual float GameplayEndDelay() const { return 0; }

protected:
    BaseGameplayCore();

    virtual void InnerInit() {}
    virtual void OnScoreAdded(std::uint32_t score, Object* source) { (void)score, (void)source; }
    /// The first one of the loaded level; without a level everything stays.
    void ExtractSideObjective();

    std::uint32_t starsReached = 0;
    Root::Difficulty currentDifficulty;
    Ref<Root::ROOT_Objective> currentSideObjective;

private:
    void ScoreAdded(std::uint32_t score, Object* source) { OnScoreAdded(score, source); }

    bool isPaused = false;
};

}  // namespace Mechanics
