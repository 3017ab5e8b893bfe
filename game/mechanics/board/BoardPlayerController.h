#pragma once

#include "game/mechanics/BasePlayerController.h"
#include "game/ui/input/InputActions.h"

namespace Root {
class ROOT_PlayerUIController;
}  // namespace Root

namespace Mechanics {

class ClickableNode;

/// Turns pointers and gamepads into clicks on the nodes of a board. Of pointer, triggers and buttons only one is
/// held at a time: while one is, the others do nothing.
class BoardPlayerController : public BasePlayerController {
    DESCRIBED(BoardPlayerController, BasePlayerController)
public:
    void OnAutoplayTargetFound(Object&, int) override {}

    // For the genre's menu in the level
    void OnDownButtonDown(int playerId);
    void OnLeftBumper1Down(int playerId) const;
    void OnRightBumper1Down(int playerId) const;

protected:
    void InterpretInputInternal(Root::ROOT_InputData& input) override;
    void ClearInternal() override;

    virtual bool IsInputBlocked() const { return false; }
    /// True when the direction is taken care of.
    virtual bool TryCustomHandleDirection(Root::ROOT_PlayerUIController& player, Root::ROOT_InputData& input) {
        return (void)player, (void)input, true;
    }
    bool TryCallMouseEventOnRightButtonClick(const Root::ROOT_InputData& input);
    /// The clicked node hears that it was let go; false without one.
    bool ReleaseNode();
    /// The clicked node hears of it, or without one the target, as far as the tutorial lets them.
    void CallMouseEventWhileTutorial(const Object& target, Root::ActionButtonEventType eventType) const;

    bool ControllerButtonDown() const {
        return rightTriggerDown || leftTriggerDown || faceButtonDown != Root::ActionButtonType::None;
    }

    Ref<ClickableNode> clickableNode;  ///< the one that is being clicked
    Root::ActionButtonType faceButtonDown = Root::ActionButtonType::None;
    bool rightTriggerDown = false;
    bool leftTriggerDown = false;
    bool cursorDown = false;

private:
    using Input = Root::ROOT_InputData;

    void LetGoOfWhatIsNotHeld();
    void InterpretEscape();
    void InterpretTutorial(Input& input);
    void OnTutorialButtonUp(const Input& input);
    void OnTutorialButtonDown(Input& input);
    /// True when the frame's input is used up.
    bool OnButtonUp(Input& input);
    void OnButtonDown(Input& input);
    void OnFaceButtonDown(Input& input);
    void OnPointerDown(const Input& input);
    void InterpretTriggers(const Input& input);
    void InterpretDirection(Input& input);
};

}  // namespace Mechanics
