/*
 * Turns one player's input of a frame into moves of the selection, button presses and clicks in
 * the world. InterpretInput runs the steps in a fixed order: the Back key, upkeep of the
 * selection, cursor or pointer, a lesson's hold, the selected object, the view's own buttons, and
 * last the clicks. A step that uses up the input ends the frame. The steps share isPointing: a
 * press of the pointer sets it and hides the selection, and while it is set a choice is only
 * remembered in the view. The previous input is saved after the steps that compare with it.
 */
#include "game/ui/input/ROOT_PlayerUIController.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/Pointer.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IPlayerController.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/ui/cursor/ControllerCursor.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/DirectionSearch.h"
#include "game/ui/selection/FlyingSelectionFrame.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {
namespace {

// May be null, so callers test it. It is asked for at each event, which therefore reaches the
// controller of the genre played at that moment.
Mechanics::IPlayerController* GenreController() {
    return MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::PlayerController);
}

void HideCursor() {
    if (ControllerCursor* const cursor = Managers::InputManager()->controllerCursor) cursor->SetActive(false);
}

// Needs a current view. Ask again at each use instead of keeping the reference, because handling
// input can change which view is current.
InputView& View() {
    return *Managers::InputManager()->CurrentView();
}

}  // namespace

void ROOT_PlayerUIController::Init(int player) {
    ROOT_PlayerController::Init(player);
    ROOT_EventManager& events = *Managers::EventManager();
    events.AutoplayTargetFound.Connect(this, [this](Object* target) {
        if (GenreController()) GenreController()->OnAutoplayTargetFound(*target, InputPlayer);
    });
    // The end of a cutscene leaves the cursor as it is; that of any other timeline hides it.
    events.TimelineFinished.Connect(this, [](const ROOT_Timeline* timeline, bool) {
        if (!timeline->IsCutscene()) HideCursor();
    });
    events.ContentLoaded.Connect(this, [](const std::string& level) {
        if (!level.empty()) HideCursor();
    });
}

void ROOT_PlayerUIController::Activate() {
    ROOT_PlayerController::Activate();
    // Without a controller there is no frame to show, and the player is active all the same.
    FlyingSelectionFrame* const frame = IsUseController() ? Frame() : nullptr;
    if (!frame) return;
    frame->TurnFrameOn();
    frame->SetColor(Managers::InputManager()->PlayerColor(InputPlayer));
}

void ROOT_PlayerUIController::Deactivate() {
    ROOT_PlayerController::Deactivate();
    if (FlyingSelectionFrame* const frame = IsUseController() ? Frame() : nullptr) frame->TurnFrameOff();
    DeselectSelectedObject();
}

// The selection is dropped in both directions. After switching on, KeepSelection finds a new one
// with the next input that gets that far, unless the player is pointing.
void ROOT_PlayerUIController::ToggleCursors(bool on, bool forceStop) {
    ROOT_PlayerController::ToggleCursors(on, forceStop);
    DeselectSelectedObject();
}

// An active cursor decides alone, even if it has nothing under it. Otherwise a button must be down
// in both the previous and the present input, so the very first frame of a press still gives null.
Object* ROOT_PlayerUIController::TargetGameObject() const {
    if (IsUseController() && Managers::InputManager()->IsCursorActive())
        return Managers::InputManager()->controllerCursor->GetReceiver();
    const bool isPressed =
        inputData.PreviousButtonType != ActionButtonType::None && inputData.ButtonType != ActionButtonType::None;
    return IsUseController() && CurSelectedObject && isPressed
               ? CurSelectedObject->GetInteractionGameObject(inputData.PreviousButtonType)
               : nullptr;
}

// Accepts null, which lets SelectAgain pass its wishes on untested.
bool ROOT_PlayerUIController::CanBeSelected(const SelectableObject* selectable) const {
    return selectable && selectable->CanBeSelected() && selectable->CanBeSelectedByController(InputPlayer) &&
           !Managers::InputManager()->CheckIfOccupy(*selectable);
}

