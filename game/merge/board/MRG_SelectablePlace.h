#pragma once

#include <vector>

#include "game/mechanics/board/Cell.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {
class InputView;
}  // namespace Root

namespace Merge {

class MRG_NodeData;

/// What keys and gamepads choose in the boatyard: a cell of the board, whatever lies there just now, or a thing
/// that waits beside it or flies by.
class MRG_SelectablePlace : public Root::SelectableObject {
    DESCRIBED(MRG_SelectablePlace, Root::SelectableObject)
public:
    /// All cells that things can lie on.
    static std::vector<Root::SelectableObject*> Cells();
    /// Those that are there now, and whatever is beside the board.
    static void AddAllTo(Root::InputView& view);

    bool IsActive() const override;
    Object* GetInteractionGameObject(Root::ActionButtonType buttonType) const override;
    /// None while it is empty of everything, even of the kind Empty.
    MRG_NodeData* Thing() const;

private:
    bool IsCell() const;
    MRG_NodeData& Own() const;
};

}  // namespace Merge
