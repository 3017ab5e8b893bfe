#include "tests/play/match3/Match3Player.h"

#include <algorithm>

#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/level/M3_GameplayCore.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/M3_ObjectivesManager.h"
#include "game/match3/pieces/DamageTarget.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {
namespace {

Vector2 PixelOf(const Cell& cell) {
    return engine::Hand::PixelOf(*M3_Managers::BoardManager()->NodeAt(cell)->object);
}

/// How much the goals would gain from such a damage to these cells.
int CountHits(const Cells& cells, DamageType type) {
    int hits = 0;
    for (M3_Objective* const goal : M3_Managers::ObjectivesManager()->Objectives()) {
        auto* const source = dynamic_cast<IBoardDamageTargetsSource*>(goal);
        if (!source || goal->IsComplete()) continue;
        for (const DamageTarget& target : source->GetTargets(DamageInstance(type), false))
            if (cells.Contains(target.TargetNode->Index)) hits += goal->isWinCondition ? 3 : 1;
    }
    return hits;
}

Cells Beside(const Cells& cells) {
    Cells beside;
    for (const Cell& cell : cells)
        for (const Cell& way : M3_PieceMovementManager::OrthogonalDirections)
            if (!cells.Contains(cell + way)) beside.Add(cell + way);
    return beside;
}

}  // namespace

// The hand

void Match3Player::Drag(const Cell& from, const Cell& to) {
    hand.Drag(PixelOf(from), PixelOf(to), 6);
    hand.Wait(4);
}

void Match3Player::Play(const CharacterMove& move) {
    ++moves;
    if (move.DirectionToMove)
        Drag(*move.PieceToMove, *move.PieceToMove + *move.DirectionToMove);
    else
        hand.Tap(PixelOf(*move.PieceToMove), 2);
}

// The head

double Match3Player::Worth(const CharacterMove& move) {
    double worth = chance.Between(0.0F, 1.0F);
    for (const auto& [type, count] : move.MatchedTypesAndCount) worth += count;
    M3_PowerUpPiece* powerUp = nullptr;
    Cells hit;
    if (M3_Managers::BoardManager()->NodeAt(*move.PieceToMove)->TryGetPieceOfType(powerUp)) {
        for (const M3_Node* const node : powerUp->GetPotentialDamagedNodes()) hit.Add(node->Index);
        return worth + 4 * CountHits(hit, DamageType::PowerUp);
    }
    if (move.PositionsForHint) hit = *move.PositionsForHint;
    hit.Add(*move.PieceToMove + *move.DirectionToMove);
    constexpr std::size_t usual = 3;
    if (hit.Count() > usual) worth += 5;  // which leaves a power-up
    return worth + 4 * (CountHits(hit, DamageType::Match) + CountHits(Beside(hit), DamageType::NeighMatch));
}

bool Match3Player::Act() {
    const M3_GameplayCore& core = *M3_Managers::GameplayCore();
    const M3_PieceMovementManager& board = *M3_Managers::PieceMovementManager();
    for (int frames = 0; frames < 3000; ++frames, hand.Wait(1)) {
        if (M3_Managers::LevelFinishManager()->IsGameEndInProgress()) return false;
        if (core.BlockPlayerGameplayInput() || board.IsBoardMoving) continue;
        const std::vector<CharacterMove> all = core.FindAllPossibleMoves();
        if (all.empty()) continue;  // new pieces are about to come
        std::vector<double> worths;
        for (const CharacterMove& move : all) worths.push_back(Worth(move));
        Play(all[static_cast<std::size_t>(std::ranges::max_element(worths) - worths.begin())]);
        return true;
    }
    return false;
}

}  // namespace Match3
