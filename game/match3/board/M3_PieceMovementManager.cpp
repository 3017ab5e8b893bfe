/*
 * Turns the finger's drags and clicks into swaps and merges, and steps the board frame by frame
 * until it rests. While a piece follows the finger, FollowMousePosition keeps newIndex and trySwap
 * current; letting go hands them to TryToSwapPieces or treats the touch as a click. A swap puts
 * the pieces into their new cells at once, and the callback of the slide deals out what follows.
 * Update moves and spawns pieces, and at rest starts TryToResetBoard, which shuffles while no move
 * is possible. Init comes first and leaves the board closed until OnPostStartSequence;
 * movementOnBoardEnabled halts Update, inputBlocks only concerns the player.
 */
#include "game/match3/board/M3_PieceMovementManager.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/pieces/PiecesMergesConfig.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Match3 {

M3_LOCATED_AS(PieceMovementManager, M3_PieceMovementManager)

DESCRIBE(M3_PieceMovementManager) {
    FIELDS(onTouchStart, onTouchStop, onPostSwapMatch, onMissMatch, IsBoardMoving, IsFollowingEnabled);
}

// The level

void M3_PieceMovementManager::Started() {
    // Counting an action as movement makes the next Update look for matches and announce the rest
    // afterwards, even if the action itself moved nothing.
    M3_Managers::EventManager()->PlayerPerformedAction.Connect(this, [this] {
        IsBoardMoving = true;
        fallenGroups = 0;
    });
}

void M3_PieceMovementManager::Init(M3_GameplayCore& core, M3_BoardManager& board) {
    gameplayCore = core;
    boardManager = board;
    mainConfig = M3_MainConfig::Current();
    ClearFollowingMousePiece();
    clickSelectedPiece = nullptr;
    // Assigning the whole set also drops blocks that were left from an earlier level. Start stays
    // in it until OnPostStartSequence.
    inputBlocks = {InputBlock::Start};
    IsBoardMoving = movementOnBoardEnabled = hasChanged = false;
    fallenGroups = 0;
}

void M3_PieceMovementManager::OnPostStartSequence() {
    movementOnBoardEnabled = true;
    TogglePlayerInput(true, InputBlock::Start);
}

Routine M3_PieceMovementManager::OnEndGameMovementSequence() {
    // Input is closed first, so that no new move can prolong the wait. Update has to keep running
    // meanwhile, which is why movementOnBoardEnabled is turned off only afterwards.
    TogglePlayerInput(false, InputBlock::End);
    co_await Until([this] { return !boardManager->IsAnythingMoving() && !IsBoardMoving; });
    movementOnBoardEnabled = false;
}

void M3_PieceMovementManager::ForceStopPiecesMovement() {
    // A check that went on running would turn movementOnBoardEnabled on again at its end.
    resetCheck.Stop();
    inputBlocks.insert(InputBlock::End);
    IsBoardMoving = movementOnBoardEnabled = false;
}

// The reasons form a set: blocking twice for one reason is undone by a single release, and
// releasing a reason that isn't there does no harm. The signal goes out on each call, changed or
// not.
void M3_PieceMovementManager::TogglePlayerInput(bool toggle, InputBlock reason) {
    if (toggle)
        inputBlocks.erase(reason);
    else
        inputBlocks.insert(reason);
    OnPlayerInputToggled.Raise(inputBlocks.empty());
}

// The board, frame by frame

