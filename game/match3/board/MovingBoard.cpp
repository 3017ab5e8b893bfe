/*
 * Runs the board's large scenes as coroutines on top of the falling that PieceMovement does. At
 * the start the layers slide in, the waiting pieces drop and extra actions run; at the end the
 * pieces fall off in groups and the layers slide out. In between, a reset empties the cells and
 * refills them, either at once through TryResetBoard or with pauses through ResetShuffle. Scenes
 * that hand tweens to the pieces then wait until IsAnythingAnimated says no. The flags
 * `duringReset` and `startingSequenceFinished` keep TryResetBoard from starting inside another
 * reset or before the start is over.
 */
#include "game/match3/board/MovingBoard.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/scene/Time.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/ICoroutineAction.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardImpactingObject.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_LevelDataSheet.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(MovingBoard) {
    FIELDS(onStartSequenceStart, onPieceStartSequenceEnd, onEndSequenceBoardOut, foregroundSortingOrder);
}

namespace {

constexpr float slideWay = 15;
constexpr float slideSpeed = 10;
constexpr float dropSpeed = 2.25F;  ///< in speeds of a piece
constexpr float dropSpeedSpread = 0.75F;
constexpr float fallOffSpeed = 1.1F;  ///< the same
constexpr float pauseBetweenPowerUps = 0.05F;

bool HasEndBegun() {
    const Ref<M3_LevelFinishManager> finish = M3_Managers::LevelFinishManager();
    return finish && finish->IsGameEndInProgress();
}

}  // namespace

bool MovingBoard::IsAnythingMoving() const {
    if (M3_BoardImpactingObject::AnyBoardImpactingObjectActive()) return true;
    bool isMoving = false;
    piecesMovement.ForEach([&isMoving](const Ref<PieceMovement>& movement) {
        // Falls and destruction count here, tweens don't; those are what IsAnythingAnimated asks
        // for.
        if (movement) isMoving |= movement->IsMoving || movement->Piece()->IsBeingDestroyed;
    });
    return isMoving;
}

bool MovingBoard::IsAnythingAnimated() const {
    bool isAnimated = false;
    piecesMovement.ForEach([&isAnimated](const Ref<PieceMovement>& movement) {
        // Inactive objects are left out, so their tweens can't hold up the routines that wait for
        // this.
        if (movement && movement->object->IsActive()) isAnimated |= movement->DuringAnimation();
    });
    return isAnimated;
}

Routine MovingBoard::MoveBoard(Vector2 start, Vector2 end) const {
    const auto place = [this](Vector2 position) {
        for (const Ref<Object>& layer : {boardParent, backgroundParent, foregroundParent})
            if (layer) layer->transform.SetAnchoredPosition(position);
    };
    const Vector2 direction = (end - start).Normalized();
    // Counts the way that is left and measures back from the end, so a long frame can't overshoot.
    // With start and end alike the loop is skipped and the layers are just placed.
    for (float left = Distance(start, end); left > 0; left -= slideSpeed * engine::Time::Delta()) {
        place(end - direction * left);
        co_await NextFrame();
    }
    place(end);
}

// The start

Routine MovingBoard::StartingSequenceCoroutine() {
    startingSequenceFinished = duringReset = false;
    onStartSequenceStart.Raise();
    backgroundParent->SetActive(true);
    // The layers already stand where they belong, so this must be read before MoveBoard shifts
    // them 15 to the right.
    const Vector2 end = backgroundParent->transform.AnchoredPosition();
    // Prepare comes before the slide, Invoke only after the pieces have dropped, in
    // RunAdditionalActions.
    for (const auto& action : M3_Managers::PiecesManager()->AdditionalStartingActions)
        if (action) action->Prepare();
    isInPlace = false;
    co_await MoveBoard(end + Vector2{slideWay, 0}, end);
    isInPlace = true;
    co_await StartingSequencePiecesMovement();
    co_await RunAdditionalActions();
    M3_Managers::PieceMovementManager()->OnPostStartSequence();
    startingSequenceFinished = true;
    PostStartSequenceEnded.Raise();
}

Routine MovingBoard::RunAdditionalActions() {
    // Taking the list away leaves an empty one behind: an action runs in one start only, and
    // actions added meanwhile don't disturb the loop.
    const auto actions = std::exchange(M3_Managers::PiecesManager()->AdditionalStartingActions, {});
    for (const auto& action : actions)
        if (action) co_await action->Invoke();
}

Routine MovingBoard::StartingSequencePiecesMovement() {
    piecesMovement.ForEach([this](const Ref<PieceMovement>& movement) {
        if (movement && movement->Piece()->CanBeMoved()) DropIn(*movement);
    });
    co_await Until([this] { return !IsAnythingAnimated(); });
}

