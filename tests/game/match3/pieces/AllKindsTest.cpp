/*
 * Plays many random boards with a wide mix of piece kinds and checks that each comes to rest in a
 * valid state. The fixture fills the shared configuration once per test: pieces first, then the
 * behaviours, groups and merges that refer to them by name, then covers and backgrounds. The test
 * draws a board from a seed, furnishes it, mixes proper moves with all sorts of interference, and
 * lets it settle. Since the choices come from seeded generators, the number of a failing board is
 * enough to play it again.
 */
#include <cstdlib>

#include "game/core/Managers.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/pieces/ArrivalBehaviours.h"
#include "game/match3/pieces/DirectionDestroyPieceBase.h"
#include "game/match3/pieces/M3_DirectionDestroyPiece.h"
#include "game/match3/pieces/M3_FlyingProjectile.h"
#include "game/match3/pieces/M3_GrowthNodePiece.h"
#include "game/match3/pieces/M3_ObjectSpawnerPiece.h"
#include "game/match3/pieces/M3_PiecesCollectorPiece.h"
#include "game/match3/pieces/M3_PrismPiece.h"
#include "game/match3/pieces/M3_ShowUpLayerPiece.h"
#include "game/match3/pieces/M3_StageBackgroundPiece.h"
#include "game/match3/pieces/M3_TurnLimitChangerPiece.h"
#include "game/match3/pieces/PieceBehaviours.h"
#include "tests/game/match3/pieces/PiecesTest.h"

namespace Match3 {
namespace {

/// Boards on which anything lies that can, under any cover, played in any way by somebody who doesn't wait.
/// LQ_BOARDS says how many.
class AllKindsTest : public PiecesTest {
protected:
    AllKindsTest() {
        config->hintDoubleClick = true;
        MakePieces();
        MakeRules();
        // The net blocks only movement and the mist only matching, while the fog and the glass
        // block neither. What differs between those two is the damage that removes them.
        Cover("net", true, false, DamageType::Match);
        Cover("fog", false, false, DamageType::Match);
        Cover("mist", false, true, DamageType::NeighMatch);
        Cover("glass", false, false, DamageType::PowerUp);
        Back<M3_StageBackgroundPiece>("ice");
        Back<M3_ShowUpLayerPiece>("sand");
    }

    // The settings lie in two places: the double-click flags on the piece itself, destroyOnSwap on
    // its configuration, which Make has stored under the same name. A kind made with false goes
    // off by swapping but not by double click, and the abyss doesn't block it.
    template <class TPiece>
    TPiece& MakePowerUp(const char* name, bool activateOnDoubleClick = true) {
        TPiece& piece = Make<TPiece>(name);
        piece.blockedByAbyss = piece.activateOnDoubleClick = activateOnDoubleClick;
        made.at(name)->destroyOnSwap = true;
        return piece;
    }

    void MakePieces() {
        MakePowerUp<M3_BombPiece>("square").radiusToDestroy = 2;
        MakePowerUp<M3_BombRhombus>("rhombus", false).radiusToDestroy = 3;
        MakePowerUp<M3_BombDiagonalPiece>("diagonal").radiusToDestroy = 0;
        MakePowerUp<M3_DirectionDestroyPiece>("arrow", false);
        MakePowerUp<M3_CrossDirectionDestroyPiece>("star");
        MakePowerUp<M3_DoubleDirectionDestroyPiece>("sword");
        MakePowerUp<M3_BombOrthogonalPiece>("cross", false).radiusToDestroy = 2;
        MakePowerUp<M3_PrismPiece>("prism");
        MakePowerUp<M3_ObjectSpawnerPiece>("snail");
        Make<M3_DummyStaticPiece>("rock", false);
        Make<M3_GeneratorPiece>("well", false);
        Make<M3_GeneratorPiece>("mill");
        Make<M3_ObstacleNodePiece>("bait", false);
        Make<M3_GrowthNodePiece>("weed", false);
        // The boulder is two cells wide and the collector below two cells high, so boards also
        // hold pieces that take up more than one cell.
        Make<M3_DestructibleStaticPiece>("boulder", false).width = 2;
        auto& collector = Make<M3_PiecesCollectorPiece>("collector", false);
        collector.height = 2;
        collector.numberOfPiecesToDestroy = 12;
        collector.pieceToDestroy = config->boardPiecesConfig->piecesConfigs.front();
        Make<M3_FireNode>("plum");
        Make<M3_IceNode>("glass");
        Make<M3_SkullNode>("bell");
        Make<M3_ManaPiece>("leaf");
        Make<M3_DummyMovingPiece>("crab");
        Make<M3_DummyMovingPiece>("cat");
        Make<M3_DummyMovingPiece>("ghost");
        Make<M3_DummyMovingPiece>("anvil");
        Make<M3_TurnLimitChangerPiece>("clock");
        Make<M3_BackgroundReverterPiece>("eraser");
        made["ghost"]->notSwappable = true;
        made["anvil"]->diagonalMovementBlocked = true;
    }

