/*
 * Keeps one controller for each player and hands them the frame's input, while a current view and
 * a history of earlier ones decide where that input goes. Init makes the blockers, frames and
 * hints, and Update does nothing before it has finished. Each Update first drops what has gone,
 * then raises the signal to go on, then lets the active controllers act. Changing the view
 * remembers and clears the selections, activates the new view and selects again. A transition
 * switches the controllers off, and its end asks the view to set up its players. Player ids index
 * both the controllers and the things made for each colour, and the two lists can differ in
 * length.
 */
#include "game/ui/input/ROOT_InputManager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/TextField.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/ui/cursor/ControllerCursor.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/selection/ControllerHintSet.h"
#include "game/ui/selection/FlyingSelectionFrame.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Root {

LOCATED_AS(InputManager, ROOT_InputManager)
DESCRIBE(ROOT_InputManager) {
    FIELDS(inputBlockerPrefab, selectionFramePrefab, controllerHintSetPrefab, controllerCursorPrefab, playerColors,
           diagonalAxisZoneSize, axisDeadZone, Initialized, ControlAllowed);
}

void ROOT_InputManager::Init() {
    const ROOT_CanvasesReferences& canvases = *PersistentReferences::Canvases();
    popupsInputBlocker = MakeBlocker("PopupsInputBlocker", canvases.popupsCanvas);
    inputBlocker = MakeBlocker("InputBlocker", canvases.onTopCanvas);
    // Made after the input blocker and before the transition blocker on the same canvas, since
    // what lies here has to stay clickable above the first. Keep this order of creation.
    buttonsAboveButtonBlockerParent = Object::Create("AboveInputBlocker", canvases.onTopCanvas);
    engine::Transform& above = buttonsAboveButtonBlockerParent->transform;
    above.MakeRect();  // popups that come here fill the screen too
    above.SetAnchors({0, 0}, {1, 1});
    above.SetOffsets({}, {});
    transitionInputBlocker = MakeBlocker("TransitionInputBlocker", canvases.onTopCanvas);
    // One entry for each colour, however many play now. A template that gives no copy leaves an
    // empty reference but still takes its place, so the index stays the player's id.
    for (std::size_t player = 0; player < playerColors.size(); ++player) {
        PlayerThings& own = things.emplace_back();
        own.hints = controllerHintSetPrefab.Copy(canvases.controllerHintCanvas);
        own.frame = selectionFramePrefab.Copy(canvases.cursorCanvas);
        if (own.frame) own.frame->Init();
    }
    controllerCursor = controllerCursorPrefab.Copy(canvases.cursorCanvas);
    if (controllerCursor) controllerCursor->SetActive(false);
    HideAllHints();
    SetSinglePlayerInput();
    Managers::EventManager()->PlayerProfileSelected.Connect(this,
                                                            [this](const std::string&) { HideInputBlocker(); });
    // Set last, because Update takes it as the sign that the blockers, the players' things and the
    // first controller are there.
    Initialized = true;
}

// Gives null when the prefab makes no copy, so whoever uses a blocker has to test for it first.
ROOT_InputBlocker* ROOT_InputManager::MakeBlocker(const char* name, Object* canvas) const {
    ROOT_InputBlocker* const made = inputBlockerPrefab.Copy(canvas);
    if (!made) return nullptr;
    made->object->SetName(name);
    made->Init();
    return made;
}

void ROOT_InputManager::Update() {
    if (!Initialized) return;
    if (activeInputField && !activeInputField->IsActive()) activeInputField = nullptr;
    if (currentView.IsLost()) ReturnToPreviousView();  // it went with its scene
    // Whatever happens meanwhile, who lets go of the cursor has the mouse again.
    if (IsCursorActive() && !engine::Input::Of("Show Cursor").isHeld) controllerCursor->SetActive(false);
    // Reading the flag also clears it. A click taken by the interface thus costs one Update:
    // neither the signal nor the controllers get that frame, and the next one runs as usual.
    if (std::exchange(inputServedUI, false)) return;
    if (IsGoingOn()) GoOn.Raise();
    // HandleInput may lead to SetPlayers, which replaces the list. So the size is read anew in
    // each round, and the shared pointer keeps the present controller alive until its call
    // returns.
    for (std::size_t i = 0; i < controllers.size(); ++i) {
        const std::shared_ptr<ROOT_PlayerUIController> controller = controllers[i];  // a new view may bring others
        if (controller->IsActive()) controller->HandleInput();
    }
}

