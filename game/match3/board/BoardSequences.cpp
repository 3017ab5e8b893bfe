/*
 * Runs the movements of the whole board: sliding in while the pieces drop into place, exchanging
 * the pieces during play, setting off the remaining power-ups, and sliding out at the end. The
 * routines start animations through PieceMovement and then wait until IsAnythingAnimated says no.
 * The flags startingSequenceFinished and duringReset keep the phases apart, as TryResetBoard
 * refuses before the start is done or while a reset is under way. FallOff serves both the reset
 * and the end, DropSpeed both the start and the refill.
 */
#include "game/match3/board/BoardSequences.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/ICoroutineAction.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Match3 {

namespace {

constexpr float slideWay = 15;
constexpr float slideSpeed = 10;
constexpr float dropSpeed = 2.25F;  ///< in speeds of a piece
constexpr float dropSpeedSpread = 0.75F;
constexpr float fallOffSpeed = 1.1F;  ///< the same
constexpr float pauseBetweenPowerUps = 0.05F;

}  // namespace

bool BoardSequences::IsAnythingAnimated() const {
    bool isAnimated = false;
    // Pieces whose object is inactive are left out, so they can't hold up the routines that wait
    // for this.
    board.PiecesMovement().ForEach([&isAnimated](const Ref<PieceMovement>& movement) {
        if (movement && movement->object->IsActive()) isAnimated |= movement->DuringAnimation();
    });
    return isAnimated;
}

Routine BoardSequences::MoveBoard(Vector2 start, Vector2 end) const {
    const auto place = [this](Vector2 position) {
        for (const Ref<Object>& layer : {board.boardParent, board.backgroundParent, board.foregroundParent})
            if (layer) layer->transform.SetAnchoredPosition(position);
    };
    const Vector2 direction = (end - start).Normalized();
    // Counts down the way that is left. The last step may overshoot, so the end is set exactly
    // after the loop. With 15 to go at 10 a second it takes about 1.5 seconds.
    for (float left = Distance(start, end); left > 0; left -= slideSpeed * engine::Time::Delta()) {
        place(end - direction * left);
        co_await NextFrame();
    }
    place(end);
}

// The start

Routine BoardSequences::StartingSequenceCoroutine() {
    startingSequenceFinished = duringReset = false;
    board.onStartSequenceStart.Raise();
    board.backgroundParent->SetActive(true);
    const Vector2 end = board.backgroundParent->transform.AnchoredPosition();
    // Taken at once: who leaves before they are done leaves nothing of this board to the next.
    const auto actions = std::exchange(M3_Managers::PiecesManager()->AdditionalStartingActions, {});
    // All are prepared before the board slides in, but invoked one after another only when the
    // pieces have landed.
    for (const auto& action : actions)
        if (action) action->Prepare();
    isInPlace = false;
    co_await MoveBoard(end + Vector2{slideWay, 0}, end);
    board.SetBoardOnCenter();  // the window may have got another shape meanwhile
    isInPlace = true;
    co_await StartingSequencePiecesMovement();
    for (const auto& action : actions)
        if (action) co_await action->Invoke();
    // Runs before the flag is set, so a reset asked for in here is still refused by TryResetBoard.
    M3_Managers::PieceMovementManager()->OnPostStartSequence();
    startingSequenceFinished = true;
    board.PostStartSequenceEnded.Raise();
}

Routine BoardSequences::StartingSequencePiecesMovement() const {
    board.PiecesMovement().ForEach([this](const Ref<PieceMovement>& movement) {
        if (movement && movement->Piece()->CanBeMoved()) DropIn(*movement);
    });
    co_await Until([this] { return !IsAnythingAnimated(); });
}

