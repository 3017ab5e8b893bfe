/*
 * Lets a test write a board as rows of letters, play on it and read it back in the same letters.
 * Draw sends each letter through Put, which clears the cell and makes the item that NameOf gives;
 * Drawn goes the other way through LetterOf. Meanwhile the listeners that SetUp connects add a
 * word to heard for each event, so a test can compare both the board and what happened on it.
 * TearDown fails a test that leaves an unexpected mistake in the log.
 */
#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_MainConfig.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "tests/game/merge/MergeGame.h"
#include "tests/game/merge/MergePlayer.h"

namespace Merge {

/// A level of the boatyard, whose board a test draws with a letter for each cell: "a" to "f" are the steps of a
/// boat, a capital one is chained with an energy of 4, "@" is the first step under a rock, and "." is free.
class MergeBoard : public MergeGame {
protected:
    using Cell = Mechanics::Cell;

    void SetUp() override {
        PlayLevel("3_1");
        MRG_Managers::ConfigManager()->MainConfig->enableSoftFail = false;  // a test's board is often a dead end
        MRG_EventManager& events = *MRG_Managers::EventManager();
        // Each word ends with a space, so heard reads as a list in the order of the events, such
        // as "merge five unlock ".
        const auto note = [this](Signal<MRG_NodeData*>& event, std::string name) {
            event.Connect(nullptr, [this, name = std::move(name)](MRG_NodeData*) { heard += name; });
        };
        note(events.MergePieces, "merge ");
        note(events.Merge_5_Pieces, "five ");
        note(events.UnlockPiece, "unlock ");
        note(events.DestroyRock, "rock ");
        note(events.HarvestFromPiece, "harvest ");
        note(events.OpenCrate, "crate ");
        note(events.CollectPiece, "collect ");
        note(events.CatchFlyingObject, "catch ");
    }
    void TearDown() override {
        // Lines about a MINIGAME are let through. A test that provokes another mistake has to take
        // its line out before it ends.
        std::erase_if(mistakes.lines, [](const std::string& line) { return line.find("MINIGAME") != line.npos; });
        EXPECT_THAT(mistakes.lines, testing::IsEmpty());
    }

    static MRG_BoardManager& Board() { return *MRG_Managers::BoardManager(); }

    /// Six rows of six.
    void Draw(const std::vector<std::string>& rows) {
        // Rows and letters are taken without a check, so there must be at least as many of both as
        // the board has cells in that direction.
        for (int y = 0; y < Board().BoardHeight(); ++y)
            for (int x = 0; x < Board().BoardWidth(); ++x)
                Put({x, y}, rows[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)]);
        // Cleared after the cells are filled, so that heard holds only what the test itself brings
        // about.
        heard.clear();
        Step();
    }
    // The table goes first, because some of its signs would otherwise be read as steps of a boat:
    // "@" would become boat-0.
    static std::string NameOf(char letter) {
        static const std::vector<std::pair<char, std::string>> others{{'o', "energy-orb-1"},
                                                                      {'O', "energy-orb-2"},
                                                                      {'t', "harvest-tree-ready"},
                                                                      {'p', "producer-driftwood-half"},
                                                                      {'x', "crate-closed"},
                                                                      {'$', "coins-1"},
                                                                      {'k', "cat-2"},
                                                                      {'K', "cat-3"},
                                                                      {'@', "boat-1"},
                                                                      {'~', "water"}};
        for (const auto& [sign, name] : others)
            if (sign == letter) return name;
        // Setting the bit of 32 makes a capital small, so "c" and "C" both give 2 + 1, which is
        // boat-3.
        return "boat-" + std::to_string((letter | 32) - 'a' + 1);
    }
    // Replaces whatever the cell holds. The cell must lie on the board, as its node is used
    // without a check.
    static void Put(Cell cell, char letter) {
        MRG_NodeData& before = *Board().NodeAt(cell);
        Board().ResetNode(before);
        // Resetting the node doesn't take the old visual away, and an empty cell may have none.
        if (before.clickableNode) before.clickableNode->object->Destroy();
        if (letter == '.') return;
        // Only A to F mean chains; O and K are capitals too, but stand for things of their own in
        // the table.
        const bool isChained = letter >= 'A' && letter <= 'F';
        Board().MakeItem(MergeLevelDataSheetObjectData(NameOf(letter), isChained ? 4 : 0, letter == '@'), cell);
    }
    static char LetterOf(const MRG_NodeData& item) {
        if (item.objectType == MRG_ObjectTypeEnum::Empty) return '.';
        // "a" and "@" name the same piece, so the rock decides between them. A locked piece gives
        // the capital: 99 - 32 makes "C" of "c".
        for (const char letter : std::string("oOtpx$kK~@abcdef"))
            if (item.MergePieceData()->id == NameOf(letter) && (letter == '@') == item.IsRocked)
                return item.IsLocked() ? static_cast<char>(letter - 32) : letter;
        // A piece without a letter, which differs from any board that a test would expect.
        return '?';
    }
    static std::vector<std::string> Drawn() {
        std::vector<std::string> rows;
        for (int y = 0; y < Board().BoardHeight(); ++y) {
            rows.emplace_back();
            for (int x = 0; x < Board().BoardWidth(); ++x) {
                const MRG_NodeData* const item = Board().NodeAt({x, y});
                // The "!" marks a cell without a node, as opposed to "." for an empty one.
                rows.back() += item ? LetterOf(*item) : '!';
            }
        }
        return rows;
    }
    static MRG_NodeData& At(Cell cell) { return *Ref(Board().NodeAt(cell)); }
    void Drag(Cell from, Cell to) { player.Drag(At(from), to); }
    void Tap(Cell cell, int times = 1) { player.Tap(At(cell), times); }

    MergePlayer player{world, 1};
    // Grows with each event until the next Draw empties it.
    std::string heard;
};

}  // namespace Merge
