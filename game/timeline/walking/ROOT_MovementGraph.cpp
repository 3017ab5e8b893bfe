#include "game/timeline/walking/ROOT_MovementGraph.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_PathTarget.h"

namespace Root {
namespace {

/// Links that are still to be looked at, the nearest first and among equals the latest. A floor has only a few
/// distances at a time, and so a chain of links for each is quicker than any tree.
template <class Link>
class OpenLinks {
public:
    void Add(float distance, const Link& link) {
        auto level = std::ranges::lower_bound(levels, distance, std::ranges::greater(), &Level::distance);
        if (level == levels.end() || level->distance != distance) level = levels.insert(level, {distance, -1});
        waiting.push_back({link, level->first});
        level->first = static_cast<int>(waiting.size()) - 1;
    }
    bool IsEmpty() const { return levels.empty(); }
    std::pair<float, Link> Take() {
        Level& nearest = levels.back();
        const float distance = nearest.distance;
        const Waiting& taken = waiting[static_cast<std::size_t>(nearest.first)];
        nearest.first = taken.next;
        if (nearest.first < 0) levels.pop_back();
        return {distance, taken.link};
    }

private:
    struct Level {
        float distance;
        int first;
    };
    struct Waiting {
        Link link;
        int next;  ///< of the same distance; negative for none
    };
    std::vector<Level> levels;  ///< the nearest last
    std::vector<Waiting> waiting;
};

}  // namespace

DESCRIBE(ROOT_MovementGraph) {}

const Guide* GuideTree::Find(const ROOT_MovementGraphNode& node) const {
    const auto place = static_cast<std::size_t>(node.place);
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
    for (ROOT_MovementGraphNode* const node : object->GetAllBelow<ROOT_MovementGraphNode>()) {
        node->graph = *this;
        node->place = static_cast<int>(nodes.size());
        nodes.emplace_back(*node);
    }
    incomingEdges.assign(nodes.size(), {});
    guideTrees.assign(nodes.size(), nullptr);
    for (const Ref<ROOT_MovementGraphNode>& node : nodes) {
        for (const Direction direction : Directions) {
            const ROOT_MovementGraphNode* const neighbour = (*node)[direction];
            if (!neighbour) continue;
            if (neighbour->graph == *this) {
                // Rounded, so that ways of the same length are the same length.
                const float length = std::round(Distance(*node, *neighbour) * 1024) / 1024;
                incomingEdges[static_cast<std::size_t>(neighbour->place)].push_back(
                    {node->place, direction, length});
            } else if (ROOT_DebugManager* const log = Managers::DebugManager()) {
                log->InspectorError(engine::Format("Node {0}, is not in the same graph as {1}",
                                                   neighbour->object->Name(), node->object->Name()));
            }
        }
    }
}

const ROOT_MovementGraph::Guides& ROOT_MovementGraph::operator[](const ROOT_MovementGraphNode& target) {
    static const Guides none;
    if (target.graph != *this) return none;
    Guides& known = guideTrees[static_cast<std::size_t>(target.place)];
    if (!known) known = SpreadGuideTree(target.place);
    return known;
}

/// From the target backwards along the links, nearest first.
ROOT_MovementGraph::Guides ROOT_MovementGraph::SpreadGuideTree(int target) const {
    struct Link {
        const Edge* edge;
        int to;
    };
    auto tree = std::make_shared<GuideTree>();
    tree->graph = *this;
    tree->guides.resize(nodes.size());
    const auto guide = [&](int place) -> Guide& { return tree->guides[static_cast<std::size_t>(place)]; };

    OpenLinks<Link> open;
    const auto addEdgesTo = [&](int to, float distance) {
        for (const Edge& edge : incomingEdges[static_cast<std::size_t>(to)])
            if (guide(edge.from).distance < 0) open.Add(distance + edge.length, {&edge, to});
    };
    guide(target).distance = 0;
    addEdgesTo(target, 0);
    while (!open.IsEmpty()) {
        const auto [distance, link] = open.Take();
        Guide& from = guide(link.edge->from);
        if (from.distance >= 0) continue;
        from = {link.edge->dir, distance};
        addEdgesTo(link.edge->from, distance);
    }
    return tree;
}

void ROOT_MovementGraph::SetGuides(ROOT_PathTarget& target) {
    if (target.node && target.node->object->Parent() == object) target.SetGuides((*this)[*target.node]);
}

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
