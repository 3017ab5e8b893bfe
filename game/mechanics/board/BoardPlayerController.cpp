/*
 * Takes a frame's input for a board and passes it to a node, a selected widget, the view or the
 * genre's menu. Each frame first drops presses that are no longer held, then deals with escape,
 * lessons and blocking, and only then with buttons, triggers and directions. The flags for
 * pointer, face button and triggers shut each other out, and they are shared by all the handlers.
 * A node that was pressed is remembered in clickableNode until ReleaseNode tells it that the press
 * is over.
 */
#include "game/mechanics/board/BoardPlayerController.h"

#include <algorithm>
#include <ranges>
#include <string_view>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/genre/IIngameMenu.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/mechanics/board/ClickableNode.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Mechanics {

using Root::ActionButtonEventType;
using Root::ActionButtonType;
using Root::AxisDirection;
using Root::Managers;
using Root::ROOT_PlayerController;
using Root::ROOT_PlayerUIController;

DESCRIBE(BoardPlayerController) {}

namespace {

ROOT_PlayerUIController& PlayerOf(const Root::ROOT_InputData& input) {
    // The player's number must have a controller in the list; at() throws for any other.
    return *Managers::InputManager()->CurrentPlayerControllers().at(static_cast<std::size_t>(input.InputPlayer));
}

Root::InputView& View() {
    return *Ref(Managers::InputManager()->CurrentView());
}

IIngameMenu* GenreMenu() {
    // May be null, so each caller asks before it uses the menu.
    return Root::MechanicsConnector::CurrentPart(&MechanicsModel::IngameMenu);
}

/// A press that begins on a button of the interface is the button's.
bool IsButtonSelected() {
    const Object* const selected = engine::Pointers::Selected();
    return selected && selected->Get<Root::SelectableButton>();
}

}  // namespace

void BoardPlayerController::ClearInternal() {
    // Trigger flags aren't touched here; LetGoOfWhatIsNotHeld drops them once their keys are up.
    faceButtonDown = ActionButtonType::None;
    cursorDown = false;
}

void BoardPlayerController::OnDownButtonDown(int playerId) {
    // Forgets the button before the menu hears of it, so the later release matches nothing in
    // OnButtonUp and isn't passed to whatever is selected by then.
    faceButtonDown = ActionButtonType::None;
    if (IIngameMenu* const menu = GenreMenu()) menu->OnDownButtonDown(playerId);
}
void BoardPlayerController::OnLeftBumper1Down(int playerId) const {
    if (IIngameMenu* const menu = GenreMenu()) menu->OnLeftBumper1Down(playerId);
}
void BoardPlayerController::OnRightBumper1Down(int playerId) const {
    if (IIngameMenu* const menu = GenreMenu()) menu->OnRightBumper1Down(playerId);
}

/// Nobody hears it when a popup lies above the board, nor when a key is held beside the pointer.
void BoardPlayerController::LetGoOfWhatIsNotHeld() {
    const auto isHeld = [](std::string_view action) {
        // Any player's press counts, since the flags don't say whose it was. A key that went up in
        // this very frame still counts as held, so that the ordinary release handling gets to see
        // it.
        return std::ranges::any_of(std::views::iota(0, engine::Input::MostPlayers), [action](int player) {
            const engine::Press press = engine::Input::Of(action, player);
            return press.isHeld || press.wentUp;
        });
    };
    // With &= a flag can be cleared here but never set; setting is left to InterpretTriggers.
    rightTriggerDown &= isHeld("Show Cursor");
    leftTriggerDown &= isHeld("Activate Map");
    if (!isHeld(Input::ActionButtonTypeToName(faceButtonDown))) faceButtonDown = ActionButtonType::None;
    const engine::Press& pointer = engine::Input::Main().press;
    // The exchange is reached only when the pointer is neither held nor just released, so a lost
    // release is made up for once, and the node hears of it.
    if (!pointer.isHeld && !pointer.wentUp && std::exchange(cursorDown, false)) ReleaseNode();
}

