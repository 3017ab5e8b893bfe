/*
 * Lets settings decide which kinds of pieces the bag hands out and when pieces leave the board.
 * The starting kinds are registered with the bag as a source; the other behaviours work through
 * events. Their Init checks the references that the handlers rely on and connects nothing when one
 * is missing, so a handler can use what Init has checked. When an event comes, the handler looks
 * at the board afresh, then starts or stops kinds in the bag, or sends its pieces away with
 * unfiltered damage.
 */
#include "game/match3/pieces/PieceBehaviours.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

using Root::Report;

DESCRIBE(AllowedPieceStartingSpawn) {}
DESCRIBE(SpawnOnlyIfPieceExistOnBoard) {
    FIELDS(targetPiece);
}
DESCRIBE(DestroyIfPieceNotExistOnBoard) {
    FIELDS(targetPiece, damageNodeOnSelfDestruct);
}
DESCRIBE(DestroyAndStopSpawnIfBoardFilled) {}
DESCRIBE(FlyAwayAndStopSpawnIfBoardFilled) {
    FIELDS(flyingObject, flyingTime, minDistanceFromTopScreenToTurn, maxDistanceFromTopScreenToTurn,
           minHorizontalOffsetFlyingUp, maxHorizontalOffsetFlyingUp, minHorizontalOffsetOffScreen,
           maxHorizontalOffsetOffScreen);
}

namespace {

/// Counts all that lie there, but for the one that is just going.
bool IsOnBoard(const PieceTypeId& type, const Piece* gone) {
    // A piece that is aimed at but still stands on the board counts too, since IsBeingDestroyed
    // isn't looked at here.
    return !M3_Managers::BoardManager()
                ->GetPiecesOfType([&](const Piece& piece) {
                    return piece.TypeId == type && &piece != gone && !piece.IsNotOnBoard;
                })
                .empty();
}

/// Whether the behaviour knows its pieces; else it says so.
bool HasTarget(const PieceTypeBehaviour& behaviour) {
    if (!behaviour.behaviourTarget)
        Report::InspectorError("'{0}' behaviour does not have reference to BehaviourTarget pieces configs.",
                               behaviour.Path());
    return behaviour.behaviourTarget;
}

}  // namespace

// The first pieces

void AllowedPieceStartingSpawn::InitEachLevel() {
    if (HasTarget(*this)) M3_Managers::BoardManager()->Bag().AddPiecesSourceSpawn(this);
}

bool AllowedPieceStartingSpawn::TryGetPiecesConfigs(PieceConfigBase*& piecesConfigs) {
    // The assignment is also the test: without a target the caller gets null and false.
    return (piecesConfigs = behaviourTarget);
}

// Only with another one

void SpawnOnlyIfPieceExistOnBoard::Init() {
    if (!targetPiece)
        return Report::InspectorError("'{0}' behaviour missing reference to piece that determine spawn condition",
                                      Path());
    M3_EventManager& events = *M3_Managers::EventManager();
    events.BoardInitialized.Connect(this, &SpawnOnlyIfPieceExistOnBoard::OnBoardInitialized);
    // Subscriptions are keyed by the id as it is now, so the target's TypeId must be set before
    // Init runs.
    events.PieceDestroyed.Subscribe(targetPiece->TypeId, this,
                                    &SpawnOnlyIfPieceExistOnBoard::OnTargetPieceDestroyed);
    events.PieceSpawned.Subscribe(targetPiece->TypeId, this, &SpawnOnlyIfPieceExistOnBoard::OnTargetPieceSpawned);
}

void SpawnOnlyIfPieceExistOnBoard::Count(const Piece* gone) {
    M3_BoardManager& board = *M3_Managers::BoardManager();
    // Worked out from the board at each event instead of keeping a running number, so there is no
    // count that could drift.
    const bool isThere = IsOnBoard(targetPiece->TypeId, gone);
    for (const PieceConfig* const kind : TargetKinds())
        isThere ? board.Bag().StartSpawning(kind->TypeId) : board.Bag().StopSpawning(kind->TypeId);
}

/// The first board is counted when it is whole.
void SpawnOnlyIfPieceExistOnBoard::OnTargetPieceSpawned(Piece*) {
    if (M3_Managers::GameplayCore()->IsRunning) Count(nullptr);
}

