#pragma once

#include "game/Forward.h"
#include "game/meta/achievements/ROOT_Achievement.h"

namespace Match3 {

class LayerPieceConfigBase;
class PieceConfigBase;

// What is achieved on the boards of many levels. Each thing that happens to a piece of the chosen kinds counts
// once.

/// The base of them all.
class BoardAchievement : public Root::ROOT_Achievement {
    DESCRIBED(BoardAchievement, Root::ROOT_Achievement)
protected:
    bool HasSomethingToCount() const override;
};

/// What kinds have that watch the pieces that fall.
class PieceAchievement : public BoardAchievement {
    DESCRIBED(PieceAchievement, BoardAchievement)
protected:
    /// One subscription for each kind of the set.
    template <class Event>
    void CountEach(Event& event, const PieceConfigBase* kinds);
    void Count() { AddOne(); }
};

/// The same for what lies behind the pieces and over them.
class LayerAchievement : public BoardAchievement {
    DESCRIBED(LayerAchievement, BoardAchievement)
protected:
    template <class Event>
    void CountEach(Event& event, const LayerPieceConfigBase* kinds);
    void Count() { AddOne(); }
};

/// Declares a kind with the set of pieces that it counts.
#define BOARD_ACHIEVEMENT(Name, Base, Set, field) \
    class Name : public Base {                    \
        DESCRIBED(Name, Base)                     \
    public:                                       \
        Ref<Set> field;                           \
                                                  \
    protected:                                    \
        void SubscribeToEvents() override;        \
    };

BOARD_ACHIEVEMENT(M3_AchievementMatchPieces, PieceAchievement, PieceConfigBase, pieces)  ///< groups
BOARD_ACHIEVEMENT(M3_AchievementDamagePiece, PieceAchievement, PieceConfigBase, pieces)
BOARD_ACHIEVEMENT(M3_AchievementDestroyPiece, PieceAchievement, PieceConfigBase, piecesConfigs)
BOARD_ACHIEVEMENT(M3_AchievementCreatePiecesByMatching, PieceAchievement, PieceConfigBase, piecesConfigs)
BOARD_ACHIEVEMENT(M3_AchievementCreatePiecesByMerging, PieceAchievement, PieceConfigBase, piecesConfigs)
BOARD_ACHIEVEMENT(M3_AchievementBackPieceReverted, LayerAchievement, LayerPieceConfigBase, pieces)
BOARD_ACHIEVEMENT(M3_AchievementDamageLayerPiece, LayerAchievement, LayerPieceConfigBase, pieces)
BOARD_ACHIEVEMENT(M3_AchievementDestroyLayerPieces, LayerAchievement, LayerPieceConfigBase, layerPiecesConfigs)

#undef BOARD_ACHIEVEMENT

/// Moves that match many groups, one falling upon another.
class M3_AchievementCombo : public BoardAchievement {
    DESCRIBED(M3_AchievementCombo, BoardAchievement)
public:
    int minimumCountToScore = 2;

protected:
    void SubscribeToEvents() override;

private:
    bool _comboScoredForThisMove = false;
};

/// Levels won with moves to spare.
class M3_AchievementFinishLevelWithMinimumNTurns : public BoardAchievement {
    DESCRIBED(M3_AchievementFinishLevelWithMinimumNTurns, BoardAchievement)
public:
    int minNumberOfTurns = 0;

protected:
    void SubscribeToEvents() override;
};

}  // namespace Match3
