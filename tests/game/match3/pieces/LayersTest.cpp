/*
 * Checks what damage to a cell does to a background piece lying under it. The fixture makes one
 * background kind from a template object, enters it as the sole background kind of the catalogue,
 * begins the board and spawns the piece on the chosen cell. Damage then goes through the node, so
 * the ordinary piece in that cell takes part in the outcome. A listener turns the events of that
 * kind into words, and the tests compare their order. Cover begins the board itself, so other
 * kinds have to be made before it.
 */
#include "game/match3/pieces/M3_ShowUpLayerPiece.h"
#include "game/match3/pieces/M3_StageBackgroundPiece.h"
#include "tests/game/match3/pieces/PiecesTest.h"

namespace Match3 {
namespace {

using testing::ElementsAre;

struct LayerEar : engine::Referable {
    std::vector<std::string> heard;
    void Destroyed(BackgroundPiece*) { heard.emplace_back("cleared"); }
    void Reverted(BackgroundPiece*) { heard.emplace_back("hidden"); }
};

class LayersTest : public PiecesTest {
protected:
    template <class TPiece>
    void Cover(const Cell& cell) {
        Object& original = Object::Create("layer");
        original.transform.MakeRect();
        kind.sheetId = "layer";
        kind.piecePrefab = Template<BackgroundPiece>(&original.Add<TPiece>());
        // Borrowed from the first ordinary kind, so the background lets through the same damage as
        // that one.
        kind.damageFilter = config->boardPiecesConfig->piecesConfigs.front()->damageFilter;
        kind.InitId();
        config->boardPiecesConfig->backgroundPiecesConfigs = {&kind};
        Begin({".....", ".....", "....."});
        M3_BackgroundNode* node = nullptr;
        // A failed ASSERT leaves only this helper, not the test that called it.
        ASSERT_TRUE(board->NodeAt(cell)->TryGetBackgroundNode(node));
        board->Layers().SpawnNewBackgroundPiece(kind.TypeId, *node);
        events->BackPieceDestroyed.Subscribe(kind.TypeId, &ear, &LayerEar::Destroyed);
        events->BackPieceReverted.Subscribe(kind.TypeId, &ear, &LayerEar::Reverted);
    }
    void Hit(const Cell& cell, DamageType type) {
        board->NodeAt(cell)->CreateDamageAction(DamageInstance(type)).Invoke();
        ASSERT_TRUE(Settle());
    }

    BackgroundPieceConfig kind;
    LayerEar ear;
};

TEST_F(LayersTest, WhatAHitShowsAMatchedReverterHidesAgain) {
    Make<M3_BackgroundReverterPiece>("crab");
    Cover<M3_ShowUpLayerPiece>({2, 1});
    Hit({2, 1}, DamageType::PowerUp);
    // The second blow adds no word: the layer is already shown.
    Hit({2, 1}, DamageType::PowerUp);
    EXPECT_THAT(ear.heard, ElementsAre("cleared"));
    Put({2, 1}, "crab");
    Hit({2, 1}, DamageType::Match);
    EXPECT_THAT(ear.heard, ElementsAre("cleared", "hidden"));
    Put({2, 1}, "crab");
    Hit({2, 1}, DamageType::PowerUp);
    EXPECT_THAT(ear.heard, ElementsAre("cleared", "hidden", "cleared")) << "a blow goes through";
}

TEST_F(LayersTest, ABackgroundBreaksUnlessThePieceBeforeItTakesAll) {
    Make<M3_GeneratorPiece>("well", false);
    Cover<M3_StageBackgroundPiece>({2, 1});
    Piece* const own = At({2, 1});
    const Piece& well = Put({2, 1}, "well");
    Hit({2, 1}, DamageType::PowerUp);
    EXPECT_THAT(ear.heard, ElementsAre());
    EXPECT_FALSE(well.IsNotOnBoard);
    EXPECT_TRUE(own->IsNotOnBoard);
    // The well gives way to an ordinary piece, and now the same cell lets damage through to the
    // background.
    board->Spawning().ForceChangeValueAtPoint({2, 1}, Type('f'));
    Hit({2, 1}, DamageType::Match);
    EXPECT_THAT(ear.heard, ElementsAre("cleared"));
    BackgroundPiece* left = nullptr;
    EXPECT_FALSE(board->NodeAt({2, 1})->TryGetBackgroundPiece(left));
}

}  // namespace
}  // namespace Match3