void DestroyIfPieceNotExistOnBoard::Init() {
    if (!targetPiece)
        return Report::InspectorError(
            "'{0}' behaviour do not have reference to piece that determine when pieced controlled by this behavior "
            "have to be destroyed",
            Path());
    // TargetPieces reads behaviourTarget without a check, so the handler is connected only when
    // there is one.
    if (behaviourTarget)
        M3_Managers::EventManager()->PieceDestroyed.Subscribe(
            targetPiece->TypeId, this, &DestroyIfPieceNotExistOnBoard::OnTargetPieceDestroyed);
}

void DestroyIfPieceNotExistOnBoard::OnTargetPieceDestroyed(Piece* destroyed) {
    // The destroyed piece may still be listed, so it is left out of the count. With two targets
    // left, the first to go still finds the other and nothing happens; the second finds none, and
    // the hits go out.
    if (IsOnBoard(targetPiece->TypeId, destroyed)) return;
    // PieceConfig::CanPassFilter lets this type through whatever filter the kind has.
    const DamageInstance damage(DamageType::Unfiltered);
    for (const Ref<Piece>& piece : TargetPieces()) {
        M3_Node* node = nullptr;
        // A hit on the node also reaches what shares the cell. A piece without a node is hit
        // directly, even if the flag is set.
        if (damageNodeOnSelfDestruct && piece->TryGetNode(node))
            node->CreateDamageAction(damage).Invoke();
        else
            piece->CreateDamageAction(damage)->Invoke();
    }
}

// Until the background is filled

void DestroyAndStopSpawnIfBoardFilled::Init() {
    if (HasTarget(*this))
        M3_Managers::EventManager()->BoardFilledBackground.Connect(
            this, &DestroyAndStopSpawnIfBoardFilled::OnBoardFilledBackground);
}

void DestroyAndStopSpawnIfBoardFilled::OnBoardFilledBackground() {
    // Stopped before the loop, so these kinds are already out when the hits begin to free cells.
    StopSpawning();
    for (const Ref<Piece>& piece : TargetPieces())
        piece->CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
}

void FlyAwayAndStopSpawnIfBoardFilled::Init() {
    if (HasTarget(*this))
        M3_Managers::EventManager()->BoardFilledBackground.Connect(
            this, &FlyAwayAndStopSpawnIfBoardFilled::OnBoardFilledBackground);
}

void FlyAwayAndStopSpawnIfBoardFilled::OnBoardFilledBackground() {
    StopSpawning();
    for (const Ref<Piece>& piece : TargetPieces()) {
        // Read first, because the piece is taken off its node and removed before the flying object
        // starts from this place.
        const Vector2 place = piece->object->transform.WorldPosition();
        piece->DetachFromNodeAndMove();
        piece->CreateDamageAction(DamageInstance(DamageType::Unfiltered))->InstantRemove();
        Fly(place);
    }
}

// Flies in two legs, up to a turning point and then off the top. Both offsets go to the same side
// and add up, so with the default settings it ends 4 to 9 units aside. From x = 2 to the left,
// with offsets 2 and 4 and a turn of 0.2, it turns at x = 0 at 0.8 of the screen's height and ends
// at x = -4 at 1.2.
void FlyAwayAndStopSpawnIfBoardFilled::Fly(Vector2 from) const {
    constexpr float aboveScreen = 1.2F;  // of its height
    Object* const flying = flyingObject.Copy();
    const engine::Camera* const camera = engine::Camera::Main();
    if (!flying || !camera) return;
    engine::Random& chance = engine::Random::Shared();
    const bool fliesLeft = chance.Chance(0.5F);
    const float side = fliesLeft ? -1.0F : 1.0F;
    const Vector2 scale = flying->transform.Scale();
    flying->transform.SetWorldPosition(from);
    // A negative x scale mirrors the object when it flies left; to the right it keeps the
    // template's look.
    flying->transform.SetScale({scale.x * side, scale.y});
    const auto heightOf = [camera](float share) { return camera->ViewportToWorld({0, share}).y; };
    const float turn = chance.Between(minDistanceFromTopScreenToTurn, maxDistanceFromTopScreenToTurn);
    const float up = from.x + side * chance.Between(minHorizontalOffsetFlyingUp, maxHorizontalOffsetFlyingUp);
    const float off = up + side * chance.Between(minHorizontalOffsetOffScreen, maxHorizontalOffsetOffScreen);
    engine::MoveAlong(*flying, {{up, heightOf(1 - turn)}, {off, heightOf(aboveScreen)}}, flyingTime)
        .Then([flying = Ref(flying)] { flying->Destroy(); });
}

}  // namespace Match3
