/*
 * Turns one player's input into actions, either in the level being played or in the interface
 * around it. HandleInput refreshes the record, serves the objectives key, and then passes the
 * record to the level's own controller or, when no level takes input, to InterpretInput. The other
 * methods serve clicks: they find the collider nearest to a position and call its callback, unless
 * the input blocker stands in between. For lessons there is also a way to press the blocker's
 * button from a controller.
 */
#include "game/ui/input/ROOT_PlayerController.h"

#include <algorithm>

#include "engine/collide/Collider.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/IPlayerController.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/ROOT_View.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/selection/FlyingSelectionFrame.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Root {
namespace {

/// Who takes the players' input in a level; none when nobody plays, or while a popup or a shop lies above it.
Mechanics::IPlayerController* PlayedLevel() {
    const auto* const level = Mechanics::ILevelManager::Now();
    // The intro before a level counts as played too, so the level's controller already gets the
    // input then.
    const bool isPlayed = level && (level->IsDuringGameplay() || PlayedContent::Now().IsDuringPreLevelIntroState());
    if (!isPlayed || level->MinigameNested()) return nullptr;
    // There must be a current view here. IsActive is false without one, so HandleInput should be
    // called only after that test.
    const InputView& view = *Managers::InputManager()->CurrentView();
    const bool isBelow = InputHold::InWorld() || view.LiesAboveScreens() || view.object->Get<ROOT_View>();
    return isBelow ? nullptr : MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::PlayerController);
}

}  // namespace

void ROOT_PlayerController::Init(int player) {
    InputPlayer = player;
    // The whole record is replaced, so the previous event, button and direction start again from
    // None.
    inputData = ROOT_InputData(player);
}

bool ROOT_PlayerController::IsUseController() {
    return tables::Config() && tables::Config()->useController;
}

FlyingSelectionFrame* ROOT_PlayerController::Frame() const {
    return Managers::InputManager()->SelectionFrame(InputPlayer);
}

void ROOT_PlayerController::ToggleCursors(bool on, bool) {
    // Where the configuration doesn't use controllers, or the player has no frame, the call does
    // nothing. The second argument has no effect here.
    FlyingSelectionFrame* const frame = IsUseController() ? Frame() : nullptr;
    if (!frame) return;
    on ? frame->TurnFrameOn() : frame->TurnFrameOff();
}

bool ROOT_PlayerController::IsActive() const {
    const InputView* const view = Managers::InputManager()->CurrentView();
    if (!view || InputPlayer < 0 || view->Control == ControlType::None) return false;
    // Being switched on isn't enough, the view must allow the player as well. In a Singleplayer
    // view player 1 stays inactive even after Activate.
    return isActive && (InputPlayer == 0 || view->Control != ControlType::Singleplayer);
}

void ROOT_PlayerController::HandleInput() {
    // While the screen is held the record isn't refreshed either, and keeps the values of the last
    // frame that was handled.
    if (InputHold::OnScreen()) return;
    inputData.Refresh();
    ProcessInputOnObjectivesUI();
    Mechanics::IPlayerController* const level = PlayedLevel();
    if (!level) return InterpretInput(inputData);
    // Before a level begins, that button has no task of its own yet.
    const bool isBack = engine::Input::Of("Back", InputPlayer).wentDown;
    // This has to follow Refresh, which sets Escape anew. The key for Escape keeps working, and
    // Back is added to it only during the intro.
    inputData.Escape |= isBack && PlayedContent::Now().IsDuringPreLevelIntroState();
    level->InterpretInput(inputData);
}

void ROOT_PlayerController::ProcessInputOnObjectivesUI() const {
    const engine::Press press = engine::Input::Of("Activate Map", InputPlayer);
    const ROOT_UIManager* const ui = Managers::UIManager();
    const ROOT_IngameMenu* const menu = ui ? ui->GameplayMenu() : nullptr;
    // Equal flags mean that nothing changed, or that the key went down and up within one frame;
    // both are passed over. Otherwise a press sends true and a release false.
    if (!menu || press.wentDown == press.wentUp || InputHold::InWorld()) return;
    menu->ToggleObjectives(press.wentDown);
}

/// Where the game leads is up to the first player.
void ROOT_PlayerController::InterpretInput(ROOT_InputData& input) {
    if (!input.Escape || InputPlayer != 0) return;
    const InputHold hold = InputHold::ForLesson(*Managers::InputManager()->CurrentView()->object);
    // A lesson that holds the input also keeps the first player from leaving with Escape.
    if (hold.by != InputHold::By::Lesson) Managers::Flow()->EscapeContent();
}