void M3_PieceMovementManager::Update() {
    if (!gameplayCore || !gameplayCore->IsRunning || !movementOnBoardEnabled) return;
    FollowMousePosition();
    // A chosen piece can leave the board without the player's doing, and a later click must not
    // swap with it.
    if (clickSelectedPiece && (clickSelectedPiece->IsNotOnBoard || clickSelectedPiece->IsBeingDestroyed))
        DeselectClickSelectedPiece();
    boardManager->PiecesMovement().ForEach([](const Ref<PieceMovement>& movement) {
        if (movement && movement->Piece()->CanBeMoved()) movement->MovementUpdate();
    });
    for (const Ref<M3_Node>& spawner : boardManager->Spawners())
        if (spawner) spawner->SpawningUpdate();

    // The exchange stands on the left so that it runs in each frame; behind a true IsBoardMoving
    // it would be skipped and hasChanged would linger.
    const bool mayMatch = std::exchange(hasChanged, false) || IsBoardMoving;
    // The order matters: pieces left behind are started only when nothing moves, and matches left
    // behind are sought only when there was nothing to start either. Whatever one of them sets off
    // counts as movement.
    const bool isMoving = boardManager->IsAnythingMoving() || StartLeftBehind() || (mayMatch && MatchLeftBehind());
    // IsBoardMoving still tells of the previous frame here, so the event comes once, at the change
    // from moving to rest.
    if (!isMoving && IsBoardMoving) M3_Managers::EventManager()->BoardFinishedMoving.Raise();
    // Possible moves are looked for only after a change or a movement, and never by two routines
    // at a time.
    if (!isMoving && mayMatch && resetCheck.IsDone())
        resetCheck = Root::GameplayRoutines::StartGameplayCoroutine(*this, TryToResetBoard());
    if (!isMoving) fallenGroups = 0;
    IsBoardMoving = isMoving;
}

Routine M3_PieceMovementManager::TryToResetBoard() {
    // A level that is being decided may end without another move.
    co_await Until(
        [this] { return !inputBlocks.contains(InputBlock::Objectives) || M3_LevelFinishManager::HasEndBegun(); });
    if (boardManager->IsAnythingMoving()) co_return;  // the player was quicker
    // With maxBoardShufflesAllowed at 2, the passes 0, 1 and 2 shuffle, the last of them with true
    // as its argument, and pass 3 gives up and ends the level as lost.
    for (int shuffles = 0; !M3_LevelFinishManager::HasEndBegun() && gameplayCore->PossibleMoves().empty();
         ++shuffles) {
        // Keeps Update from moving and matching pieces while the shuffle handles them, and makes
        // InputBlocked true.
        movementOnBoardEnabled = false;
        M3_Managers::EventManager()->NoPossibleMovesOnBoard.Raise();
        if (shuffles > mainConfig->maxBoardShufflesAllowed) {
            Root::Report::Error("Issue with board resetting! No potential moves found!");
            M3_Managers::LevelFinishManager()->TriggerEndGame(false, "");
            break;
        }
        co_await boardManager->Sequences().ResetShuffle(shuffles == mainConfig->maxBoardShufflesAllowed);
    }
    // If a move was there at the first look, the loop never turned the switch off, and no
    // BoardRefilled is raised.
    const bool isRefilled = !std::exchange(movementOnBoardEnabled, true);
    if (isRefilled && !M3_LevelFinishManager::HasEndBegun()) M3_Managers::EventManager()->BoardRefilled.Raise();
}

// The finger

void M3_PieceMovementManager::OnPiecePointerDown(Piece* piece) {
    if (!piece || !gameplayCore || gameplayCore->BlockPlayerGameplayInput()) return;
    if (gameplayCore->InSelectionMode) {
        DeselectClickSelectedPiece();
        gameplayCore->SelectBoardPiece(*piece);
    } else if (piece->CanBeMovedByPlayer() && piece->movement) {
        SetFollowMousePiece(*piece->movement);
    }
}

void M3_PieceMovementManager::SetFollowMousePiece(PieceMovement& movement) {
    // A second touch doesn't take over while a piece is being dragged.
    if (followingMouseMovement) return;
    onTouchStart.Raise();
    followingMouseMovement = movement;
    mouseStartPosition = Root::ROOT_InputManager::MousePosition();
    movement.object->MoveToFront();  // over the piece that it will pass
    movement.StartFollowing();
}

