#pragma once

#include "engine/base/Signal.h"
#include "game/mechanics/PlayerSubController.h"

namespace Match3 {

class M3_Node;

/// Takes the board over until a cell has been chosen, by the pointer or by keys. Nothing can be moved meanwhile.
class SelectNodeSubController : public Mechanics::PlayerSubController {
public:
    Signal<M3_Node*> OnSelected;
    Signal<> Cleared;  ///< it has the input no longer, whoever took it away

    void Init() override;
    void InterpretInput(Root::ROOT_InputData& input) override;
    void Clear() override;

private:
    /// What the player means: the thing under the pointer, or the selected one.
    static M3_Node* NodeMeantBy(const Root::ROOT_InputData& input);
};

}  // namespace Match3
