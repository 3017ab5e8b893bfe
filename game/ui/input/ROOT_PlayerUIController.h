#pragma once

#include "game/Forward.h"
#include "game/ui/input/ROOT_PlayerController.h"

namespace Root {

class ROOT_MinigamePopup;

/// What a player does outside of levels: moves the selection through the present view, presses what is selected,
/// and clicks things of the world. Who takes the pointer sees no selection until the next press of a key or a
/// gamepad's button.
class ROOT_PlayerUIController : public ROOT_PlayerController {
public:
    using Selectables = std::vector<SelectableObject*>;

    void Init(int player) override;
    void Activate() override;
    void Deactivate() override;
    void ToggleCursors(bool on, bool forceStop) override;
    Object* TargetGameObject() const override;
    bool CanBeSelected(const SelectableObject* selectable) const override;
    void InterpretInput(ROOT_InputData& input) override;

    void SetSelectableObject(SelectableObject* selectable);
    void DeselectSelectedObject();
    /// What the player had selected here before, or what the view begins with.
    void SelectAgain();
    /// For who comes back to the view later.
    void RememberSelection();

    // For the genres' own controllers too
    /// A press of the pointer hides the selection, and the next key brings it back.
    void HandlePointer(const ROOT_InputData& input);
    bool IsPointing() const { return isPointing; }
    /// The selected object gets the frame's input, or the selection moves on. False when nobody cared.
    bool TryHandleCurrentSelectableObject(const ROOT_InputData& input);
    /// A held stick moves the selection once, and on and on where the view wants that.
    bool TryHandleStick(const ROOT_InputData& input, const Selectables& candidates = {});
    /// Selects the nearest thing that lies in a direction, of the given ones or else of the present view.
    bool TryHandleDirection(Vector2 axis, const Selectables& candidates = {});
    SelectableObject* FindClosestElementInDirection(Vector2 axis, Selectables candidates = {}) const;

private:
    void HandleCursorVisibility() const;
    void HandleCursor(ROOT_InputData& input);

    // Seconds until a held direction moves on: shorter with every move
    static constexpr float firstRepeatTime = 0.4F;
    static constexpr float leastRepeatTime = 0.09F;
    static constexpr float repeatTimeBoost = 5;

    void KeepSelection();
    void ProcessClicks(const ROOT_InputData& input, Vector2 pointer, ActionButtonEventType eventType);
    void ProcessInputInPopup(ROOT_MinigamePopup& popup, Vector2 pointer, ActionButtonEventType eventType);

    float currRepeatTime = 0;
    float nextRepeatTime = firstRepeatTime;
    bool isPointing = true;
    bool isInPicture = false;  ///< the pointer went down on a minigame
};

}  // namespace Root
