/*
 * Moves a thing through its stages and shows the picture, animation and object of the current one.
 * Interact leads to Change, which turns an action into a call of SetStage and then hands the same
 * action to the followers; Update does this by itself when the timer has run out. Init must come
 * first, since it fetches the parts to draw with and makes itself the master of its followers.
 */
#include "game/timemanagement/floor/things/Stageable.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/things/SlaveStageable.h"

namespace TimeManagement {

DESCRIBE(Stageable::Stage) {
    FIELDS(stageSprite, stageAnimation, stageObject, stageObjectsAction);
}
DESCRIBE(Stageable) {
    FIELDS(stages, slaveStageables, initialStageIndex, actionType, autoActionType, autoActionTimeout,
           interactBeforeWorkAnim, haltAutoActionUntilFirstAction, actionTargetStageIndex);
}

// With Disable the sense turns round: the object is off during its stage and on outside it, as
// false == false gives true.
void Stageable::Stage::SetActive(bool isPresent) const {
    if (stageObject) stageObject->SetActive(isPresent == (stageObjectsAction == StageObjectsActionType::Enable));
}

void Stageable::Init() {
    picture = object->Get<engine::SpriteRenderer>();
    actor = object->Get<Root::ROOT_Actor>();
    if (actor) actor->Init("", "");
    initialStageIndex = std::clamp(initialStageIndex, 0, std::max(static_cast<int>(stages.size()) - 1, 0));
    for (const Stage& stage : stages) stage.SetActive(false);
    SetStage(initialStageIndex);
    for (const Ref<SlaveStageable>& slave : slaveStageables)
        if (slave) slave->SetMaster(this);
}

void Stageable::SetStage(int index) {
    // The timer starts afresh even when the index is out of range, so NextStage at the last stage
    // changes no picture but begins another wait.
    timer = autoActionTimeout;
    isTimerBlocked = false;
    if (index < 0 || std::cmp_greater_equal(index, stages.size())) return;
    stages[static_cast<std::size_t>(stageIndex)].SetActive(false);
    stageIndex = index;
    ShowStage();
    TM_Managers::EventManager()->OnStageableChanged(this, index);
}

void Stageable::ShowStage() {
    const Stage& stage = stages[static_cast<std::size_t>(stageIndex)];
    if (actor) actor->PlayAnimation(stage.stageAnimation, true);
    if (picture) picture->sprite = stage.stageSprite;
    stage.SetActive(true);
}

void Stageable::Change(ActionTypes action) {
    haltAutoActionUntilFirstAction = false;
    switch (action) {
        case ActionTypes::None: break;
        case ActionTypes::NextStage: NextStage(); break;
        case ActionTypes::PreviousStage: PreviousStage(); break;
        case ActionTypes::Loop: SetStage(std::cmp_less(stageIndex + 1, stages.size()) ? stageIndex + 1 : 0); break;
        case ActionTypes::SpecificStage: SetStage(actionTargetStageIndex); break;
    }
    // SlaveInteract goes straight to Change; Interact would send the action back to this master
    // without end.
    for (const Ref<SlaveStageable>& slave : slaveStageables)
        if (slave) slave->SlaveInteract(action);
}

void Stageable::BlockTimer() {
    isTimerBlocked = true;
    for (const Ref<SlaveStageable>& slave : slaveStageables)
        if (slave) slave->BlockTimer();
}

void Stageable::Update() {
    const bool stands = autoActionType == ActionTypes::None || haltAutoActionUntilFirstAction || isTimerBlocked;
    if (stands || Floor::IsCovered()) return;
    // Interact is virtual, so a follower's own timer moves its master, and all that follow with
    // it.
    if (timer < 0)
        Interact(autoActionType);
    else
        timer -= engine::Time::Delta();
}

}  // namespace TimeManagement
