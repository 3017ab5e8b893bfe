/*
 * Lists the cutscenes that can be replayed: the game's intro, the story levels of an episode, the
 * game's outro. Both ways of opening go through ShowRows, which builds the rows anew. A row that
 * is played leaves its level number in playedRow, and OpenWithLastChoice returns to it. The number
 * is kept instead of a pointer because the rows are destroyed at the next filling.
 */
#include "game/meta/journal/ROOT_StoryJournalPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/meta/journal/ROOT_StoryJournalRow.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/CutscenesSpreadSheet.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_StoryJournalPopup) {
    NEEDS(layoutGroup);
    FIELDS(rowTemplate, introRowPrefab, outroRowPrefab);
}

// Forgets the row played before, so that it is not looked up among the rows of this episode.
void ROOT_StoryJournalPopup::Open(const std::string& episode) {
    _lastEpisode = episode;
    playedRow.clear();
    ShowRows();
}

// Shows the episode of the last Open again. Scrolling comes after ShowRows, which ends by
// resetting the scroll position.
void ROOT_StoryJournalPopup::OpenWithLastChoice() {
    ShowRows();
    ScrollToLevel(playedRow);
}

void ROOT_StoryJournalPopup::ShowRows() {
    Fill();
    // Needs the new rows, so it follows Fill.
    InitSelectables();
    ROOT_ScrollRectPopup::Open();
    ResetScrollRect();
}

void ROOT_StoryJournalPopup::ScrollToLevel(const std::string& number) {
    // A number without a row leaves the scroll position alone.
    if (const ROOT_StoryJournalRow* const row = FindRow(number)) ChangeScrollRectVerticalValue(*row->object);
}

ROOT_StoryJournalRow* ROOT_StoryJournalPopup::FindRow(const std::string& number) const {
    const auto row = std::ranges::find(_rows, number, [](const auto& one) { return one->LevelNumber(); });
    return row == _rows.end() ? nullptr : row->Get();
}

/// Players without a pointer begin at the first row, or where they were.
void ROOT_StoryJournalPopup::InitSelectables() {
    const ROOT_StoryJournalRow* row = FindRow(playedRow);
    // With no rows at all, the start slot is not overridden.
    if (!row && !_rows.empty()) row = _rows.front();
    if (row) OverrideStartSlot(row->ButtonsParent()->GetBelow<SelectableObject>());
}

// The rows

void ROOT_StoryJournalPopup::Fill() {
    // Clearing the list alone would leave the old rows in the layout, so their objects are
    // destroyed first.
    for (const Ref<ROOT_StoryJournalRow>& row : _rows) row->object->Destroy();
    _rows.clear();
    const CutscenesSpreadSheet* const scenes = tables::Cutscenes();
    if (scenes && scenes->IsIntroAvailable()) AddRowOfGame(introRowPrefab, 0, "Intro", "introRowPrefab");

    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    std::vector<std::string> levels = profile.GetEpisodeLevels(_lastEpisode);
    // Without an episode, all levels of the profile are added.
    if (_lastEpisode.empty())
        for (const auto& [level, data] : profile.AllLevelsDatas()) levels.push_back(level);
    int number = 0;
    // Only levels that get a row are counted. If the second of three levels is not a story level,
    // the others are numbered 1 and 2, and the outro gets 3.
    for (const std::string& level : levels)
        if (profile.IsLevelFlaggedAs(level, LevelTypeFlags::Story) && AnyRowButtonAvailable(level))
            AddRow(rowTemplate, ++number, level);

    if (scenes && scenes->IsOutroAvailable()) AddRowOfGame(outroRowPrefab, number + 1, "Outro", "outroRowPrefab");
}

// One of the two scenes is enough for a row. Without the sheet no level gets one.
bool ROOT_StoryJournalPopup::AnyRowButtonAvailable(const std::string& level) {
    const auto& story = tables::StoryLevels();
    return story && (story->IsIntroWithContent(level) || story->IsOutroWithContent(level));
}

void ROOT_StoryJournalPopup::AddRowOfGame(const Template<ROOT_StoryJournalRow>& model, int number,
                                          const char* scene, const char* field) {
    // A prefab that is not assigned costs only this row and a report; the rest of the list is
    // still built.
    if (model) return AddRow(model, number);
    Report::InspectorError("{0} is Available, but {1} in {2} is not assigned", scene, field, object->Name());
}

void ROOT_StoryJournalPopup::AddRow(const Template<ROOT_StoryJournalRow>& model, int number,
                                    const std::string& level) {
    ROOT_StoryJournalRow& row = *model.Copy(layoutGroup);
    row.object->Prepare();
    row.Init(number, level);
    // The captured reference is to the copied row, not to a local, and it is that row's own signal
    // that calls this. The number is read when the row is played, not now.
    row.played.Connect(this, [this, &row] { playedRow = row.LevelNumber(); });
    _rows.emplace_back(&row);
}

}  // namespace Root
