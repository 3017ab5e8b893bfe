/*
 * Hints at possible moves in two ways: the board manager highlights them, or one move is picked at
 * random and its piece is nudged towards the target and back. Highlights appear automatically if
 * the configuration asks for them, or by an on-demand toggle, and go when the player acts. The
 * random hint draws on the gameplay core's list of moves.
 */
#include "game/match3/level/M3_HintManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"
#include "engine/motion/Tween.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_HintManager.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_GameplayCore.h"
#include "game/match3/level/M3_MainConfig.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(HintManager, M3_HintManager)

DESCRIBE(M3_HintManager) {
    FIELDS(onHint);
}

void M3_HintManager::Started() {
    BaseHintManager::Started();
    M3_Managers::EventManager()->PlayerPerformedAction.Connect(this, &M3_HintManager::OnPlayerPerformedAction);
}

bool M3_HintManager::HintsEnabled() const {
    // Both this manager's switch and the shared hint manager's must be on; without the latter,
    // hints are off.
    const Ref<Root::ROOT_HintManager> settings = Managers::HintManager();
    return hintsEnabled && settings && settings->HintsEnabled();
}

void M3_HintManager::ToggleHints(bool toggle) {
    hintsEnabled = toggle;
    if (!toggle) HideHints();
}

void M3_HintManager::ShowHints() {
    M3_Managers::BoardManager()->HighlightPotentialMoves();
}
void M3_HintManager::HideHints() {
    M3_Managers::BoardManager()->HidePotentialMoves();
}

void M3_HintManager::TryShowAutomaticHints() {
    if (HintsEnabled() && SpawningBoard::MainConfig()->hintAllPossibleMoves) ShowHints();
}

void M3_HintManager::TryToggleOnDemandHints() {
    // Only this manager's own switch is checked, so hints on demand don't depend on the shared
    // setting.
    if (!hintsEnabled || !Managers::LevelLauncher()->IsPlayingGameplay() ||
        M3_Managers::PieceMovementManager()->IsBoardMoving)
        return;
    // The flag still holds the old state here, so it has to be flipped afterwards.
    onDemandHintsEnabled ? HideHints() : ShowHints();
    onDemandHintsEnabled = !onDemandHintsEnabled;
}

void M3_HintManager::OnPlayerPerformedAction() {
    if (onDemandHintsEnabled || HintsEnabled()) HideHints();
    // Cleared so that the next toggle shows hints instead of hiding them.
    onDemandHintsEnabled = false;
}

void M3_HintManager::HintRandomPotentialMove() {
    if (M3_Managers::PieceMovementManager()->IsBoardMoving) return;
    std::vector<CharacterMove> moves = M3_Managers::GameplayCore()->FindAllPossibleMoves();
    // Double-click moves have no direction, so they can't be shown as a nudge.
    std::erase_if(moves, [](const CharacterMove& move) { return !move.DirectionToMove; });
    if (moves.empty()) return;
    const CharacterMove& move = engine::Random::Shared().Pick(moves);
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    // A swap that fires a power-up without a match has no such cells; then only the moved piece is
    // hinted.
    Cells highlighted = move.PositionsForHint.value_or(Cells());
    highlighted.Add(*move.PieceToMove);
    Piece* piece = nullptr;
    for (const Cell& cell : highlighted)
        if (board.NodeAt(cell) && board.NodeAt(cell)->TryGetPiece(piece)) piece->HintPiece();
    // Checked first, so onHint is raised only when a nudge follows.
    if (!board.NodeAt(*move.PieceToMove)->TryGetPiece(piece) || !piece->movement) return;
    onHint.Raise();
    HintSwap(*piece->movement, *move.DirectionToMove);
}

void M3_HintManager::HintSwap(PieceMovement& movement, const Cell& direction) {
    const M3_MainConfig& config = *SpawningBoard::MainConfig();
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    const Ref<Piece> piece = movement.Piece();
    const Vector2 home = board.GetPositionFromPoint(piece->Index());
    // Rows and positions grow in opposite directions, so y changes sign. With a piece size of 100
    // and a depth of 0.2, direction {0, 1} gives {0, -20}.
    const Vector2 way = Vector2{static_cast<float>(direction.x), static_cast<float>(-direction.y)} *
                        (board.SizeOfAPiece() * config.hintMovementDepth);
    // Derived from the distance to keep the speed constant: 20 units at a speed of 40 take 0.5
    // seconds each way.
    const float seconds = way.Length() / config.PieceHintSpeed();
    // Paired with the decrement in Finally; without that, each hint would leave the piece one step
    // higher in the drawing order.
    if (piece->sortingGroup) ++piece->sortingGroup->order;
    movement.Animate(engine::Sequence(piece->object)
                         .Add(movement.DOPosMove(home + way, seconds))
                         .Add(movement.DOPosMove(home, seconds))
                         .Start()
                         .Finally(piece.Get(), [piece] {
                             if (piece->sortingGroup) --piece->sortingGroup->order;
                         }));
}

}  // namespace Match3
