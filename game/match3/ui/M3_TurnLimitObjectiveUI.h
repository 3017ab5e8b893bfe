#pragma once

#include "engine/data/Event.h"
#include "engine/motion/Tween.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"

namespace Match3 {

/// The moves that are left. It beats when they run short, and turns them into points when the level is won.
class M3_TurnLimitObjectiveUI : public Root::ROOT_ObjectivesUI {
    DESCRIBED(M3_TurnLimitObjectiveUI, Root::ROOT_ObjectivesUI)
public:
    int leftTurnsThreshold = 5;
    engine::Event<> onFewTurnsLeft;
    engine::Event<> onResetAnimation;
    engine::Event<> onLevelSuccess;
    engine::Event<> onAnimationEnd;
    float flyingTime = 1;      ///< seconds: to the board, and back
    float turnsLeftDelay = 1;  ///< seconds before that
    float turnsTextScale = 1.5F;

    void Disabled() override;
    using ROOT_ObjectivesUI::SetProgress;
    void SetProgress() override;
    void SetCompleted(bool success) override;
    Routine AddScoreForRemainingTurns();

private:
    void Calm();
    Routine CountDown();

    bool pulsating = false;
    engine::Tween flight;  ///< of the number, to the board and back
    Vector2 home;
    Vector2 usualScale;
    bool isNumberAway = false;
};

}  // namespace Match3
