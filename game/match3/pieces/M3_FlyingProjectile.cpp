/*
 * Sends a projectile to a cell of its own choosing and damages that cell on arrival. Started leads
 * to FindTarget, which asks the side objectives for targets and else takes a random cell; either
 * way FlyTo stores the choice and starts the path, whose end calls Hit. In flight, Update searches
 * again once a target given by an objective stops being valid. Projectiles keep no common list:
 * they see one another's targetNode through CountAimedAt, so the target has to be stored as soon
 * as it is chosen.
 */
#include "game/match3/pieces/M3_FlyingProjectile.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/scene/Time.h"
#include "game/match3/board/M3_BoardImpactingObject.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/pieces/M3_TurnLimitChangerPiece.h"
#include "game/ui/level/ROOT_Objective.h"

namespace Match3 {

// Created, FlyTo and Update use graphicTransform without a check, so it must be connected.
DESCRIBE(M3_FlyingProjectile) {
    NEEDS(graphicTransform);
    FIELDS(flyDuration, maxScaleDuringAnimation, multiplierForMaxHeightOfTrajectory, fallTimeFactor,
           enableRotationToTarget, angleOffset, rotationSpeed);
}

void M3_FlyingProjectile::Created() {
    // Read once, before a flight changes the picture: later flights start from this rotation and
    // come down to this scale.
    originalScale = graphicTransform->transform.Scale().x;
    originalRotation = graphicTransform->transform.Rotation();
    object->Add<M3_BoardImpactingObject>();  // its move isn't over before it comes down
}

void M3_FlyingProjectile::Disabled() {
    flight.Kill();
    object->Destroy();
}

// The target

int M3_FlyingProjectile::CountAimedAt(const M3_Node& node) {
    return static_cast<int>(
        std::ranges::count_if(engine::FindAll<M3_FlyingProjectile>(),
                              [&node](const M3_FlyingProjectile* one) { return one->TargetNode() == &node; }));
}

// Objectives are tried in their order: the first open one with a free target wins, and later ones
// aren't asked.
void M3_FlyingProjectile::FindTarget() {
    if (const Ref<M3_ObjectivesManager> objectives = M3_Managers::ObjectivesManager())
        for (Root::ROOT_Objective* const objective : objectives->SideObjectives()) {
            auto* const source = dynamic_cast<IBoardDamageTargetsSource*>(objective);
            if (source && !objective->IsComplete() && TryFindTargetOf(*source)) return;
        }
    // No source goes along with a random cell, so Update doesn't test whether it is still valid.
    FlyTo(FindAnyTarget(), nullptr);
}

/// What nothing else can hit comes first, then what lies near a corner.
bool M3_FlyingProjectile::TryFindTargetOf(IBoardDamageTargetsSource& source) {
    std::vector<DamageTarget> targets = source.GetTargets(DamageInstance(DamageType::PowerUp), true);
    // Durability 2 with one projectile on its way leaves room for this one; with two the target
    // drops out.
    std::erase_if(targets, [](const DamageTarget& target) {
        return !target.TargetNode || CountAimedAt(*target.TargetNode) >= target.Durability;
    });
    const auto isOnlyForThis = &DamageTarget::CanOnlyBeHitBySelectedDamageType;
    // Narrows the list only if something remains, so this step can't empty it.
    if (std::ranges::any_of(targets, isOnlyForThis)) std::erase_if(targets, std::not_fn(isOnlyForThis));
    if (targets.empty()) return false;

    const M3_BoardManager& board = *M3_Managers::BoardManager();
    // Steps to the nearest corner: on a board of 8 by 8 the cell (1, 6) gives min(1, 6) + min(6,
    // 1) = 2. Equal distances go to the lower y, then the lower x, so the choice doesn't hang on
    // the order of the list.
    const auto wayToCorner = [&board](const DamageTarget& target) {
        const Cell cell = target.TargetNode->Index;
        const int way =
            std::min(cell.x, board.BoardWidth() - 1 - cell.x) + std::min(cell.y, board.BoardHeight() - 1 - cell.y);
        return std::tuple(way, cell.y, cell.x);
    };
    FlyTo(std::ranges::min_element(targets, {}, wayToCorner)->TargetNode, &source);
    return true;
}

M3_Node* M3_FlyingProjectile::FindAnyTarget() const {
    const DamageInstance damage(DamageType::PowerUp);
    M3_BoardManager& board = *M3_Managers::BoardManager();
    using Nodes = std::vector<Ref<M3_Node>>;
    // Power-ups and pieces that can't take this damage go into none of these lists.
    Nodes withTurns, usual, empty;
    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        ForegroundPiece* cover = nullptr;
        Piece* piece = nullptr;
        if (!node || CountAimedAt(*node) > 0 || (node->TryGetForegroundPiece(cover) && !cover->CanReceive(damage)))
            continue;
        if (!node->TryGetPiece(piece))
            empty.push_back(node);
        else if (piece->CanReceive(damage) && !dynamic_cast<M3_PowerUpPiece*>(piece))
            (dynamic_cast<M3_TurnLimitChangerPiece*>(piece) ? withTurns : usual).push_back(node);
    }
    // The first list that isn't empty decides. The whole board comes last and skips the tests
    // above, so there is still a cell to fly to when the others are ruled out.
    for (const Nodes& nodes : {withTurns, usual, empty, board.ValidNodes()})
        if (!nodes.empty()) return board.Chance().Pick(nodes);
    return nullptr;
}

