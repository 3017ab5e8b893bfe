#pragma once

#include "game/match3/core/Cells.h"
#include "game/mechanics/board/BoardPlayerController.h"

namespace Match3 {

class Piece;

/// The players' hands on a match-3 board: pieces follow the pointer, and who plays by keys or gamepad picks a piece
/// and sends it in a direction.
class M3_PlayerController : public Mechanics::BoardPlayerController {
    DESCRIBED(M3_PlayerController, Mechanics::BoardPlayerController)
public:
    /// The player goes on where the piece went, which stays chosen if it is still there.
    static Routine OnFlipEnd(Ref<Piece> swapped, Cell place);

protected:
    void InterpretInputInternal(Root::ROOT_InputData& input) override;
    void ClearInternal() override;
    bool IsInputBlocked() const override;
    bool TryCustomHandleDirection(Root::ROOT_PlayerUIController& player, Root::ROOT_InputData& input) override;
};

}  // namespace Match3