    // Runs after MakePieces, because each rule takes its pieces from there by name. The catalogue
    // only points to the behaviours and groups, which are members of the fixture and live as long
    // as it does.
    void MakeRules() {
        BoardPiecesConfig& catalogue = *config->boardPiecesConfig;
        leaving.behaviourTarget = made["crab"].get();
        hunting.behaviourTarget = made["cat"].get();
        hunting.targetPieceToDestroy = made["bait"].get();
        // Both behaviours of the ghost depend on the boulder: one decides whether it may appear,
        // the other whether it may stay.
        haunting.behaviourTarget = withering.behaviourTarget = made["ghost"].get();
        parting.behaviourTarget = made["clock"].get();
        fleeing.behaviourTarget = made["eraser"].get();
        haunting.targetPiece = withering.targetPiece = made["boulder"].get();
        catalogue.piecesBehaviours = {&leaving, &hunting, &haunting, &withering, &parting, &fleeing};

        // One row of three, which also counts upright because rotation is on. Three of the mill,
        // the clock and the eraser in a line form a group, and it leaves no new piece behind.
        line.shape = {.enableRotation = true, .rows = {"111"}};
        matching.pieces = {made["mill"].get(), made["clock"].get(), made["eraser"].get()};
        lines.shapes = &line;
        lines.pieces = &matching;
        lines.spawnsPiece = false;
        catalogue.groupsConfig->groupsConfigs.emplace_back(&lines);
        // A null result means that the two pieces merge into nothing, as for the anvil and the
        // crab. It is tested before the lookup, so null is never used as a name.
        const auto merge = [&](const char* first, const char* second, const char* result) {
            catalogue.piecesMergesConfig->mergeCombinations.push_back(
                {.firstPiece = made[first].get(),
                 .secondPiece = made[second].get(),
                 .spawnPiece = result != nullptr,
                 .resultPiece = result ? made[result].get() : nullptr,
                 .instantDestroy = true});
        };
        merge("square", "arrow", "rhombus");
        merge("anvil", "boulder", "rock");
        merge("anvil", "crab", nullptr);
    }

    // Builds the template object, the damage filter and the configuration of a cover or
    // background. Power-ups are added to each filter, so the glass, whose own type is PowerUp,
    // yields to nothing else.
    template <class Kind, class TPiece>
    Kind& MakeLayer(const char* name, DamageType type) {
        Object& original = Object::Create(name);
        original.transform.MakeRect();
        original.Add<engine::SpriteRenderer>();
        original.Add<Animator>();
        auto kind = std::make_unique<Kind>();
        kind->sheetId = name;
        kind->piecePrefab = {&original.Add<TPiece>()};
        auto filter = std::make_unique<M3_DamageFilter>();
        filter->filters = {{.type = type}, {.type = DamageType::PowerUp}};
        kind->damageFilter = filter.get();
        kind->InitId();
        // The reference is taken before the pointer moves into the list of assets. The object
        // itself stays where it is, so the reference holds for the life of the fixture. The name
        // hides the map of pieces, which is why a cover and a piece can both be called glass.
        Kind& made = *kind;
        assets.push_back(std::move(filter));
        assets.push_back(std::move(kind));
        return made;
    }
    void Cover(const char* name, bool blockMovement, bool blockMatching, DamageType type) {
        auto& kind = MakeLayer<ForegroundPieceConfig, M3_StageForegroundPiece>(name, type);
        kind.blockMovement = blockMovement;
        kind.blockMatching = blockMatching;
        config->boardPiecesConfig->foregroundPiecesConfigs.emplace_back(&kind);
    }
    template <class TPiece>
    void Back(const char* name) {
        auto& kind = MakeLayer<BackgroundPieceConfig, TPiece>(name, DamageType::Match);
        config->boardPiecesConfig->backgroundPiecesConfigs.emplace_back(&kind);
    }

