#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/walking/Direction.h"

namespace Root {

class ROOT_MovementGraph;
class ROOT_PathWalker;

/// A place where people can stand, and its neighbours in up to eight directions: { "E": "R21", "S": "Q22" }. Nodes
/// lie right below the object of their ROOT_MovementGraph.
class ROOT_MovementGraphNode : public Component {
    DESCRIBED(ROOT_MovementGraphNode, Component)
public:
    using Direction = Root::Direction;
    enum class NodeType {
        Normal = 0,
        Corridor = 1,  ///< stays on one line with its neighbours of this kind while a graph is edited
        Flexible = 2,  ///< people walk straight from one such node to the next
        Special = 3,
    };
    enum class TransitionType { Normal = 0, Teleport = 1 };

    NodeType type = NodeType::Normal;
    bool useSecondaryDirections = false;  ///< whoever edits the graph is offered the diagonals too

    /// None for a way that isn't there.
    ROOT_MovementGraphNode* operator[](Direction direction) const;
    /// Ties both to each other, and breaks the ties that were there before. A graph that is loaded already doesn't
    /// see it.
    void SetNeighbour(Direction direction, ROOT_MovementGraphNode* node);
    /// Brings neighbours into line, and breaks ties to those who lie on the wrong side.
    void ValidateNeighbour(Direction direction);
    /// Whether somebody else stands in the way here.
    bool IsTakenFor(const ROOT_PathWalker& walker) const;
    Ref<ROOT_PathWalker> visitor;  ///< who came to stay here last, and may have gone on since

    TransitionType GetTransitionTypeTo(Direction direction) const;
    void SetTransitionTypeTo(Direction direction, TransitionType transition);

private:
    friend class GuideTree;
    friend class ROOT_MovementGraph;

    OrderedMap<Direction, Ref<ROOT_MovementGraphNode>> neighbours;
    OrderedMap<Direction, TransitionType> transitionsToNeighbours;  ///< those that aren't walked
    Ref<ROOT_MovementGraph> graph;
    int place = -1;  ///< in its graph
};

}  // namespace Root
