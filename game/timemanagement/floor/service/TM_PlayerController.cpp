#include "game/timemanagement/floor/service/TM_PlayerController.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_InputData.h"
#include "game/platform/ROOT_InputManager.h"
#include "game/platform/ROOT_PlayerController.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/Critter.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_GameplayCore.h"
#include "game/timemanagement/core/TM_LevelManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/ui/ROOT_UIManager.h"

namespace TimeManagement {

using Root::ActionButtonEventType;

DESCRIBE(TM_PlayerController) {}

void TM_PlayerController::InterpretInputInternal(Root::ROOT_InputData& input) {
    if (input.Escape) return Root::FUNCTIONS::EscapeContent();
    if (input.ActionButtonEventType != ActionButtonEventType::None && input.MouseButtonClicked)
        TryToProcessClickCallbacks(input);
}

void TM_PlayerController::TryToProcessClickCallbacks(Root::ROOT_InputData& input) {
    if (Root::Managers::UIManager()->IsCurtainActive()) return;
    Object* tapped = nullptr;
    Root::ROOT_PlayerController::TryGetTargetGameObject(input.MousePosition, tapped);
    TM_Managers::EventManager()->ProcessClickCallbacks.Raise(input, tapped);
    if (tapped) CallMouseEvent(*tapped, input.ActionButtonEventType, input.InputPlayer);
}

void TM_PlayerController::CallMouseEvent(Object& tapped, ActionButtonEventType event, int player) {
    if (event == ActionButtonEventType::ButtonDown) {
        TapBubble(tapped);
        if (tapped.Get<Critter>()) return TM_Managers::GameplayCore()->OnCritterClicked();
        auto* const place = tapped.Get<OperativeTarget>();
        if (place && Root::Managers::InputManager()->ControlAllowed) return TapPlace(*place, player);
    }
    Root::ROOT_PlayerController::CallMouseEvent(tapped, event);
}

void TM_PlayerController::OnTutorialClickForced(Object& target, int player) {
    CallMouseEvent(target, ActionButtonEventType::ButtonDown, player);
}

void TM_PlayerController::OnAutoplayTargetFound(Object& target, int player) {
    CallMouseEvent(target, ActionButtonEventType::ButtonDown, player);
}

/// It stands for the place of whoever speaks.
void TM_PlayerController::TapBubble(Object& tapped) {
    const auto* const bubble = tapped.Get<Root::Bubble>();
    const Root::BubbleSpeaker* const speaker = bubble ? bubble->Speaker() : nullptr;
    if (!speaker) return;
    auto* place = speaker->object->Get<OperativeTarget>();
    const auto* const guest = speaker->object->Get<TM_Customer>();
    if (!place && guest && guest->OrderTarget) place = guest->OrderTarget->object->Get<OperativeTarget>();
    if (place) place->OnBubbleCicked();
}

void TM_PlayerController::TapPlace(OperativeTarget& place, int player) {
    if (auto* const cooker = place.object->Get<ItemCooker>()) {
        using State = ItemCooker::State;
        if (cooker->CurrentState() == State::Cooking || cooker->CurrentState() == State::Burned) return;
        if (cooker->CurrentState() != State::Idle) cooker->StopCooker();
    }
    if (TM_Operative* const worker = WorkerFor(place, player)) worker->AddTarget(place);
}

/// The place names its worker, and so may what its guest wants. A second player has a worker of their own.
TM_Operative* TM_PlayerController::WorkerFor(const OperativeTarget& place, int player) {
    const TM_LevelManager& level = *TM_Managers::LevelManager();
    OperativeRole role = player == 0 ? place.Role() : OperativeRole::Helper1;
    const auto* const servicePoint = place.object->Get<TM_ServicePoint>();
    if (const auto* const target = place.object->Get<TM_OrderTarget>(); target && servicePoint)
        servicePoint->HasCustomOperativeForAnyItemInOrder(target->GetOrderItems(), role);
    TM_Operative* const worker = level.GetOperativeByRole(role);
    return worker || player != 0 ? worker : level.GetMainOperative();
}

}  // namespace TimeManagement
