#pragma once

#include "engine/data/Event.h"
#include "engine/motion/Tween.h"
#include "game/match3/board/MatchingBoard.h"

namespace Match3 {

/// The board's great movements: it slides in and the first pieces drop, it is shuffled, and at the end everything
/// falls off and it slides out. M3_BoardManager goes on from here.
class MovingBoard : public MatchingBoard {
    DESCRIBED(MovingBoard, MatchingBoard)
public:
    engine::Event<> onStartSequenceStart;
    engine::Event<Ref<Piece>> onPieceStartSequenceEnd;
    engine::Event<> onEndSequenceBoardOut;
    int foregroundSortingOrder = 5;  ///< pieces that drop in are drawn before it
    Signal<> PostStartSequenceEnded;

    // The start
    Routine StartingSequenceCoroutine();
    // The end
    Routine TriggerAllPowerUps();
    Routine EndGameMovementSequence();

    /// New pieces for all that can move. False while it can't be done.
    bool TryResetBoard();
    /// The same for a board without a move, which takes its time; by force also for what is held in its place.
    Routine ResetShuffle(bool force = false);
    bool IsDuringReset() const { return duringReset; }

    /// Not while it slides in.
    bool IsInPlace() const { return isInPlace; }
    /// Falling, being destroyed, or hit by something that is still on its way.
    bool IsAnythingMoving() const;

protected:
    /// Takes away what can move: at once, or all that may leave falls off the screen.
    void EmptyBoard(bool forceDestroy);
    void RefillBoard(bool force);
    /// Where a new piece waits above the board until it drops into its cell.
    Vector2 DropInOffset(const Cell& cell);

private:
    bool IsAnythingAnimated() const;
    float DropSpeed();
    Routine StartingSequencePiecesMovement();
    void DropIn(PieceMovement& movement);
    static Routine RunAdditionalActions();
    Routine EndingSequencePiecesMovement();
    engine::Tween FallOff(const PieceMovement& movement, float speed);
    Routine MoveBoard(Vector2 start, Vector2 end) const;
    Routine ResetCoroutine();
    void FillEmptyCells(bool force);
    PieceTypeId TypeForRefill(const M3_Node& node);

    bool isInPlace = true;
    bool startingSequenceFinished = false;
    bool duringReset = false;
};

}  // namespace Match3
