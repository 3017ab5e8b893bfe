/*
 * Lets the picture of something gathered fly to the goal's icon, and holds back the goal's number
 * and its completed look until it lands. Gather starts a flight and keeps it in the list;
 * ShownCount and SetCompleted ask that list what is still underway. Each arrival refreshes the
 * progress and tries the completion again.
 */
#include "game/match3/ui/M3_GoalUI.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/level/ROOT_Objective.h"

namespace Match3 {

DESCRIBE(M3_GoalUI) {
    FIELDS(onArrival, crown);
}

void M3_GoalUI::Gather(const Vector3& from) {
    Root::ROOT_FlyingCanvas* const canvas = Root::Managers::UIManager()->FlyingCanvas();
    if (!iconObjective || !object->IsActive()) return;
    // Flights that are gone have become null; dropping them here keeps the list from growing.
    std::erase(flights, nullptr);
    const engine::Transform& goal = iconObjective->object->transform;
    flights.emplace_back(canvas->FlyItem({.from = from,
                                          .to = goal.WorldPosition(),
                                          .sprites = {iconObjective->sprite},
                                          .callback =
                                              [widget = Ref(this)] {
                                                  // The flight may outlast this widget.
                                                  if (widget) widget->OnArrival();
                                              },
                                          .size = goal.Size() * goal.Scale()}));
}

int M3_GoalUI::CountUnderway() const {
    return static_cast<int>(
        std::ranges::count_if(flights, [](const auto& flying) { return flying && !flying->IsTargetReached(); }));
}

int M3_GoalUI::ShownCount() const {
    // With a count of 5 and 2 still flying it shows 3, and never less than 0.
    return std::max(ROOT_ObjectivesUI::ShownCount() - CountUnderway(), 0);
}

void M3_GoalUI::OnArrival() {
    onArrival.Raise();
    SetProgress();
    const Root::ROOT_Objective* const goal = Objective();
    if (goal && goal->IsComplete())
        SetCompleted(goal->ObjectiveStatus == Root::ROOT_Objective::ObjectiveStatusEnum::Success);
}

void M3_GoalUI::SetCompleted(bool success) {
    // A call that comes too early is dropped, not stored: OnArrival asks the objective again after
    // each landing. The last one gets through because its flight already reports its target as
    // reached.
    if (CountUnderway() == 0) ROOT_ObjectivesUI::SetCompleted(success);
}

}  // namespace Match3
