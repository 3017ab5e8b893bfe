#pragma once

#include "engine/motion/Tween.h"
#include "game/Forward.h"

namespace Match3 {

class M3_BoardManager;
class PieceMovement;

/// The great movements of the board: it slides in and the first pieces drop; all pieces are exchanged; and at the
/// end everything falls off, and the board slides out.
class BoardSequences {
public:
    explicit BoardSequences(M3_BoardManager& board) : board(board) {}

    // The start
    Routine StartingSequenceCoroutine();
    /// Not while the board slides in.
    bool IsInPlace() const { return isInPlace; }

    /// New pieces for all that can move. False while it can't be done.
    bool TryResetBoard();
    /// The same for a board without a move, which takes its time; by force also for what is held in its place.
    Routine ResetShuffle(bool force = false);
    bool IsDuringReset() const { return duringReset; }

    // The end
    Routine TriggerAllPowerUps();
    Routine EndGameMovementSequence();

private:
    bool IsAnythingAnimated() const;
    Routine MoveBoard(Vector2 start, Vector2 end) const;
    float DropSpeed() const;
    Routine StartingSequencePiecesMovement() const;
    void DropIn(PieceMovement& movement) const;
    /// All that may leave falls off the screen.
    void EmptyBoard() const;
    void RefillBoard(bool force) const;
    Routine ResetCoroutine();
    void KeepPowerUpsOut() const;
    Routine EndingSequencePiecesMovement() const;
    engine::Tween FallOff(const PieceMovement& movement, float speed) const;

    M3_BoardManager& board;
    bool isInPlace = true;
    bool startingSequenceFinished = false;
    bool duringReset = false;
};

}  // namespace Match3
