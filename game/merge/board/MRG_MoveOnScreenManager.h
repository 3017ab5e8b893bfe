#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Merge {

class MRG_NodeData;

/// The player's hand beside the board: holds what waits in a bubble, or what flies by.
class MRG_MoveOnScreenManager : public Component {
    DESCRIBED(MRG_MoveOnScreenManager, Component)
public:
    Ref<MRG_NodeData> CurrentNodeData;

    /// For a new board.
    void Init() { EmptyCurrentNode(); }
    /// What flies may leave the screen in the player's hand.
    void SetCurrentNode(MRG_NodeData& item, bool canLeave);
    void EmptyCurrentNode() { CurrentNodeData = nullptr; }
    void Update() override;

private:
    bool canLeaveScreen = false;
    Vector2 grip;  ///< from the pointer to the middle of the thing
};

}  // namespace Merge
