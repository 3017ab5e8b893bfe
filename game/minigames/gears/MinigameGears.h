#pragma once

#include <vector>

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/gears/Gear.h"

namespace Root {

/// Loose gears are put on axles between a motor and the last gear. When the player starts the motor all have to
/// turn, and no two may force each other the same way.
class MinigameGears : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(MinigameGears, ROOT_Minigame)
public:
    /// An axle.
    struct TargetPosition {
        RECORD(TargetPosition)
        Ref<Gear> sittingGear;
        Ref<Gear> targetGear;  ///< belongs there, though another one may do as well
        Ref<Object> targetTransorm;
    };

    engine::Event<> onGearRotateEvent;
    engine::Event<> onJam;
    bool ChangeObjScaleInGame = false;  ///< what is carried has the scale below
    float gearsRotationAngle = 0;       ///< degrees a second of the motor
    float scaleToIncrease = 1;
    Ref<Gear> startingGear;
    TargetPosition startingGearTargetPosition;
    Ref<Gear> finishingGear;
    TargetPosition finishingGearTargetPosition;
    std::vector<Ref<Gear>> gears;  ///< that have to turn
    std::vector<TargetPosition> gearTargetPositions;

    std::string Name() const override { return "MinigameGears"; }
    bool IsDragged() const override { return true; }
    void OnStart(Action onFinish) override;
    void OnMinigameRestart() override;
    void OnPlayButtonMinigame() override;
    void OnRestartButtonMinigame() override { OnMinigameRestart(); }
    void OnButtonDown(MinigameElementButton& button) override;
    void OnButtonHold(MinigameElementButton& button) override;
    void OnButtonUp(MinigameElementButton& button) override;

protected:
    bool CanBePlayed() override;
    void OnInternalUpdate(float seconds) override;
    Routine AutoplayMinigameRoutine() override;

private:
    void SetUpGears();
    void PutBack();
    bool PlaceGear(TargetPosition& axle, Gear& gear, bool locks);
    bool CollidesWithObjects(const Gear& gear) const;
    TargetPosition* NearTargetPosition(const Gear& gear);
    void PointToPlayButton() const;
    bool Drive();

    std::vector<Gear*> AllGears() const;

    std::vector<Ref<Gear>> activeGears;  ///< reached by the motor, each once
    Ref<Gear> currentGear;
    Vector2 grabOffset;
    bool isSetUp = false;
    bool blockPlayButton = false;
    bool engineStarted = false;
};

}  // namespace Root