void M3_PieceMovementManager::FollowMousePosition() {
    if (!followingMouseMovement || !IsFollowingEnabled) return;
    const Piece& piece = *followingMouseMovement->Piece();
    // The piece may have become immovable since it was touched; then the drag ends here without a
    // swap.
    if (!piece.CanBeMovedByPlayer()) return ResetFollowingMousePiece();

    const Vector2 way = Root::ROOT_InputManager::MousePosition() - mouseStartPosition;
    const float across = std::abs(way.x), along = std::abs(way.y);
    constexpr float tremble = 0.125F;  // of a piece: a finger that taps isn't steady
    // With pieces of 100, the finger has to go more than 12.5 along one axis before it counts as a
    // swipe.
    const bool isSwipe = std::max(across, along) > tremble * boardManager->SizeOfAPiece();
    Cell direction;
    if (isSwipe && across > along) direction = {way.x > 0 ? 1 : -1, 0};
    // Rows count downwards while the screen's y grows upwards, so an upward swipe gives -1. A tap
    // or an exact diagonal leaves direction as it is, and newIndex is then the piece's own cell.
    if (isSwipe && along > across) direction = {0, way.y > 0 ? -1 : 1};
    newIndex = piece.Index() + direction;
    const bool isPartner = IsPartner(piece, newIndex);
    // The piece's own cell can pass IsPartner as well, since a movable piece stands there, so a
    // direction is asked for too.
    trySwap = isPartner && direction != Cell{};

    constexpr float nudge = 0.2F;  // where there is nobody to swap with
    // The piece goes at most half its size towards a partner, and a fifth of that where there is
    // none. With pieces of 100 and a finger 80 to the right that makes 50 or 10.
    const float length =
        std::min(std::max(across, along), boardManager->SizeOfAPiece() / 2) * (isPartner ? 1 : nudge);
    const Vector2 offset = Vector2{static_cast<float>(direction.x), static_cast<float>(-direction.y)} * length;
    followingMouseMovement->FollowPos(boardManager->GetPositionFromPoint(piece.Index()) + offset);
}

// Decides how far a dragged piece yields and whether letting go tries a swap. An empty cell passes
// too, but TryToSwapPieces then refuses it and the piece goes home.
bool M3_PieceMovementManager::IsPartner(const Piece& piece, const Cell& cell) const {
    const M3_Node* const node = boardManager->NodeAt(cell);
    if (!node || node->ForegroundExists()) return false;
    Piece* partner = nullptr;
    const PiecesMergeInfo* merge = nullptr;
    return !node->TryGetPiece(partner) || partner->movement ||
           mainConfig->boardPiecesConfig->TryGetMergeInfo(piece.TypeId, partner->TypeId, merge);
}

void M3_PieceMovementManager::EmptyFollowMousePiece() {
    if (!followingMouseMovement) return;
    // The field may be cleared by what the calls below set off, so the movement is held here as
    // well.
    const Ref<PieceMovement> movement = followingMouseMovement;
    if (gameplayCore->BlockPlayerGameplayInput()) {
        // Input was blocked during the drag: the piece goes home and doesn't count as clicked.
        movement->MoveToNode();
    } else if (IsFollowingEnabled && trySwap && TryToSwapPieces(movement->Piece()->Index(), newIndex)) {
        DeselectClickSelectedPiece();
    } else {
        // Whatever didn't become a swap or merge is taken for a click on the piece.
        movement->MoveToNode();
        SelectPieceToSwap(*movement->Piece());
    }
    // This has to come last, because SelectPieceToSwap still reads newIndex to tell a click from a
    // swipe.
    ResetFollowingMousePiece();
}

void M3_PieceMovementManager::ResetFollowingMousePiece() {
    // Raised before the fields are cleared, so listeners still get the dragged piece from
    // CurrentSelectedPiece.
    onTouchStop.Raise();
    ClearFollowingMousePiece();
}

void M3_PieceMovementManager::ClearFollowingMousePiece() {
    if (followingMouseMovement) followingMouseMovement->StopFollowing();
    followingMouseMovement = nullptr;
    trySwap = false;
    // No cell of the board; SelectPieceToSwap reads it as no swipe at all.
    newIndex = {-1, -1};
}

void M3_PieceMovementManager::ForceResetSelectedPiece() {
    if (!followingMouseMovement) return;
    followingMouseMovement->MoveToNode();
    ClearFollowingMousePiece();
}

