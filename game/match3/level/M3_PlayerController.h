#pragma once

#include "game/mechanics/BoardPlayerController.h"

namespace Root {
class SelectableObject;
}

namespace Match3 {

/// The players' hands on a match-3 board: pieces follow the pointer, and who plays by keys or gamepad picks a piece
/// and sends it in a direction.
class M3_PlayerController : public Mechanics::BoardPlayerController {
    DESCRIBED(M3_PlayerController, Mechanics::BoardPlayerController)
protected:
    void InterpretInputInternal(Root::ROOT_InputData& input) override;
    void ClearInternal() override;
    bool IsInputBlocked() const override;
    bool TryCustomHandleDirection(Root::ROOT_PlayerUIController& player, Root::ROOT_InputData& input) override;

private:
    /// The same piece stays chosen as long as it is there.
    static Routine OnFlipEnd(Ref<Root::SelectableObject> selected);
};

}  // namespace Match3
