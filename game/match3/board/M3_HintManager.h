#pragma once

#include "engine/data/Event.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "game/match3/core/Cells.h"
#include "game/mechanics/BaseHintManager.h"

namespace Match3 {

class M3_PowerUpPiece;
class Piece;
class PieceMovement;

/// Shows what could be done on the board: all pieces that have a move, or one move, made as if by itself. It comes
/// when the player asks for it or rests for a while, and is gone with the next move.
class M3_HintManager : public Mechanics::BaseHintManager {
    DESCRIBED(M3_HintManager, Mechanics::BaseHintManager)
public:
    engine::Event<> onHint;
    float restBeforeHint = 0;     ///< seconds until one move is shown unasked; 0 for never
    Template<Object> signPrefab;  ///< marks the piece to move; its child "Way" points to the right

    void Started() override;
    void Prepare() override;
    void OnUpdate() override;
    void Clear() override {}

    /// By the level, and by the player's own settings.
    bool HintsEnabled() const;
    void ToggleHints(bool toggle);
    void ShowHints();
    void HideHints();
    void TryShowAutomaticHints();
    void TryToggleOnDemandHints();

    void HintRandomPotentialMove();
    void HintPotentialSwap(PieceMovement& pieceMovementToHint, const Cell& directionToHint,
                           const Cells& positionsToHighlight);
    void HintPotentialDoubleClick(M3_PowerUpPiece& pieceToHint);

private:
    bool IsPlayerResting() const;
    void OnPlayerPerformedAction();
    /// Without a way it is a double click.
    void ShowSign(const Cell& cell, const Cell& way);
    static void HintSwap(PieceMovement& movement, Vector2 hintPosition);
    static void HintDoubleClick(M3_PowerUpPiece& piece);
    /// Above its neighbours for as long as it moves.
    static void Animate(Piece& piece, engine::Tween tween);

    bool hintsEnabled = false;
    bool onDemandHintsEnabled = false;
    float rest = 0;  ///< seconds
    Ref<Object> sign;
};

}  // namespace Match3
