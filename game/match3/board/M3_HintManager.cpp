/*
 * Points out moves to the player, either all of them through the board's highlighting or a single
 * one played out by the piece itself. OnUpdate measures how long the player rests and then has
 * HintRandomPotentialMove pick from the moves that the gameplay core finds. The pick goes on to a
 * swap or a double-click hint, which marks the pieces, places the sign and hands a tween to the
 * piece's movement. A performed action hides the sign and the highlighting and resets the
 * on-demand state.
 */
#include "game/match3/board/M3_HintManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/level/ROOT_HintManager.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/ui/input/InputHold.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(HintManager, M3_HintManager)

DESCRIBE(M3_HintManager) {
    FIELDS(onHint, restBeforeHint, signPrefab);
}

void M3_HintManager::Started() {
    BaseHintManager::Started();
    M3_Managers::EventManager()->PlayerPerformedAction.Connect(this, &M3_HintManager::OnPlayerPerformedAction);
}

bool M3_HintManager::HintsEnabled() const {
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
    if (HintsEnabled() && M3_MainConfig::Current()->hintAllPossibleMoves) ShowHints();
}

void M3_HintManager::TryToggleOnDemandHints() {
    // Asks the level's own flag and not HintsEnabled(), so a player who has turned hints off in
    // the settings can still call for them by hand.
    if (!hintsEnabled || !Root::PlayedContent::Now().IsPlayingGameplay() ||
        M3_Managers::PieceMovementManager()->IsBoardMoving)
        return;
    onDemandHintsEnabled ? HideHints() : ShowHints();
    onDemandHintsEnabled = !onDemandHintsEnabled;
    if (M3_IngameMenu* const menu = M3_Managers::UIManager()->InGameMenu()) menu->ResetBoardSelectableGroup();
}

void M3_HintManager::OnPlayerPerformedAction() {
    if (sign) sign->SetActive(false);
    if (onDemandHintsEnabled || HintsEnabled()) HideHints();
    // Cleared along with the highlighting, so the next toggle shows hints again instead of hiding
    // what is already hidden.
    onDemandHintsEnabled = false;
}

// One move

/// A lesson has its own move in mind.
bool M3_HintManager::IsPlayerResting() const {
    const M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    return HintsEnabled() && !Root::InputHold::ForLesson() && Root::PlayedContent::Now().IsPlayingGameplay() &&
           !movements.IsBoardMoving && !movements.CurrentSelectedPiece() &&
           !M3_Managers::GameplayCore()->BlockPlayerGameplayInput();
}

void M3_HintManager::Prepare() {
    hintsEnabled = true;
    onDemandHintsEnabled = false;
}

void M3_HintManager::OnUpdate() {
    // Any interruption sets the count back to 0, so the rest has to be unbroken. With
    // restBeforeHint at 5 a move is shown after 5 seconds and another after 5 more.
    rest = IsPlayerResting() ? rest + engine::Time::Delta() : 0;
    if (restBeforeHint <= 0 || rest < restBeforeHint) return;
    rest = 0;
    HintRandomPotentialMove();
}

void M3_HintManager::ShowSign(const Cell& cell, const Cell& way) {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    // Copied once and then reused; hiding it between hints does not destroy it. Without a sign the
    // rest of the hint still plays.
    if (!sign) sign = signPrefab.Copy(board.foregroundParent);
    if (!sign) return;
    sign->SetActive(false);  // which begins it anew
    sign->transform.SetAnchoredPosition(board.GetPositionFromPoint(cell));
    sign->transform.SetScale(board.SizeOfAPiece());
    sign->transform.SetDepth(M3_BoardManager::FORE_PIECES_LOCAL_POS_Z - 1);
    if (Object* const arrow = sign->FindChild("Way")) {
        arrow->SetActive(way != Cell{});
        constexpr float quarter = 90;
        // The arrow points right at 0 degrees. Way (1, 0) gives 0, (-1, 0) gives 180, (0, -1),
        // which is up, gives 90, and (0, 1), which is down, gives -90.
        arrow->transform.SetRotation(way.x != 0 ? quarter - quarter * static_cast<float>(way.x)
                                                : -quarter * static_cast<float>(way.y));
    }
    sign->SetActive(true);
}

