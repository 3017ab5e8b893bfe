#pragma once

#include "game/mechanics/BoardPlayerController.h"

namespace Match3 {

/// The players' input in match-3 levels.
class M3_PlayerController : public Mechanics::BoardPlayerController {
    DESCRIBED(M3_PlayerController, Mechanics::BoardPlayerController)
protected:
    void InterpretInputInternal(Root::ROOT_InputData& input) override;
    bool IsInputBlocked() const override;
};

}  // namespace Match3
