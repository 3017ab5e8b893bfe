/*
 * Shoots a single ray, towards the swap or, without one, where it serves the side objectives best.
 * GatherNodes settles the direction and stores it in swapDirection, which Fronts and AnimatePiece
 * read afterwards, so it must run before the damage. The piece then turns that way, and only after
 * the turn does the inherited sweep begin.
 */
#include "game/match3/pieces/M3_DirectionDestroyPiece.h"

#include <algorithm>
#include <tuple>

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/pieces/DamageTarget.h"
#include "game/ui/level/ROOT_Objective.h"

namespace Match3 {

DESCRIBE(M3_DirectionDestroyPiece) {
    FIELDS(tweenAnimationSpeed);
}

std::vector<DirectionDestroyPieceBase::Front> M3_DirectionDestroyPiece::Fronts() const {
    return {{.direction = swapDirection, .effect = destructionParticleSystem}};
}

std::vector<const M3_Node*> M3_DirectionDestroyPiece::FindTargets() {
    std::vector<const M3_Node*> nodes;
    const Ref<M3_ObjectivesManager> objectives = M3_Managers::ObjectivesManager();
    if (!objectives) return nodes;
    for (Root::ROOT_Objective* const objective : objectives->SideObjectives()) {
        // Not every objective aims at cells; those that don't give null here and are skipped, as
        // are completed ones.
        auto* const source = dynamic_cast<IBoardDamageTargetsSource*>(objective);
        if (!source || objective->IsComplete()) continue;
        for (const DamageTarget& target : source->GetTargets(DamageInstance(DamageType::PowerUp), false))
            nodes.push_back(target.TargetNode);
    }
    return nodes;
}

Cell M3_DirectionDestroyPiece::ChooseDirection() const {
    if (swapDirection != Cell{}) return swapDirection;
    const std::vector<const M3_Node*> targets = FindTargets();
    std::vector<Cell> best;
    // Pairs compare by their first part, so one target, (1, 0), beats eight cells without any, (0,
    // 8).
    std::pair<std::size_t, std::size_t> most;  // targets; without any, whatever it hits
    for (const Cell& direction : M3_PieceMovementManager::OrthogonalDirections) {
        const Nodes nodes = GetHitNodesForDirection(direction);
        const auto hits = static_cast<std::size_t>(std::ranges::count_if(
            nodes, [&targets](const M3_Node* node) { return std::ranges::find(targets, node) != targets.end(); }));
        const std::pair score(hits, hits > 0 ? 0 : nodes.size());
        // Equal scores stay together in the list. The start is (0, 0), which no score is below, so
        // the list has at least one direction to pick from.
        if (score < most) continue;
        if (score > most) best.clear();
        most = score;
        best.push_back(direction);
    }
    engine::Random chance = M3_Managers::BoardManager()->Chance();  // a copy: who only asks changes nothing
    return chance.Pick(best);
}

Routine M3_DirectionDestroyPiece::GatherNodes(std::shared_ptr<Blast> toDestroy) {
    // Must be stored before the base gathers, because its Fronts() call reads it.
    swapDirection = ChooseDirection();
    return DirectionDestroyPieceBase::GatherNodes(std::move(toDestroy));
}

Routine M3_DirectionDestroyPiece::DamageNodes(std::shared_ptr<Blast> toDestroy) {
    co_await AnimatePiece();
    OnDestructionStart();  // its looks let the effect go
    co_await Sweep(toDestroy);
}

Routine M3_DirectionDestroyPiece::AnimatePiece() {
    // The piece faces right when unturned, so this way needs no animation.
    if (swapDirection == Cell{1, 0}) co_return;
    const float size = M3_Managers::BoardManager()->SizeOfAPiece();
    // Left is a mirror image, made by a negative width, not a half turn. Down, with y = 1, turns
    // by -90, and up by 90.
    const engine::Tween turn =
        swapDirection.x < 0
            ? engine::ScaleTo(*object, Vector2{-size, size}, tweenAnimationSpeed)
            : engine::TurnTo(*object, -90.0F * static_cast<float>(swapDirection.y), tweenAnimationSpeed);
    co_await Until([turn] { return turn.IsDone(); });
}

void M3_DirectionDestroyPiece::OnFinalizePieceDestruction() {
    DirectionDestroyPieceBase::OnFinalizePieceDestruction();
    // Undoes AnimatePiece, or the object would keep its turn or its negative width.
    object->transform.SetRotation(0);
    object->transform.SetScale(M3_Managers::BoardManager()->SizeOfAPiece());
}

}  // namespace Match3
