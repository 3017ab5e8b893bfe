/*
 * Chooses moves on the match-three board and makes them with the pointer. Act waits until the
 * board takes input, lets Prepare go first, and passes the game's list of moves to Choose, which
 * rates them through the virtual Worth; Play then drags or taps. Rating a swap changes the live
 * nodes for a moment, so it has to undo that before anything else looks at the board.
 */
#include "tests/play/match3/Match3Player.h"

#include <algorithm>

#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/DamageTarget.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {
namespace {

Vector2 PixelOf(const Cell& cell) {
    return engine::Hand::PixelOf(*M3_Managers::BoardManager()->NodeAt(cell)->object);
}

/// What the goals are worth to the player: those that win the level most.
double Gain(const Cells& cells, DamageType type) {
    double gain = 0;
    for (M3_Objective* const goal : M3_Managers::ObjectivesManager()->Objectives()) {
        auto* const source = dynamic_cast<IBoardDamageTargetsSource*>(goal);
        // Goals that name no damage targets, or are complete already, add nothing. A cell wanted
        // by two goals counts for both.
        if (!source || goal->IsComplete()) continue;
        for (const DamageTarget& target : source->GetTargets(DamageInstance(type), false))
            if (cells.Contains(target.TargetNode->Index)) gain += goal->isWinCondition ? 10 : 3;
    }
    return gain;
}

/// The cells that something falls into, or is set free in, when a piece goes from here.
Cells Around(const Cells& cells) {
    // One cell gives three columns by four rows, from y - 1 to y + 2, itself included. Some may
    // lie off the board, which does no harm because Gain only compares them with target cells.
    Cells around;
    for (const Cell& cell : cells)
        for (int x = -1; x <= 1; ++x)
            for (int y = -1; y <= 2; ++y) around.Add(cell + Cell{x, y});
    return around;
}

Cells Beside(const Cells& cells) {
    Cells beside;
    for (const Cell& cell : cells)
        for (const Cell& way : M3_PieceMovementManager::OrthogonalDirections)
            if (!cells.Contains(cell + way)) beside.Add(cell + way);
    return beside;
}

double Points(const Cells& cells) {
    return 0.2 * static_cast<double>(cells.Count());
}

/// What it hits, what it leaves, and how near it comes to what is wanted.
double WorthOf(const MatchedGroup* group) {
    if (!group) return 0;
    const Cells& cells = group->Positions();
    double worth = Points(cells) + Gain(cells, DamageType::Match) + Gain(Beside(cells), DamageType::NeighMatch);
    // Nearness is a weak hint: one target of a winning goal close by adds 0.7, and the cap of 6
    // keeps even many of them below a direct hit, which is worth 10.
    worth += std::min(6.0, 0.07 * Gain(Around(cells), DamageType::PowerUp));
    PieceTypeId created;
    // A match that leaves a piece behind gains 5 for four pieces and 10 for five.
    if (group->TryGetPieceToSpawn(created)) worth += 5 * (group->PiecesCount() - 3);
    return worth;
}

}  // namespace

// The hand

void Match3Player::Drag(const Cell& from, const Cell& to) {
    hand.Drag(PixelOf(from), PixelOf(to), 6);
    hand.Wait(4);
}

void Match3Player::Play(const CharacterMove& move) {
    ++moves;
    // A move without a direction is a piece set off where it lies, so it is tapped.
    if (move.DirectionToMove)
        Drag(*move.PieceToMove, *move.PieceToMove + *move.DirectionToMove);
    else
        hand.Tap(PixelOf(*move.PieceToMove), 2);
}

// The head

double Match3Player::Worth(const CharacterMove& move) {
    constexpr float whim = 6;
    const double worth = chance.Between(0.0F, whim);
    M3_BoardManager& board = *M3_Managers::BoardManager();
    M3_Node& from = *board.NodeAt(*move.PieceToMove);
    M3_PowerUpPiece* powerUp = nullptr;
    // A power-up is rated by the cells it would hit, without trying a swap, so this branch does
    // not need a direction.
    if (from.TryGetPieceOfType(powerUp)) {
        Cells hit;
        for (const M3_Node* const node : powerUp->GetPotentialDamagedNodes()) hit.Add(node->Index);
        return worth + Gain(hit, DamageType::PowerUp) + Points(hit);
    }
    M3_Node& to = *board.NodeAt(*move.PieceToMove + *move.DirectionToMove);
    std::shared_ptr<MatchedGroup> group, partnersGroup;
    // The groups are looked up at both ends, since the piece that comes back may match as well.
    // The second DoFakeSwap restores the board; without it the next move would be rated on a
    // changed one. An end without a match leaves its pointer null, which WorthOf counts as 0.
    from.DoFakeSwap(to);
    board.Groups().TryGetMatchedGroup(to, group);
    board.Groups().TryGetMatchedGroup(from, partnersGroup);
    from.DoFakeSwap(to);
    return worth + WorthOf(group.get()) + WorthOf(partnersGroup.get());
}

const CharacterMove& Match3Player::Choose(const std::vector<CharacterMove>& all) {
    constexpr float overlooked = 0.3F;
    const CharacterMove* best = nullptr;
    double most = 0;
    for (const CharacterMove& move : all) {
        // The first move is never overlooked, so best is set whenever the list has an entry. An
        // empty list must not get here; Act checks for that.
        if (best && chance.Chance(overlooked)) continue;
        const double worth = Worth(move);
        if (best && worth <= most) continue;
        best = &move;
        most = worth;
    }
    return *best;
}

bool Match3Player::Act() {
    const M3_GameplayCore& core = *M3_Managers::GameplayCore();
    const M3_PieceMovementManager& board = *M3_Managers::PieceMovementManager();
    // The wait stands in the loop's step, so each continue lets a frame pass. False comes from a
    // decided level, but also from 3000 rounds without a move.
    for (int frames = 0; frames < 3000; ++frames, hand.Wait(1)) {
        if (M3_Managers::LevelFinishManager()->IsGameEndInProgress()) return false;
        if (core.BlockPlayerGameplayInput() || board.IsBoardMoving) continue;
        if (!Prepare()) continue;
        const std::vector<CharacterMove> all = core.FindAllPossibleMoves();
        if (all.empty()) continue;  // new pieces are about to come
        Play(Choose(all));
        return true;
    }
    return false;
}

}  // namespace Match3
