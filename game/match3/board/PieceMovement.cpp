/*
 * Moves one piece, in one of three ways. While IsMoving is set it falls: MovementUpdate brings it
 * towards `nodePosition` with growing speed and lets LookForTarget hand it the next free cell,
 * until StopMovement reports rest. Otherwise a tween from Animate or the finger through FollowPos
 * may move it. Falling has priority: StartMovement ends both others, and Animate, MoveToNode and
 * FollowPos are turned away while it lasts.
 */
#include "game/match3/board/PieceMovement.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/mechanics/board/BoardBordersController.h"

namespace Match3 {

DESCRIBE(PieceMovement) {
    FIELDS(onMovementStop, AutoMovementBlocked, IsMoving);
}

namespace {

// In cells
constexpr float closestToPieceBelow = 0.75F;
constexpr float arrivalTolerance = 0.0001F;
constexpr float lookoutDistance = 0.4F;  ///< above its cell a piece already looks for the next one

constexpr float followingTime = 0.1F;  ///< in seconds, behind the finger

bool IsFalling(const M3_Node& node) {
    Piece* piece = nullptr;
    return node.TryGetPiece(piece) && piece->IsMoving();
}

}  // namespace

void PieceMovement::StaticInit(const Mechanics::BoardPlaceholderData& currentBoardData) {
    // A size of zero or less is refused and the old values stay, since DOPosMove divides by it.
    if (currentBoardData.SizeOfPiece <= 0) return Root::Report::CodeError("Board data not found!");
    sizeOfPiece = currentBoardData.SizeOfPiece;
    distanceBetweenPieces = currentBoardData.DistanceBetweenPieces;
}

void PieceMovement::Init(Match3::Piece& newPiece) {
    piece = newPiece;
}

Vector2 PieceMovement::Position() const {
    return object->transform.AnchoredPosition();
}

void PieceMovement::ResetPosition() {
    // Sets only the target, not the object. With a size of 100 and a distance of 10, cell (2, 3)
    // gives (210, -310): rows go down.
    const Cell cell = piece->Index();
    nodePosition = {distanceBetweenPieces + sizeOfPiece * static_cast<float>(cell.x),
                    -distanceBetweenPieces - sizeOfPiece * static_cast<float>(cell.y)};
}

bool PieceMovement::MovementBlockedByFore() const {
    return piece->MovementBlockedByFore();
}

// Falling

void PieceMovement::OnSpawned() {
    OnAnimationFailure();
    StopFollowing();
    currentSpeed = 0;
    AutoMovementBlocked = false;
    // A piece that is spawned again may still listen to its former foreground, which could
    // otherwise release it at the wrong time.
    if (blocker) blocker->OnUnblock.Disconnect(this, &PieceMovement::Unblock);
    blocker = nullptr;

    M3_Node* node = nullptr;
    M3_ForegroundNode* before = nullptr;
    if (!piece->TryGetNode(node) || !node->ForegroundBlocksMovement() || !node->TryGetForegroundNode(before))
        return;
    AutoMovementBlocked = true;
    blocker = before;
    before->OnUnblock.Connect(this, &PieceMovement::Unblock);
}

void PieceMovement::Unblock() {
    if (blocker) blocker->OnUnblock.Disconnect(this, &PieceMovement::Unblock);
    blocker = nullptr;
    // The piece may have left the board while it was held.
    if (piece->IsNotOnBoard) return;
    AutoMovementBlocked = false;
    StartMovement();
}

void PieceMovement::StartMovement() {
    if (AutoMovementBlocked || IsMoving) return;
    OnAnimationFailure();
    StopFollowing();
    currentSpeed = 0;
    IsMoving = true;
    M3_Managers::BoardManager()->OnPieceMovementStart(piece);
}

void PieceMovement::StopMovement() {
    // Cleared before the events, so that a listener can start the piece again; StartMovement turns
    // away one that is moving.
    IsMoving = false;
    currentSpeed = 0;
    onMovementStop.Raise();
    OnTargetReached.Raise();
    M3_Managers::PieceMovementManager()->OnPieceMovementStop(*piece);
}

void PieceMovement::SetSpeed(float speed) {
    currentSpeed = std::clamp(speed, 0.0F, M3_MainConfig::Current()->MaxPieceSpeed());
}

void PieceMovement::MovementUpdate() {
    if (DuringMovementAnimation() || piece->IsBeingDestroyed) return;
    // The next cell is sought before this one is reached, less than 40 above it at a size of 100,
    // so a long fall goes on without a stop and keeps its speed.
    const bool looksOut = Position().y - nodePosition.y < lookoutDistance * sizeOfPiece;
    if (looksOut && IsMoving && !AutoMovementBlocked && LookForTarget()) return StopMovement();
    if (MovePieceTo(nodePosition, currentSpeed)) return;

    const M3_MainConfig& config = *M3_MainConfig::Current();
    currentSpeed =
        std::min(currentSpeed + config.PieceAcceleration() * engine::Time::Delta(), config.MaxPieceSpeed());
    M3_Node* node = nullptr;
    Match3::Piece* below = nullptr;
    if (piece->TryGetNode(node) && node->TryGetBottomNeighbour(node) && node->TryGetPiece(below)) KeepAbove(*below);
}

bool PieceMovement::MovePieceTo(Vector2 target, float speed) {
    const Vector2 position = Position();
    const float distance = Distance(position, target);
    const float step = speed * engine::Time::Delta();
    // A step that would reach or pass the target ends on it: with 10 left and a step of 12 the
    // piece arrives, with 30 left it goes 0.4 of the way. The division below therefore never meets
    // a distance of zero.
    const bool hasArrived = distance - step <= arrivalTolerance * sizeOfPiece;
    const Vector2 next = hasArrived ? target : position + (target - position) * (step / distance);
    if (next != position) object->transform.SetAnchoredPosition(next);
    return hasArrived;
}

void PieceMovement::KeepAbove(const Match3::Piece& below) {
    const Vector2 position = Position();
    // With a size of 100 and the lower piece at -200, this one isn't let below -125.
    const float lowest = below.object->transform.AnchoredPosition().y + closestToPieceBelow * sizeOfPiece;
    if (!below.IsBeingDestroyed && position.y < lowest) object->transform.SetAnchoredPosition({position.x, lowest});
}

PieceMovement::Ways PieceMovement::FindWays(const M3_Node& node) const {
    M3_Node* below = nullptr;
    if (node.TryGetBottomNeighbour(below) && !below->ForegroundBlocksMovement()) {
        // Straight down counts as left and right at once, so LookForTarget has nothing to choose
        // between.
        if (below->IsEmpty()) return {below, below};
        if (IsFalling(*below)) return {.mustWait = true};
    }
    Ways ways;
    if (!piece->CanMoveDiagonally()) return ways;
    const auto look = [&](M3_Node* aside, M3_Node*& way) {
        if (!aside || aside->ForegroundBlocksMovement()) return;
        // One falling neighbour makes the piece wait, even if the other side is free.
        if (IsFalling(*aside)) ways.mustWait = true;
        if (aside->IsEmpty() && !aside->WillBeFilledSoon()) way = aside;
    };
    M3_Node* aside = nullptr;
    node.TryGetBottomLeftNeighbour(aside);
    look(aside, ways.left);
    node.TryGetBottomRightNeighbour(aside);
    look(aside, ways.right);
    return ways;
}

// True means that the piece has come to rest. Taking a new cell and waiting for a falling
// neighbour both give false, so it stays in motion.
bool PieceMovement::LookForTarget() {
    M3_Node* node = nullptr;
    if (!piece->TryGetNode(node)) return false;
    const Ways ways = FindWays(*node);
    if (ways.mustWait) return false;
    M3_Node* target = ways.left ? ways.left : ways.right;
    if (ways.left && ways.right && ways.left != ways.right && M3_Managers::BoardManager()->Chance().Below(2) == 0)
        target = ways.right;
    if (!target || !target->CanBeFilled()) return Position().y - nodePosition.y <= arrivalTolerance * sizeOfPiece;
    M3_Managers::PieceMovementManager()->MovePieceToFill(node->Index);
    target->SetPiece(piece);
    return false;
}

bool PieceMovement::HasWay() const {
    M3_Node* node = nullptr;
    if (IsMoving || AutoMovementBlocked || !piece->TryGetNode(node)) return false;
    const Ways ways = FindWays(*node);
    return (ways.left && ways.left->CanBeFilled()) || (ways.right && ways.right->CanBeFilled());
}

bool PieceMovement::CanBeMatchedWhileFalling() const {
    M3_Node* node = nullptr;
    return Position().y - nodePosition.y <= distanceBetweenPieces / 2 && piece->TryGetNode(node) &&
           !FindWays(*node).mustWait;
}

// Moves that others make

void PieceMovement::MoveToNode(float speed) {
    if (IsMoving) return;
    // Zero or less stands for the usual speed, so the division never uses such a value from the
    // caller.
    const float usedSpeed = speed > 0 ? speed : M3_MainConfig::Current()->PieceSpeed();
    Animate(DOPosMove(nodePosition, Distance(Position(), nodePosition) / usedSpeed).Then(this, [this] {
        OnTargetReached.Raise();
    }));
}

/// In cells, whose size may change on the way, with the window's.
engine::Tween PieceMovement::DOPosMove(Vector2 end, float duration) const {
    // Read at the first step, not when the tween is made: DropIn builds both of its tweens
    // together, and the second has to start where the first ended.
    std::optional<Vector2> start;
    return engine::Change(*object, 0, 1, duration, [this, start, end = end / sizeOfPiece](float share) mutable {
        if (!start) start = Position() / sizeOfPiece;
        object->transform.SetAnchoredPosition(Lerp(*start, end, share) * sizeOfPiece);
    });
}

void PieceMovement::Animate(engine::Tween tween) {
    if (IsMoving) return tween.Kill();
    StopFollowing();
    // The new tween is stored before the old one is killed, so whatever that sets off already
    // finds the new one.
    std::exchange(animation, tween).Kill();
}

void PieceMovement::OnAnimationFailure() {
    std::exchange(animation, {}).Kill();
}

// The finger

void PieceMovement::FollowPos(Vector2 position) {
    if (IsMoving || !isFollowing) return;
    // A spring that comes to rest as soon as it can without swinging over
    const float seconds = engine::Time::Delta();
    const float stiffness = 2 / followingTime;
    const float decay = std::exp(-stiffness * seconds);
    const Vector2 away = Position() - position;
    // With a frame of 0.05 seconds, stiffness times time is 1 and decay about 0.37. A piece at
    // rest 100 away gets a drift of 100 and ends about 74 away.
    const Vector2 drift = (velocity + away * stiffness) * seconds;
    velocity = (velocity - drift * stiffness) * decay;
    object->transform.SetAnchoredPosition(position + (away + drift) * decay);
}

}  // namespace Match3