    // The width is drawn once for the whole board and each cell on its own, so the rows are
    // equally long but the gaps fall anywhere.
    void DrawAny(engine::Random& random) {
        const int width = random.Between(4, 9);
        std::vector<std::string> rows(static_cast<std::size_t>(random.Between(4, 9)));
        for (std::string& row : rows)
            for (int x = 0; x < width; ++x) row += random.Chance(0.1F) ? '_' : '.';
        Draw(rows);
        ASSERT_TRUE(StepUntil([this] { return core->IsRunning; }));
    }

    void Furnish(engine::Random& random) {
        const BoardPiecesConfig& kinds = *config->boardPiecesConfig;
        for (const Ref<M3_Node>& node : board->ValidNodes()) {
            // These stay null unless the chance comes up and the node has such a layer.
            M3_ForegroundNode* before = nullptr;
            M3_BackgroundNode* behind = nullptr;
            if (random.Chance(0.1F) && node->TryGetForegroundNode(before))
                board->Layers().SpawnNewForegroundPiece(random.Pick(kinds.foregroundPiecesConfigs)->TypeId,
                                                        *before);
            if (random.Chance(0.3F) && node->TryGetBackgroundNode(behind))
                board->Layers().SpawnNewBackgroundPiece(random.Pick(kinds.backgroundPiecesConfigs)->TypeId,
                                                        *behind);
            // Under a cover the piece is always replaced by a random one, elsewhere in one case
            // out of five. If every node can take a cover, that is 0.1 + 0.9 * 0.2, or about 28
            // cells in a hundred.
            if (before || random.Chance(0.2F)) PutAny(random, node->Index);
        }
    }
    void PutAny(engine::Random& random, const Cell& cell) {
        board->Spawning().ForceChangeValueAtPoint(cell,
                                                  random.Pick(config->boardPiecesConfig->piecesConfigs)->TypeId);
    }

    /// A window of another shape, whatever moves.
    void ChangeRoom(engine::Random& random) {
        using enum Mechanics::BoardType;
        // The new type is set before the event, so whoever listens already finds it in place.
        board->boardBordersController->SetCurrentBoard(random.Chance(0.5F) ? CENTER : VERTICAL);
        Root::Managers::EventManager()->OnScreenSizeChanged();
    }

    void Move(engine::Random& random) {
        const std::vector<MoveSearch::Move>& moves = core->PossibleMoves();
        if (moves.empty()) return;
        // The move is copied out of the list, because playing it may change the list. A direction
        // of (0,0) stands for a double click on the spot. Otherwise (2,3) with (1,0) swaps with
        // (3,3).
        const auto [from, direction] = random.Pick(moves);
        if (direction == Cell{})
            At(from)->PointerDoubleClick.Raise();
        else
            movements->TryToSwapPieces(from, from + direction);
    }

