#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Signal.h"
#include "engine/scene/Template.h"
#include "game/platform/InputActions.h"

namespace engine {
class TextField;
}

namespace Root {

class FlyingSelectionFrame;
class InputView;
class ROOT_InputBlocker;
class ROOT_PlayerUIController;
class SelectableObject;

/// The hints of one player's buttons, which go to what each button does.
class ControllerHintSet : public engine::Component {
    DESCRIBED(ControllerHintSet, engine::Component)
public:
    engine::Ref<engine::Object> controllerHintUp;
    engine::Ref<engine::Object> controllerHintDown;
    engine::Ref<engine::Object> controllerHintRight;
    engine::Ref<engine::Object> controllerHintLeft;
    engine::Ref<engine::Object> controllerHintAny;

    engine::Object* Of(ActionButtonType button) const;
    void HideAll() const;
};

/// Brings what the players do to the present view, one controller for each player, and remembers the views before
/// it with what was selected there. It also keeps input away: from everybody during a transition, from the level
/// behind the interface, and from all but one thing in a tutorial.
class ROOT_InputManager : public engine::Component {
    DESCRIBED(ROOT_InputManager, engine::Component)
public:
    using AxisDirection = Root::AxisDirection;
    using PlatformControllerButton = Root::PlatformControllerButton;
    enum class InputMode { Up = 0, Down = 1 };
    using Controllers = std::vector<std::shared_ptr<ROOT_PlayerUIController>>;

    engine::Template<ROOT_InputBlocker> inputBlockerPrefab;
    engine::Template<FlyingSelectionFrame> selectionFramePrefab;
    engine::Template<ControllerHintSet> controllerHintSetPrefab;
    std::vector<engine::Color> playerColors;  ///< as many as can play
    float diagonalAxisZoneSize = 45;          ///< degrees of each diagonal direction
    float axisDeadZone = 0.25F;

    engine::Ref<ROOT_InputBlocker> transitionInputBlocker;
    engine::Ref<ROOT_InputBlocker> inputBlocker;                  ///< of tutorials
    engine::Ref<ROOT_InputBlocker> popupsInputBlocker;            ///< among the popups
    engine::Ref<engine::Object> buttonsAboveButtonBlockerParent;  ///< what lies here stays clickable
    engine::Ref<engine::TextField> activeInputField;

    bool Initialized = false;
    bool ControlAllowed = false;  ///< the player controls a level
    bool OperativeTutorialBlocker = false;
    engine::Signal<> ControllerDownOverUI;
    engine::Signal<> ControllerUp;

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
    FlyingSelectionFrame* SelectionFrame(int playerId) const;
    engine::Color PlayerColor(int playerId) const;

    // Views and what is selected in them
    InputView* CurrentView() const { return currentView; }
    /// The present one is remembered, up to four of them.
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

    // Blocking
    void StartTransition();
    void StopTransition();
    bool TransitionBlockActive() const;
    bool AnyBlockerIsActive() const;
    void ShowInputBlocker();
    void HideInputBlocker();
    /// The interface has taken this frame's click.
    void SetInputServedUI(engine::Object*) { inputServedUI = true; }

    bool TutorialBlockActive = false;  ///< a tutorial has the input
    void ClearTutorialBlocking() { TutorialBlockActive = false; }
    bool IsDuringTutorial() const;
    /// Whether a tutorial keeps the players from this screen. A question may lie above the blocker.
    bool IsBelowBlocker(const engine::Object& screen) const;

    // Hints
    /// In the player's colour, or in the given one.
    engine::Object* ShowHint(int playerId, ActionButtonType button, const engine::Color* color = nullptr) const;
    void HideAllHintsForPlayer(int playerId) const;
    void HideAllHints() const;

    // Devices
    static engine::Vector2 MousePosition();  ///< in the world
    static bool IsControllerOverUi();
    static bool IsMouseInsideScreen();
    /// Whether a press or a release is meant for the world, and not for the interface.
    static bool IsObjectInputValid(InputMode mode);
    /// A key went down that is for writing, and not for clicking what is selected.
    static bool IsButtonDisabled();
    static AxisDirection GetAxisDirection(engine::Vector2 axis);
    static AxisDirection GetPreviousDirection(AxisDirection direction);
    static AxisDirection GetNextDirection(AxisDirection direction);

private:
    struct PlayerThings {
        engine::Ref<FlyingSelectionFrame> frame;
        engine::Ref<ControllerHintSet> hints;
    };

    void SetPlayers(std::size_t count);
    void OnSetView(InputView* view);
    void SelectAgain();
    ROOT_InputBlocker* MakeBlocker(const char* name, engine::Object* canvas) const;

    Controllers controllers;
    std::vector<PlayerThings> things;
    engine::Ref<InputView> currentView;
    std::deque<engine::Ref<InputView>> viewStack;  ///< the latest last
    bool inputServedUI = false;
};

}  // namespace Root