void ROOT_PlayerUIController::InterpretInput(ROOT_InputData& input) {
    const Ref<ROOT_PlayerUIController> self(this);  // the Back key may lead anywhere
    // The same button may be a screen's own way out.
    const bool isBack =
        engine::Input::Of("Back", InputPlayer).wentDown && !View().IsHeard(ActionButtonType::ButtonDown);
    input.Escape |= isBack;
    ROOT_PlayerController::InterpretInput(input);
    // The reference is tested first, since IsActive must not be called on a controller that went
    // away with its screen.
    if (!self || !IsActive()) return;
    if (isBack) return input.SavePrevInput();  // the same button may do something else in a level
    KeepSelection();
    if (IsUseController()) HandleCursorVisibility();
    // The cursor belongs to the first player. The others go on with their own selection while it
    // is shown.
    if (InputPlayer == 0 && Managers::InputManager()->IsCursorActive()) return HandleCursor(input);
    if (IsUseController()) HandlePointer(input);
    // As they are now: what follows reads the frame anew.
    const Vector2 pointer = input.MousePosition;
    const ActionButtonEventType eventType = input.ActionButtonEventType;

    if (InputHold::ForLesson(*View().object)) {
        TryInterpretTutorialSelectableButton(input);
        return;
    }
    // What the selected object or a move of the selection has used goes no further: neither the
    // view's buttons nor the world hear of it.
    if (TryHandleCurrentSelectableObject(input)) return input.SavePrevInput();
    // Even input that counts as unhandled may have deactivated this player on its way.
    if (!IsActive()) return;
    if (eventType == ActionButtonEventType::ButtonUp) Managers::InputManager()->ControllerUp.Raise();
    // A button goes before a direction: with both in one frame, the view is told of the button
    // only.
    if (input.ButtonType != ActionButtonType::None)
        View().ProcessInputForDontRequireSelectButtons(input.ButtonType, eventType);
    else if (input.AxisDirection != AxisDirection::None)
        View().ProcessDirectionInputForDontRequireSelectButtons(input.AxisDirection, input.PreviousDirection,
                                                                eventType);
    if (!self) return;
    // Not earlier, because the stick and the view compare the direction with the previous one. The
    // clicks below use the copies of pointer and event taken above.
    input.SavePrevInput();
    if (IsActive()) ProcessClicks(input, pointer, eventType);
}

/// Held in a scene that goes on, a button shows a cursor where the player is.
void ROOT_PlayerUIController::HandleCursorVisibility() const {
    const ControllerCursor* const cursor = Managers::InputManager()->controllerCursor;
    const bool isWanted = engine::Input::Of("Show Cursor", InputPlayer).wentDown && InputPlayer == 0;
    if (!cursor || cursor->IsActive() || !isWanted || !PlayedContent::Now().IsPlayingCutscene()) return;
    if (Managers::TimeManager()->IsPaused) return;
    // InterpretInput asks for an active cursor right after this, so the cursor gets its first
    // input in the same frame.
    cursor->SetActive(true);
    if (CurSelectedObject)
        cursor->SetPosition(*CurSelectedObject);
    else
        cursor->ResetCursorPosition();
}

/// It has the stick and the buttons for itself, and touches the world as the mouse does.
void ROOT_PlayerUIController::HandleCursor(ROOT_InputData& input) {
    Managers::InputManager()->controllerCursor->Move(input.AxisVector);
    // The mouse is read after the move, and ProcessClicks gets the position and event from that
    // reading, not those the frame began with.
    input.SavePrevInput();
    input.ReadMouse();
    ProcessClicks(input, input.MousePosition, input.ActionButtonEventType);
}

void ROOT_PlayerUIController::HandlePointer(const ROOT_InputData& input) {
    if (engine::Input::Main().press.wentDown && InputPlayer == 0) {
        // Has to come before the deselection, which empties CurSelectedObject and would leave
        // nothing to remember.
        RememberSelection();
        DeselectSelectedObject();
        isPointing = true;
    }
    const bool isShoulderPressed = engine::Input::Of("Show Cursor", InputPlayer).wentDown ||
                                   engine::Input::Of("Activate Map", InputPlayer).wentDown;
    const bool isUsed = isShoulderPressed || input.ButtonType != ActionButtonType::None ||
                        input.AxisDirection != AxisDirection::None;
    // The exchange runs only if a key was used, and gives true only the first time, so the frame
    // is turned on once per return from the pointer. Since this comes before the selection is
    // handled, the same key press can already select something.
    if (isUsed && std::exchange(isPointing, false) && Frame()) Frame()->TurnFrameOn();
}

