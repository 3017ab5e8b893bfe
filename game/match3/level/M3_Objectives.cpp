/*
 * Turns events of the board into progress for the concrete goals: pieces destroyed or made, groups
 * of a given length, groups in a row, layer pieces and spent moves. Each goal subscribes while it
 * is initialized and has a matching UnsubscribeFromEvents, which does nothing once the event
 * manager is gone. All but the turn limit score only while IsScoring allows it. The turn limit
 * runs the other way: it counts up towards failure and can be taken back when moves are added.
 */
#include "game/match3/level/M3_Objectives.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/level/M3_CONSTANTS.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_LevelDataSheet.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

using Root::Report;

DESCRIBE(M3_ObjectiveDestroyPieces) {}
DESCRIBE(M3_ObjectiveCreatePieceByMatching) {}
DESCRIBE(M3_ObjectiveMatchMoreThan3) {
    FIELDS(minGroupLengthToScore, maxGroupLengthToScore);
}
DESCRIBE(M3_ObjectiveCombo) {
    FIELDS(minimumGroupsCountToScore);
}
DESCRIBE(M3_ObjectiveDestroyLayerPieces) {
    FIELDS(type, backgroundPiecesConfigs, foregroundPiecesConfigs, setGoalToAllOnBoard);
}
DESCRIBE(M3_ObjectiveTurnLimit) {}

namespace {

/// None when the game is being left.
M3_EventManager* Events() {
    return M3_Managers::EventManager();
}

}  // namespace

// Pieces

void M3_ObjectiveDestroyPieces::SubscribeToEvents() {
    // Subscribing by type means that the handler is called for wanted pieces only and needn't look
    // at the piece it gets.
    for (const PieceTypeId& type : TargetTypes())
        Events()->PieceDestroyed.Subscribe(type, this, &M3_ObjectiveDestroyPieces::OnPieceDestroyed);
}
void M3_ObjectiveDestroyPieces::UnsubscribeFromEvents() {
    if (!Events()) return;
    for (const PieceTypeId& type : TargetTypes())
        Events()->PieceDestroyed.Unsubscribe(type, this, &M3_ObjectiveDestroyPieces::OnPieceDestroyed);
}
void M3_ObjectiveDestroyPieces::OnPieceDestroyed(Piece*) {
    if (IsScoring()) Score();
}

void M3_ObjectiveCreatePieceByMatching::SubscribeToEvents() {
    for (const PieceTypeId& type : TargetTypes())
        Events()->PieceSpawnedByMatching.Subscribe(type, this, &M3_ObjectiveCreatePieceByMatching::OnPieceSpawned);
}
void M3_ObjectiveCreatePieceByMatching::UnsubscribeFromEvents() {
    if (!Events()) return;
    for (const PieceTypeId& type : TargetTypes())
        Events()->PieceSpawnedByMatching.Unsubscribe(type, this,
                                                     &M3_ObjectiveCreatePieceByMatching::OnPieceSpawned);
}
void M3_ObjectiveCreatePieceByMatching::OnPieceSpawned(Piece*) {
    if (IsScoring()) Score();
}

// Groups

void M3_ObjectiveMatchMoreThan3::SubscribeToEvents() {
    Events()->GroupScoredByMove.Connect(this, &M3_ObjectiveMatchMoreThan3::OnGroupScored);
}
void M3_ObjectiveMatchMoreThan3::UnsubscribeFromEvents() {
    if (Events()) Events()->GroupScoredByMove.Disconnect(this, &M3_ObjectiveMatchMoreThan3::OnGroupScored);
}
void M3_ObjectiveMatchMoreThan3::OnGroupScored(MatchedGroup* group) {
    if (!group || !IsScoring() || !IsTarget(group->PieceTypeId)) return;
    const int length = group->PiecesCount();
    // Both bounds are inclusive, and a maximum of 0 means no upper bound: 4 and 0 accept groups of
    // 4, 5 or more, while 4 and 4 accept exactly 4. A group scores once, whatever its length.
    if (length >= minGroupLengthToScore && (maxGroupLengthToScore == 0 || length <= maxGroupLengthToScore)) Score();
}

