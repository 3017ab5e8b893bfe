#pragma once

#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/core/PieceTypeId.h"

namespace Root {
class LevelRewardData;
}

namespace Match3 {

class DuelTiles;
class OpponentAI;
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

    M3_CharactersManager();
    ~M3_CharactersManager() override;
    void Started() override;
    void Update() override;
    /// With the end of the level.
    void Clear();

    // Both sides, from the moment when the board is there until the level ends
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
    /// How often an opponent thinks ahead, in percent.
    float Difficulty() const { return difficulty; }

    PieceTypeId DamagePieceTypeId() const;
    PieceTypeId IcePieceTypeId() const;
    PieceTypeId FirePieceTypeId() const;

    /// The side whose turn it is has burned and gained, and wasn't frozen: now it can do something.
    void BeginToAct();
    /// The other side is next, unless somebody has lost.
    void EndTurn();
    /// True when somebody has lost: the level ends.
    bool CheckWinConditions();

private:
    bool IsTurnOf(M3_CharacterType type) const { return currentCharacter && currentCharacter->Type == type; }

    // The start
    void PrepareCharacters();
    void SetDifficulty();
    void StartFirstTurn();
    Routine ShowFirstTurn();

    // A turn
    void TakeTurn(M3_Character& next);
    void PointOutTurn(M3_Character& next);
    void ShowStartTurnAnimation();
    Routine SwitchAnyway();
    void SwitchTurn();
    static void TogglePlayerTurn(bool toggle);
    void OnPlayerPerformedAction();
    static void TellOfLostTurn(M3_Character* frozen, bool isThawedByFire);
    void OnPlayerStateAffected();

    // The players' hands
    void SetActivePlayerForMultiplayer() const;
    void OnResumeLastObjectSelect();

    void HandlePlayerName(Root::LevelRewardData* rewards);

    std::unique_ptr<M3_Character> playerOne;
    std::unique_ptr<M3_Character> playerTwo;
    std::unique_ptr<DuelTiles> tiles;
    std::unique_ptr<OpponentAI> opponentAI;  ///< none in a game for two
    Ref<M3_Character> currentCharacter;
    Ref<M3_Character> winner;
    Running opening;
    Running turn;  ///< what the side whose turn it is goes through, and what it does by itself
    bool isSwitchingTurn = false;
    float difficulty = 0;
};

}  // namespace Match3