/// A button that is touched or selected has the press for itself, and so has what lies above the game.
bool ROOT_InputManager::IsGoingOn() const {
    const bool isBelow = currentView && currentView->LiesAboveScreens();
    if (isBelow || InputHold::InWorld()) return false;
    // A mouse press settles the question alone; the keys aren't asked in that frame.
    if (engine::Input::Main().press.wentDown) {
        const Object* const touched = engine::Pointers::At(engine::Input::Main().position);
        const auto* const widget = touched ? touched->GetAbove<engine::Widget>() : nullptr;
        // Empty space and things without a widget let the tap through, and so does a
        // BlockerButton, although it is a widget. Other widgets keep the tap.
        return !widget || dynamic_cast<const BlockerButton*>(widget);
    }
    if (IsCursorActive()) return false;  // that button touches something
    // Each player is judged by their own key and selection. If player 0 has a SelectableButton
    // selected and player 1 has nothing, a press by player 1 still goes on.
    for (int player = 0; player < static_cast<int>(controllers.size()); ++player)
        if (engine::Input::Of("Action Right", player).wentDown &&
            !dynamic_cast<const SelectableButton*>(SelectedBy(player)))
            return true;
    return false;
}

// Players

void ROOT_InputManager::SetPlayers(std::size_t count) {
    // With the right number already there, the controllers and their selections are kept, and they
    // are just switched on.
    if (controllers.size() == count) return ActivateAll();
    // The member is empty before the old controllers are cleared, so whatever asks the manager
    // during Clear finds none of them.
    for (const auto& controller : std::exchange(controllers, {})) controller->Clear();
    for (std::size_t i = 0; i < count; ++i) {
        controllers.push_back(std::make_shared<ROOT_PlayerUIController>());
        controllers.back()->Init(static_cast<int>(i));
        controllers.back()->Activate();
    }
}

// Counts those switched on and allowed by the view, which can be fewer than there are controllers.
int ROOT_InputManager::ActiveControllersCount() const {
    return static_cast<int>(std::ranges::count_if(controllers, [](const auto& one) { return one->IsActive(); }));
}

void ROOT_InputManager::ActivateAll() {
    for (const auto& controller : controllers) controller->Activate();
}

void ROOT_InputManager::DeactivateAll() {
    for (const auto& controller : controllers) controller->Deactivate();
}

void ROOT_InputManager::ActivatePlayer(int id, bool onlyOne) {
    if (onlyOne) DeactivateAll();
    // A negative id turns into a huge index and fails this test, as in the other methods that take
    // a player's id. With onlyOne set, an unknown id leaves everybody inactive.
    if (static_cast<std::size_t>(id) < controllers.size()) controllers[static_cast<std::size_t>(id)]->Activate();
}

void ROOT_InputManager::ToggleAllCursors(bool on, bool forceStop) {
    for (const auto& controller : controllers) controller->ToggleCursors(on, forceStop);
}

void ROOT_InputManager::ResetAllCursorsPositions() {
    // Goes through the things and not the controllers, so the frames of players who don't take
    // part now are reset too.
    for (const PlayerThings& player : things)
        if (player.frame) player.frame->ResetPosition();
}

bool ROOT_InputManager::IsCursorActive() const {
    return controllerCursor && controllerCursor->IsActive();
}

FlyingSelectionFrame* ROOT_InputManager::SelectionFrame(int playerId) const {
    const auto index = static_cast<std::size_t>(playerId);
    return index < things.size() ? things[index].frame.Get() : nullptr;
}

Color ROOT_InputManager::PlayerColor(int playerId) const {
    const auto index = static_cast<std::size_t>(playerId);
    return index < playerColors.size() ? playerColors[index] : Color{};
}

// Views

void ROOT_InputManager::SetView(InputView& view) {
    // Setting the present view again changes nothing: it isn't activated twice and doesn't enter
    // the history.
    if (currentView == &view) return;
    const bool isPopupOpen = currentView && currentView->LiesAboveScreens();
    // The popup stays current and keeps its selection. The new screen is only put into the
    // history, below the popups, and isn't activated yet.
    if (isPopupOpen && !view.LiesAboveScreens()) return viewsBefore.AddBelowPopups(view);
    // A popup that has come up again, over the one that lay above it, is no way back.
    if (!isPopupOpen && viewsBefore.IsLatest(view)) return OnSetView(&view);
    // The selections must be remembered before they are cleared below, or there would be nothing
    // left to restore on the way back.
    if (currentView)
        for (const auto& controller : controllers) controller->RememberSelection();
    DeselectSelectedObjects();
    viewsBefore.Add(currentView);
    OnSetView(&view);
}

