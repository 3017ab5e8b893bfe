#pragma once

#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/mechanics/board/Cell.h"

namespace Merge {

class MRG_NodeData;

/// The player's hand on the board: what it holds follows the pointer, and what would merge there leans towards it
/// and shines.
class MRG_MoveOnBoardManager : public Component {
    DESCRIBED(MRG_MoveOnBoardManager, Component)
public:
    /// For a new board.
    void Init();
    void SetCurrentNode(MRG_NodeData& item);
    void EmptyCurrentNode();
    /// Without a pointer: what is held goes over this cell.
    void CarryTo(const Mechanics::Cell& cell);
    /// All that a drop of what is held into this cell would merge; none for a drop that merges nothing.
    std::vector<Ref<MRG_NodeData>> FindPotentialGroup(const Mechanics::Cell& cell) const;
    void Update() override;

private:
    void FollowMousePosition();
    void VisualizePotentialMergeItems(const Mechanics::Cell& cell);

    Ref<MRG_NodeData> currentNodeData;
    Vector2 grip;          ///< from the pointer to the middle of the thing, as it was taken
    engine::Rect borders;  ///< of the held thing's anchored position
    std::vector<Ref<MRG_NodeData>> actualMergeGroup;
    Mechanics::Cell actualCell;  ///< which the group leans towards
};

}  // namespace Merge
