/*
 * Measures a nine by nine match-3 board: finding its moves, letting all of it fall, and playing
 * thirty swaps. The set loads a level, replaces its board data and prepares gameplay again, then
 * waits for rest before each measurement that needs a still board. PlainSearch is the baseline for
 * the search; it copies the kinds of the pieces into its own array and tries swaps there, so the
 * real board stays untouched.
 */
#include <array>
#include <memory>
#include <utility>

#include <fmt/format.h>

#include "bench/Bench.h"
#include "bench/Game.h"
#include "engine/base/Random.h"
#include "game/data/sheets/BoardLevelDataSheet.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_LevelDataSheet.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_Objective.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/pieces/Piece.h"

namespace {

using namespace engine;
using namespace Match3;

constexpr int side = 9;

/// What one writes first: every swap, and three in a row from either of its cells.
class PlainSearch {
public:
    int CountMoves(const M3_BoardManager& board) {
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x) {
                Piece* piece = nullptr;
                board.NodeAt({x, y})->TryGetPiece(piece);
                // Each cell has to hold a piece here, so the board must be full when this is
                // called.
                kinds[y][x] = piece->TypeId.Hash();
            }
        int moves = 0;
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x) {
                // Looking only towards higher x and y tries each pair of neighbours once: 2 × 9 ×
                // 8 = 144 swaps.
                if (x + 1 < side) moves += TrySwap(x, y, x + 1, y);
                if (y + 1 < side) moves += TrySwap(x, y, x, y + 1);
            }
        return moves;
    }

private:
    // Swaps, counts and swaps back, so kinds is unchanged afterwards. A swap that makes a line at
    // both of its cells counts as two.
    int TrySwap(int x, int y, int otherX, int otherY) {
        std::swap(kinds[y][x], kinds[otherY][otherX]);
        const int moves = HasThree(x, y) + HasThree(otherX, otherY);
        std::swap(kinds[y][x], kinds[otherY][otherX]);
        return moves;
    }
    int HasThree(int x, int y) const {
        const std::size_t kind = kinds[y][x];
        // The cell itself is the 1, and the loops count equal neighbours outwards until another
        // kind or the edge. With the same kind at x = 3 and 4, a cell at 5 gets across = 3.
        int across = 1, along = 1;
        for (int i = x - 1; i >= 0 && kinds[y][i] == kind; --i) ++across;
        for (int i = x + 1; i < side && kinds[y][i] == kind; ++i) ++across;
        for (int i = y - 1; i >= 0 && kinds[i][x] == kind; --i) ++along;
        for (int i = y + 1; i < side && kinds[i][x] == kind; ++i) ++along;
        return across >= 3 || along >= 3 ? 1 : 0;
    }

    std::array<std::array<std::size_t, side>, side> kinds{};
};

const bench::Set board([] {
    if (!bench::IsWanted("a fish board")) return;
    const bench::Game game("2_1");
    M3_GameplayCore& core = *M3_Managers::GameplayCore();
    M3_BoardManager& board = *M3_Managers::BoardManager();
    M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    const auto isAtRest = [&] { return !core.BlockPlayerGameplayInput() && !movements.IsBoardMoving; };
    game.Until(isAtRest);

    M3_LevelManager& level = *M3_Managers::LevelManager();
    // Must be in place before PrepareGameplay, so that the level is prepared with this board and
    // not with its own.
    level.Match3LevelDataSheet()->BoardLevelData = std::make_shared<Root::BoardLevelSheetData>(side, side);
    level.PrepareGameplay();
    core.OnStart();
    // Goals this high keep the level from being won while it is measured.
    for (M3_Objective* const goal : M3_Managers::ObjectivesManager()->Objectives()) goal->goal = 1'000'000;
    game.Until(isAtRest);

    PlainSearch plain;
    bench::Compare({"a fish board: every possible move", [&] { bench::Keep(core.PossibleMoves().size()); },
                    [&] { bench::Keep(plain.CountMoves(board)); }, 5});
    // Counted after Compare, whose rounds have already let the search grow its buffers.
    const long before = bench::Allocations();
    bench::Keep(core.PossibleMoves().size());
    const long allocations = bench::Allocations() - before;
    bench::Report("a fish board: memory for its moves", fmt::format("{} allocations", allocations),
                  allocations == 0);

    double falling = 0;
    int frames = 0;
    const auto countFalling = [&board] {
        int count = 0;
        board.PiecesMovement().ForEach([&](const Ref<PieceMovement>& one) { count += one && one->IsMoving; });
        return count;
    };
    for (int round = 0; round < 20; ++round) {
        for (int x = 0; x < side; ++x) {
            board.Spawning().ForcePieceRemoveAtPoint({x, side - 1});
            movements.MovePieceToFill({x, side - 1});
        }
        // A frame counts only if at least 72 pieces, eight rows of nine, are moving when it
        // starts; the rest of the fall runs untimed in Until.
        for (; countFalling() >= side * (side - 1); ++frames) {
            const double start = bench::Time();
            game.Step();
            falling += bench::Time() - start;
        }
        game.Until(isAtRest);
    }
    // If no frame was counted, 0 / 0 gives NaN, which fails the test below, so the report is not
    // good.
    const double each = falling / frames;
    bench::Report("a fish board: a frame while all of it falls", fmt::format("{:.0f} us, {} frames", each, frames),
                  each <= 1e6 / 60 / 10);

    Random chance(5);
    constexpr int moves = 30;
    frames = 0;
    const double start = bench::Time();
    // The step sits in the loop header so that it also runs after continue; otherwise a busy board
    // would never come to rest. Only a swap that returns true raises made.
    for (int made = 0; made < moves; ++frames, game.Step()) {
        if (!isAtRest()) continue;
        const auto& [cell, direction] = chance.Pick(core.PossibleMoves());
        made += movements.TryToSwapPieces(cell, cell + direction);
    }
    const double taken = bench::Time() - start;
    // Counts each frame as a sixtieth of a second: 1,200 frames are 20 seconds of play and may
    // take at most 40 milliseconds.
    const double played = frames * 1e6 / 60;
    bench::Report("a fish board: thirty moves in a row, without a window",
                  fmt::format("{:.0f} times real time, {:.0f} us a frame", played / taken, taken / frames),
                  played >= 500 * taken);
});

}  // namespace