// Choosing by clicks

Piece* M3_PieceMovementManager::CurrentSelectedPiece() const {
    return followingMouseMovement ? followingMouseMovement->Piece() : clickSelectedPiece.Get();
}

void M3_PieceMovementManager::SelectPieceToSwap(Piece& piece) {
    if (const Ref<Piece> chosen = clickSelectedPiece) {
        // Clicking a piece farther away only gives up the first choice; it doesn't become the new
        // one. The same piece has distance 0 and isn't its own neighbour.
        if (ArePiecesNeighbors(chosen->Index(), piece.Index())) TryToSwapPieces(chosen->Index(), piece.Index());
        DeselectClickSelectedPiece();
        // A refused swipe ends here too. It points at another cell and so must not pass for the
        // second click of a double click.
        const bool isSwiped = newIndex != Cell{-1, -1} && newIndex != piece.Index();
        if (chosen == &piece && !isSwiped) piece.OnPointerDoubleClick();  // however slowly that was
        return;
    }
    // While the hints show what can move, nothing else can be chosen.
    const auto& potentialMoves = boardManager->PotentialMoves();
    const bool isChoiceOpen = potentialMoves.empty() || !M3_Managers::HintManager()->HintsEnabled();
    if (!isChoiceOpen && std::ranges::find(potentialMoves, Ref(piece)) == potentialMoves.end()) return;
    clickSelectedPiece = piece;
    piece.ToggleSelectedMark(true);
    const Ref<Root::ROOT_InputManager> input = Root::Managers::InputManager();
    if (!input) return;
    input->DeselectSelectedObjects();
    if (auto* const selectable = piece.object->Get<Root::SelectableObject>())
        input->SetSelectableObject(selectable);
}

void M3_PieceMovementManager::DeselectClickSelectedPiece() {
    // The field is emptied before the mark is taken off, so a call that comes back here finds
    // nothing chosen.
    if (const Ref<Piece> selected = std::exchange(clickSelectedPiece, nullptr)) selected->ToggleSelectedMark(false);
}

// Swaps

bool M3_PieceMovementManager::ArePiecesNeighbors(const Cell& first, const Cell& second) {
    const Cell way = second - first;
    // The squared distance is 1 only straight beside: from {2, 3} to {3, 3} it is 1, to the
    // diagonal {3, 4} it is 2.
    return way.x * way.x + way.y * way.y == 1;
}

// Expects the piece to stand in the node already, which the fake swap sees to. Pieces that are
// destroyed by a swap get no group, since Swap hits them directly.
M3_PieceMovementManager::Group M3_PieceMovementManager::GroupAfterSwap(const Piece& piece,
                                                                       const M3_Node& node) const {
    Group group;
    const bool matches = !piece.DestroyOnSwap() && !piece.IsNotMatchable() && !piece.IsMoving();
    if (matches) boardManager->Groups().TryGetMatchedGroup(node, group);
    return group;
}

bool M3_PieceMovementManager::TryToSwapPieces(const Cell& source, const Cell& target) {
    M3_Node* const sourceNode = boardManager->NodeAt(source);
    M3_Node* const targetNode = boardManager->NodeAt(target);
    Piece* piece = nullptr;
    Piece* partner = nullptr;
    if (source == target || !sourceNode || !targetNode || !sourceNode->TryGetPiece(piece) ||
        !piece->CanBeMovedByPlayer())
        return false;
    // Merges go first, because a pair that merges needs neither a match nor a partner that can be
    // swapped.
    if (TryToMergePieces(*piece->movement, *targetNode)) return true;
    if (!targetNode->TryGetPiece(partner) || !partner->movement || partner->IsNotSwappable() ||
        !partner->CanBeMoved())
        return false;

    Group group, partnersGroup;
    // Exchanging two of a kind leaves the pattern as it was, so there is no new group to look for.
    if (piece->TypeId != partner->TypeId) {
        sourceNode->DoFakeSwap(*targetNode);
        group = GroupAfterSwap(*piece, *targetNode);
        partnersGroup = GroupAfterSwap(*partner, *sourceNode);
        // Must be undone before anything else reads the cells; the real exchange happens in SwapTo
        // or Swap.
        sourceNode->DoFakeSwap(*targetNode);
    }

    if (!piece->DestroyOnSwap() && !partner->DestroyOnSwap() && !group && !partnersGroup) {
        SwingBack(*piece->movement, *targetNode);
        SwingBack(*partner->movement, *sourceNode);
        // True although nothing came of it: the touch has been dealt with and mustn't turn into a
        // click. PlayerPerformedAction is left out, so the attempt isn't announced as an action.
        return true;
    }
    // Both pieces and both groups were looked up beforehand, because this first call already puts
    // its piece into the partner's cell.
    Swap(*piece->movement, *targetNode, *partner, group);
    Swap(*partner->movement, *sourceNode, *piece, partnersGroup);
    M3_Managers::EventManager()->PlayerPerformedAction.Raise();
    return true;
}

