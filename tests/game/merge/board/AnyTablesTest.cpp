/*
 * Plays random boards on random tables and checks after each round of play that everything has
 * settled. One seeded source of chance fills the tables, furnishes the board and steers the
 * player, so a run can be repeated and a board depends on the draws made for those before it. For
 * each board the tables are rewritten first, then the board is reset and furnished with ids taken
 * from them, and then bursts of play alternate with checks of the resting state. The first board
 * that fails ends the run.
 */
#include <cstdlib>
#include <map>

#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "engine/ui/Widget.h"
#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/board/MRG_SoftFailManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/merge/items/MRG_CoinSheet.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/merge/items/MRG_EnergyOrbSheet.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/items/MRG_ProductablePiecesSheet.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "tests/game/RestlessPlayer.h"
#include "tests/game/merge/board/MergeBoard.h"

namespace Merge {
namespace {

/// Whatever the tables say of things, and whatever lies on a board: somebody plays it who doesn't wait, in a window
/// that changes. LQ_BOARDS says how many.
class AnyTablesTest : public MergeBoard {
protected:
    template <class T>
    T Any(const std::vector<T>& choice) {
        return chance.Pick(choice);
    }
    // Rewrites the rows of the current spreadsheet in place, so it has to run before the board is
    // furnished. Abyss rows keep their type and stay out of ids, and so are not drawn as products
    // or as results of a merge.
    void MakeTables() {
        const MRG_ConfigSpreadsheet& tables = *MRG_ConfigSpreadsheet::Now();
        const float normal = Any<float>({0.2F, 0.9F, 1});
        ids.clear();
        for (auto& [id, piece] : tables.PiecesSheet->Rows) {
            if (piece.type == "Abyss") continue;
            ids.push_back(id);
            piece.type = chance.Chance(normal) ? "Normal"
                                               : Any<std::string>({"Pile", "EnergyMaker", "EnergyOrb", "Flying",
                                                                   "Crate", "Coin", "Collectable"});
            piece.hierarchy = Any<std::string>({"boat", "tool", "cat"});
            piece.hierarchyLvl = chance.Below(5);
            // The id has been pushed already, so there is at least one to draw from. A piece can
            // name itself or one that came earlier in the loop.
            piece.exceptionalMerge = chance.Chance(0.1F) ? Any(ids) : "";
        }
        // Set after the loop, over whatever type was drawn: when the flying manager starts, a
        // letter-1 of another type is logged as a mistake, and TearDown fails on such a line.
        tables.PiecesSheet->Rows["letter-1"].type = "Flying";
        // Needs a loop of its own, because a product may be any id, also one that the first loop
        // reached last. Each id gets a row in all three sheets, whatever type it has drawn.
        for (const std::string& id : ids) {
            tables.ProductablePiecesSheet->Rows[id] = {.id = id,
                                                       .itemsToProduct = {Any(ids) + "(3)", Any(ids)},
                                                       .produceDuration = Any<float>({0, 0, 0.3F, 2}),
                                                       .amount = Any<std::string>({"1", "0-2", "5"}),
                                                       .lives = Any<int>({-1, 0, 1, 5})};
            tables.EnergyOrbSheet->Rows[id] = {.id = id, .amount = Any<int>({0, 1, 3, 12})};
            tables.CoinSheet->Rows[id] = {.id = id, .amount = 50};
        }
    }
    void Furnish() {
        const float fullness = chance.Between(0.3F, 1.0F);
        // Drawn once for the whole board: with so few kinds, three alike are likely to meet.
        const std::vector<std::string> kinds{Any(ids), Any(ids), Any(ids), Any(ids), Any(ids), Any(ids), "water"};
        for (int y = 0; y < Board().BoardHeight(); ++y) {
            for (int x = 0; x < Board().BoardWidth(); ++x) {
                Put({x, y}, '.');
                // Of the six values, 0 chains the piece with an energy of 3 and 1 puts it under a
                // rock; the other four leave it free.
                const int cover = chance.Below(6);
                if (chance.Chance(fullness))
                    Board().MakeItem(MergeLevelDataSheetObjectData(Any(kinds), cover == 0 ? 3 : 0, cover == 1),
                                     {x, y});
            }
        }
    }

    // Handed to the player as a function and not as a list, since things come and go while it
    // plays.
    static Root::RestlessPlayer::Things ThingsToTouch() {
        Root::RestlessPlayer::Things things;
        for (const Ref<Object>& layer :
             {Board().boardParent, Board().outsideBoardParent, Board().flyingObjectsParent})
            for (const MRG_ClickableNode* const one : layer->GetAllBelow<MRG_ClickableNode>())
                things.push_back(one->object);
        if (MRG_ItemDescription::canRemoveItems())
            things.push_back(MRG_Managers::UIManager()->HUD()->ItemDescription()->RemoveButton->object);
        return things;
    }

