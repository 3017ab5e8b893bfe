#pragma once

#include "game/mechanics/BasePlayerController.h"
#include "game/ui/input/InputActions.h"

namespace Root {
class InputView;
class ROOT_PlayerUIController;
}  // namespace Root

namespace TimeManagement {

class OperativeTarget;

/// Turns taps on the floor into work: a tap on a place, or on the bubble over it, sends the right worker there. Who
/// plays by keys or gamepad chooses the place first.
class TM_PlayerController : public Mechanics::BasePlayerController {
    DESCRIBED(TM_PlayerController, Mechanics::BasePlayerController)
public:
    /// A tap on this object, by a player, a tutorial or the game's own player.
    static void CallMouseEvent(Object& tapped, Root::ActionButtonEventType event, int player);
    /// The place that a tap on this means: itself, or for a bubble that of whoever speaks. None for neither.
    static OperativeTarget* PlaceOf(const Object& tapped);
    /// Everything that can be chosen there, and the tray.
    static void AddFloorTo(Root::InputView& view);
    void OnAutoplayTargetFound(Object& target, int player) override;

protected:
    void InterpretInputInternal(Root::ROOT_InputData& input) override;
    void ClearInternal() override {}

private:
    static bool IsForInterface();
    void UseSelected(Root::ROOT_PlayerUIController& player, Root::ROOT_InputData& input);
    static void TryToProcessClickCallbacks(Root::ROOT_InputData& input);
    static bool TapFloor(Object& tapped, int player);
    static bool SendHelperTo(const Object& place);
    static void InterpretLesson(Root::ROOT_InputData& input);
    static bool IsTapped(const Object& thing, Vector2 point);
    static void TapPlace(OperativeTarget& place, int player);

    Ref<Object> pressed;  ///< by a key or a gamepad's button, which is held or just let go
};

}  // namespace TimeManagement