bool ROOT_PlayerController::TryGetTargetGameObject(Vector2 position, Object*& target) {
    std::vector<engine::Collider*> candidates = engine::CollidersAround(position, reach);
    // Colliders on this layer must go before the count below, or one of them could be taken for
    // the target or hide that just one real candidate is left.
    std::erase_if(candidates, [](const engine::Collider* one) {
        return one->object->layer == CONSTANTS::RAYCAST_ACCESSOR_LAYER_INDEX;
    });
    const engine::Collider* const best =
        candidates.size() == 1 ? candidates.front() : GetBestTarget(position, candidates);
    // The target is always written, so after a failure the caller holds null and not its old
    // value.
    target = best ? best->object : nullptr;
    return target;
}

engine::Collider* ROOT_PlayerController::GetBestTarget(Vector2 position,
                                                       const std::vector<engine::Collider*>& candidates) {
    engine::Collider* best = nullptr;
    // Starts at the reach, so a candidate whose box is that far away or farther is never chosen
    // here.
    float bestDistance = reach;
    for (engine::Collider* const candidate : candidates) {
        const engine::Rect box = candidate->WorldBounds();
        // The nearest point of the box counts, not its centre. For a box from (2, 0) to (4, 2) and
        // the position (5, 1) it is (4, 1), at distance 1; a position inside the box has distance
        // 0.
        const Vector2 closest{std::clamp(position.x, box.min.x, box.max.x),
                              std::clamp(position.y, box.min.y, box.max.y)};
        const float distance = Distance(position, closest);
        // On equal distances the earlier candidate stays, so among overlapping boxes that all hold
        // the position the first in the list wins.
        if (distance >= bestDistance) continue;
        best = candidate;
        bestDistance = distance;
    }
    return best;
}

bool ROOT_PlayerController::TryToProcessClickCallbacks(Vector2 position, ActionButtonEventType eventType) {
    Object* target = nullptr;
    if (!TryGetTargetGameObject(position, target)) return false;
    CallMouseEvent(*target, eventType);
    // True means that something was hit, even if it has no callback or its callback didn't hear
    // the event.
    return true;
}

void ROOT_PlayerController::CallMouseEvent(const Object& target, ActionButtonEventType eventType) {
    auto* const callback = target.Get<ROOT_ClickCallback>();
    if (callback && (!callback->gameplayOnly || !InputHold::InLevel())) ClickOnCallback(*callback, eventType);
}

void ROOT_PlayerController::ClickOnCallback(ROOT_ClickCallback& callback, ActionButtonEventType eventType) {
    // The main pointer's position is in screen units, unlike the world position used to find the
    // target.
    ClickOnCallback(callback, eventType, engine::Input::Main().position);
}

void ROOT_PlayerController::ClickOnCallback(ROOT_ClickCallback& callback, ActionButtonEventType eventType,
                                            Vector2 position) {
    const ROOT_InputBlocker* const blocker = Managers::InputManager()->inputBlocker;
    const bool isBlocked = blocker && blocker->object->IsActive();
    // While the blocker is up, only a callback that it returns for this caller hears the click.
    // Nothing found means that the click fell on the blocker itself.
    ROOT_ClickCallback* const heard = isBlocked ? blocker->GetCallbackByCaller(callback) : &callback;
    if (heard)
        heard->Click(eventType, position);
    else if (eventType == ActionButtonEventType::ButtonDown && blocker->Button())
        blocker->Button()->Click();
}

bool ROOT_PlayerController::SaysLessonIsKnown(const ROOT_InputData& input) {
    const ROOT_InputBlocker* const sheet = Managers::InputManager()->inputBlocker;
    // Needs a blocker with exceptions; without them the left button is treated like the others.
    return input.ButtonType == ActionButtonType::ButtonLeft && sheet && !sheet->Exceptions().empty();
}

bool ROOT_PlayerController::TryInterpretTutorialSelectableButton(ROOT_InputData& input) {
    if (input.ActionButtonEventType != ActionButtonEventType::ButtonDown || SaysLessonIsKnown(input)) return false;
    const ROOT_InputManager& manager = *Managers::InputManager();
    const SelectableObject* const selected = manager.SelectedBy(input.InputPlayer);
    const auto* const button = dynamic_cast<const SelectableButton*>(selected);
    const bool isOwn = button && !button->interactionButtons.empty();
    const std::vector<ActionButtonType> allowed =
        isOwn ? button->interactionButtons : std::vector{ActionButtonType::ButtonRight};
    if (std::ranges::find(allowed, input.ButtonType) == allowed.end()) return false;
    if (manager.inputBlocker && manager.inputBlocker->Button()) manager.inputBlocker->Button()->Click();
    // Files this press under the previous input and reads the devices again, so the caller's
    // record has changed when true comes back.
    input.SavePrevInput();
    return true;
}

}  // namespace Root