void M3_ObjectiveCombo::Init() {
    M3_Objective::Init();
    hasScored = false;
    Events()->ComboMatched.Connect(this, &M3_ObjectiveCombo::OnComboMatched);
    Events()->PlayerPerformedAction.Connect(this, &M3_ObjectiveCombo::OnPlayerPerformedAction);
}
void M3_ObjectiveCombo::UnsubscribeFromEvents() {
    if (!Events()) return;
    Events()->ComboMatched.Disconnect(this, &M3_ObjectiveCombo::OnComboMatched);
    Events()->PlayerPerformedAction.Disconnect(this, &M3_ObjectiveCombo::OnPlayerPerformedAction);
}
void M3_ObjectiveCombo::OnComboMatched(int groups) {
    // The count arrives anew with each group. With a minimum of 3, the reports 1 and 2 pass by, 3
    // scores, and 4 finds hasScored set, so a longer run doesn't score again.
    if (!IsScoring() || hasScored || groups < minimumGroupsCountToScore) return;
    hasScored = true;
    Score();
}

// Layers

void M3_ObjectiveDestroyLayerPieces::Init() {
    // Without configs there is nothing to listen for or to look for, so the goal is left before
    // the common Init.
    if (Configs().empty())
        return Report::InspectorError(
            "Game Object: {0} tried to initialize M3_ObjectiveDestroyLayerPieces objective, but there is no pieces "
            "specified.",
            object->Name());
    M3_Objective::Init();
    for (const Ref<LayerPieceConfig>& config : Configs()) {
        if (!config) continue;
        // Only the event of the chosen layer is subscribed to, since the goal concerns one layer
        // at a time.
        if (type == Type::Background)
            Events()->BackPieceDestroyed.Subscribe(config->TypeId, this,
                                                   &M3_ObjectiveDestroyLayerPieces::OnBackPieceDestroyed);
        else
            Events()->ForePieceDestroyed.Subscribe(config->TypeId, this,
                                                   &M3_ObjectiveDestroyLayerPieces::OnForePieceDestroyed);
    }
    FindTargets();
    if (!setGoalToAllOnBoard) return;
    // Replaces the configured goal with the number of cells found in the table: 12 matching cells
    // make a goal of 12. It is fixed here, so layer pieces that appear during play don't raise it.
    goal = static_cast<int>(nodesWithTargetPiece.Count());
    if (goal == 0)
        Report::CodeError(
            "SideObjective M3_ObjectiveDestroyLayerPieces is set to 'setGoalToAllOnBoard',but failed to find any "
            "layer.");
}

/// In the level's table: the pieces themselves come later.
void M3_ObjectiveDestroyLayerPieces::FindTargets() {
    // Init may run again for another try, and cells from the last one mustn't be counted.
    nodesWithTargetPiece.Clear();
    const M3_LevelDataSheet* const sheet = SpawningBoard::LevelDataSheet();
    Root::BoardLevelSheetData::Layer* layer = nullptr;
    const char* const id = type == Type::Background ? Root::BoardCONSTANTS::BOARD_BACKGROUND_LAYER
                                                    : Root::BoardCONSTANTS::BOARD_FOREGROUND_LAYER;
    // Without a sheet or this layer the set stays empty, which gives a goal of 0 if the goal is
    // taken from it.
    if (!sheet || !sheet->BoardLevelData->TryGetLayer(id, layer)) return;
    for (std::size_t y = 0; y < layer->size(); ++y)
        for (std::size_t x = 0; x < (*layer)[y].size(); ++x) {
            // The table is addressed by row first, but the index is stored as x, y: entry [2][5]
            // becomes {5, 2}. OnDestroyed removes by the node's Index, so both must keep the same
            // order.
            const auto& cell = (*layer)[y][x];
            PieceTypeId found;
            // Empty cells and names that belong to no piece are passed over; for the others the
            // call also fills in the type compared below.
            if (!cell || !M3_Managers::PiecesManager()->IsPieceSheetIdValid(cell->name, found)) continue;
            const auto isFound = [&found](const auto& config) { return config && config->TypeId == found; };
            // Asks whether any config matches, so a cell is added once even if two configs share a
            // type.
            if (std::ranges::any_of(Configs(), isFound))
                nodesWithTargetPiece.Add({static_cast<int>(x), static_cast<int>(y)});
        }
}

