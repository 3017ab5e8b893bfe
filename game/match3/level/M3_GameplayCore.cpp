/*
 * Starts a match-3 level, turns destroyed pieces and combos into points, and lists the moves a
 * player could make. InnerInit connects the scores once the piece kinds are known; OnStart
 * launches Begin, which waits for the piece pool, builds the board, announces it and plays its
 * starting sequence. FindAllPossibleMoves walks the board and puts each candidate to the two
 * TryGet methods. Every move they fill in carries a function that performs it later.
 */
#include "game/match3/level/M3_GameplayCore.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/level/M3_MainConfig.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/pieces/PiecesMergesConfig.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(GameplayCore, M3_GameplayCore)

DESCRIBE(M3_GameplayCore) {
    FIELDS(InSelectionMode);
}

bool M3_GameplayCore::BlockPlayerGameplayInput() const {
    // Any one of these is enough to block the player.
    return !inputEnabled || M3_Managers::LevelFinishManager()->IsGameEndInProgress() ||
           M3_Managers::PieceMovementManager()->InputBlocked();
}

void M3_GameplayCore::SelectBoardPiece(Piece& piece) {
    // The mode is left before the action runs, so an action that sets it again isn't overruled.
    InSelectionMode = false;
    if (actionOnPiece) actionOnPiece(piece);
}

void M3_GameplayCore::InnerInit() {
    IsRunning = false;
    // The ids may be ready before or after this call, and ConnectScores needs them to subscribe by
    // kind.
    if (M3_Managers::PiecesManager()->PiecesIdsInitialized())
        ConnectScores();
    else
        M3_Managers::PiecesManager()->OnPiecesIdsInitialized.Connect(this, &M3_GameplayCore::ConnectScores);
}

void M3_GameplayCore::OnStart() {
    Interrupted = false;
    starsReached = 0;
    object->SetActive(true);
    Start(Begin());
}

Routine M3_GameplayCore::Begin() {
    co_await Until([] { return M3_Managers::PiecesManager()->IsPoolInitialized(); });
    M3_BoardManager& board = *M3_Managers::BoardManager();
    // Done before BoardInitialized is raised, so its listeners find the movement manager prepared
    // and the board instantiated.
    M3_Managers::PieceMovementManager()->Init(*this, board);
    board.InstantiateBoard();
    M3_Managers::EventManager()->BoardInitialized.Raise();
    // Set ahead of the starting sequence, so the level already counts as running while that plays.
    IsRunning = true;
    co_await board.StartingSequenceCoroutine();
    inputEnabled = true;
}

// Points

void M3_GameplayCore::ConnectScores() {
    // Reads and sets the flag in one step. A second round of subscriptions would score each
    // destruction twice.
    if (std::exchange(areScoresConnected, true)) return;
    M3_EventManager& events = *M3_Managers::EventManager();
    const M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    for (const PieceTypeId& type : kinds.UsedPiecesTypes())
        events.PieceDestroyed.Subscribe(type, this, &M3_GameplayCore::AddScoreForPiece);
    for (const PieceTypeId& type : kinds.UsedBackgroundPiecesTypes())
        events.BackPieceDestroyed.Subscribe(type, this, &M3_GameplayCore::AddScoreForLayerPiece);
    events.ComboMatched.Connect(this, &M3_GameplayCore::ScoreCombo);
}

void M3_GameplayCore::AddScoreForPiece(Piece* piece) {
    Managers::ScoreManager()->AddScore(piece->PieceConfigData->scoreForDestruction, piece->object);
}
void M3_GameplayCore::AddScoreForLayerPiece(BackgroundPiece* piece) {
    Managers::ScoreManager()->AddScore(piece->PieceConfig->scoreForDestruction, piece->object);
}

void M3_GameplayCore::ScoreCombo(int iteration) {
    // Iteration 1 earns no combo points. With a comboScore of 50 and a multiplier of 2, iteration
    // 2 gives 50, iteration 3 gives 100 and iteration 4 gives 200; a fraction is cut off.
    if (iteration <= 1) return;
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    const double score = balance.GetValueUnsignedInt("comboScore", 0) *
                         std::pow(balance.GetValueFloat("comboScoreMultiplier", 0), iteration - 2);
    Managers::ScoreManager()->AddScore(static_cast<std::uint32_t>(score), nullptr);
}

void M3_GameplayCore::DebugLevelCompletion(const std::string&) {
    // Set before the win is reported, so that whoever handles the win finds three stars.
    starsReached = 3;
    M3_Managers::LevelManager()->SetPlayerWon(true);
}