void M3_PieceMovementManager::Swap(PieceMovement& movement, M3_Node& target, Piece& partner, const Group& group) {
    Piece& piece = *movement.Piece();
    // Being destroyed outweighs a match. A piece with neither simply takes its new cell while its
    // partner causes the effect.
    if (piece.DestroyOnSwap()) {
        if (auto* const powerUp = dynamic_cast<M3_PowerUpPiece*>(&piece))
            powerUp->AssignSecondPieceFromSwap(&partner);
        SwapAndDestroy(movement, target);
    } else if (group) {
        SwapAndMatch(movement, target, group);
    } else {
        target.SetPiece(&piece);
        movement.MoveToNode(mainConfig->PieceSwapSpeed());
    }
}

engine::Tween M3_PieceMovementManager::SwapTo(PieceMovement& movement, M3_Node& target) const {
    Piece& piece = *movement.Piece();
    // The direction has to be taken before SetPiece, while the piece still belongs to its old
    // cell.
    piece.SetSwapDirection(target.Index - piece.Index());
    target.SetPiece(&piece);
    return movement.DOPosMove(target.AnchoredPosition(), SwapTime(piece, target.AnchoredPosition()));
}

float M3_PieceMovementManager::SwapTime(const Piece& piece, Vector2 end) const {
    // Speed stays the same whatever the distance: at a speed of 500, a way of 100 takes 0.2, and a
    // piece already dragged 50 of it takes 0.1.
    return Distance(piece.object->transform.AnchoredPosition(), end) / mainConfig->PieceSwapSpeed();
}

void M3_PieceMovementManager::SwapAndMatch(PieceMovement& movement, M3_Node& target, const Group& group) {
    const engine::Tween swap = SwapTo(movement, target);
    // The group is reserved before the slide and released only when DoGroupMatch reports back, so
    // the two calls must stay paired. The callbacks share the group and keep it alive until then.
    Reserve(*group);
    movement.Animate(
        engine::Tween(swap).Finally(this, [this, group, piece = Ref(movement.Piece()), end = target.Index] {
            M3_EventManager& events = *M3_Managers::EventManager();
            events.PieceSwapped.Raise(piece);
            events.SwappedPieceMatched.Raise(piece);
            events.GroupScoredByMove.Raise(group.get());
            onPostSwapMatch.Raise();
            DoGroupMatch(group, end, [this, group] { Release(*group); });
        }));
}

void M3_PieceMovementManager::SwapAndDestroy(PieceMovement& movement, M3_Node& target) {
    const engine::Tween swap = SwapTo(movement, target);
    // Comes after SwapTo, so that the action aims at the swapped piece and not at the one that
    // stood there before.
    const auto damage =
        std::make_shared<M3_Node::DamageAction>(target.CreateDamageAction(DamageInstance(DamageType::Unfiltered)));
    // Nothing may fall into the cell before the hit; the callback lifts the block only after
    // Invoke.
    target.BlockFilling();
    movement.Animate(engine::Tween(swap).Finally(this, [damage, piece = Ref(movement.Piece()), node = Ref(target)] {
        M3_Managers::EventManager()->PieceSwapped.Raise(piece);
        damage->Invoke();
        if (node) node->UnblockFilling();
    }));
}

