#pragma once

#include <memory>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Signal.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"
#include "game/ui/input/ViewHistory.h"

namespace engine {
class TextField;
}  // namespace engine

namespace Root {

class ControllerCursor;
class ControllerHintSet;
class FlyingSelectionFrame;
class InputView;
class ROOT_InputBlocker;
class ROOT_MinigamePopup;
class ROOT_PlayerUIController;
class SelectableObject;

/// Brings what the players do to the present view, one controller for each player, and remembers the views before
/// it with what was selected there. It also keeps input away: from everybody during a transition, from the level
/// behind the interface, and from all but one thing in a tutorial.
class ROOT_InputManager : public Component {
    DESCRIBED(ROOT_InputManager, Component)
public:
    using AxisDirection = Root::AxisDirection;
    using PlatformControllerButton = Root::PlatformControllerButton;
    enum class InputMode { Up = 0, Down = 1 };
    using Controllers = std::vector<std::shared_ptr<ROOT_PlayerUIController>>;

    Template<ROOT_InputBlocker> inputBlockerPrefab;
    Template<FlyingSelectionFrame> selectionFramePrefab;
    Template<ControllerHintSet> controllerHintSetPrefab;
    Template<ControllerCursor> controllerCursorPrefab;  ///< none: scenes go without
    std::vector<Color> playerColors;                    ///< as many as can play
    float diagonalAxisZoneSize = 45;                    ///< degrees of each diagonal direction
    float axisDeadZone = 0.25F;

    Ref<ROOT_InputBlocker> transitionInputBlocker;
    Ref<ROOT_InputBlocker> inputBlocker;          ///< of lessons, and on the way to a level until it is dark
    Ref<ROOT_InputBlocker> popupsInputBlocker;    ///< among the popups
    Ref<Object> buttonsAboveButtonBlockerParent;  ///< what lies here stays clickable
    Ref<engine::TextField> activeInputField;
    Ref<ControllerCursor> controllerCursor;  ///< that the first player's stick moves, while it is on

    bool Initialized = false;
    bool ControlAllowed = false;       ///< a level wants to be played, and doesn't wait
    bool TutorialBlockActive = false;  ///< a scene teaches
    Signal<> ControllerDownOverUI;
    Signal<> ControllerUp;
    /// "Tap to go on", for all who wait for the players: a tap anywhere but on a button, or the key for yes.
    Signal<> GoOn;

    void Init();
    void Update() override;

    // Players
    void SetSinglePlayerInput() { SetPlayers(1); }
    void SetMultiplayerInput() { SetPlayers(playerColors.size()); }
    const Controllers& CurrentPlayerControllers() const { return controllers; }
    int ActiveControllersCount() const;
    void ActivateAll();
    void DeactivateAll();
    void ActivatePlayer(int id, bool onlyOne);
    void ToggleAllCursors(bool on, bool forceStop);
    void ResetAllCursorsPositions();
    bool IsCursorActive() const;
    FlyingSelectionFrame* SelectionFrame(int playerId) const;
    Color PlayerColor(int playerId) const;

    // Views and what is selected in them
    InputView* CurrentView() const { return currentView; }
    /// The present one is remembered, up to four of them. While a popup is open, other screens wait below it.
    void SetView(InputView& view);
    /// To the latest that is still there.
    void ReturnToPreviousView();
    void ReturnToPreviousView(InputView& view);  ///< only from this one
    void SetSelectableObject(int playerId, SelectableObject* selectable);
    void SetSelectableObject(SelectableObject* selectable);
    void DeselectSelectedObject(int playerId);
    void DeselectSelectedObjects();
    SelectableObject* SelectedBy(int playerId) const;
    bool CheckIfOccupy(const SelectableObject& selectable) const;

    // Blocking: InputHold says whether there is any
    void StartTransition();
    void StopTransition();
    void ShowInputBlocker();
    void HideInputBlocker();
    /// The interface has taken this frame's click.
    void SetInputServedUI(Object*) { inputServedUI = true; }

    // A minigame's popup takes what the players touch in its picture.
    void PassInput(ROOT_MinigamePopup& popup);
    void ReleaseInput(const ROOT_MinigamePopup& popup);
    ROOT_MinigamePopup* PopupWithInput() const;

    // Hints
    /// In the player's colour, or in the given one.
    Object* ShowHint(int playerId, ActionButtonType button, const Color* color = nullptr) const;
    void HideAllHintsForPlayer(int playerId) const;
    void HideAllHints() const;

    // Devices
    static Vector2 MousePosition();  ///< in the world
    /// On the interface, which shares the world's space: the same place.
    static Vector2 MousePositionUI() { return MousePosition(); }
    static bool IsControllerOverUi();
    static bool IsMouseInsideScreen();
    /// Whether a press or a release is meant for the world, and not for the interface.
    static bool IsObjectInputValid(InputMode mode);
    /// A key went down that is for writing, and not for clicking what is selected.
    static bool IsButtonDisabled();
    static AxisDirection GetAxisDirection(Vector2 axis);
    static AxisDirection GetPreviousDirection(AxisDirection direction);
    static AxisDirection GetNextDirection(AxisDirection direction);

private:
    struct PlayerThings {
        Ref<FlyingSelectionFrame> frame;
        Ref<ControllerHintSet> hints;
    };

    void SetPlayers(std::size_t count);
    void OnSetView(InputView* view);
    bool IsGoingOn() const;
    void SelectAgain();
    ROOT_InputBlocker* MakeBlocker(const char* name, Object* canvas) const;

    Controllers controllers;
    std::vector<PlayerThings> things;
    Ref<InputView> currentView;
    ViewHistory viewsBefore;
    Ref<ROOT_MinigamePopup> popupWithInput;
    bool inputServedUI = false;
};

}  // namespace Root
