#pragma once

#include <array>
#include <set>

#include "engine/data/Event.h"
#include "engine/motion/Tween.h"
#include "game/match3/board/BoardMatches.h"

namespace Match3 {

class M3_GameplayCore;
class PieceMovement;
class PiecesMergeInfo;

/// Who keeps the player's hands off the board. Each takes back only its own block.
enum class InputBlock { Start, End, Reset, Pause, Objectives };

/// Plays the board. It turns the player's touches into swaps and merges, keeps everything moving that can, and
/// knows when the board has come to rest. What matches on the way is settled by BoardMatches, on which it builds.
class M3_PieceMovementManager : public BoardMatches {
    DESCRIBED(M3_PieceMovementManager, BoardMatches)
public:
    /// The order in which power-ups look around.
    static constexpr std::array<Cell, 4> OrthogonalDirections{{{0, 1}, {1, 0}, {0, -1}, {-1, 0}}};
    static constexpr std::array<Cell, 4> DiagonalDirections{{{1, 1}, {1, -1}, {-1, -1}, {-1, 1}}};

    engine::Event<> onTouchStart;     ///< a piece begins to follow the finger
    engine::Event<> onTouchStop;      ///< and is let go
    engine::Event<> onPostSwapMatch;  ///< a swapped piece has arrived and matches
    engine::Event<> onMissMatch;      ///< a piece is back from a swap that led to nothing
    Signal<bool> OnPlayerInputToggled;

    bool IsBoardMoving = false;      ///< also for a moment when a move sets nothing in motion
    bool IsFollowingEnabled = true;  ///< pieces can be dragged

    // The level
    void Started() override;
    void Init(M3_GameplayCore& core, M3_BoardManager& board);
    void OnPostStartSequence();
    /// Until nothing falls any more.
    Routine OnEndGameMovementSequence();
    void ForceStopPiecesMovement();
    /// Input is allowed when nobody blocks it any more.
    void TogglePlayerInput(bool toggle, InputBlock reason);
    bool InputBlocked() const { return !inputBlocks.empty() || !movementOnBoardEnabled; }
    void Update() override;

    // The player
    void OnPiecePointerDown(Piece* piece);
    void OnPiecePointerUp() { EmptyFollowMousePiece(); }
    /// The dragged piece, else the one that was clicked and waits for its partner.
    Piece* CurrentSelectedPiece() const;
    void SelectPieceToSwap(Piece& piece);
    void DeselectClickSelectedPiece();
    void SetFollowMousePiece(PieceMovement& movement);
    void EmptyFollowMousePiece();
    void ResetFollowingMousePiece();
    void ClearFollowingMousePiece();
    /// Sends the dragged piece home.
    void ForceResetSelectedPiece();
    bool TrySwap() const { return trySwap; }
    const Cell& SwapTargetIndex() const { return newIndex; }

    // Moves
    static bool ArePiecesNeighbors(const Cell& first, const Cell& second);
    /// False when there is nothing to swap. A swap that leads to nothing is shown and goes back.
    bool TryToSwapPieces(const Cell& source, const Cell& target);
    bool TryToMergePieces(PieceMovement& movement, M3_Node& target);

private:
    Routine TryToResetBoard();

    void FollowMousePosition();
    bool IsPartner(const Piece& piece, const Cell& cell) const;

    Group GroupAfterSwap(const Piece& piece, const M3_Node& node) const;
    void Swap(PieceMovement& movement, M3_Node& target, Piece& partner, const Group& group);
    engine::Tween SwapTo(PieceMovement& movement, M3_Node& target) const;
    float SwapTime(const Piece& piece, Vector2 end) const;
    void SwapAndMatch(PieceMovement& movement, M3_Node& target, const Group& group);
    void SwapAndDestroy(PieceMovement& movement, M3_Node& target);
    /// Two pieces that don't match go there and come back.
    void SwingBack(PieceMovement& movement, const M3_Node& target);
    void MergePieces(PieceMovement& movement, Piece& target, const PiecesMergeInfo& info);

    Ref<M3_GameplayCore> gameplayCore;
    std::set<InputBlock> inputBlocks;
    bool movementOnBoardEnabled = false;
    Running resetCheck;

    Ref<PieceMovement> followingMouseMovement;
    Ref<Piece> clickSelectedPiece;
    Vector2 mouseStartPosition;
    Cell newIndex{-1, -1};  ///< the cell that the dragged piece points at
    bool trySwap = false;
};

}  // namespace Match3
