#pragma once

#include <string>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class SpriteRenderer;
}

namespace Root {
class ROOT_Actor;
}

namespace TimeManagement {

class SlaveStageable;

/// A thing with stages: a lamp that is dark, half lit or bright. Workers take it to another one, or it changes by
/// itself after a while. Others may follow it.
class Stageable : public Component {
    DESCRIBED(Stageable, Component)
public:
    enum class ActionTypes { None = 0, NextStage = 1, PreviousStage = 2, Loop = 3, SpecificStage = 4 };
    struct Stage {
        RECORD(Stage)
        enum class StageObjectsActionType { Enable = 0, Disable = 1 };

        Ref<Sprite> stageSprite;
        std::string stageAnimation;
        Ref<Object> stageObject;
        StageObjectsActionType stageObjectsAction = StageObjectsActionType::Enable;

        void SetActive(bool isPresent) const;
    };

    std::vector<Stage> stages;
    std::vector<Ref<SlaveStageable>> slaveStageables;
    int initialStageIndex = 0;
    ActionTypes actionType = ActionTypes::None;      ///< what a worker does
    ActionTypes autoActionType = ActionTypes::None;  ///< what happens by itself
    float autoActionTimeout = 0;
    bool interactBeforeWorkAnim = false;          ///< a worker changes it first, and then works
    bool haltAutoActionUntilFirstAction = false;  ///< nothing happens by itself before
    int actionTargetStageIndex = 0;               ///< for SpecificStage

    /// As at the start of a level.
    void Init();
    virtual void Interact(ActionTypes action) { Change(action); }
    void Interact() { Interact(actionType); }
    int StageIndex() const { return stageIndex; }
    /// One that it doesn't have changes nothing.
    void SetStage(int index);
    void NextStage() { SetStage(stageIndex + 1); }
    void PreviousStage() { SetStage(stageIndex - 1); }
    /// From now on nothing happens by itself, until the next change.
    void BlockTimer();

    void Update() override;

protected:
    /// With all that follow it.
    void Change(ActionTypes action);

private:
    void ShowStage();

    Ref<engine::SpriteRenderer> picture;
    Ref<Root::ROOT_Actor> actor;
    int stageIndex = 0;
    float timer = 0;
    bool isTimerBlocked = false;
};

}  // namespace TimeManagement
