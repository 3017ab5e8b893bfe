#pragma once

#include <functional>
#include <string>

#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Match3 {

/// The end of a level. A won one plays out what is left on the board; after a lost one the player chooses between
/// another try and the map.
class M3_LevelFinishManager : public Component {
    DESCRIBED(M3_LevelFinishManager, Component)
public:
    engine::Event<> onWin;
    bool endGameInProgress = false;  ///< from the moment when the level is decided until it is played again

    void Started() override { Init(); }
    void Init();
    bool IsGameEndInProgress() const { return endGameInProgress; }
    /// The same for whoever may be without a level.
    static bool HasEndBegun();
    /// What is left on the board can only add to it.
    bool IsWinSure() const { return endGameInProgress && isWon && !IsStarMissing(); }

    /// The first one decides; later ones do nothing.
    void TriggerEndGame(bool objectivesCompleted, const std::string& failedObjectiveTextKey);
    /// For a duel, whose characters hear of it first. Most need no word why they are lost.
    void TriggerEndGameWithDelay(bool playerWon, const std::string& textKey = "");
    /// As failed, without a question.
    static void LeaveToMap();

private:
    Routine EndDuel(bool playerWon, std::string textKey);
    void End(bool success, const std::string& textKey);
    Routine EndGameRoutine(bool success, std::string textKey);
    void ShowFailure(const std::string& textKey);
    Routine EndGameSequence(std::function<void()> then);
    void OnGameplayStarted() { endGameInProgress = isWon = false; }
    static bool IsStarMissing();

    bool isWon = false;  ///< the goals are reached, or the opponent is beaten
};

}  // namespace Match3