void ROOT_InputManager::OnSetView(InputView* view) {
    // Set before the view is activated, so that what OnViewActivate calls already finds the new
    // view as the current one. Selecting comes last, when the view has been activated.
    currentView = view;
    if (!view) return;
    view->OnViewActivate();
    SelectAgain();
}

void ROOT_InputManager::SelectAgain() {
    // StopTransition calls this method again once the blocker is off.
    if (InputHold::OnScreen().by == InputHold::By::Transition) return;  // at its end
    for (const auto& controller : controllers)
        if (controller->IsActive()) controller->SelectAgain();
}

void ROOT_InputManager::ReturnToPreviousView() {
    // Without a history the current view stays as it is.
    if (viewsBefore.IsEmpty()) return;
    const Ref<InputView> previous = viewsBefore.TakeLatest();
    OnSetView(previous);
    // A view that comes back gets both calls: OnViewActivate with the new selection first, then
    // this one.
    if (previous) previous->OnViewReturn();
}

void ROOT_InputManager::ReturnToPreviousView(InputView& view) {
    // A view that closes after another has taken its place must not send that other one away, so
    // its request is ignored.
    if (currentView == &view) ReturnToPreviousView();
}

void ROOT_InputManager::SetSelectableObject(int playerId, SelectableObject* selectable) {
    const auto index = static_cast<std::size_t>(playerId);
    // Without a current view there is nothing to select in, and the request is dropped and not
    // kept for later.
    if (!currentView || index >= controllers.size()) return;
    if (SelectionFrame(playerId)) SelectionFrame(playerId)->TurnFrameOn();
    controllers[index]->SetSelectableObject(selectable);
}

void ROOT_InputManager::SetSelectableObject(SelectableObject* selectable) {
    for (std::size_t i = 0; i < controllers.size(); ++i)
        if (controllers[i]->IsActive()) SetSelectableObject(static_cast<int>(i), selectable);
}

void ROOT_InputManager::DeselectSelectedObject(int playerId) {
    const auto index = static_cast<std::size_t>(playerId);
    if (index < controllers.size()) controllers[index]->DeselectSelectedObject();
}

void ROOT_InputManager::DeselectSelectedObjects() {
    for (const auto& controller : controllers) controller->DeselectSelectedObject();
}

SelectableObject* ROOT_InputManager::SelectedBy(int playerId) const {
    const auto index = static_cast<std::size_t>(playerId);
    return index < controllers.size() ? controllers[index]->CurSelectedObject.Get() : nullptr;
}

bool ROOT_InputManager::CheckIfOccupy(const SelectableObject& selectable) const {
    return std::ranges::any_of(
        controllers, [&selectable](const auto& one) { return one->CurSelectedObject.Get() == &selectable; });
}

// Blocking

void ROOT_InputManager::StartTransition() {
    // A second start during a transition does nothing, so the selections are remembered once,
    // while the controllers are still as the players left them.
    if (!transitionInputBlocker || transitionInputBlocker->Blocking) return;
    if (currentView)
        for (const auto& controller : controllers) controller->RememberSelection();
    DeactivateAll();
    transitionInputBlocker->StartBlocking();
}

void ROOT_InputManager::StopTransition() {
    if (!transitionInputBlocker || !transitionInputBlocker->Blocking) return;
    // Blocking ends before the selection is restored, because SelectAgain does nothing while a
    // transition holds the screen.
    transitionInputBlocker->StopBlocking();
    if (!currentView) return;
    // StartTransition left the controllers inactive, and SelectAgain passes over inactive ones. So
    // the view sets up its players first.
    currentView->SetPlayersHandlers();
    SelectAgain();
}

void ROOT_InputManager::ShowInputBlocker() {
    if (inputBlocker) inputBlocker->StartBlocking();
}

void ROOT_InputManager::HideInputBlocker() {
    if (inputBlocker) inputBlocker->StopBlocking();
}

void ROOT_InputManager::PassInput(ROOT_MinigamePopup& popup) {
    // One popup has the input at a time; a later one replaces it without a release.
    popupWithInput = popup;
}

ROOT_MinigamePopup* ROOT_InputManager::PopupWithInput() const {
    return popupWithInput;
}

