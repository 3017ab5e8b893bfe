/*
 * Gathers the cells that lie in each front's direction, then hits them as the effects fly past.
 * GatherNodes fills the shared blast and times each effect to the length of its way; DamageNodes
 * plays the effects and hands over to Sweep, which widens the radius until the blast is empty.
 * Derived classes steer this through Fronts(), which builds new values at each call, so a radius
 * lives only in Sweep's own copy.
 */
#include "game/match3/pieces/DirectionDestroyPieceBase.h"

#include <algorithm>
#include <cstdlib>

#include "engine/data/Describe.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Object.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Blast.h"

namespace Match3 {

DESCRIBE(DirectionDestroyPieceBase) {
    FIELDS(range, destructionParticleSystem);
}
DESCRIBE(M3_CrossDirectionDestroyPiece) {
    FIELDS(upParticleSystem, rightParticleSystem, leftParticleSystem);
}
DESCRIBE(M3_DoubleDirectionDestroyPiece) {
    FIELDS(oppositeParticleSystem, verticalOrientation, delayBetweenSides);
}

int DirectionDestroyPieceBase::Reach() const {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    // The longer side spans the board from any cell: 9 on a board of 9 by 7.
    return range > 0 ? range : std::max(board.BoardWidth(), board.BoardHeight());
}

Routine DirectionDestroyPieceBase::GatherNodes(std::shared_ptr<Blast> toDestroy) {
    for (const Front& front : Fronts()) {
        const Nodes nodes = GetHitNodesForDirection(front.direction);
        SetUpParticleSystem(front, nodes);
        toDestroy->AddRange(nodes);
    }
    co_return;
}

void DirectionDestroyPieceBase::SetUpParticleSystem(const Front& front, const Nodes& nodes) const {
    if (!front.effect || front.effect->startSpeed.x <= 0) return;
    // One of the two parts is zero on a row or column, so their sum gives the distance. Four cells
    // at speed 10 last (4 + 1) / 10 = 0.5 seconds; without cells the effect still flies for one.
    const Cell way = nodes.empty() ? Cell{} : nodes.back()->Index - index;
    const float seconds = static_cast<float>(std::abs(way.x + way.y) + 1) / front.effect->startSpeed.x;
    front.effect->lifetime = {seconds, seconds};
    front.effect->delay = front.delay;
}

Routine DirectionDestroyPieceBase::DamageNodes(std::shared_ptr<Blast> toDestroy) {
    for (const Front& front : Fronts())
        if (front.effect) front.effect->Play();
    OnDestructionStart();
    co_await Sweep(toDestroy);
}

// Ends only when the blast is empty, so each gathered cell must lie ahead of some front.
Routine DirectionDestroyPieceBase::Sweep(std::shared_ptr<Blast> toDestroy) {
    const Cell origin = index;
    std::vector<Front> fronts = Fronts();
    while (!toDestroy->IsEmpty()) {
        co_await engine::EndOfFrame();
        std::ranges::for_each(fronts, CalculateRadius);
        toDestroy->Destroy([&](const M3_Node& node) {
            const Cell way = node.Index - origin;
            return std::ranges::any_of(fronts, [&way](const Front& front) {
                // The product counts cells along the front and is negative behind it. The piece's
                // own cell gives 0 and is not hit here.
                const int distance = way.x * front.direction.x + way.y * front.direction.y;
                return distance > 0 && static_cast<float>(distance) < front.radius;
            });
        });
    }
}

void DirectionDestroyPieceBase::CalculateRadius(Front& front) {
    const engine::Particles* const effect = front.effect;
    // Without a living effect the front goes on by one cell a frame, so the rest is still hit.
    // From 0, the first frame reaches nothing, as 1 < 1 fails; the second hits the neighbour.
    front.radius = effect && effect->IsAlive()
                       ? effect->object->transform.FromWorld(effect->FirstPosition()).Length()
                       : front.radius + 1;
}

std::vector<DirectionDestroyPieceBase::Front> M3_CrossDirectionDestroyPiece::Fronts() const {
    // Rows count downwards, so {0, 1} is the way down.
    return {{.direction = {0, 1}, .effect = destructionParticleSystem},
            {.direction = {1, 0}, .effect = rightParticleSystem},
            {.direction = {0, -1}, .effect = upParticleSystem},
            {.direction = {-1, 0}, .effect = leftParticleSystem}};
}

std::vector<DirectionDestroyPieceBase::Front> M3_DoubleDirectionDestroyPiece::Fronts() const {
    const Cell direction = verticalOrientation ? Cell{0, 1} : Cell{1, 0};
    // The delay belongs to the effect: a side that has none starts at once.
    return {{.direction = direction, .effect = destructionParticleSystem},
            {.direction = Cell{} - direction, .effect = oppositeParticleSystem, .delay = delayBetweenSides}};
}

}  // namespace Match3