// The flight

std::vector<Vector2> M3_FlyingProjectile::ArchTo(Vector2 end) const {
    const Vector2 start = object->transform.AnchoredPosition();
    const float way = end.x - start.x;
    const float height =
        way == 0 ? (end.y - start.y) / 2
                 : std::max(start.y, end.y) + std::sqrt(std::abs(way)) * multiplierForMaxHeightOfTrajectory;
    // The climb blends from the start's height to the top, the descent from the top to the end's
    // height. From (0, 0) to (4, 2) with a multiplier of 0.3 the top is 2 + 2 * 0.3 = 2.6, at x =
    // 2, and the first point is (0.6, 1.3).
    const auto up = [&](float across, float share) {
        return Vector2{start.x + across * way, std::lerp(start.y, height, share)};
    };
    const auto down = [&](float across, float share) {
        return Vector2{start.x + across * way, std::lerp(end.y, height, share)};
    };
    return {up(0.15F, 0.5F), up(0.35F, 0.85F), up(0.5F, 1), down(0.65F, 0.85F), down(0.85F, 0.5F), end};
}

void M3_FlyingProjectile::FlyTo(M3_Node* node, IBoardDamageTargetsSource* source) {
    targetNode = node;
    targetSource = source;
    fallingDown = false;
    if (!node) return object->Destroy();
    const Vector2 start = object->transform.AnchoredPosition();
    const Vector2 end = M3_Managers::BoardManager()->GetPositionFromPoint(node->Index);
    const std::vector<Vector2> points = ArchTo(end);
    std::vector<float> lengths;
    for (std::size_t i = 0; i < points.size(); ++i)
        lengths.push_back(Distance(i > 0 ? points[i - 1] : start, points[i]));
    // The first three legs are the rise. If ArchTo gets another number of points, this and the
    // loop below must change with it.
    const auto top = lengths.begin() + 3;
    // The lower bound avoids a division by zero when a part has no length.
    const float rise = std::max(std::accumulate(lengths.begin(), top, 0.F), 0.001F);
    const float fall = std::max(std::accumulate(top, lengths.end(), 0.F), 0.001F);
    // With parts of equal length, a duration of 1 and a factor of 0.7 the fall takes 0.35 and the
    // rise the other 0.65, so the total stays flyDuration.
    const float fallTime = fall / (rise + fall) * flyDuration * fallTimeFactor;
    const float riseTime = flyDuration - fallTime;

    // After a new search the earlier path may still run; without this, two paths would move the
    // object at once.
    flight.Kill();
    graphicTransform->transform.SetRotation(originalRotation);
    const Vector2 scale = object->transform.Scale();
    // Mirrored when it flies to the right; abs makes the result independent of an earlier flight.
    object->transform.SetScale({end.x >= start.x ? -std::abs(scale.x) : std::abs(scale.x), scale.y});
    engine::Sequence sequence(this);
    for (std::size_t i = 0; i < points.size(); ++i) {
        // Time shared out by length gives one even speed on the way up and another on the way
        // down.
        const float seconds = lengths[i] * (i < 3 ? riseTime / rise : fallTime / fall);
        sequence.Add(engine::MoveAnchoredTo(*object, points[i], seconds).With(engine::Ease::Linear));
    }
    flight = sequence.Start().Then(this, &M3_FlyingProjectile::Hit);
    engine::Sequence(this)
        .Add(engine::ScaleTo(*graphicTransform, originalScale * maxScaleDuringAnimation, riseTime))
        .Call([this] { fallingDown = true; })
        .Add(engine::ScaleTo(*graphicTransform, originalScale, fallTime))
        .Start();
}

void M3_FlyingProjectile::Update() {
    if (targetSource && (!targetNode || !targetSource->IsValidTarget(*targetNode))) return FindTarget();
    if (!fallingDown || !enableRotationToTarget || !targetNode) return;
    constexpr float degrees = 180 / std::numbers::pi_v<float>;
    const Vector2 way = targetNode->AnchoredPosition() - object->transform.AnchoredPosition();
    // Measured as if the target lay to the left and negated for the right, to go with the
    // mirroring in FlyTo. For a way of (1, -1) that is -135 * -1 + 180 = 315.
    const float wanted = std::atan2(way.y, -std::abs(way.x)) * (way.x >= 0 ? -degrees : degrees) + angleOffset;
    engine::Transform& picture = graphicTransform->transform;
    // Takes the short way round: from 0 to 315 it turns by -45.
    const float turn = std::remainder(wanted - picture.Rotation(), 360.F);
    // The share is capped at 1, so a long frame doesn't overshoot the wanted angle.
    picture.SetRotation(picture.Rotation() + turn * std::min(engine::Time::Delta() * rotationSpeed, 1.F));
}

void M3_FlyingProjectile::Hit() {
    // Update doesn't replace a random target whose node has gone, so the node may be null here;
    // then it ends without a hit.
    if (targetNode) targetNode->CreateDamageAction(DamageInstance(DamageType::PowerUp)).Invoke();
    object->Destroy();
}

}  // namespace Match3