    /// Whatever else can happen: boosters, spells, hints, and a hand that changes its mind.
    void Meddle(engine::Random& random) {
        // Braces fix the order of the two draws, x before y, so a seed gives the same cell with
        // every compiler. The cell may be a gap, and the piece is null then.
        const Cell cell{random.Below(board->BoardWidth()), random.Below(board->BoardHeight())};
        Piece* const piece = board->NodeAt(cell) ? At(cell) : nullptr;
        // Fourteen equally likely cases, the last being the release of the pointer in default.
        // Case 11 needs another chance of one in ten, so it comes up about once in 140 calls.
        switch (random.Below(14)) {
            case 0: return PutAny(random, cell);
            case 1: return void(board->Sequences().TryResetBoard());
            case 2: return board->DestroyPieceLine(cell, random.Chance(0.5F));
            // The two swaps are tried without asking whether they match or whether there is a
            // neighbour at all, as at the right edge.
            case 3: return void(movements->TryToSwapPieces(cell, cell + Cell{1, 0}));
            case 4: return void(movements->TryToSwapPieces(cell, cell + Cell{0, 1}));
            case 5: events->TurnStarted.Raise(&player); return events->TurnEnded.Raise(&player);
            case 6: return StrikeRow(cell.y);
            case 7: return core->DestroyAllPieceType();
            case 8: return piece ? Repaint(random, piece->TypeId) : void();
            case 9: return Launch(cell);
            case 10: return M3_Managers::HintManager()->HintRandomPotentialMove();
            case 11: return random.Chance(0.1F) ? events->BoardFilledBackground.Raise() : void();
            case 12: return piece ? piece->PointerDown.Raise() : void();
            default: return movements->OnPiecePointerUp();
        }
    }
    // Each node of the row that exists is struck, and the whole strike then counts as one action
    // of the player.
    void StrikeRow(int row) {
        for (int x = 0; x < board->BoardWidth(); ++x)
            if (M3_Node* const node = board->NodeAt({x, row}))
                node->CreateDamageAction(DamageInstance(DamageType::Superpower)).Invoke();
        events->PlayerPerformedAction.Raise();
    }
    void Repaint(engine::Random& random, const PieceTypeId& type) {
        const PieceTypeId other = random.Pick(config->boardPiecesConfig->piecesConfigs)->TypeId;
        // The pieces are gathered before the first one changes, so the loop doesn't meet its own
        // results. The filter holds a copy of the type.
        for (const Piece* const one :
             board->GetPiecesOfType([type](const Piece& any) { return any.TypeId == type; }))
            board->Spawning().ForceChangeValueAtPoint(one->Index(), other);
    }
    void Launch(const Cell& cell) {
        Object& gull = Object::Create("Gull", board->boardParent);
        // Kept inactive until its place and its picture are set, so the projectile finds both when
        // it wakes up.
        gull.SetActive(false);
        gull.transform.MakeRect();
        gull.transform.SetAnchors({0, 1}, {0, 1});
        gull.transform.SetAnchoredPosition(board->GetPositionFromPoint(cell));
        gull.Add<M3_FlyingProjectile>().graphicTransform = Object::Create("Picture", &gull);
        gull.SetActive(true);
    }

    M3_Character player;
    // The configuration refers to these rules by address, so they are members and not locals of
    // MakeRules.
    PieceFallingOff leaving;
    DestroyNeighbourTargetPiece hunting;
    SpawnOnlyIfPieceExistOnBoard haunting;
    DestroyIfPieceNotExistOnBoard withering;
    DestroyAndStopSpawnIfBoardFilled parting;
    FlyAwayAndStopSpawnIfBoardFilled fleeing;
    GroupShape line;
    GroupConfig lines;
    PiecesConfigsCollection matching;
    // Owns the filters and kinds of the layers, to which the configuration only points.
    std::vector<std::unique_ptr<engine::Asset>> assets;
};

TEST_F(AllKindsTest, WhateverLiesOnABoardItComesToRest) {
    const char* const wanted = std::getenv("LQ_BOARDS");
    // Forty boards unless LQ_BOARDS says otherwise. Text that isn't a number reads as 0 and plays
    // none.
    for (int seed = 1; seed <= (wanted ? std::atoi(wanted) : 40); ++seed) {
        SCOPED_TRACE("board " + std::to_string(seed));
        engine::Random random(static_cast<std::uint64_t>(seed));
        // The game draws from the shared generator and the test from its own. Both start from the
        // number of the board, so the whole run can be repeated.
        engine::Random::Shared().Seed(static_cast<std::uint64_t>(seed));
        DrawAny(random);
        if (!board->HasPossibleMoves()) continue;
        ASSERT_TRUE(Settle());
        Furnish(random);
        for (int i = 0; i < 100; ++i) {
            if (random.Chance(0.05F)) ChangeRoom(random);
            // Nothing is played while input is blocked, but the room may change at any time. The
            // step is 0 to 19 frames, so some actions follow each other within the same frame and
            // others come in the middle of a fall.
            if (!core->BlockPlayerGameplayInput()) random.Chance(0.5F) ? Move(random) : Meddle(random);
            Step(random.Below(20));
        }
        if (random.Chance(0.1F)) continue;  // somebody leaves in the middle
        const bool isCalm = Settle();
        // The level may have ended during the play, and such a board needn't come to rest with
        // moves on it. The flag is read and taken back in one step, so it doesn't reach the next
        // board.
        if (std::exchange(M3_Managers::LevelFinishManager()->endGameInProgress, false)) continue;
        ASSERT_TRUE(isCalm);
        ASSERT_EQ(Mistake(), "");
        ASSERT_FALSE(core->PossibleMoves().empty());
        // The list that the core keeps has to be as long as the one from a new search. A
        // difference would mean that it wasn't brought up to date after the last change.
        ASSERT_EQ(core->PossibleMoves().size(), core->FindAllPossibleMoves().size());
    }
}

}  // namespace
}  // namespace Match3
