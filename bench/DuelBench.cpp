/*
 * Measures how the opponent chooses a move in a loaded level. The moves are gathered once, after
 * player input is unblocked, and both sides of the comparison work on that same list. A second
 * measurement searches the board anew in each turn and includes that search in the time.
 */
#include <algorithm>

#include <fmt/format.h>

#include "bench/Bench.h"
#include "bench/Game.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/OpponentAI.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/core/M3_Managers.h"

namespace {

using namespace Match3;

const bench::Set duel([] {
    if (!bench::IsWanted("a duel")) return;
    const bench::Game game("2_10");
    const M3_GameplayCore& core = *M3_Managers::GameplayCore();
    game.Until([&core] { return !core.BlockPlayerGameplayInput(); });
    const OpponentAI mind(*M3_Managers::CharactersManager()->RightCharacter());
    const OpponentAI::Moves moves = core.FindAllPossibleMoves();

    const auto worth = [&mind](const CharacterMove& move) { return mind.GetPriorityFromMatchedPieces(move); };
    // The baseline ranks each move by its own priority and dereferences the winner, so the list
    // needs at least one move.
    bench::Compare({"a duel: the best of three moves in a row, beside the best of one",
                    [&] { bench::Keep(&mind.FindBestMove(moves)); },
                    [&] { bench::Keep(&*std::ranges::max_element(moves, {}, worth)); }, 5});
    const double start = bench::Time();
    constexpr int turns = 100;
    for (int i = 0; i < turns; ++i) bench::Keep(&mind.FindBestMove(core.FindAllPossibleMoves()));
    const double each = (bench::Time() - start) / turns;
    // The limit is a quarter of a frame at 60 a second, about 4,167 microseconds.
    bench::Report("a duel: the opponent looks at the board and decides",
                  fmt::format("{:.0f} us, {} moves", each, moves.size()), each <= 1e6 / 60 / 4);
});

}  // namespace