/// Down into the cell, a little too far, and back.
void BoardSequences::DropIn(PieceMovement& movement) const {
    Piece& piece = *movement.Piece();
    M3_Node* node = nullptr;
    if (!piece.TryGetNode(node)) return Root::Report::Error("SpawnMovement piece doesn't have a node connected!");
    // Kept to be put back after the drop. Meanwhile the piece is drawn above the foreground layer,
    // unless its own cell has a cover.
    const std::int16_t usualOrder = piece.sortingGroup ? piece.sortingGroup->order : std::int16_t{0};
    if (piece.sortingGroup && !node->ForegroundExists())
        piece.sortingGroup->order = static_cast<std::int16_t>(board.foregroundSortingOrder + 1);

    const M3_MainConfig& config = *M3_MainConfig::Current();
    const Vector2 end = node->AnchoredPosition();
    // The first move goes bounceAmplitude below the cell, the second brings the piece back up. The
    // event is raised at the lowest point, before the bounce; order and position are settled after
    // it.
    const Vector2 lowest = end - Vector2{0, config.bounceAmplitude};
    const float way = Distance(piece.object->transform.AnchoredPosition(), lowest);
    engine::Sequence drop(piece.object);
    drop.Add(movement.DOPosMove(lowest, way / DropSpeed()).Then(&piece, [this, &piece] {
        board.onPieceStartSequenceEnd.Raise(&piece);
    }));
    drop.Add(movement.DOPosMove(end, config.bounceAmplitude / config.bounceBackPieceSpeed)
                 .Finally(&piece, [&piece, &movement, usualOrder] {
                     if (piece.sortingGroup) piece.sortingGroup->order = usualOrder;
                     movement.ResetPosition();
                 }));
    movement.Animate(drop.Start());
}

// Drawn anew for each call: 2.25 plus or minus 0.75, so between 1.5 and 3 times the speed of a
// piece. That keeps the pieces from landing in step.
float BoardSequences::DropSpeed() const {
    return M3_MainConfig::Current()->PieceSpeed() *
           (dropSpeed + board.Chance().Between(-dropSpeedSpread, dropSpeedSpread));
}

// New pieces for old ones

bool BoardSequences::TryResetBoard() {
    const Ref<M3_GameplayCore> core = M3_Managers::GameplayCore();
    if (duringReset || !startingSequenceFinished || !core || !core->IsRunning ||
        M3_LevelFinishManager::HasEndBegun() || board.IsAnythingMoving())
        return false;
    // From here until ResetCoroutine is done, the flag turns further resets away and the input
    // block holds the player back. The new pieces can come in at once, as EmptyBoard frees the
    // cells before the old ones have fallen.
    duringReset = true;
    M3_Managers::PieceMovementManager()->TogglePlayerInput(false, InputBlock::Reset);
    M3_Managers::EventManager()->BoardReset.Raise();
    EmptyBoard();
    RefillBoard(false);
    Root::GameplayRoutines::StartGameplayCoroutine(board, ResetCoroutine());
    return true;
}

Routine BoardSequences::ResetCoroutine() {
    co_await Until([this] { return !IsAnythingAnimated(); });
    // Lowered before the event, so a listener of BoardRefilled no longer finds a reset under way.
    duringReset = false;
    M3_Managers::PieceMovementManager()->TogglePlayerInput(true, InputBlock::Reset);
    M3_Managers::EventManager()->BoardRefilled.Raise();
}

// Does in steps what TryResetBoard does at once, but touches neither the input block nor the reset
// events. Whether the end has begun is asked again after a pause, as that may have changed
// meanwhile. With force, Filling empties the board instead of the method here.
Routine BoardSequences::ResetShuffle(bool force) {
    const float pause = M3_MainConfig::Current()->pauseBetweenBoardMovementIterations;
    duringReset = true;
    co_await Seconds(pause);
    if (!M3_LevelFinishManager::HasEndBegun()) force ? board.Filling().EmptyBoard() : EmptyBoard();
    co_await Seconds(pause);
    if (!M3_LevelFinishManager::HasEndBegun()) RefillBoard(force);
    co_await Seconds(pause);
    while (IsAnythingAnimated()) co_await NextFrame();
    duringReset = false;
}

void BoardSequences::EmptyBoard() const {
    const M3_MainConfig& config = *M3_MainConfig::Current();
    const PieceConfigBase* const staying = config.piecesThatIgnoreReset;
    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        Piece* piece = nullptr;
        if (!node || !node->TryGetPiece(piece) || !piece->movement || node->ForegroundBlocksMovement() ||
            (staying && staying->ContainsOrIs(piece->TypeId)))
            continue;
        // Taken off its cell first, so that a new piece can have the cell while this one is still
        // falling. The callback keeps the removal and carries it out only when the fall is over.
        piece->DetachFromNode();
        const auto removal = piece->CreateDamageAction(DamageInstance(DamageType::Unfiltered));
        piece->movement->OnDestruction();
        piece->movement->Animate(FallOff(*piece->movement, config.PieceSpeed() * fallOffSpeed).Finally([removal] {
            removal->InstantRemove();
        }));
    }
}

