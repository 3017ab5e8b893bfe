/*
 * Keeps the links of a place to its neighbours and how each is passed. SetNeighbour writes a new
 * link on both nodes and may shift a corridor node into line, while ValidateNeighbour follows a
 * row of links and corrects positions or unties. The graph reads these links when it collects its
 * edges.
 */
#include "game/timeline/walking/ROOT_MovementGraphNode.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timeline/walking/ROOT_MovementGraph.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {
namespace {

/// Moves a node onto the other one's line: beside it, or above and below.
void Align(ROOT_MovementGraphNode& moved, const ROOT_MovementGraphNode& fixed, bool beside) {
    // Beside each other, the moved node takes over height and depth and keeps its x; above or
    // below, it takes over x alone.
    const Vector3 own = moved.object->transform.WorldPosition();
    const Vector3 line = fixed.object->transform.WorldPosition();
    moved.object->transform.SetWorldPosition(beside ? Vector3(own.x, line.y, line.z)
                                                    : Vector3(line.x, own.y, own.z));
}

// A node exactly on the border still counts as on that side. Diagonals and None are not checked.
bool IsOnSide(const ROOT_MovementGraphNode& node, const ROOT_MovementGraphNode& of, Direction side) {
    const Vector2 way = node.object->transform.WorldPosition() - of.object->transform.WorldPosition();
    switch (side) {
        case Direction::N: return way.y >= 0;
        case Direction::S: return way.y <= 0;
        case Direction::E: return way.x >= 0;
        case Direction::W: return way.x <= 0;
        default: return true;
    }
}

}  // namespace

DESCRIBE(ROOT_MovementGraphNode) {
    FIELDS(type, useSecondaryDirections, neighbours, transitionsToNeighbours);
}

ROOT_MovementGraphNode* ROOT_MovementGraphNode::operator[](Direction direction) const {
    const auto* const neighbour = neighbours.Find(direction);
    return neighbour ? neighbour->Get() : nullptr;
}

void ROOT_MovementGraphNode::SetNeighbour(Direction direction, ROOT_MovementGraphNode* node) {
    ROOT_MovementGraphNode* const before = (*this)[direction];
    if (direction == Direction::None || before == node) return;
    neighbours.Remove(direction);
    // Without a new node only this side is untied; the other node keeps its link back.
    if (!node) return;
    const Direction back = Opposite(direction);
    // The former neighbour may already be tied to somebody else in that direction, and that tie
    // has to stay.
    if (before && (*before)[back] == this) before->neighbours.Remove(back);
    neighbours[direction] = node;
    node->neighbours[back] = *this;
    if (type != NodeType::Corridor || node->type != NodeType::Corridor) return;
    const Vector2 way = node->object->transform.WorldPosition() - object->transform.WorldPosition();
    Align(*node, *this, std::abs(way.x) > std::abs(way.y));
}

void ROOT_MovementGraphNode::ValidateNeighbour(Direction direction) {
    ROOT_MovementGraphNode* node = this;
    while (ROOT_MovementGraphNode* const next = (*node)[direction]) {
        if (node->type == NodeType::Corridor)
            Align(*next, *node, direction != Direction::N && direction != Direction::S);
        if (!IsOnSide(*next, *node, direction)) {
            node->SetNeighbour(direction, nullptr);
            // Turning round unties the other side too. If B is the E neighbour of A but lies to
            // its left, A loses E; seen from B, A is not to the W either, so B loses its W, and
            // the walk ends at A.
            direction = Opposite(direction);
        }
        node = next;
    }
}

bool ROOT_MovementGraphNode::IsTakenFor(const ROOT_PathWalker& walker) const {
    constexpr float near = 0.5F;  // guests of this place may sit elsewhere
    // The visitor stays noted after leaving, so it only counts while this is its current node and
    // it is closer than 0.5. Nobody is in their own way.
    return visitor && visitor != &walker && visitor->Current() == this &&
           engine::Distance(visitor->object->transform.WorldPosition(), object->transform.WorldPosition()) < near;
}

ROOT_MovementGraphNode::TransitionType ROOT_MovementGraphNode::GetTransitionTypeTo(Direction direction) const {
    const TransitionType* const transition = transitionsToNeighbours.Find(direction);
    // Only exceptions need an entry; a direction without one is walked.
    return transition ? *transition : TransitionType::Normal;
}

void ROOT_MovementGraphNode::SetTransitionTypeTo(Direction direction, TransitionType transition) {
    if (direction != Direction::None) transitionsToNeighbours[direction] = transition;
}

}  // namespace Root
