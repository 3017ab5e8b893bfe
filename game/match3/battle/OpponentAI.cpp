/*
 * Each turn is a routine that waits a little, casts what seems most urgent and hands the turn on.
 * Whether a spell did anything is learnt from the SpellCasted event, which sets hasCast; the boss
 * stops casting once it stays false. Then the boss picks a move, at random or by the worth of the
 * pieces it would match. That worth comes from damage, ice and fire, and from the mana its spells
 * still lack.
 */
#include "game/match3/battle/OpponentAI.h"

#include <algorithm>
#include <array>
#include <functional>

#include "engine/base/Random.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

using Root::Managers;

namespace {

constexpr float pause = 1;  ///< seconds before it acts, and after each spell

/// Without moves it is shuffled, which takes a while.
bool IsBoardAtRest() {
    const M3_PieceMovementManager& board = *M3_Managers::PieceMovementManager();
    return !board.IsBoardMoving && !board.InputBlocked();
}

}  // namespace

OpponentAI::OpponentAI(M3_Character& character) : character(character) {
    M3_Managers::EventManager()->SpellCasted.Connect(this, [this](M3_Character*, M3_Spell*) { hasCast = true; });
}

Routine OpponentAI::ProcessAIMinionTurn() {
    co_await Seconds(pause);
    if (M3_Spell* const best = FindBestSpellToUse()) co_await Cast(*best);
    M3_Managers::CharactersManager()->EndTurn();
}

Routine OpponentAI::ProcessAIBossTurn() {
    constexpr int mostSpells = 8;  // one that costs nothing would never end
    co_await Seconds(pause);
    // Lets the first round of the loop begin; from then on Cast decides.
    hasCast = true;
    for (int i = 0; i < mostSpells && hasCast; ++i) {
        M3_Spell* const best = FindBestSpellToUse();
        if (!best) break;
        co_await Cast(*best);
    }
    co_await Until(IsBoardAtRest);
    Move();
    // Waits before it looks, so that the move has had time to set the board going.
    do co_await Seconds(pause);
    while (!IsBoardAtRest());
    M3_Managers::CharactersManager()->EndTurn();  // only if that came to nothing: the board ends the turn otherwise
}

/// A spell that moves the board ends the turn with it.
Routine OpponentAI::Cast(M3_Spell& spell) {
    Root::Report::Log("AI casted " + spell.ID + " spell");
    hasCast = false;
    spell.CastActiveSpell();
    // The event must have come during the call itself; if it hasn't, there is nothing to wait for.
    if (!hasCast) co_return;
    co_await Seconds(spell.GetAnimationTimeForSpell() + pause);
    co_await Until(IsBoardAtRest);
}

void OpponentAI::Move() const {
    const Moves moves = M3_Managers::GameplayCore()->FindAllPossibleMoves();
    if (moves.empty()) return;
    const M3_MainConfig& config = *M3_MainConfig::Current();
    engine::Random& chance = engine::Random::Shared();
    // The bar is drawn anew for each move: with bounds of 10 and 20 and a draw of 4 it is 14, so a
    // duel of difficulty 14 thinks ahead and one of 13 doesn't.
    const int needed = config.minGameDifficulty + chance.Below(config.maxGameDifficulty - config.minGameDifficulty);
    const bool thinksAhead = M3_Managers::CharactersManager()->Difficulty() >= static_cast<float>(needed);
    (thinksAhead ? FindBestMove(moves) : chance.Pick(moves)).Move();
}

// Spells

M3_Spell* OpponentAI::FindBestSpellToUse() const {
    constexpr int whim = 15;
    M3_Spell* best = nullptr;
    // Pairs compare by their first number, then by the second. Whatever falls below {1, 0} isn't
    // worth casting.
    std::pair<int, int> most{1, 0};
    for (const auto& spell : character.SpellsForThisCharacter) {
        if (spell->IsPassive || spell->IsDisabled() || !spell->CanBeCasted()) continue;
        std::pair<int, int> priority = spell->GetSpellPriorityForAI();
        // The whim moves the first number by up to 15 either way, so 40 can beat 60: 40 + 12 = 52
        // against 60 - 10 = 50.
        priority.first += engine::Random::Shared().Below(2 * whim) - whim;
        if (priority < most || (best && priority == most)) continue;
        best = spell.get();
        most = priority;
    }
    return best;
}

