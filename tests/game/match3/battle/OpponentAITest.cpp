/*
 * Compares the opponent's choice of a move with a plain search written out here. Random lists of
 * hits are turned into moves for the mind of the boss, and BestOf looks for the best index in the
 * same list by trying the orders of three moves: its own, the player's reply and its own again.
 */
#include "game/match3/battle/OpponentAI.h"

#include <cmath>
#include <limits>

#include "engine/base/Random.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "tests/game/match3/board/BoardTest.h"

namespace Match3 {
namespace {

class OpponentAITest : public BoardTest {
protected:
    OpponentAITest() {
        Manager<Root::ROOT_BalanceManager>();
        Manager<M3_SpellsManager>();
        Manager<M3_CharactersManager>().damagePieceConfig = config->boardPiecesConfig->piecesConfigs.front();
        boss.Opponent = player;
        player.Opponent = boss;
    }
    /// Each hits so many bells.
    OpponentAI::Moves Moves(const std::vector<int>& bells) const {
        OpponentAI::Moves moves(bells.size());
        for (std::size_t i = 0; i < bells.size(); ++i)
            moves[i].MatchedTypesAndCount[M3_Managers::CharactersManager()->DamagePieceTypeId()] = bells[i];
        return moves;
    }
    /// What one writes first: every way in which three moves can follow each other.
    static int Value(const std::vector<int>& left, int depth, int sign) {
        if (depth == 0 || left.size() <= 1) return 0;
        int best = std::numeric_limits<int>::min();
        for (std::size_t i = 0; i < left.size(); ++i) {
            std::vector<int> others = left;
            others.erase(others.begin() + static_cast<std::ptrdiff_t>(i));
            best = std::max(best, sign * (sign * left[i] + Value(others, depth - 1, -sign)));
        }
        return sign * best;
    }
    // For {4, 3, 2, 1} the first move is worth 4 - 3 + 2 = 3 and the second 3 - 4 + 2 = 1, so
    // index 0 wins. Of equal values the earlier one stays.
    static std::size_t BestOf(const std::vector<int>& bells) {
        std::size_t best = 0;
        int most = std::numeric_limits<int>::min();
        for (std::size_t i = 0; i < bells.size(); ++i) {
            std::vector<int> others = bells;
            others.erase(others.begin() + static_cast<std::ptrdiff_t>(i));
            const int value = bells[i] + Value(others, 2, -1);
            if (value <= most) continue;
            most = value;
            best = i;
        }
        return best;
    }

    M3_Character boss;
    M3_Character player;
};

TEST_F(OpponentAITest, ThinksThreeMovesAhead) {
    const OpponentAI mind(boss);
    // The seed is fixed, so a failing round comes again in the next run.
    engine::Random chance(1);
    for (int round = 0; round < 300; ++round) {
        std::vector<int> bells(static_cast<std::size_t>(chance.Between(1, 7)));
        for (int& count : bells) count = chance.Below(5);
        const OpponentAI::Moves moves = Moves(bells);
        const CharacterMove& chosen = mind.FindBestMove(moves);
        // The index is found by subtracting addresses, which needs a reference into this very list
        // and not to a copy.
        EXPECT_EQ(&chosen - moves.data(), BestOf(bells)) << testing::PrintToString(bells);
    }
}

}  // namespace
}  // namespace Match3
