#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace TimeManagement {
class OperativeTarget;
class TM_Operative;
}  // namespace TimeManagement

namespace Root {

/// Played on the floor of a level itself: each mark that is tapped sends a worker there, who has a look, may have
/// to solve something, and says a line. It ends when all have been looked at. Only the workers move meanwhile.
class TM_MinigameGoTo : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(TM_MinigameGoTo, ROOT_Minigame)
public:
    struct Target {
        RECORD(Target)
        Ref<MinigameElementButton> button;
        Ref<TimeManagement::OperativeTarget> operativeTarget;  ///< it names the worker, too
        float onReachDelay = 0;
        std::string onReachAnimation = "ambient";
        Ref<ROOT_Minigame> minigamePopup;  ///< played on arrival
        std::string bubbleText;
    };

    std::vector<Target> targets;
    bool useStorySpeed = true;
    std::string movementAnimationName = "walk";
    float movementSpeed = 2;
    std::string OnFinishAnimationName = "ambient";
    bool displayProgress = false;  ///< on the bar of the level's goal

    std::string Name() const override { return "TM_MinigameGoTo"; }
    bool IsInPicture() const override { return false; }
    void OnStart(Action onFinish) override;
    void OnMinigameFinish(bool interrupted) override;
    void OnLateUpdate() override;
    void OnButtonDown(MinigameElementButton& button) override;

protected:
    bool CanBePlayed() override;
    void OnInternalUpdate(float) override {}

private:
    using Worker = Ref<TimeManagement::TM_Operative>;

    static Worker WorkerFor(const Target& target);
    void Release(const Worker& worker);
    void Arrive(std::size_t index, const Worker& worker);
    Routine LookAt(std::size_t index, Worker worker);
    Routine PlayNested(Ref<ROOT_Minigame> nested);
    Routine Say(Worker worker, std::string textId);
    void ShowProgress() const;

    std::size_t _reachedTargets = 0;
    std::vector<Worker> onTheirWay;  ///< held by this minigame
    std::vector<Worker> sent;        ///< in this run
};

}  // namespace Root