void BoardPlayerController::InterpretInputInternal(Input& input) {
    LetGoOfWhatIsNotHeld();
    PlayerOf(input).HandlePointer(input);
    // Of two, either can stop the game in the other one's turn, too.
    const bool isStopped = engine::Input::Of("Escape").wentDown || engine::Input::Of("Escape", 1).wentDown;
    if (input.Escape || isStopped) return InterpretEscape();
    const Root::InputHold lesson = Root::InputHold::ForLesson();
    // A lesson goes before the block: its input must get through even where the genre refuses the
    // rest.
    if (IsInputBlocked() && !lesson) return Managers::InputManager()->ToggleAllCursors(false, true);
    // Without a button event a lesson's frame falls through to SavePrevInput, past triggers and
    // directions.
    if (lesson && input.ActionButtonEventType != ActionButtonEventType::None) return InterpretTutorial(input);
    // A release that nobody used goes on to triggers and directions in the same frame.
    if (input.ActionButtonEventType == ActionButtonEventType::ButtonUp && OnButtonUp(input)) return;
    if (input.ActionButtonEventType == ActionButtonEventType::ButtonDown) return OnButtonDown(input);
    if (!lesson) {
        InterpretTriggers(input);
        InterpretDirection(input);
    }
    input.SavePrevInput();
}

/// Also of who has nothing selected just now.
void BoardPlayerController::InterpretEscape() {
    // Leaving the content may destroy this controller, so the reference is asked before any member
    // is touched again.
    const Ref<BoardPlayerController> self(this);
    Managers::Flow()->EscapeContent();
    if (!self) return;
    ClearSubControllers();
    ClearInternal();
}

bool BoardPlayerController::ReleaseNode() {
    // Emptied before the callback runs, so that a callback which leads back here can't release the
    // same node twice.
    const ClickableNode* const node = std::exchange(clickableNode, nullptr);
    if (!node) return false;
    ROOT_PlayerController::ClickOnCallback(*node->clickCallback, ActionButtonEventType::ButtonUp);
    return true;
}

bool BoardPlayerController::OnButtonUp(Input& input) {
    // No button type means the pointer. Its release counts only if its press was taken and no face
    // button is held; without a node the result is false, and the frame goes on.
    if (input.ButtonType == ActionButtonType::None) {
        if (!cursorDown || faceButtonDown != ActionButtonType::None) return false;
        cursorDown = false;
        return ReleaseNode();
    }
    // Only the button whose press was taken can end it. If ButtonRight is held and another one
    // goes up, nothing changes.
    if (input.ButtonType != faceButtonDown) return false;
    faceButtonDown = ActionButtonType::None;
    // A node that was clicked gets the release first; the selected object gets it only when there
    // was none. The input is saved here because the caller returns before its own SavePrevInput.
    if (!ReleaseNode() && PlayerOf(input).TryHandleCurrentSelectableObject(input)) input.SavePrevInput();
    return true;
}

void BoardPlayerController::OnButtonDown(Input& input) {
    if (input.ButtonType != ActionButtonType::None)
        OnFaceButtonDown(input);
    else
        OnPointerDown(input);
}

void BoardPlayerController::OnFaceButtonDown(Input& input) {
    if (cursorDown || ControllerButtonDown()) return;
    // Set before anything is called, so that what the press sets off already finds the button
    // held.
    faceButtonDown = input.ButtonType;
    // The order decides who gets the press: a node under ButtonRight, then the selected object.
    // Only what both refuse reaches the menu and the view's buttons that need no selection.
    if (TryCallMouseEventOnRightButtonClick(input)) return;
    if (PlayerOf(input).TryHandleCurrentSelectableObject(input)) return input.SavePrevInput();
    if (input.ButtonType == ActionButtonType::ButtonDown) OnDownButtonDown(input.InputPlayer);
    View().ProcessInputForDontRequireSelectButtons(input.ButtonType, input.ActionButtonEventType);
}

void BoardPlayerController::OnPointerDown(const Input& input) {
    const bool isForWorld = Root::ROOT_InputManager::IsObjectInputValid(Root::ROOT_InputManager::InputMode::Down);
    // Refused while a controller button is held, when the press isn't meant for the world, or when
    // a direction comes with it.
    if (ControllerButtonDown() || !isForWorld || input.AxisDirection != AxisDirection::None) return;
    ReleaseNode();  // of a tap that was over within the last frame
    cursorDown = true;
    if (Object* target = nullptr; ROOT_PlayerController::TryGetTargetGameObject(input.MousePosition, target)) {
        // Null for a target that isn't a node. It still gets the mouse event, but the release will
        // then find no node to tell.
        clickableNode = target->Get<ClickableNode>();
        ROOT_PlayerController::CallMouseEvent(*target, input.ActionButtonEventType);
    } else if (IsButtonSelected()) {
        // The press is the interface's, so it must not keep triggers and face buttons waiting.
        cursorDown = false;
    }
}

