/*
 * Passes input to the sub-controller on top or, without one, to the genre's own interpretation.
 * The top of the stack is kept in active and those below it in waiting, so removing the top brings
 * back the latest that waits.
 */
#include "game/mechanics/BasePlayerController.h"

#include <utility>

#include "engine/data/Describe.h"

namespace Mechanics {

DESCRIBE(BasePlayerController) {}

void BasePlayerController::InterpretInput(Root::ROOT_InputData& input) {
    if (PlayerSubController* sub = nullptr; TryGetSubController(sub))
        sub->InterpretInput(input);
    else
        InterpretInputInternal(input);
}

void BasePlayerController::AddSubController(PlayerSubController* controller) {
    if (!controller) return;
    if (active) waiting.push_back(active);
    active = controller;
    controller->Attach(this);
    controller->Init();
}

void BasePlayerController::RemoveSubController(PlayerSubController* controller) {
    if (!controller) return;
    controller->Clear();
    // An entry turns null when its sub-controller is gone. Such entries are dropped first, or
    // back() below could make one of them active.
    std::erase(waiting, nullptr);
    if (controller != active) {
        std::erase(waiting, Ref(controller));
        return;
    }
    active = waiting.empty() ? nullptr : waiting.back();
    if (!waiting.empty()) waiting.pop_back();
}

bool BasePlayerController::TryGetSubController(PlayerSubController*& controller) const {
    return (controller = active);
}

void BasePlayerController::Clear() {
    ClearSubControllers();
    ClearInternal();
}

void BasePlayerController::ClearSubControllers() {
    // The list is moved out first, so that whatever a Clear() changes in waiting can't disturb
    // this loop.
    for (const Ref<PlayerSubController>& controller : std::exchange(waiting, {}))
        if (controller) controller->Clear();
    if (PlayerSubController* const controller = std::exchange(active, nullptr)) controller->Clear();
}

}  // namespace Mechanics