/// Down into the cell, a little too far, and back.
void MovingBoard::DropIn(PieceMovement& movement) {
    Piece& piece = *movement.Piece();
    M3_Node* node = nullptr;
    if (!piece.TryGetNode(node)) return Root::Report::Error("SpawnMovement piece doesn't have a node connected!");
    // Read before it is raised below, so that the last step can give it back.
    const std::int16_t usualOrder = piece.sortingGroup ? piece.sortingGroup->order : std::int16_t{0};
    // A piece under a foreground keeps its order, or it would be drawn over its own cover.
    if (piece.sortingGroup && !node->ForegroundExists())
        piece.sortingGroup->order = static_cast<std::int16_t>(foregroundSortingOrder + 1);

    const M3_MainConfig& config = *MainConfig();
    const Vector2 end = node->AnchoredPosition();
    const Vector2 lowest = end - Vector2{0, config.bounceAmplitude};
    const float way = Distance(piece.object->transform.AnchoredPosition(), lowest);
    engine::Sequence drop(piece.object);
    drop.Add(movement.DOPosMove(lowest, way / DropSpeed()).Then(&piece, [this, &piece] {
        onPieceStartSequenceEnd.Raise(&piece);
    }));
    drop.Add(movement.DOPosMove(end, config.bounceAmplitude / config.bounceBackPieceSpeed)
                 .Finally(&piece, [&piece, &movement, usualOrder] {
                     if (piece.sortingGroup) piece.sortingGroup->order = usualOrder;
                     movement.ResetPosition();
                 }));
    movement.Animate(drop.Start());
}

float MovingBoard::DropSpeed() {
    // With the spread this is between 1.5 and 3 times the usual speed, so the pieces of a row
    // don't all land together.
    return MainConfig()->PieceSpeed() * (dropSpeed + chance.Between(-dropSpeedSpread, dropSpeedSpread));
}

Vector2 MovingBoard::DropInOffset(const Cell& cell) {
    const M3_MainConfig& config = *MainConfig();
    const float aside = chance.Between(-config.randomHorizontalOffset, config.randomHorizontalOffset);
    const float higher = chance.Between(-config.randomVerticalOffset, config.randomVerticalOffset);
    // The bottom row gets no extra height and each row above it one spacing more: of 9 rows, the
    // one with y = 0 waits 8 spacings higher, so lower rows tend to land first.
    const int rowsBelow = BoardHeight() - 1 - cell.y;
    return {aside, engine::Camera::ScreenView().Size().y +
                       static_cast<float>(config.spacingBetweenLinesOnStart * rowsBelow) + higher};
}

// The end

Routine MovingBoard::TriggerAllPowerUps() {
    for (;;) {
        // Gathered afresh in each round, since one power-up may destroy others or bring new ones.
        // The loop ends when those left are all being destroyed already.
        std::vector<Piece*> powerUps;
        piecesMovement.ForEach([&powerUps](const Ref<PieceMovement>& movement) {
            Piece* const piece = movement ? movement->Piece() : nullptr;
            if (dynamic_cast<M3_PowerUpPiece*>(piece) && !piece->IsBeingDestroyed) powerUps.push_back(piece);
        });
        if (powerUps.empty()) break;
        chance.Pick(powerUps)->CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
        co_await Seconds(pauseBetweenPowerUps);
    }
    while (IsAnythingMoving()) co_await NextFrame();
}

Routine MovingBoard::EndGameMovementSequence() {
    co_await M3_Managers::PieceMovementManager()->OnEndGameMovementSequence();
    co_await EndingSequencePiecesMovement();
    onEndSequenceBoardOut.Raise();
    const Vector2 start = backgroundParent->transform.AnchoredPosition();
    co_await MoveBoard(start, start + Vector2{slideWay, 0});
}