namespace {

// Counts pieces by kind. Nodes without a piece are left out, so the total may be smaller than the
// number of nodes.
template <class Nodes>
OrderedMap<PieceTypeId, int> Count(const Nodes& nodes) {
    OrderedMap<PieceTypeId, int> counts;
    for (const M3_Node* const node : nodes) {
        Piece* piece = nullptr;
        if (node->TryGetPiece(piece)) ++counts[piece->TypeId];
    }
    return counts;
}

}  // namespace

std::vector<CharacterMove> M3_GameplayCore::FindAllPossibleMoves() {
    std::vector<CharacterMove> moves;
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    // Null stands for no node, no piece or a piece the player can't move, so steps past the last
    // column or row need no check of their own.
    const auto movable = [&board](const Cell& cell) -> M3_Node* {
        M3_Node* const node = board.NodeAt(cell);
        Piece* piece = nullptr;
        return node && node->TryGetPiece(piece) && piece->CanBeMovedByPlayer() ? node : nullptr;
    };
    for (int y = 0; y < board.BoardHeight(); ++y)
        for (int x = 0; x < board.BoardWidth(); ++x) {
            M3_Node* const node = movable({x, y});
            if (!node) continue;
            CharacterMove move;
            if (TryGetPotentialDoubleClickAction(*node, move)) moves.push_back(std::move(move));
            // Looking only towards larger x and y visits each pair of neighbours once. Both
            // directions are then tried, because either piece may be the one that makes the match.
            for (const Cell& step : {Cell{1, 0}, Cell{0, 1}}) {
                M3_Node* const partner = movable(node->Index + step);
                if (!partner) continue;
                // move can be used again after being moved from, since both TryGet methods reset
                // it before filling it.
                if (TryGetPotentialSwapAction(*node, *partner, move)) moves.push_back(std::move(move));
                if (TryGetPotentialSwapAction(*partner, *node, move)) moves.push_back(std::move(move));
            }
        }
    return moves;
}

bool M3_GameplayCore::TryGetPotentialDoubleClickAction(M3_Node& node, CharacterMove& move) const {
    M3_PowerUpPiece* powerUp = nullptr;
    if (node.ForegroundExists() || !node.TryGetPieceOfType(powerUp) || !powerUp->ReactsToDoubleClick())
        return false;
    move = {};
    // Holds the piece rather than its cell, so the move stays with this power-up wherever it lies.
    move.Move = [piece = Ref(powerUp)] { piece->OnPointerDoubleClick(); };
    move.MatchedTypesAndCount = Count(powerUp->GetPotentialDamagedNodes());
    move.PieceToMove = node.Index;
    move.IsSpecialTileActivation = true;
    return true;
}

bool M3_GameplayCore::TryGetPotentialSwapAction(M3_Node& source, M3_Node& target, CharacterMove& move) const {
    Piece* piece = nullptr;
    Piece* partner = nullptr;
    if (source.ForegroundExists() || target.ForegroundExists() || !source.TryGetPiece(piece) ||
        !target.TryGetPiece(partner))
        return false;
    auto* const powerUp = dynamic_cast<M3_PowerUpPiece*>(piece);
    const bool firesBySwap = powerUp && piece->DestroyOnSwap();
    // The pieces change places only for the test. The second call puts them back and must come
    // before the return below, or a failed test would leave the board altered.
    source.DoFakeSwap(target);
    std::shared_ptr<MatchedGroup> group;
    const bool matches = M3_Managers::BoardManager()->TryGetMatchedGroup(target, group);
    source.DoFakeSwap(target);
    // A power-up destroyed by its swap counts as a move even when nothing matches.
    if (!matches && !firesBySwap) return false;
    move = {};
    move.Move = [from = source.Index, to = target.Index] {
        M3_Managers::PieceMovementManager()->TryToSwapPieces(from, to);
    };
    if (matches) {
        for (const Ref<Piece>& one : group->Pieces) ++move.MatchedTypesAndCount[one->TypeId];
        // The group was found with the piece at target, but on the real board it still lies at
        // source. For a swap from {2, 0} to {3, 0} that matches {3, 0}, {4, 0} and {5, 0}, the
        // hint keeps {4, 0} and {5, 0}.
        Cells others = group->Positions();
        others.Remove(target.Index);
        move.PositionsForHint = std::move(others);
    }
    move.PieceToMove = source.Index;
    // One step towards the target, such as {0, 1} from {2, 3} to {2, 4}. Double-click moves leave
    // it unset.
    move.DirectionToMove = target.Index - source.Index;
    move.IsSpecialTileActivation = firesBySwap;
    return true;
}

}  // namespace Match3
