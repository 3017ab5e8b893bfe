/*
 * Measures the merge board in two states, each set up by Fill, which replaces the level's board
 * data and initialises the board again. With mixed things, the game's search for groups runs
 * beside Flood, a plain flood fill over equal neighbours. With 81 trees that all produce, the
 * average time of a game step is taken.
 */
#include <string>
#include <vector>

#include <fmt/format.h>

#include "bench/Bench.h"
#include "bench/Game.h"
#include "game/data/sheets/BoardLevelDataSheet.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_HintManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_ProductablePieceNodeData.h"
#include "game/merge/level/MRG_LevelManager.h"

namespace {

using namespace engine;
using namespace Merge;
using Mechanics::Cell;

constexpr int side = 9;

/// Nine by nine things instead of the level's own.
void Fill(const std::vector<std::string>& things) {
    auto board = std::make_shared<Root::BoardLevelSheetData>(side, side);
    // Steps of 7 mix the list: ten things are taken as 0, 7, 4, 1, 8 and so on, each once in ten
    // tiles. A list whose length is a multiple of 7 would not be used in full, except that a
    // single thing simply fills the board.
    std::size_t next = 0;
    for (auto& row : board->tilesElements)
        for (auto& tile : row)
            tile = std::make_shared<MergeLevelDataSheetObjectData>(things[next++ * 7 % things.size()]);
    MRG_Managers::LevelManager()->BoardLevelDataSheet()->BoardLevelData = board;
    MRG_Managers::BoardManager()->Init();
}

/// What lies side by side, over the whole board.
std::size_t Flood(const MRG_BoardManager& board) {
    std::vector<char> isSeen(side * side);
    std::vector<const MRG_NodeData*> group;
    std::size_t groups = 0;
    // Cells are numbered along the rows, so 22 is the cell {4, 2}. Each cell not yet seen opens a
    // new group, even if it stays alone.
    for (int start = 0; start < side * side; ++start) {
        if (isSeen[static_cast<std::size_t>(start)]) continue;
        ++groups;
        isSeen[static_cast<std::size_t>(start)] = true;
        group.assign(1, board.NodeAt({start % side, start / side}));
        // The group is its own queue and grows while it is walked. It needs an index, as push_back
        // may move the elements and invalidate iterators.
        for (std::size_t i = 0; i < group.size(); ++i) {
            for (const Cell& way : {Cell{0, -1}, Cell{0, 1}, Cell{-1, 0}, Cell{1, 0}}) {
                const MRG_NodeData* const next = board.NodeAt(group[i]->Index + way);
                if (!next || next->MergePieceData()->id != group[i]->MergePieceData()->id) continue;
                const auto number = static_cast<std::size_t>(next->Index.y * side + next->Index.x);
                if (isSeen[number]) continue;
                // Marked when queued, not when visited, so a cell with several equal neighbours
                // enters the group only once.
                isSeen[number] = true;
                group.push_back(next);
            }
        }
    }
    return groups;
}

const bench::Set merging([] {
    if (!bench::IsWanted("a merge board")) return;
    const bench::Game game("3_1");
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();

    Fill({"boat-1", "boat-2", "tool-1", "boat-1", "rope-1", "tool-2", "lantern-1", "boat-3", "tea-1", "tool-1"});
    bench::Compare({"a merge board: every possible merge",
                    [] { bench::Keep(MRG_HintManager::GetGroupsToHint().Count()); },
                    [&board] { bench::Keep(Flood(board)); }, 5});

    Fill({"harvest-tree-ready"});
    game.Step();
    for (auto* const tree : board.GetNodesOfType<MRG_ProductablePieceNodeData>([](const auto&) { return true; })) {
        // Set before Produce starts the work, and large so that the timers keep running through
        // all 600 frames.
        tree->ProductablePieceData->produceDuration = 1e6F;
        tree->Produce();
    }
    constexpr int frames = 600;
    const double start = bench::Time();
    for (int i = 0; i < frames; ++i) game.Step();
    const double each = (bench::Time() - start) / frames;
    bench::Report("a merge board: a frame with 81 timers, without drawing", fmt::format("{:.0f} us", each),
                  each <= 1e6 / 60 / 10);
});

}  // namespace