Routine MovingBoard::EndingSequencePiecesMovement() {
    std::vector<Ref<PieceMovement>> left;
    piecesMovement.ForEach([&left](const Ref<PieceMovement>& movement) {
        if (movement) left.push_back(movement);
    });
    chance.Shuffle(left);
    const M3_MainConfig& config = *MainConfig();
    const std::size_t groups = static_cast<std::size_t>(std::max(config.numberOfFallingGroups, 1));
    // Rounded up, so that no piece is left over: 10 pieces in 3 groups fall as 4, 4 and 2.
    const std::size_t groupSize = (left.size() + groups - 1) / groups;
    while (!left.empty()) {
        for (std::size_t i = 0; i < groupSize && !left.empty(); ++i) {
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
engine::Tween MovingBoard::FallOff(const PieceMovement& movement, float speed) {
    const float spread = MainConfig()->randomVerticalOffset;
    // The end lies between two piece sizes and two sizes plus twice the spread under the screen's
    // edge, so no random value makes a piece stop short of it.
    const float below = 2 * SizeOfAPiece() + spread + chance.Between(-spread, spread);
    const Vector2 start = movement.object->transform.WorldPosition();
    const Vector2 end{start.x, engine::Camera::ScreenView().min.y - below};
    return engine::MoveTo(*movement.object, end, Distance(start, end) / speed);
}

// New pieces for old ones

bool MovingBoard::TryResetBoard() {
    const Ref<M3_GameplayCore> core = M3_Managers::GameplayCore();
    // Refuses during another reset, before the start is over, and while the game isn't running or
    // is ending. Nothing has changed at that point, so the caller can simply ask again later.
    if (duringReset || !startingSequenceFinished || !core || !core->IsRunning || HasEndBegun()) return false;
    duringReset = true;
    M3_Managers::PieceMovementManager()->TogglePlayerInput(false, InputBlock::Reset);
    M3_Managers::EventManager()->BoardReset.Raise();
    // Both run at once: emptied cells are free although the old pieces are still falling, so new
    // ones drop in at the same time.
    EmptyBoard(false);
    RefillBoard(false);
    Root::GameplayRoutines::StartGameplayCoroutine(*this, ResetCoroutine());
    return true;
}

Routine MovingBoard::ResetCoroutine() {
    co_await Until([this] { return !IsAnythingAnimated(); });
    duringReset = false;
    M3_Managers::PieceMovementManager()->TogglePlayerInput(true, InputBlock::Reset);
}

Routine MovingBoard::ResetShuffle(bool force) {
    const float pause = MainConfig()->pauseBetweenBoardMovementIterations;
    duringReset = true;
    co_await Seconds(pause);
    // Asked again after the next pause, as the end of the game may begin during it. Unlike
    // TryResetBoard, this routine leaves the player's input and BoardReset alone.
    if (!HasEndBegun()) EmptyBoard(force);
    co_await Seconds(pause);
    if (!HasEndBegun()) RefillBoard(force);
    co_await Seconds(pause);
    while (IsAnythingAnimated()) co_await NextFrame();
    duringReset = false;
}

void MovingBoard::EmptyBoard(bool forceDestroy) {
    const PieceConfigBase* const staying = MainConfig()->piecesThatIgnoreReset;
    for (const Ref<M3_Node>& node : ValidNodes()) {
        Piece* piece = nullptr;
        if (!node || !node->TryGetPiece(piece) || !piece->movement) continue;
        if (forceDestroy) {
            piece->InstantRemoveOfPiece();
        } else if (!node->ForegroundBlocksMovement() && !(staying && staying->ContainsOrIs(piece->TypeId))) {
            // Frees the cell now, so that RefillBoard finds it empty while the piece is still on
            // its way down.
            piece->DetachFromNode();
            const auto removal = piece->CreateDamageAction(DamageInstance(DamageType::Unfiltered));
            piece->movement->OnDestruction();
            piece->movement->Animate(
                FallOff(*piece->movement, MainConfig()->PieceSpeed() * fallOffSpeed).Finally([removal] {
                    removal->InstantRemove();
                }));
        }
    }
}

/// None for a cell that the level's table fills with what doesn't exist.
PieceTypeId MovingBoard::TypeForRefill(const M3_Node& node) {
    const std::string name = NameAt(Root::BoardCONSTANTS::BOARD_TILES_LAYER, node.Index);
    M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    PieceTypeId type;
    PieceConfig* config = nullptr;
    // An unknown name yields no type, and FillEmptyCells then leaves the cell empty.
    if (!name.empty() && !kinds.IsPieceSheetIdValid(name, type)) {
        ReportSheetError("Unknown piece type in sheets: " + name);
        return {};
    }
    // Only a kind that can move but not be swapped comes back as the table has it; other cells get
    // a random piece.
    const bool staysOnBoard = kinds.TryGetPieceConfig(type, config) && config->notSwappable && config->IsMovable();
    return staysOnBoard ? type : GetRandomPieceTypeForPosition(node.Index);
}

void MovingBoard::RefillBoard(bool force) {
    constexpr int attempts = 50;  // by force the board has to have a move, if that's possible at all
    FillEmptyCells(force);
    // Without force the loop is never entered. With it, a board without a move is thrown away and
    // filled anew up to 50 times; after that the last one stays, move or not.
    for (int i = 0; force && i < attempts && M3_Managers::GameplayCore()->PossibleMoves().empty(); ++i) {
        EmptyBoard(true);
        FillEmptyCells(true);
    }
    // Pieces drop only once the filling is settled, so this never animates the discarded ones.
    for (const Ref<M3_Node>& node : ValidNodes()) {
        Piece* piece = nullptr;
        if (node && node->TryGetPiece(piece) && piece->movement) piece->movement->MoveToNode(DropSpeed());
    }
    if (const Ref<M3_HintManager> hints = M3_Managers::HintManager()) hints->TryShowAutomaticHints();
}

void MovingBoard::FillEmptyCells(bool force) {
    Cells kept;
    for (const Ref<M3_Node>& node : ValidNodes()) {
        if (!node) continue;
        // A held piece couldn't drop, so by force it appears right in its cell, without an offset.
        const bool isHeld = node->ForegroundBlocksMovement();
        // Pieces that stay, and empty held cells without force, are kept, so RemoveMatches
        // exchanges only new ones.
        if (!node->IsEmpty() || (isHeld && !force))
            kept.Add(node->Index);
        else if (const PieceTypeId type = TypeForRefill(*node))
            SpawnNewPiece(type, *node, node->Index, isHeld ? Vector2() : DropInOffset(node->Index));
    }
    RemoveMatches(kept);
}

}  // namespace Match3
