/*
 * Finds the shortest ways between the nodes of a scene. Created numbers the nodes and sorts their
 * links by the node where they end. The first question about a target spreads a tree from it
 * backwards over these links, and the tree is then kept under the target's place. Since trees are
 * shared, one that was handed out outlives a new collection. Nodes, guides and trees are matched
 * by place alone, so their order has to stay the same.
 */
#include "game/timeline/walking/ROOT_MovementGraph.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <span>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_PathTarget.h"

namespace Root {
namespace {

/// Edges that are still to be looked at, the nearest first and among equals the latest. A floor has only a few
/// distances at a time, and so a chain of edges for each is quicker than any tree.
template <class Edge>
class OpenEdges {
public:
    // Chains stand by falling distance: adding 2.5 to 3.5 and 1.25 puts a new chain between them.
    // Equal distances must match exactly to share a chain, which the lengths in steps of 1/1024
    // allow. An edge is linked through its own next and can therefore be in one chain only.
    void Add(float distance, Edge& edge) {
        auto chain =
            std::ranges::find_if(chains, [distance](const Chain& one) { return one.distance <= distance; });
        if (chain == chains.end() || chain->distance != distance) chain = chains.insert(chain, {distance, nullptr});
        edge.next = std::exchange(chain->first, &edge);
    }
    bool IsEmpty() const { return chains.empty(); }
    // Needs at least one edge. A chain goes with its last edge, so that the nearest one always has
    // a first.
    std::pair<float, const Edge*> Take() {
        Chain& nearest = chains.back();
        const std::pair<float, const Edge*> taken(nearest.distance, nearest.first);
        nearest.first = nearest.first->next;
        if (!nearest.first) chains.pop_back();
        return taken;
    }

private:
    struct Chain {
        float distance;
        Edge* first;
    };
    std::vector<Chain> chains;  ///< the nearest last
};

}  // namespace

DESCRIBE(ROOT_MovementGraph) {}

const Guide* GuideTree::Find(const ROOT_MovementGraphNode& node) const {
    const auto place = static_cast<std::size_t>(node.place);
    // A place only means something within its own graph. The -1 of a node that was never collected
    // turns into a huge index and fails the range check.
    const bool isKnown = graph && node.graph.Get() == graph.Get() && place < guides.size();
    return isKnown && guides[place].distance >= 0 ? &guides[place] : nullptr;
}

std::string GuideTree::NodeNames() const {
    std::string names;
    for (std::size_t i = 0; graph && i < guides.size(); ++i)
        if (const ROOT_MovementGraphNode* const node = graph->Nodes()[i]; node && guides[i].distance >= 0)
            names += " | " + node->object->Name();
    return names;
}

float ROOT_MovementGraph::Distance(const ROOT_MovementGraphNode& a, const ROOT_MovementGraphNode& b) {
    const Vector2 way = b.object->transform.WorldPosition() - a.object->transform.WorldPosition();
    return std::abs(way.x) + std::abs(way.y);
}

void ROOT_MovementGraph::Created() {
    CollectEdges();
}

void ROOT_MovementGraph::CollectEdges() {
    nodes.clear();
    edgesTo.clear();
    for (ROOT_MovementGraphNode* const node : object->GetAllBelow<ROOT_MovementGraphNode>()) {
        node->graph = *this;
        node->place = static_cast<int>(nodes.size());
        nodes.emplace_back(*node);
    }
    guideTrees.assign(nodes.size(), nullptr);
    edges.clear();
    for (const Ref<ROOT_MovementGraphNode>& node : nodes) {
        for (const Direction direction : Directions) {
            const ROOT_MovementGraphNode* const neighbour = (*node)[direction];
            if (!neighbour) continue;
            // The place of a node from another graph would point to a wrong node here, so such a
            // link is left out.
            if (neighbour->graph == *this) {
                // Rounded, so that ways of the same length are the same length.
                const float length = std::round(Distance(*node, *neighbour) * 1024) / 1024;
                edges.push_back({node->place, neighbour->place, direction, length});
            } else {
                Report::InspectorError("Node {0}, is not in the same graph as {1}", neighbour->object->Name(),
                                       node->object->Name());
            }
        }
    }
    std::ranges::stable_sort(edges, std::ranges::less(), &Edge::to);
    // The spans point into edges, which must not grow or be sorted again unless they are renewed
    // too. Nodes where no link ends get an empty one.
    for (int place = 0; place < static_cast<int>(nodes.size()); ++place)
        edgesTo.emplace_back(std::ranges::equal_range(edges, place, {}, &Edge::to));
}

const ROOT_MovementGraph::Guides& ROOT_MovementGraph::operator[](const ROOT_MovementGraphNode& target) {
    static const Guides none;
    // A node of another graph gets an empty pointer, not an empty tree.
    if (target.graph != *this) return none;
    Guides& known = guideTrees[static_cast<std::size_t>(target.place)];
    if (!known) known = SpreadGuideTree(target.place);
    return known;
}

/// From the target backwards along the links, nearest first.
ROOT_MovementGraph::Guides ROOT_MovementGraph::SpreadGuideTree(int target) {
    auto tree = std::make_shared<GuideTree>();
    tree->graph = *this;
    tree->guides.resize(nodes.size());
    Guide* const guides = tree->guides.data();

    // This link from the target to itself gives the target a distance of 0 and no direction.
    Edge start{target, target, Direction::None, 0};
    OpenEdges<Edge> open;
    open.Add(0, start);
    while (!open.IsEmpty()) {
        const auto [distance, edge] = open.Take();
        // The first link taken for a node is its shortest way, and later ones are dropped. If A
        // leads to the target in 3, or to B in 1 and B to the target in 1, then B is settled at 1
        // and A at 2 by way of B; the link with 3 comes too late.
        if (guides[edge->from].distance >= 0) continue;
        guides[edge->from] = {edge->dir, distance};
        for (Edge& further : edgesTo[static_cast<std::size_t>(edge->from)])
            if (guides[further.from].distance < 0) open.Add(distance + further.length, further);
    }
    return tree;
}

void ROOT_MovementGraph::SetGuides(ROOT_PathTarget& target) {
    if (target.node && target.node->object->Parent() == object) target.SetGuides((*this)[*target.node]);
}

// Squares are enough to compare distances. Among equals the earlier node wins, and without nodes
// the result is null.
ROOT_MovementGraphNode* ROOT_MovementGraph::Nearest(Vector2 position) const {
    ROOT_MovementGraphNode* nearest = nullptr;
    float shortest = std::numeric_limits<float>::max();
    for (ROOT_MovementGraphNode* const node : nodes) {
        if (!node) continue;
        const float distance = (Vector2(node->object->transform.WorldPosition()) - position).LengthSquared();
        if (distance >= shortest) continue;
        shortest = distance;
        nearest = node;
    }
    return nearest;
}

}  // namespace Root
