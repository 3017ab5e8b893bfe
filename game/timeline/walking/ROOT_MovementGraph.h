#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/walking/Direction.h"

namespace Root {

class ROOT_MovementGraph;
class ROOT_MovementGraphNode;
class ROOT_PathTarget;

/// From one node of a graph: which way to go to a certain other one, and how far it is.
struct Guide {
    Direction dir = Direction::None;
    float distance = -1;  ///< negative where no way leads there
};

/// The guides of all nodes to one of them. Whoever walks there looks at it from node to node, and never searches.
class GuideTree {
public:
    /// None where no way leads there.
    const Guide* Find(const ROOT_MovementGraphNode& node) const;
    /// Of all nodes from which a way leads there, for messages.
    std::string NodeNames() const;

private:
    friend class ROOT_MovementGraph;

    Ref<const ROOT_MovementGraph> graph;
    std::vector<Guide> guides;  ///< by the nodes' places
};

/// The ways between the places of a scene. Its nodes are the object's children.
class ROOT_MovementGraph : public Component {
    DESCRIBED(ROOT_MovementGraph, Component)
public:
    using Guides = std::shared_ptr<const GuideTree>;

    /// As people walk it: aside, and up or down.
    static float Distance(const ROOT_MovementGraphNode& a, const ROOT_MovementGraphNode& b);
    /// How to get to a node; worked out when it is first needed.
    const Guides& operator[](const ROOT_MovementGraphNode& target);
    /// For a target that came later than the graph. One whose node stands elsewhere stays as it is.
    void SetGuides(ROOT_PathTarget& target);
    const std::vector<Ref<ROOT_MovementGraphNode>>& Nodes() const { return nodes; }
    ROOT_MovementGraphNode* Nearest(Vector2 position) const;

    void Created() override;

private:
    struct Edge {
        int from;  ///< the places of its two nodes
        int to;
        Direction dir;
        float length;
        Edge* next = nullptr;  ///< of the same distance, while a tree spreads
    };

    void CollectEdges();
    Guides SpreadGuideTree(int target);

    std::vector<Ref<ROOT_MovementGraphNode>> nodes;
    std::vector<Edge> edges;               ///< by the place of the node where they end
    std::vector<std::span<Edge>> edgesTo;  ///< each node
    std::vector<Guides> guideTrees;        ///< by the place of their target
};

}  // namespace Root
