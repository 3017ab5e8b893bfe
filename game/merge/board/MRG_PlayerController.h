#pragma once

#include "game/mechanics/board/BoardPlayerController.h"

namespace Merge {

class MRG_NodeData;

/// The players' hands on a merge board. Who plays by keys or gamepad chooses a cell, and a button taps what lies
/// there. With the button held, directions carry it from cell to cell. What no tap opens stays in the hand without
/// that, and the next press lays it down.
class MRG_PlayerController : public Mechanics::BoardPlayerController {
    DESCRIBED(MRG_PlayerController, Mechanics::BoardPlayerController)
protected:
    void InterpretInputInternal(Root::ROOT_InputData& input) override;
    bool TryCustomHandleDirection(Root::ROOT_PlayerUIController&, Root::ROOT_InputData&) override { return false; }

private:
    /// None while the pointer has it.
    MRG_NodeData* HeldByKeys() const;
    void HandleHeld(const MRG_NodeData& item, Root::ROOT_InputData& input);
    void LayDown();
    void Carry(const Root::ROOT_InputData& input);

    bool isCarried = false;  ///< and no longer where it was taken
};

}  // namespace Merge
