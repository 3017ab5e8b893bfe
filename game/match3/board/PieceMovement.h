#pragma once

#include "engine/data/Event.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Mechanics {
struct BoardPlaceholderData;
}  // namespace Mechanics

namespace Match3 {

class M3_ForegroundNode;
class M3_Node;
class Piece;

/// Makes a piece move: it falls from cell to cell, ever faster, and slides aside where it finds no way down; it
/// follows the player's finger; and it plays the moves that others make for it. A piece without it never moves.
class PieceMovement : public Component {
    DESCRIBED(PieceMovement, Component)
public:
    engine::Event<> onMovementStop;    ///< it came to rest after a fall
    bool AutoMovementBlocked = false;  ///< it doesn't fall by itself
    bool IsMoving = false;             ///< it is falling
    Signal<> OnTargetReached;          ///< at the end of a fall and of a move to its cell

    /// For all pieces of a level.
    static void StaticInit(const Mechanics::BoardPlaceholderData& currentBoardData);
    static float SizeOfPiece() { return sizeOfPiece; }
    void Init(Match3::Piece& newPiece);
    Match3::Piece* Piece() const { return piece; }

    // Falling
    void OnSpawned();
    void StartMovement();
    void StopMovement();
    void SetSpeed(float speed);
    void BlockAutoMovement() { AutoMovementBlocked = true; }
    void UnblockAutoMovement() { AutoMovementBlocked = blocker; }
    void OnDestruction() { IsMoving = false; }
    /// Once a frame, by the board.
    void MovementUpdate();
    /// It would fall on if it were started.
    bool HasWay() const;
    /// Near enough to its cell, with no way further down.
    bool CanBeMatchedWhileFalling() const;
    /// Looks up where its cell lies: it has got another one, or the board another size.
    void ResetPosition();

    // Moves that others make. A falling piece takes none.
    /// Back to its own cell; without a speed, at the usual one.
    void MoveToNode(float speed = 0);
    /// Made to be handed to Animate, alone or in a sequence.
    engine::Tween DOPosMove(Vector2 end, float duration) const;
    void Animate(engine::Tween tween);
    /// Breaks such a move off; the piece stays where it is.
    void OnAnimationFailure();
    bool DuringAnimation() const { return animation.IsRunning(); }
    bool DuringMovementAnimation() const { return DuringAnimation() || isFollowing; }

    // The finger
    void StartFollowing() { isFollowing = !IsMoving, velocity = {}; }
    void StopFollowing() { isFollowing = false; }
    void FollowPos(Vector2 position);

    bool MovementBlockedByFore() const;

private:
    /// Where a falling piece can go from a cell: straight down, or to one or both sides below.
    struct Ways {
        M3_Node* left = nullptr;
        M3_Node* right = nullptr;
        bool mustWait = false;  ///< for a piece below that falls itself
    };
    Ways FindWays(const M3_Node& node) const;
    /// Goes on to the next cell; true when there is none, and the piece has arrived.
    bool LookForTarget();
    bool MovePieceTo(Vector2 target, float speed);
    void KeepAbove(const Match3::Piece& below);
    Vector2 Position() const;
    void Unblock();

    static inline float sizeOfPiece = 1;
    static inline float distanceBetweenPieces = 0.5F;

    Ref<Match3::Piece> piece;
    Ref<M3_ForegroundNode> blocker;  ///< what lies there holds the piece
    engine::Tween animation;
    Vector2 nodePosition;
    Vector2 velocity;  ///< of the piece behind the finger
    float currentSpeed = 0;
    bool isFollowing = false;
};

}  // namespace Match3