/// Nobody needs one before the first pieces have come down, or in the other side's turn.
void M3_HintManager::HintRandomPotentialMove() {
    const M3_GameplayCore& core = *M3_Managers::GameplayCore();
    if (core.BlockPlayerGameplayInput() || M3_Managers::PieceMovementManager()->IsBoardMoving) return;
    std::vector<CharacterMove> moves = core.FindAllPossibleMoves();
    const bool withDoubleClicks = M3_MainConfig::Current()->hintDoubleClick;
    // Filtering before the pick gives each remaining move its chance, and the check for an empty
    // list must stay ahead of Pick.
    std::erase_if(moves, [withDoubleClicks](const CharacterMove& move) {
        return !move.PieceToMove || (!move.DirectionToMove && !withDoubleClicks);
    });
    if (moves.empty()) return;
    const CharacterMove& move = engine::Random::Shared().Pick(moves);
    const M3_Node* const node = M3_Managers::BoardManager()->NodeAt(*move.PieceToMove);
    Piece* piece = nullptr;
    M3_PowerUpPiece* powerUp = nullptr;
    if (!node || !node->TryGetPiece(piece)) return;
    if (!move.DirectionToMove) {
        if (node->TryGetPieceOfType(powerUp)) HintPotentialDoubleClick(*powerUp);
    } else if (piece->movement) {
        // PositionsForHint leaves out the moving piece, and is unset for merges and pieces set off
        // by a swap. Adding the cell here means at least that piece is marked.
        Cells highlighted = move.PositionsForHint.value_or(Cells());
        highlighted.Add(*move.PieceToMove);
        HintPotentialSwap(*piece->movement, *move.DirectionToMove, highlighted);
    }
}

void M3_HintManager::HintPotentialSwap(PieceMovement& pieceMovementToHint, const Cell& directionToHint,
                                       const Cells& positionsToHighlight) {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    for (const Cell& cell : positionsToHighlight) {
        const M3_Node* const node = board.NodeAt(cell);
        Piece* piece = nullptr;
        if (node && node->TryGetPiece(piece)) piece->HintPiece();
    }
    onHint.Raise();
    ShowSign(pieceMovementToHint.Piece()->Index(), directionToHint);
    // Rows count downwards while positions grow upwards, so y changes its sign: cell direction (0,
    // 1) becomes (0, -1).
    const Vector2 direction{static_cast<float>(directionToHint.x), static_cast<float>(-directionToHint.y)};
    // A fraction of a cell: a piece size of 100 and a depth of 0.2 move the piece 20 units.
    const float way = board.SizeOfAPiece() * M3_MainConfig::Current()->hintMovementDepth;
    HintSwap(pieceMovementToHint,
             board.GetPositionFromPoint(pieceMovementToHint.Piece()->Index()) + direction * way);
}

void M3_HintManager::HintPotentialDoubleClick(M3_PowerUpPiece& pieceToHint) {
    if (!pieceToHint.ReactsToDoubleClick() || !pieceToHint.CanBeMovedByPlayer()) return;
    pieceToHint.HintPiece();
    onHint.Raise();
    ShowSign(pieceToHint.Index(), {});
    HintDoubleClick(pieceToHint);
}

void M3_HintManager::HintSwap(PieceMovement& movement, Vector2 hintPosition) {
    Piece& piece = *movement.Piece();
    M3_Node* node = nullptr;
    if (!piece.TryGetNode(node)) return;
    // The way back ends at the node and not where the piece stood, so a hint begun off centre
    // still brings it home. Dividing distance by speed keeps the pace even: 20 units at speed 40
    // take 0.5 seconds. The speed must not be 0.
    const Vector2 home = node->AnchoredPosition();
    const float speed = M3_MainConfig::Current()->PieceHintSpeed();
    const float there = Distance(piece.object->transform.AnchoredPosition(), hintPosition) / speed;
    Animate(piece, engine::Sequence(piece.object)
                       .Add(movement.DOPosMove(hintPosition, there))
                       .Add(movement.DOPosMove(home, Distance(hintPosition, home) / speed))
                       .Start());
}

void M3_HintManager::HintDoubleClick(M3_PowerUpPiece& piece) {
    // Animate uses movement without checking it, so a piece that lacks one has to be turned away
    // here.
    if (!piece.movement)
        return Root::Report::Error(
            "Tried to hint doouble-click on piece {0}, but failed to get movement component from it",
            piece.object->Name());
    const M3_MainConfig& config = *M3_MainConfig::Current();
    const auto pulse = [&] {
        return engine::PunchScale(*piece.object, Vector2{1, 1} * config.pieceHintScaleIncrease,
                                  config.pieceHintDoubleClickTime, 0, 0);
    };
    Animate(piece, engine::Sequence(piece.object).Add(pulse()).Add(pulse()).Start());
}

void M3_HintManager::Animate(Piece& piece, engine::Tween tween) {
    // The order is raised by one and lowered by one rather than set, so overlapping hints on one
    // piece still add up to its old value. The group is held by Ref and checked, as it may be gone
    // when the tween ends.
    if (const Ref<engine::OrderGroup> group = piece.sortingGroup) {
        ++group->order;
        tween.Finally([group] {
            if (group) --group->order;
        });
    }
    piece.movement->Animate(tween);
}

}  // namespace Match3