void M3_ObjectiveDestroyLayerPieces::UnsubscribeFromEvents() {
    if (!Events()) return;
    for (const Ref<LayerPieceConfig>& config : Configs()) {
        if (!config) continue;
        // Both layers are unsubscribed from without asking for the type, though Init chose just
        // one; this relies on Unsubscribe accepting a handler that isn't there.
        Events()->BackPieceDestroyed.Unsubscribe(config->TypeId, this,
                                                 &M3_ObjectiveDestroyLayerPieces::OnBackPieceDestroyed);
        Events()->ForePieceDestroyed.Unsubscribe(config->TypeId, this,
                                                 &M3_ObjectiveDestroyLayerPieces::OnForePieceDestroyed);
    }
}

void M3_ObjectiveDestroyLayerPieces::OnBackPieceDestroyed(BackgroundPiece* piece) {
    OnDestroyed(piece->MainNode);
}
void M3_ObjectiveDestroyLayerPieces::OnForePieceDestroyed(ForegroundPiece* piece) {
    OnDestroyed(piece->MainNode);
}
void M3_ObjectiveDestroyLayerPieces::OnDestroyed(M3_Node* node) {
    // The cell is struck off even while scoring is disabled, so that the set follows the board;
    // only the point is withheld. A piece without a node can still score.
    if (node) nodesWithTargetPiece.Remove(node->Index);
    if (IsScoring()) Score();
}

// Moves

void M3_ObjectiveTurnLimit::Init() {
    M3_Objective::Init();
    // Score is the handler itself, so each action of the player uses up one move.
    Events()->PlayerPerformedAction.Connect(this, &M3_ObjectiveTurnLimit::Score);
    Events()->BoardFinishedMoving.Connect(this, &M3_ObjectiveTurnLimit::OnBoardFinishedMoving);
    Events()->TurnLimitForceChanged.Connect(this, &M3_ObjectiveTurnLimit::ChangeTurnLimit);
}
void M3_ObjectiveTurnLimit::UnsubscribeFromEvents() {
    if (!Events()) return;
    Events()->PlayerPerformedAction.Disconnect(this, &M3_ObjectiveTurnLimit::Score);
    Events()->BoardFinishedMoving.Disconnect(this, &M3_ObjectiveTurnLimit::OnBoardFinishedMoving);
    Events()->TurnLimitForceChanged.Disconnect(this, &M3_ObjectiveTurnLimit::ChangeTurnLimit);
}

void M3_ObjectiveTurnLimit::Score() {
    // Once the limit is reached, further actions aren't counted, until ChangeTurnLimit opens the
    // goal again.
    if (complete) return;
    ++count;
    OnScoreChanged();
    CheckStatus();
}

void M3_ObjectiveTurnLimit::CheckStatus() {
    const bool isReached = count >= goal;
    // Only a change is stored and announced, and it can go both ways. With a goal of 20, the 20th
    // move sets Fail; five more moves make the goal 25, so the status returns to None and a second
    // event is raised.
    if (isReached == complete) return;
    complete = isReached;
    ObjectiveStatus = isReached ? ObjectiveStatusEnum::Fail : ObjectiveStatusEnum::None;
    Events()->SideObjectiveStatusChanged.Raise(this);
}

void M3_ObjectiveTurnLimit::ChangeTurnLimit(int more) {
    // The change is added to the limit, not to the moves spent. A negative one can bring the goal
    // down to the count and so set Fail at once.
    goal += more;
    OnScoreChanged();
    CheckStatus();
}

void M3_ObjectiveTurnLimit::OnBoardFinishedMoving() {
    // The failure becomes final only when the board is at rest, so that whatever the last move set
    // off can play out first. Comparing the numbers afresh means that moves added in the meantime
    // avert it.
    if (count >= goal) Complete(false);
}

std::string M3_ObjectiveTurnLimit::FailPopupTextLangKey() const {
    return M3_CONSTANTS::TURN_LIMIT_REACHED_LANG_KEY;
}

}  // namespace Match3