bool ROOT_PlayerUIController::TryHandleCurrentSelectableObject(const ROOT_InputData& input) {
    if (!IsUseController()) return false;
    // The stick is served even while a button is pressed, but then the button alone decides the
    // result.
    const bool isHandled = TryHandleStick(input);
    const bool isPressed = input.ButtonType != ActionButtonType::None;
    if (!isPressed) return isHandled;
    if (CurSelectedObject)
        return CurSelectedObject->TryHandleButtonEvent(input.ButtonType, input.ActionButtonEventType);
    if (input.ActionButtonEventType == ActionButtonEventType::ButtonDown)
        SelectAgain();  // first show what it would do
    // Counts as unhandled although something may be selected now, so the view still gets the
    // press.
    return false;
}

// A new direction moves at once and a held one whenever its wait is over. Each move shortens the
// wait by five times the frame's duration, within 0.09 to 0.4 seconds. With frames of 0.02 seconds
// each move takes off 0.1: the first leaves a wait of 0.3, then come 0.2, 0.1 and from there on
// 0.09. Unscaled time keeps this going when the game's time is slowed or stopped.
bool ROOT_PlayerUIController::TryHandleStick(const ROOT_InputData& input, const Selectables& candidates) {
    if (input.AxisDirection == AxisDirection::None) return false;
    if (input.AxisDirection != input.PreviousDirection) {
        currRepeatTime = 0;
        nextRepeatTime = firstRepeatTime;
    }
    currRepeatTime += engine::Time::UnscaledDelta();
    // The selected object is asked in every frame with a direction, not just when a move is due,
    // so it can use a held stick for itself.
    if (CurSelectedObject && CurSelectedObject->TryHandleDirection(input.AxisDirection, input.PreviousDirection,
                                                                   input.ActionButtonEventType))
        return true;
    const bool isDue = View().supportHoldingButton && currRepeatTime > nextRepeatTime;
    if (input.AxisDirection == input.PreviousDirection && !isDue) return false;
    currRepeatTime = 0;
    nextRepeatTime = std::clamp(nextRepeatTime - repeatTimeBoost * engine::Time::UnscaledDelta(), leastRepeatTime,
                                firstRepeatTime);
    return TryHandleDirection(input.AxisVector, candidates);
}

bool ROOT_PlayerUIController::TryHandleDirection(Vector2 axis, const Selectables& candidates) {
    // With nothing selected, the first push only brings a selection back and doesn't move it
    // further. While the player is pointing, SelectAgain does nothing and the result is false.
    if (!CurSelectedObject && candidates.empty()) {
        SelectAgain();
        return CurSelectedObject;
    }
    SelectableObject* const found = FindClosestElementInDirection(axis, candidates);
    if (found)
        SetSelectableObject(found);
    else
        Report::Log("can't find any selectable object");
    return found;
}

// The list is taken by value because the search removes entries from it. Candidates from the
// caller are not checked with CanBeSelected; those gathered from the view are.
SelectableObject* ROOT_PlayerUIController::FindClosestElementInDirection(Vector2 axis,
                                                                         Selectables candidates) const {
    if (candidates.empty())
        for (const Ref<SelectableObject>& one : View().SelectableObjects())
            if (CanBeSelected(one)) candidates.push_back(one);
    if (candidates.empty()) {
        Report::Log("There are no elements attached to current view!");
        return nullptr;
    }
    // Without a selection there is no place to search from, so the view's default is taken, even
    // if the caller gave candidates.
    if (!CurSelectedObject) return View().GetDefaultSelectableObject(this);
    // Otherwise the search could come back with the object it starts from.
    std::erase(candidates, CurSelectedObject.Get());
    const DirectionSearch search(CurSelectedObject->GetCenter(), axis);
    // What a view got from elsewhere, like the map's levels, stands anywhere.
    if (View().isInRows && CurSelectedObject->object->IsBelow(*View().object)) {
        // Something in the same line wins. Only if there is nothing are the candidates out of
        // sight dropped and the rest searched by angle.
        if (SelectableObject* const next = search.FindInLine(*CurSelectedObject, candidates)) return next;
        std::erase_if(candidates, std::not_fn(&SelectableObject::IsInSight));
    }
    // The base angle comes first, then the view's further steps in their own order: a base of 30
    // with steps 45 and 90 gives 30, 45, 90.
    std::vector<int> widths{View().baseAngle};
    widths.insert(widths.end(), View().rayIterations.begin(), View().rayIterations.end());
    return search.Find(candidates, widths);
}

