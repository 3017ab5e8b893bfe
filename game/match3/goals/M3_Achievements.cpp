/*
 * Connects achievements to the events of the board, so that what happens there adds to their
 * counts. The achievements about pieces and layers subscribe once for each kind in their
 * configured set, through the CountEach of their base class. The combo achievement keeps a flag
 * between two events, and the one about turns listens to the game-wide event manager instead of
 * the board's.
 */
#include "game/match3/goals/M3_Achievements.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectiveTurnLimit.h"
#include "game/match3/pieces/LayerPieceConfig.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(BoardAchievement) {}
DESCRIBE(PieceAchievement) {}
DESCRIBE(LayerAchievement) {}
DESCRIBE(M3_AchievementMatchPieces) {
    FIELDS(pieces);
}
DESCRIBE(M3_AchievementDamagePiece) {
    FIELDS(pieces);
}
DESCRIBE(M3_AchievementDestroyPiece) {
    FIELDS(piecesConfigs);
}
DESCRIBE(M3_AchievementCreatePiecesByMatching) {
    FIELDS(piecesConfigs);
}
DESCRIBE(M3_AchievementCreatePiecesByMerging) {
    FIELDS(piecesConfigs);
}
DESCRIBE(M3_AchievementBackPieceReverted) {
    FIELDS(pieces);
}
DESCRIBE(M3_AchievementDamageLayerPiece) {
    FIELDS(pieces);
}
DESCRIBE(M3_AchievementDestroyLayerPieces) {
    FIELDS(layerPiecesConfigs);
}
DESCRIBE(M3_AchievementCombo) {
    FIELDS(minimumCountToScore);
}
DESCRIBE(M3_AchievementFinishLevelWithMinimumNTurns) {
    FIELDS(minNumberOfTurns);
}

namespace {

// Dereferences without a check, so the board's event manager must exist before a subscription is
// made; HasSomethingToCount tells whether it does.
M3_EventManager& Board() {
    return *M3_Managers::EventManager();
}

}  // namespace

bool BoardAchievement::HasSomethingToCount() const {
    return M3_Managers::EventManager();
}

template <class Event>
void PieceAchievement::CountEach(Event& event, const PieceConfigBase* kinds) {
    // An achievement without a configured set subscribes to nothing and so never counts through
    // this path.
    if (!kinds) return;
    for (const PieceConfig* const kind : kinds->Configs())
        event.Subscribe(kind->TypeId, this, &PieceAchievement::Count);
}

template <class Event>
void LayerAchievement::CountEach(Event& event, const LayerPieceConfigBase* kinds) {
    // As with pieces, a missing set means no subscriptions. Count takes no arguments, so one raise
    // adds one, whatever the event carries.
    if (!kinds) return;
    for (const LayerPieceConfig* const kind : kinds->Configs())
        event.Subscribe(kind->TypeId, this, &LayerAchievement::Count);
}

void M3_AchievementMatchPieces::SubscribeToEvents() {
    CountEach(Board().GroupsMatched, pieces);
}
void M3_AchievementDamagePiece::SubscribeToEvents() {
    CountEach(Board().PieceDamaged, pieces);
}
void M3_AchievementDestroyPiece::SubscribeToEvents() {
    CountEach(Board().PieceDestroyed, piecesConfigs);
}
void M3_AchievementCreatePiecesByMatching::SubscribeToEvents() {
    CountEach(Board().PieceSpawnedByMatching, piecesConfigs);
}
void M3_AchievementCreatePiecesByMerging::SubscribeToEvents() {
    CountEach(Board().PieceSpawnedByMerging, piecesConfigs);
}
void M3_AchievementBackPieceReverted::SubscribeToEvents() {
    CountEach(Board().BackPieceReverted, pieces);
}
// Back and fore layers raise separate events. Both are needed, as the set may hold kinds of either
// layer.
void M3_AchievementDamageLayerPiece::SubscribeToEvents() {
    CountEach(Board().BackPieceDamaged, pieces);
    CountEach(Board().ForePieceDamaged, pieces);
}
void M3_AchievementDestroyLayerPieces::SubscribeToEvents() {
    CountEach(Board().BackPieceDestroyed, layerPiecesConfigs);
    CountEach(Board().ForePieceDestroyed, layerPiecesConfigs);
}

void M3_AchievementCombo::SubscribeToEvents() {
    // A new action of the player opens the next chance to score; without this reset the
    // achievement would count a single combo.
    Board().PlayerPerformedAction.Connect(this, [this] { _comboScoredForThisMove = false; });
    Board().ComboMatched.Connect(this, [this](int groups) {
        // Scores once per move: with a minimum of 2, combos of 2, 3 and 4 groups after one action
        // add one in total, at the first of them.
        if (_comboScoredForThisMove || groups < minimumCountToScore) return;
        AddOne();
        _comboScoredForThisMove = true;
    });
}

void M3_AchievementFinishLevelWithMinimumNTurns::SubscribeToEvents() {
    Root::Managers::EventManager()->SideObjectiveComplete.Connect(
        this, [this](const auto& objective, bool success) {
            // The cast gives null for side objectives of other types, which are thereby ignored.
            // With minNumberOfTurns at 5, a successful turn limit whose Count() is 5 scores and
            // one at 4 doesn't.
            const auto* const turns = dynamic_cast<const M3_ObjectiveTurnLimit*>(objective.target);
            if (success && turns && turns->Count() >= minNumberOfTurns) AddOne();
        });
}

}  // namespace Match3
