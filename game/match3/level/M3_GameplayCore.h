/*
 * Offers the level's start, its input state and its possible moves, while scoring stays private
 * and is driven by events. The TryGet methods judge one candidate each and fill move only on
 * success.
 */
#pragma once

#include <functional>
#include <vector>

#include "game/match3/level/CharacterMove.h"
#include "game/mechanics/BaseGameplayCore.h"

namespace Match3 {

class BackgroundPiece;
class M3_BoardManager;
class M3_Node;
class Piece;

/// Runs a match-3 level: it starts the board, and knows every move that can be made on it.
class M3_GameplayCore : public Mechanics::BaseGameplayCore {
    DESCRIBED(M3_GameplayCore, Mechanics::BaseGameplayCore)
public:
    bool InSelectionMode = false;

    bool InputEnabled() const { return inputEnabled; }
    bool BlockPlayerGameplayInput() const;
    void SelectBoardPiece(Piece& piece);
    void OnStart() override;
    void DebugLevelCompletion(const std::string& levelId) override;

    std::vector<CharacterMove> FindAllPossibleMoves();
    bool TryGetPotentialDoubleClickAction(M3_Node& node, CharacterMove& move) const;
    // Direction matters: source's piece is judged at target, so testing a pair fully takes two
    // calls.
    bool TryGetPotentialSwapAction(M3_Node& source, M3_Node& target, CharacterMove& move) const;

protected:
    void InnerInit() override;

private:
    Routine Begin();
    void ConnectScores();
    void AddScoreForPiece(Piece* piece);
    void AddScoreForLayerPiece(BackgroundPiece* piece);
    void ScoreCombo(int iteration);

    // May be empty; selecting a piece then only ends the selection mode.
    std::function<void(Piece&)> actionOnPiece;
    bool inputEnabled = true;
    // Keeps ConnectScores from subscribing twice.
    bool areScoresConnected = false;
};

}  // namespace Match3
