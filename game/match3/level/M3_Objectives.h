#pragma once

#include <vector>

#include "game/match3/board/Cells.h"
#include "game/match3/level/M3_Objective.h"

namespace Match3 {

class ForegroundPiece;
class BackgroundPiece;
class LayerPieceConfig;
class MatchedGroup;
class Piece;

/// So many pieces destroyed.
class M3_ObjectiveDestroyPieces : public M3_NodeObjective {
    DESCRIBED(M3_ObjectiveDestroyPieces, M3_NodeObjective)
protected:
    void SubscribeToEvents() override;
    void UnsubscribeFromEvents() override;

private:
    void OnPieceDestroyed(Piece* piece);
};

/// So many pieces made by matches.
class M3_ObjectiveCreatePieceByMatching : public M3_NodeObjective {
    DESCRIBED(M3_ObjectiveCreatePieceByMatching, M3_NodeObjective)
protected:
    void SubscribeToEvents() override;
    void UnsubscribeFromEvents() override;

private:
    void OnPieceSpawned(Piece* piece);
};

/// Groups of a certain size, made by the player's own swap.
class M3_ObjectiveMatchMoreThan3 : public M3_NodeObjective {
    DESCRIBED(M3_ObjectiveMatchMoreThan3, M3_NodeObjective)
public:
    int minGroupLengthToScore = 4;
    int maxGroupLengthToScore = 0;  ///< 0 for any

protected:
    void SubscribeToEvents() override;
    void UnsubscribeFromEvents() override;

private:
    void OnGroupScored(MatchedGroup* group);
};

/// Moves after which so many groups follow upon one another.
class M3_ObjectiveCombo : public M3_Objective {
    DESCRIBED(M3_ObjectiveCombo, M3_Objective)
public:
    int minimumGroupsCountToScore = 2;

    void Init() override;

protected:
    void UnsubscribeFromEvents() override;

private:
    void OnComboMatched(int groups);
    void OnPlayerPerformedAction() { hasScored = false; }

    bool hasScored = false;  ///< for the present move
};

/// So much of what lies behind or before the pieces cleared away.
class M3_ObjectiveDestroyLayerPieces : public M3_Objective {
    DESCRIBED(M3_ObjectiveDestroyLayerPieces, M3_Objective)
public:
    enum class Type { Background = 0, Foreground = 1 };
    Type type = Type::Background;
    std::vector<Ref<LayerPieceConfig>> backgroundPiecesConfigs;
    std::vector<Ref<LayerPieceConfig>> foregroundPiecesConfigs;
    bool setGoalToAllOnBoard = false;

    void Init() override;

protected:
    void UnsubscribeFromEvents() override;

private:
    const std::vector<Ref<LayerPieceConfig>>& Configs() const {
        return type == Type::Background ? backgroundPiecesConfigs : foregroundPiecesConfigs;
    }
    void FindTargets();
    void OnBackPieceDestroyed(BackgroundPiece* piece);
    void OnForePieceDestroyed(ForegroundPiece* piece);
    void OnDestroyed(M3_Node* node);

    Cells nodesWithTargetPiece;
};

/// The moves that the player has. With the last one the level is lost, unless it is won by then.
class M3_ObjectiveTurnLimit : public M3_Objective {
    DESCRIBED(M3_ObjectiveTurnLimit, M3_Objective)
public:
    void Init() override;
    int Count() const override { return goal - count; }
    void Score() override;
    std::string FailPopupTextLangKey() const override;

protected:
    void UnsubscribeFromEvents() override;

private:
    void CheckStatus();
    void ChangeTurnLimit(int more);
    void OnBoardFinishedMoving();
};

}  // namespace Match3