void ROOT_InputManager::ReleaseInput(const ROOT_MinigamePopup& popup) {
    // Only the popup that has the input can give it up. One that closes late doesn't take it from
    // its successor.
    if (popupWithInput == &popup) popupWithInput = nullptr;
}

// Hints

Object* ROOT_InputManager::ShowHint(int playerId, ActionButtonType button, const Color* color) const {
    const auto index = static_cast<std::size_t>(playerId);
    const ControllerHintSet* const hints = index < things.size() ? things[index].hints.Get() : nullptr;
    return hints ? hints->Show(button, color ? *color : PlayerColor(playerId)) : nullptr;
}

void ROOT_InputManager::HideAllHintsForPlayer(int playerId) const {
    const auto index = static_cast<std::size_t>(playerId);
    if (index < things.size() && things[index].hints) things[index].hints->HideAll();
}

void ROOT_InputManager::HideAllHints() const {
    for (std::size_t i = 0; i < things.size(); ++i) HideAllHintsForPlayer(static_cast<int>(i));
}

// Devices

Vector2 ROOT_InputManager::MousePosition() {
    const Camera* const camera = Camera::Main();
    // Without a main camera the answer is the origin, which can't be told from a real position
    // there.
    return camera ? camera->ScreenToWorld(engine::Input::Main().position) : Vector2{};
}

bool ROOT_InputManager::IsControllerOverUi() {
    return engine::Pointers::IsOverInterface();
}

bool ROOT_InputManager::IsMouseInsideScreen() {
    const Vector2 at = engine::Input::Main().position;
    const Vector2 size = engine::Screen::Size();
    // The position is in screen units here, and the edges themselves count as inside.
    return at.x >= 0 && at.x <= size.x && at.y >= 0 && at.y <= size.y;
}

bool ROOT_InputManager::IsObjectInputValid(InputMode mode) {
    const engine::Press& press = engine::Input::Main().press;
    // False only if the press or release really happens in this frame and over the interface. With
    // no such event the answer is true, so callers still have to check for the event itself.
    return !((mode == InputMode::Down ? press.wentDown : press.wentUp) && IsControllerOverUi());
}

bool ROOT_InputManager::IsButtonDisabled() {
    return engine::Input::Of(engine::Key::Backspace).wentDown;
}

AxisDirection ROOT_InputManager::GetAxisDirection(Vector2 axis) {
    const ROOT_InputManager* const manager = Managers::InputManager();
    // The dead zone itself still gives no direction: at 0.25 a length of exactly 0.25 is None.
    if (!manager || axis.Length() <= manager->axisDeadZone) return AxisDirection::None;
    // Clockwise from north. The straight directions share what the diagonal ones leave.
    const float angle = std::atan2(axis.x, axis.y) * 180 / std::numbers::pi_v<float>;
    const float diagonal = manager->diagonalAxisZoneSize;
    // Each quarter starts half a straight zone before its straight direction. With diagonals of 45
    // degrees the straight zones have 45 too, so north's quarter runs from -22.5 to 67.5 degrees,
    // and its last 45 belong to the northeast.
    const float quarter = std::floor((angle + (90 - diagonal) / 2) / 90);
    const float inQuarter = angle + (90 - diagonal) / 2 - quarter * 90;
    // The angle may be negative, so 4 is added before the remainder. The axis (-1, 0) gives -90
    // degrees, quarter -1 and 22.5 within it: steps is 3 * 2 + 0 = 6, which is west. The axis (1,
    // 1) gives 45 degrees, quarter 0 and 67.5 within it, so steps is 1, the northeast.
    const int steps = (static_cast<int>(quarter) + 4) % 4 * 2 + (inQuarter > 90 - diagonal ? 1 : 0);
    // Steps count from north as 0, while the enum's directions start at 1.
    return static_cast<AxisDirection>(steps + 1);
}

AxisDirection ROOT_InputManager::GetNextDirection(AxisDirection direction) {
    // None lies outside the circle and stays None; the eight directions wrap round between NW and
    // N.
    if (direction == AxisDirection::None) return direction;
    return direction == AxisDirection::NW ? AxisDirection::N
                                          : static_cast<AxisDirection>(static_cast<int>(direction) + 1);
}

AxisDirection ROOT_InputManager::GetPreviousDirection(AxisDirection direction) {
    if (direction == AxisDirection::None) return direction;
    return direction == AxisDirection::N ? AxisDirection::NW
                                         : static_cast<AxisDirection>(static_cast<int>(direction) - 1);
}

}  // namespace Root