bool BoardPlayerController::TryCallMouseEventOnRightButtonClick(const Input& input) {
    if (input.ButtonType != ActionButtonType::ButtonRight) return false;
    const Root::SelectableObject* const selected = PlayerOf(input).CurSelectedObject;
    const Object* const meant = selected ? selected->GetInteractionGameObject(input.ButtonType) : nullptr;
    ClickableNode* const node = meant ? meant->Get<ClickableNode>() : nullptr;
    if (!node) return false;
    // Remembered as with a pointer press, so that letting go of the button reaches this node
    // through ReleaseNode.
    clickableNode = node;
    ROOT_PlayerController::CallMouseEvent(*node->object, input.ActionButtonEventType);
    return true;
}

void BoardPlayerController::InterpretTriggers(const Input& input) {
    if (cursorDown || faceButtonDown != ActionButtonType::None) return;
    const engine::Press right = engine::Input::Of("Show Cursor", input.InputPlayer);
    const engine::Press left = engine::Input::Of("Activate Map", input.InputPlayer);
    // The right one is asked first and sets its flag at once, so when both go down in the same
    // frame, the left one finds it set and is ignored.
    if (right.wentDown && !leftTriggerDown) {
        rightTriggerDown = true;
        OnRightBumper1Down(input.InputPlayer);
    }
    if (left.wentDown && !rightTriggerDown) {
        leftTriggerDown = true;
        OnLeftBumper1Down(input.InputPlayer);
    }
    // Comes after the presses, so a tap that begins and ends within one frame leaves no flag
    // behind.
    if (right.wentUp) rightTriggerDown = false;
    if (left.wentUp) leftTriggerDown = false;
}

void BoardPlayerController::InterpretDirection(Input& input) {
    if (input.AxisDirection == AxisDirection::None || cursorDown || ControllerButtonDown()) return;
    ROOT_PlayerUIController& player = PlayerOf(input);
    // As long as a genre doesn't override TryCustomHandleDirection, it answers true and the
    // direction ends here. An override that answers false offers it to the selected object, and
    // then to the view.
    if (TryCustomHandleDirection(player, input) || player.TryHandleCurrentSelectableObject(input)) return;
    View().ProcessDirectionInputForDontRequireSelectButtons(input.AxisDirection, input.PreviousDirection,
                                                            input.ActionButtonEventType);
}

void BoardPlayerController::InterpretTutorial(Input& input) {
    if (input.ActionButtonEventType == ActionButtonEventType::ButtonUp) OnTutorialButtonUp(input);
    if (input.ActionButtonEventType == ActionButtonEventType::ButtonDown) OnTutorialButtonDown(input);
}

void BoardPlayerController::OnTutorialButtonUp(const Input& input) {
    if (input.ButtonType == ActionButtonType::None) {
        // Unlike OnButtonUp, this doesn't ask about face buttons, and the selected object gets no
        // release during a lesson.
        if (std::exchange(cursorDown, false)) ReleaseNode();
        return;
    }
    if (input.ButtonType != faceButtonDown) return;
    faceButtonDown = ActionButtonType::None;
    ReleaseNode();
}

void BoardPlayerController::OnTutorialButtonDown(Input& input) {
    if (ControllerButtonDown()) return;
    if (input.ButtonType != ActionButtonType::None) {
        if (cursorDown) return;
        faceButtonDown = input.ButtonType;
        const bool isHeard = ROOT_PlayerController::TryInterpretTutorialSelectableButton(input);
        // The lesson is asked for again, because the press that was just heard may have ended it;
        // then nothing more is done with it.
        if (!isHeard || !Root::InputHold::ForLesson()) return;
        if (!TryCallMouseEventOnRightButtonClick(input))
            View().ProcessDirectionInputForDontRequireSelectButtons(input.AxisDirection, input.PreviousDirection,
                                                                    input.ActionButtonEventType);
        return;
    }
    if (input.AxisDirection != AxisDirection::None) return;
    // A node left from an earlier press hears its release before a new one takes its place.
    ReleaseNode();
    cursorDown = true;
    if (Object* target = nullptr; ROOT_PlayerController::TryGetTargetGameObject(input.MousePosition, target)) {
        // Has to be set before the call below, which looks at clickableNode to choose between the
        // node's own callback and a plain mouse event.
        clickableNode = target->Get<ClickableNode>();
        CallMouseEventWhileTutorial(*target, input.ActionButtonEventType);
    } else if (IsButtonSelected()) {
        cursorDown = false;
    }
}

void BoardPlayerController::CallMouseEventWhileTutorial(const Object& target,
                                                        ActionButtonEventType eventType) const {
    // Calls the node's callback directly, so during a lesson the press doesn't go through
    // CallMouseEvent as it does in OnPointerDown.
    if (clickableNode)
        ROOT_PlayerController::ClickOnCallback(*clickableNode->clickCallback, eventType);
    else
        ROOT_PlayerController::CallMouseEvent(target, eventType);
}

}  // namespace Mechanics