void BoardSequences::RefillBoard(bool force) const {
    board.Filling().RefillBoard(force);
    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        Piece* piece = nullptr;
        // This also reaches the pieces that stayed, not just the new ones.
        if (node && node->TryGetPiece(piece) && piece->movement) piece->movement->MoveToNode(DropSpeed());
    }
    if (const Ref<M3_HintManager> hints = M3_Managers::HintManager()) hints->TryShowAutomaticHints();
}

// The end

/// Those that fell in now would go off too, and make room for the next ones: a level might never end.
void BoardSequences::KeepPowerUpsOut() const {
    const M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    for (const PieceTypeId& type : kinds.UsedPiecesTypes()) {
        PieceConfig* config = nullptr;
        // A kind counts as a power-up by the class of its prefab; one without a config or prefab
        // is passed over.
        if (kinds.TryGetPieceConfig(type, config) && dynamic_cast<M3_PowerUpPiece*>(config->piecePrefab.Get()))
            board.Bag().StopSpawning(type);
    }
}

Routine BoardSequences::TriggerAllPowerUps() {
    KeepPowerUpsOut();
    for (;;) {
        // Gathered anew in each round, since setting one off can change what is left. The bare
        // pointers are used before the pause and not carried over it.
        std::vector<Piece*> powerUps;
        board.PiecesMovement().ForEach([&powerUps](const Ref<PieceMovement>& movement) {
            Piece* const piece = movement ? movement->Piece() : nullptr;
            if (dynamic_cast<M3_PowerUpPiece*>(piece) && !piece->IsBeingDestroyed) powerUps.push_back(piece);
        });
        // Pieces already being destroyed aren't gathered, which lets the list run empty while they
        // are still on the board.
        if (powerUps.empty()) break;
        board.Chance().Pick(powerUps)->CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
        co_await Seconds(pauseBetweenPowerUps);
    }
    while (board.IsAnythingMoving() || M3_Managers::PieceMovementManager()->IsBoardMoving) co_await NextFrame();
}

// The movement manager finishes first, then the pieces fall, and then the board slides out to the
// right, the side it came in from.
Routine BoardSequences::EndGameMovementSequence() {
    co_await M3_Managers::PieceMovementManager()->OnEndGameMovementSequence();
    Root::Managers::InputManager()->DeselectSelectedObjects();  // the frame would fall out with its piece
    co_await EndingSequencePiecesMovement();
    board.onEndSequenceBoardOut.Raise();
    const Vector2 start = board.backgroundParent->transform.AnchoredPosition();
    co_await MoveBoard(start, start + Vector2{slideWay, 0});
}

Routine BoardSequences::EndingSequencePiecesMovement() const {
    std::vector<Ref<PieceMovement>> left;
    board.PiecesMovement().ForEach([&left](const Ref<PieceMovement>& movement) {
        if (movement) left.push_back(movement);
    });
    board.Chance().Shuffle(left);
    const M3_MainConfig& config = *M3_MainConfig::Current();
    const std::size_t groups = static_cast<std::size_t>(std::max(config.numberOfFallingGroups, 1));
    // Rounded up, so that no piece is left over: 50 pieces in 4 groups make 13, 13, 13 and 11. Few
    // pieces may fill fewer groups: 5 make 2, 2 and 1.
    const std::size_t groupSize = (left.size() + groups - 1) / groups;
    while (!left.empty()) {
        for (std::size_t i = 0; i < groupSize && !left.empty(); ++i) {
            // Checked again below, because the piece may have gone during a pause.
            const Ref<PieceMovement> movement = left.back();
            left.pop_back();
            if (movement)
                movement->Animate(FallOff(*movement, config.fallingPiecesSpeed).With(config.fallMovementEasing));
        }
        co_await Seconds(config.timeToWaitBetweenFallingGroups);
    }
    co_await Until([this] { return !IsAnythingAnimated(); });
}

/// Down until it is out of sight.
engine::Tween BoardSequences::FallOff(const PieceMovement& movement, float speed) const {
    const float spread = M3_MainConfig::Current()->randomVerticalOffset;
    // Comes to between two sizes of a piece and that plus twice the spread: a size of 1 and a
    // spread of 0.5 give 2 to 3. The spread is added once so that the random part can't bring the
    // end closer than two sizes.
    const float below = 2 * board.SizeOfAPiece() + spread + board.Chance().Between(-spread, spread);
    const Vector2 start = movement.object->transform.WorldPosition();
    const Vector2 end{start.x, engine::Camera::ScreenView().min.y - below};
    return engine::MoveTo(*movement.object, end, Distance(start, end) / speed);
}

}  // namespace Match3