// Moves

const CharacterMove& OpponentAI::FindBestMove(const Moves& moves) const {
    std::vector<float> worth(moves.size());
    std::ranges::transform(moves, worth.begin(),
                           [this](const auto& one) { return GetPriorityFromMatchedPieces(one); });

    // What is left for the next two moves are the best of the others: three are enough to know them.
    std::array<float, 3> best{};
    std::ranges::partial_sort_copy(worth, best, std::greater());
    // A move that is itself among the best mustn't be counted as one of the others, so the next
    // place stands in for it. With worths 10, 8, 5 and 1 the first is valued 10 - 8 + 5 = 7 and
    // the second 8 - 10 + 5 = 3.
    const auto bestOfOthers = [&best, left = moves.size()](std::size_t place, float taken) {
        const bool isLast = left < place + 3;  // nobody counts on the last one
        return isLast ? 0 : taken >= best[place] ? best[place + 1] : best[place];
    };
    std::size_t chosen = 0;
    float most = 0;
    for (std::size_t i = 0; i < worth.size(); ++i) {
        const float value = worth[i] - bestOfOthers(0, worth[i]) + bestOfOthers(1, worth[i]);
        // The first move is taken even below 0, to have something to compare with; ties keep the
        // earlier one.
        if (i > 0 && value <= most) continue;
        chosen = i;
        most = value;
    }
    return moves[chosen];
}

float OpponentAI::GetPriorityFromMatchedPieces(const CharacterMove& move) const {
    const M3_CharactersManager& duel = *M3_Managers::CharactersManager();
    const auto& matched = move.MatchedTypesAndCount;
    float priority = 0;
    for (const auto& [type, count] : matched) priority += GetPriorityForNodeType(type) * static_cast<float>(count);

    const int* const glasses = matched.Find(duel.IcePieceTypeId());
    // Freezing counts only without fire in the same match. With 6 ice of 12, 2 per piece and 3
    // pieces, 6 + 2 * 3 = 12 reaches the maximum and adds 50 to the 3 for the pieces.
    if (!glasses || matched.Contains(duel.FirePieceTypeId())) return priority;
    constexpr float worthOfFreezing = 50;
    const M3_Character& opponent = *character.Opponent;
    const unsigned cold = Managers::BalanceManager()->GetValueUnsignedInt(
        "iceTokenFreezeAmount", M3_MainConfig::Current()->defaultIceTokenFreezeAmount);
    const float ice = opponent.IceValue() + static_cast<float>(cold * static_cast<unsigned>(*glasses));
    const auto most = static_cast<float>(opponent.IceMaxValue());
    return most > 0 && ice >= most ? priority + worthOfFreezing : priority;
}

float OpponentAI::GetPriorityForNodeType(const PieceTypeId& type) const {
    const M3_CharactersManager& duel = *M3_Managers::CharactersManager();
    if (type == duel.DamagePieceTypeId()) return 2;
    if (type == duel.IcePieceTypeId() || type == duel.FirePieceTypeId()) return 1;
    Ref<ManaConfig> mana;
    const bool isMana = M3_Managers::SpellsManager()->TryGetManaFromManaPieceType(type, mana);
    return isMana ? GetManaPriorityFromSpells(mana) : 0;
}

/// By the spells that still wait for it.
float OpponentAI::GetManaPriorityFromSpells(const Ref<ManaConfig>& mana) const {
    const float present = character.GetManaCountByType(mana);
    float priority = 0;
    // A spell counts with its whole cost, not with what is missing: with 4 present, costs of 3, 6
    // and 10 give 0 + 0.6 + 1 = 1.6.
    for (const auto& spell : character.SpellsForThisCharacter)
        if (const float cost = spell->GetCostForMana(mana); cost > present) priority += cost / 10;
    return priority;
}

}  // namespace Match3
