/*
 * Gives tests of pieces a board to which they can add kinds of their own. Make builds an inactive
 * template object with its config and enters it in the catalogue, Begin draws the board, and Put
 * then places a copy by its name. At reads a cell back.
 */
#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "tests/game/match3/board/BoardTest.h"

namespace Match3 {

/// Hears of pieces.
struct Ear : engine::Referable {
    // Set this before an event is raised, as calling an empty std::function throws.
    std::function<void(Piece*)> heard;
    void Hear(Piece* piece) { heard(piece); }
};

/// A board on which a test puts any piece, of a kind that it makes itself before the board is drawn.
class PiecesTest : public BoardTest {
protected:
    // Returns the template, not a piece on the board: set its fields before the board begins.
    // Without movement the kind stays where it is put.
    template <class TPiece>
    TPiece& Make(const char* name, bool moves = true) {
        Object& original = Object::Create(name);
        original.SetActive(false);
        original.transform.MakeRect();
        original.transform.SetAnchors({0, 1}, {0, 1});
        original.Add<engine::SpriteRenderer>();
        original.Add<Animator>();
        auto& piece = original.Add<TPiece>();
        if (moves) piece.movement = original.Add<PieceMovement>();
        auto kind = std::make_unique<PieceConfig>();
        kind->sheetId = name;
        kind->piecePrefab = Template<Piece>(&piece);
        kind->damageFilter = config->boardPiecesConfig->piecesConfigs.front()->damageFilter;
        kind->InitId();
        config->boardPiecesConfig->piecesConfigs.emplace_back(kind.get());
        made[name] = std::move(kind);
        return piece;
    }
    Piece& Put(const Cell& cell, const char* name) {
        Piece* piece = nullptr;
        EXPECT_TRUE(board->Spawning().TryToForceChangeValueAt(cell, made.at(name)->TypeId, piece));
        return *piece;
    }
    // Null when the cell holds no piece.
    Piece* At(const Cell& cell) const {
        Piece* piece = nullptr;
        board->NodeAt(cell)->TryGetPiece(piece);
        return piece;
    }

    // Owns the configs, to which the catalogue only refers.
    std::map<std::string, std::unique_ptr<PieceConfig>> made;
};

}  // namespace Match3
