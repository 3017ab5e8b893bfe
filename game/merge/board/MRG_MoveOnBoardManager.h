#pragma once

#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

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
    void Update() override;

private:
    void FollowMousePosition();
    void VisualizePotentialMergeItems(std::vector<Ref<MRG_NodeData>> group);

    Ref<MRG_NodeData> currentNodeData;
    engine::Rect borders;  ///< of the held thing's anchored position
    std::vector<Ref<MRG_NodeData>> actualMergeGroup;
};

}  // namespace Merge
