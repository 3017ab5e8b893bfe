#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/board/PieceTypeId.h"

namespace Match3 {

class PieceConfig;

/// Runs a duel: it makes both sides when the board is ready, gives them the turn by turns, and ends a turn whenever
/// the board has come to rest. Pieces that are destroyed meanwhile hurt, burn, freeze or give mana. The first side
/// without hearts has lost.
///
/// Levels without an opponent never hear of it.
class M3_CharactersManager : public Component {
    DESCRIBED(M3_CharactersManager, Component)
public:
    Ref<PieceConfig> damagePieceConfig;
    Ref<PieceConfig> icePieceConfig;
    Ref<ManaConfig> iceManaGain;  ///< more of it for some turns after a group of ice
    Ref<PieceConfig> firePieceConfig;
    Ref<ManaConfig> fireManaGain;

    // Both sides, from the moment when the board is there until the next level
    M3_Character* LeftCharacter() const { return playerOne.get(); }
    M3_Character* RightCharacter() const { return playerTwo.get(); }
    M3_Character* Player() const { return LeftCharacter(); }
    M3_Character* CurrentCharacter() const { return currentCharacter; }
    std::string CurrentPlayerName() const;
    bool IsPlayerTurn() const { return currentCharacter && !currentCharacter->IsAIcontrolled(); }
    bool IsPlayerOneTurn() const { return IsTurnOf(M3_CharacterType::PlayerOne); }
    bool IsPlayerTwoTurn() const { return IsTurnOf(M3_CharacterType::PlayerTwo); }
    /// From the end of a turn until the banner of the next one has gone.
    bool IsSwitchingTurn() const { return isSwitchingTurn; }
    /// How often an opponent thinks ahead.
    float Difficulty() const { return difficulty; }

    PieceTypeId DamagePieceTypeId() const;
    PieceTypeId IcePieceTypeId() const;
    PieceTypeId FirePieceTypeId() const;

    /// The other side is next, unless somebody has lost.
    void EndTurn();
    /// True when somebody has lost: the level ends. Should that be called off, the loser is healed and play goes on
    /// with this.
    bool CheckWinConditions(std::function<void()> continueAction);

private:
    bool IsTurnOf(M3_CharacterType type) const { return currentCharacter && currentCharacter->Type == type; }

    std::unique_ptr<M3_Character> playerOne;
    std::unique_ptr<M3_Character> playerTwo;
    Ref<M3_Character> currentCharacter;
    bool isSwitchingTurn = false;
    float difficulty = 0;
};

}  // namespace Match3