    /// All lies in its cell and can be taken, what waits beside the board can be reached, and a way on or the end.
    void ExpectRest() {
        Step(400);
        // The limit turns an orb that never arrives into a failure of the next line instead of an
        // endless loop.
        for (int i = 0; i < 3000 && !MRG_Managers::EnergyManager()->EnergyOrbInAction.empty(); ++i) Step();
        EXPECT_TRUE(MRG_Managers::EnergyManager()->EnergyOrbInAction.empty());
        std::size_t things = 0;
        bool isTappable = false;
        std::map<std::string, int> alike;
        for (const MRG_NodeData* const item :
             Board().GetNodes([](const MRG_NodeData& one) { return static_cast<bool>(one.clickableNode); })) {
            ++things;
            const MRG_ClickableNode& visual = *item->clickableNode;
            SCOPED_TRACE(visual.object->Name() + " of " + item->MergePieceData()->type);
            EXPECT_LT(Distance(visual.AnchoredPosition(), item->AnchoredPosition()), 1e-3F);
            EXPECT_FLOAT_EQ(visual.object->transform.Scale().x, Board().SizeOfAPiece());
            EXPECT_FALSE(item->IsOutOfBoard || item->IsBeingDragged() || visual.bubbleSprite->IsEnabled() ||
                         visual.hourglassSprite->IsEnabled());
            // Such a piece counts as a thing with a proper place, but nobody can take it, so it is
            // no way on either.
            if (item->objectType == MRG_ObjectTypeEnum::Abyss) continue;
            EXPECT_TRUE(visual.isActive && !item->isStatic);
            ++alike[item->MergePieceData()->id];
            isTappable |= item->IsMovable() && item->IsItemInteractable();
        }
        // Compares with the children themselves, so a leftover visual or marker that belongs to no
        // node fails here.
        EXPECT_EQ(Board().boardParent->Children().size(), things);
        EXPECT_EQ(Board().outsideBoardParent->Children().size(), Board().ItemsInBubble.size());
        for (const Ref<MRG_NodeData>& item : Board().ItemsInBubble) {
            // WithinRoom has to give the place back unchanged, which means that the bubble already
            // lies where it can be reached.
            const Vector2 place = item->clickableNode->object->transform.WorldPosition();
            EXPECT_LT(Distance(place, Board().WithinRoom(place)), 1e-3F);
        }
        const bool isMoreToCome = !Board().ItemsInBubble.empty() || MRG_FlyingManager::IsFlyingAvailable();
        // The two checks leave a gap on purpose: three alike with nothing to tap may or may not be
        // able to meet, so nothing is expected of them. Two boats and two cats with nothing to
        // come must be a dead end, and so must a board without any piece.
        if (isTappable) EXPECT_FALSE(MRG_SoftFailManager::CheckSoftFail());
        if (!isTappable && !isMoreToCome &&
            std::ranges::all_of(alike, [](const auto& kind) { return kind.second < 3; }))
            EXPECT_TRUE(MRG_SoftFailManager::CheckSoftFail());
    }

    // Has to be declared before the player, which is built with it.
    engine::Random chance{1};
    std::vector<std::string> ids;
    Root::RestlessPlayer player{chance, ThingsToTouch, [this] { Step(); }};
};

TEST_F(AnyTablesTest, WhateverLiesOnABoardItComesToRest) {
    // Without the variable 40 boards are played; a text that is no number gives 0 boards.
    const char* const wanted = std::getenv("LQ_BOARDS");
    for (int board = 0; board < (wanted ? std::atoi(wanted) : 40) && !HasFailure(); ++board) {
        SCOPED_TRACE("board " + std::to_string(board));
        // Boards 0, 4, 8 and so on begin with a fresh level, the three after each of them reuse
        // the level that is running.
        if (board % 4 == 0) PlayLevel(Any<std::string>({"3_1", "3_6", "3_9"}));  // whatever was under way
        MakeTables();
        Board().ResetBoard();
        // Out of reach, so that the level isn't won in the middle of the rounds.
        MRG_Managers::ObjectivesManager()->GetObjective(ObjectiveOrderEnum::MAIN)->goal = 1000000;
        Furnish();
        for (int round = 0; round < 4 && !HasFailure(); ++round) {
            for (int i = 0; i < 12; ++i) {
                player.Act();
                // Short and uneven waits let the next act fall into movements that are still going
                // on.
                Step(chance.Between(1, 15));
            }
            player.ComeToRest();
            ExpectRest();
        }
    }
}

}  // namespace
}  // namespace Merge
