#pragma once

#include <functional>
#include <vector>

#include "game/match3/board/MoveSearch.h"
#include "game/match3/core/CharacterMove.h"
#include "game/mechanics/BaseGameplayCore.h"

namespace Match3 {

class BackgroundPiece;
class M3_Node;
class Piece;

/// Runs a match-3 level: it starts the board, knows every move that can be made on it, lets the player choose a
/// piece for a spell, and turns what happens into points.
class M3_GameplayCore : public Mechanics::BaseGameplayCore {
    DESCRIBED(M3_GameplayCore, Mechanics::BaseGameplayCore)
public:
    bool InSelectionMode = false;  ///< a spell waits for a piece

    void OnStart() override;
    void OnUpdate(float seconds) override;
    void Finish(bool interrupted) override;
    void DebugLevelCompletion(const std::string& levelId) override;

    // The player's hand
    bool BlockPlayerGameplayInput() const;
    void ToggleInput(bool toggle) { inputEnabled = toggle; }
    bool InputEnabled() const { return inputEnabled; }
    /// The next piece that the player touches is for this; a touch beside the board calls it off.
    void SwitchIntoNodeSelectionMode(std::function<void(Piece&)> action);
    void SelectBoardPiece(Piece& piece);
    void CancelSelectionMode();

    // Moves. The board stays as it is
    /// Only which pieces can go where. The list holds until somebody asks again.
    const std::vector<MoveSearch::Move>& PossibleMoves() const;
    /// The same, with all that they would do.
    std::vector<CharacterMove> FindAllPossibleMoves() const;
    bool TryGetPotentialDoubleClickAction(M3_Node& node, CharacterMove& move) const;
    /// Of the piece of the first cell onto the second one.
    bool TryGetPotentialSwapAction(M3_Node& source, M3_Node& target, CharacterMove& move) const;

    /// All pieces of one kind, which chance decides.
    void DestroyAllPieceType() const;

    // Points
    void ScoreCombo(int iteration);
    void ScoreDoubleMatch();

protected:
    void InnerInit() override;

private:
    Routine Begin();
    void ToggleSelectionMode(bool value);
    static void CountHitsOf(const PieceTypeId& type, const Cell& cell, CharacterMove& move);
    void ConnectScores();
    void AddScoreForPiece(Piece* piece);
    void AddScoreForLayerPiece(BackgroundPiece* piece);

    Running beginning;
    mutable MoveSearch search;  ///< keeps its memory
    std::function<void(Piece&)> spellActionToActivateOnPieceSelected;
    bool inputEnabled = true;
    bool scoreEventsAssigned = false;
    int groupsOfSwap = 0;  ///< by the two pieces that changed places
};

}  // namespace Match3