// Null and the present selection are ignored, so hover and event are not repeated. An object that
// the current view doesn't have is logged and refused, and the old selection stays.
void ROOT_PlayerUIController::SetSelectableObject(SelectableObject* selectable) {
    if (!selectable || CurSelectedObject == selectable) return;
    if (!View().HasSelectableObject(*selectable))
        return Report::Log("You are trying to select object that is not included in current view! " +
                           selectable->object->Name());
    DeselectSelectedObject();
    // Nothing is highlighted during pointing. SelectAgain tries the remembered object first once
    // keys are used again.
    if (isPointing) return View().SaveLastSeenSelectableObject(InputPlayer, selectable);
    // Set after the old one was deselected, since that empties this field.
    CurSelectedObject = selectable;
    selectable->OnHover(InputPlayer);
    if (Frame()) {
        Frame()->TurnFrameOn();
        Frame()->SetTarget(selectable);
    }
    Managers::EventManager()->OnSelectableObjectSelect(selectable->object);
}

void ROOT_PlayerUIController::DeselectSelectedObject() {
    // The field is emptied before OnDeselect is called, so whatever that sets off already finds
    // nothing selected.
    const Ref<SelectableObject> before = std::exchange(CurSelectedObject, nullptr);
    if (before)
        before->OnDeselect(InputPlayer);
    else
        Managers::InputManager()->HideAllHintsForPlayer(InputPlayer);  // of a button that is gone
    if (Frame()) Frame()->SetTarget(nullptr);
}

// Tries what was last seen here, then the view's start slot, then its default. The first that can
// be selected ends the search, and if none can, nothing is selected.
void ROOT_PlayerUIController::SelectAgain() {
    if (isPointing) return;
    const std::array wishes{View().LastSeen(InputPlayer), View().startSlot.Get(),
                            View().GetDefaultSelectableObject(this)};
    for (SelectableObject* const wish : wishes)
        if (CanBeSelected(wish)) return SetSelectableObject(wish);
}

/// Screens show and hide their buttons, and nobody should be left without one.
void ROOT_PlayerUIController::KeepSelection() {
    // During pointing an empty selection is intended. Otherwise a missing or inactive object is
    // replaced, and this is tried again with each input as long as nothing is found.
    if (isPointing || (CurSelectedObject && CurSelectedObject->object->IsActive())) return;
    DeselectSelectedObject();
    SelectAgain();
}

void ROOT_PlayerUIController::RememberSelection() {
    if (CurSelectedObject) View().SaveLastSeenSelectableObject(InputPlayer, CurSelectedObject);
}

void ROOT_PlayerUIController::ProcessClicks(const ROOT_InputData& input, Vector2 pointer,
                                            ActionButtonEventType eventType) {
    // The shoulder buttons act on release and don't depend on a click, so they come before the
    // test for one.
    if (engine::Input::Of("Show Cursor", InputPlayer).wentUp) View().HandleRightBumper();
    if (engine::Input::Of("Activate Map", InputPlayer).wentUp) View().HandleLeftBumper();
    if (!input.MouseButtonClicked) return;
    // An open minigame takes the click whole, even one beside its picture, so nothing behind it
    // reacts.
    if (ROOT_MinigamePopup* const minigame = Managers::InputManager()->PopupWithInput())
        return ProcessInputInPopup(*minigame, pointer, eventType);
    if (InputHold::InWorld()) return;
    // Clicks over the UI don't reach the world, except while a lesson holds the input. Otherwise
    // such a click is only announced, and only on the press.
    if (!ROOT_InputManager::IsControllerOverUi() || InputHold::ForLesson().by == InputHold::By::Lesson)
        TryToProcessClickCallbacks(pointer, eventType);
    else if (eventType == ActionButtonEventType::ButtonDown)
        Managers::InputManager()->ControllerDownOverUI.Raise();
}

/// A minigame has the pointer from the press to the release, also where that leaves its picture.
void ROOT_PlayerUIController::ProcessInputInPopup(ROOT_MinigamePopup& popup, Vector2 pointer,
                                                  ActionButtonEventType eventType) {
    const engine::CameraPicture& picture = *popup.picture;
    // Decided at the press alone and kept until the next one. A drag that begins outside the
    // picture is ignored even when it enters it.
    if (eventType == ActionButtonEventType::ButtonDown)
        isInPicture = engine::Pointers::At(engine::Input::Main().position) == picture.object;
    if (isInPicture) popup.Touch(eventType, picture.FromScreen(pointer));
}

}  // namespace Root
