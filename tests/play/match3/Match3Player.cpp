#include "tests/play/match3/Match3Player.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/level/M3_GameplayCore.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/M3_ObjectivesManager.h"
#include "game/match3/pieces/DamageTarget.h"

namespace Match3 {
namespace {

using engine::Input;
using engine::InputEvent;

Vector2 PixelOf(const Cell& cell) {
    return Camera::Main()->WorldToScreen(
        M3_Managers::BoardManager()->NodeAt(cell)->object->transform.WorldPosition());
}

/// How much the goals would gain from hits on these cells and beside them.
int CountHits(const Cells& cells) {
    int hits = 0;
    for (M3_Objective* const goal : M3_Managers::ObjectivesManager()->Objectives()) {
        auto* const source = dynamic_cast<IBoardDamageTargetsSource*>(goal);
        if (!source || goal->IsComplete()) continue;
        const int worth = goal->isWinCondition ? 3 : 1;
        for (const DamageTarget& target : source->GetTargets(DamageInstance(DamageType::Match), false))
            if (cells.Contains(target.TargetNode->Index)) hits += worth;
        for (const DamageTarget& target : source->GetTargets(DamageInstance(DamageType::NeighMatch), false))
            for (const Cell& way : {Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}})
                if (cells.Contains(target.TargetNode->Index + way)) {
                    hits += worth;
                    break;
                }
    }
    return hits;
}

}  // namespace

// The hand

void Match3Player::Wait(int frames) {
    for (int i = 0; i < frames; ++i) {
        Input::Advance();
        world.Step();
    }
}

void Match3Player::Drag(const Cell& from, const Cell& to) {
    const Vector2 start = PixelOf(from), end = PixelOf(to);
    Input::Feed({InputEvent::PointerMoved{0, start}});
    Input::Feed({InputEvent::PointerDown{0, start}});
    constexpr int steps = 6;
    for (int i = 1; i <= steps; ++i) {
        Input::Feed({InputEvent::PointerMoved{0, Lerp(start, end, static_cast<float>(i) / steps)}});
        Wait(1);
    }
    Input::Feed({InputEvent::PointerUp{0}});
    Wait(4);
}

void Match3Player::Tap(const Cell& cell, int times) {
    const Vector2 place = PixelOf(cell);
    Input::Feed({InputEvent::PointerMoved{0, place}});
    for (int i = 0; i < times; ++i) {
        Input::Feed({InputEvent::PointerDown{0, place}});
        Wait(2);
        Input::Feed({InputEvent::PointerUp{0}});
        Wait(2);
    }
}

void Match3Player::Play(const CharacterMove& move) {
    ++moves;
    if (move.DirectionToMove)
        Drag(*move.PieceToMove, *move.PieceToMove + *move.DirectionToMove);
    else
        Tap(*move.PieceToMove, 2);
}

// The head

double Match3Player::Worth(const CharacterMove& move) {
    Cells hit = move.PositionsForHint.value_or(Cells());
    hit.Add(*move.PieceToMove + move.DirectionToMove.value_or(Cell{}));
    double pieces = 0;
    for (const auto& [type, count] : move.MatchedTypesAndCount) pieces += count;
    return 4 * CountHits(hit) + pieces + chance.Between(0.0F, 1.0F);
}

bool Match3Player::Act() {
    const M3_GameplayCore& core = *M3_Managers::GameplayCore();
    const M3_PieceMovementManager& board = *M3_Managers::PieceMovementManager();
    const auto isDecided = [] { return M3_Managers::LevelFinishManager()->IsGameEndInProgress(); };
    const auto isWaiting = [&] { return core.BlockPlayerGameplayInput() || board.IsBoardMoving; };
    for (int frames = 0; frames < 3000 && isWaiting() && !isDecided(); ++frames) Wait(1);
    if (isDecided() || isWaiting()) return false;
    const std::vector<CharacterMove> all = core.FindAllPossibleMoves();
    if (all.empty()) return false;
    std::vector<double> worths;
    for (const CharacterMove& move : all) worths.push_back(Worth(move));
    Play(all[static_cast<std::size_t>(std::ranges::max_element(worths) - worths.begin())]);
    return true;
}

}  // namespace Match3