void M3_PieceMovementManager::SwingBack(PieceMovement& movement, const M3_Node& target) {
    const Piece& piece = *movement.Piece();
    const Vector2 home = boardManager->GetPositionFromPoint(piece.Index());
    const Vector2 away = target.AnchoredPosition();
    // Only the picture moves; the cells keep their pieces. A piece dragged 50 towards a partner
    // 100 away has 50 to go and the full 100 back. Each of the two pieces raises onMissMatch on
    // its return.
    movement.Animate(engine::Sequence(piece.object)
                         .Add(movement.DOPosMove(away, SwapTime(piece, away)))
                         .Add(movement.DOPosMove(home, Distance(away, home) / mainConfig->PieceSwapSpeed()))
                         .Start()
                         .Then(this, [this] { onMissMatch.Raise(); }));
}

// Merges

bool M3_PieceMovementManager::TryToMergePieces(PieceMovement& movement, M3_Node& target) {
    Piece* partner = nullptr;
    const PiecesMergeInfo* info = nullptr;
    if (!target.TryGetPiece(partner) || partner->IsBeingDestroyed || partner->MovementBlockedByFore() ||
        !mainConfig->boardPiecesConfig->TryGetMergeInfo(movement.Piece()->TypeId, partner->TypeId, info))
        return false;
    MergePieces(movement, *partner, *info);
    M3_Managers::EventManager()->PlayerPerformedAction.Raise();
    return true;
}

void M3_PieceMovementManager::MergePieces(PieceMovement& movement, Piece& target, const PiecesMergeInfo& info) {
    Piece& piece = *movement.Piece();
    const Vector2 end = target.object->transform.AnchoredPosition();
    engine::Tween slide = movement.DOPosMove(end, SwapTime(piece, end));
    M3_EventManager& events = *M3_Managers::EventManager();
    PieceTypeId result;
    bool isDestroyedAtOnce = false;
    if (info.TryGetSpawnedPiece(result, isDestroyedAtOnce)) {
        for (Piece* const one : {&piece, &target}) {
            one->CreateDamageAction(DamageInstance(DamageType::Unfiltered));  // nobody else takes it on the way
            // A piece that is already of the resulting kind goes on being counted.
            one->IsNotOnBoard = one->TypeId != result;  // whoever counts its kind misses it from now on
            events.OnPieceDestroyed(one);
        }
        // The cells are kept by value, as the pieces may be gone when the slide ends. The start
        // cell is emptied and refilled first, then the result replaces the target.
        slide.Finally(this, [this, from = piece.Index(), to = target.Index(), result, isDestroyedAtOnce] {
            boardManager->Spawning().ForcePieceRemoveAtPoint(from);
            MovePieceToFill(from);
            Piece* created = nullptr;
            if (!boardManager->Spawning().TryToForceChangeValueAt(to, result, created)) return;
            M3_Managers::EventManager()->OnPieceSpawnedByMerging(created);
            if (isDestroyedAtOnce) boardManager->TryToDoDamageAtPoint(to);
        });
    } else {
        // Nothing new arises here: both cells are aimed at now and hit together when the slide
        // ends.
        const auto damages = std::make_shared<std::vector<M3_Node::DamageAction>>();
        for (const Piece* const one : {&piece, &target}) {
            M3_Node* node = nullptr;
            if (one->TryGetNode(node))
                damages->push_back(node->CreateDamageAction(DamageInstance(DamageType::Unfiltered)));
        }
        slide.Finally(this, [damages] {
            for (M3_Node::DamageAction& damage : *damages) damage.Invoke();
        });
    }
    movement.Animate(slide);
    // Listeners hear of the merge as the slide begins, not when the result appears.
    events.OnPieceMerged(&piece);
    events.OnPieceMerged(&target);
    info.OnMerge();
}

}  // namespace Match3
