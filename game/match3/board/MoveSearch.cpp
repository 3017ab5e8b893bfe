/*
 * Works on a snapshot of the board: Find first fills a grid with what lies on the valid cells,
 * then tries the swaps on that grid alone. LookAt and KindOf reduce pieces to small numbers, so
 * that Try can exchange two of them and let MatchesAt look for a group around the moved one. The
 * snapshot, the kinds and the result are members that a new search clears and fills again.
 */
#include "game/match3/board/MoveSearch.h"

#include <algorithm>
#include <array>
#include <utility>

#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/pieces/PiecesMergesConfig.h"

namespace Match3 {

const std::vector<MoveSearch::Move>& MoveSearch::Find(const M3_BoardManager& board) {
    moves.clear();
    kinds.clear();
    // One empty place on each side saves bounds checks for neighbours. On a board of 8 by 8 the
    // stride is 10 and cell (0, 0) lies at 11, so its left neighbour is the border place 10.
    stride = board.BoardWidth() + 2;
    places.assign(static_cast<std::size_t>(stride * (board.BoardHeight() + 2)), {});
    // All cells come first, as a swap looks at neighbours on every side; from then on `kinds` no
    // longer grows, which keeps the references in Try valid.
    for (const Ref<M3_Node>& node : board.ValidNodes())
        if (node) At(node->Index) = LookAt(*node);

    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        if (!node) continue;
        const Cell& cell = node->Index;
        const Piece* const piece = At(cell).piece;
        if (!piece) continue;
        if (piece->ReactsToDoubleClick()) moves.push_back({cell, {}});
        // Right and down are enough to meet each pair once; both directions of it are then tried.
        for (const Cell& step : {Cell{1, 0}, Cell{0, 1}}) {
            if (!At(cell + step).piece) continue;
            Try(cell, step);
            Try(cell + step, Cell{} - step);
        }
    }
    return moves;
}

MoveSearch::Place MoveSearch::LookAt(const M3_Node& node) {
    Piece* piece = nullptr;
    if (!node.TryGetPiece(piece) || piece->IsStatic() || piece->IsMoving() || piece->IsBeingDestroyed) return {};
    const bool isCovered = node.ForegroundExists();
    if (isCovered && node.ForegroundBlocksMatching()) return {};
    // A covered or unswappable piece keeps its kind, so it can complete a match, but without the
    // pointer it is never moved itself.
    return {isCovered || piece->IsNotSwappable() ? nullptr : piece, KindOf(*piece)};
}

int MoveSearch::KindOf(const Piece& piece) {
    const PieceConfig* const config = piece.PieceConfigData;
    const auto number = std::ranges::find(kinds, config, &Kind::config) - kinds.begin();
    if (number == std::ssize(kinds))
        kinds.push_back({.config = config,
                         .matches = !piece.IsNotMatchable() && !piece.IsNotSwappable(),
                         .merges = M3_MainConfig::Current()->boardPiecesConfig->CanMerge(config->TypeId),
                         .firesWhenSwapped = piece.DestroyOnSwap() && !piece.ReactsToDoubleClick()});
    return static_cast<int>(number);
}

// Only the moved piece's new cell is checked, as Find calls this for the other piece too. Both
// kinds are real indices because Find skips places without a piece.
void MoveSearch::Try(const Cell& cell, const Cell& direction) {
    Place& from = At(cell);
    Place& to = At(cell + direction);
    const Kind& moved = kinds[static_cast<std::size_t>(from.kind)];
    const Kind& target = kinds[static_cast<std::size_t>(to.kind)];
    PieceTypeId created;
    bool isMove =
        moved.firesWhenSwapped ||
        (moved.merges && target.merges && MergesIntoPowerUp(moved.config->TypeId, target.config->TypeId, created));
    if (!isMove && moved.matches && from.kind != to.kind) {
        std::swap(from.kind, to.kind);
        isMove = MatchesAt(cell + direction);
        std::swap(from.kind, to.kind);
    }
    if (isMove) moves.push_back({cell, direction});
}

bool MoveSearch::MatchesAt(const Cell& cell) {
    constexpr std::array ways{Cell{0, -1}, Cell{-1, 0}, Cell{1, 0}, Cell{0, 1}};
    const int kind = At(cell).kind;
    const auto isAlike = [this, kind](const Cell& other) { return At(other).kind == kind; };
    if (std::ranges::none_of(ways, [&](const Cell& way) { return isAlike(cell + way); })) return false;  // mostly

    group.Clear();
    group.Add(cell);
    // Spreads over alike neighbours while the group grows; this can end only if Add leaves out a
    // cell that is already in it.
    for (std::size_t next = 0; next < group.Count(); ++next) {
        const Cell member = group.Items()[next];
        for (const Cell& way : ways)
            if (isAlike(member + way)) group.Add(member + way);
    }
    constexpr std::size_t smallest = 3;
    return group.Count() >= smallest &&
           M3_Managers::PiecesManager()->HasShape(kinds[static_cast<std::size_t>(kind)].config->TypeId, group);
}

bool MoveSearch::MergesIntoPowerUp(const PieceTypeId& moved, const PieceTypeId& target, PieceTypeId& created) {
    const PiecesMergeInfo* info = nullptr;
    PieceConfig* config = nullptr;
    bool isSetOff = false;
    // Each call fills what the next one reads, so the order matters, and `created` may be set even
    // when the answer is no.
    return M3_MainConfig::Current()->boardPiecesConfig->TryGetMergeInfo(moved, target, info) &&
           info->TryGetSpawnedPiece(created, isSetOff) &&
           M3_Managers::PiecesManager()->TryGetPieceConfig(created, config) &&
           dynamic_cast<const M3_PowerUpPiece*>(config->piecePrefab.Get());
}

}  // namespace Match3
