#pragma once

#include <string>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/popups/ROOT_ScrollRectPopup.h"

namespace Root {

class ROOT_StoryJournalRow;

/// The story so far: a row for each level that tells something, between the game's own first and last scene. What
/// was seen can be seen again, and after it the player is back at its row.
class ROOT_StoryJournalPopup : public ROOT_ScrollRectPopup {
    DESCRIBED(ROOT_StoryJournalPopup, ROOT_ScrollRectPopup)
public:
    Ref<Object> layoutGroup;
    Template<ROOT_StoryJournalRow> rowTemplate;
    Template<ROOT_StoryJournalRow> introRowPrefab;
    Template<ROOT_StoryJournalRow> outroRowPrefab;

    void Open() override { Open(""); }
    /// The levels of an episode; an empty id for all.
    void Open(const std::string& episode);
    /// Where the player has left it for a scene.
    void OpenWithLastChoice();
    /// To the row with this number: 0 is the game's first scene.
    void ScrollToLevel(const std::string& number);
    /// Whether the level has something to tell.
    static bool AnyRowButtonAvailable(const std::string& level);

private:
    void ShowRows();
    void Fill();
    void AddRow(const Template<ROOT_StoryJournalRow>& model, int number, const std::string& level = "");
    void AddRowOfGame(const Template<ROOT_StoryJournalRow>& model, int number, const char* scene,
                      const char* field);
    void InitSelectables();
    ROOT_StoryJournalRow* FindRow(const std::string& number) const;

    std::vector<Ref<ROOT_StoryJournalRow>> _rows;
    std::string _lastEpisode;
    std::string playedRow;  ///< the number of the one that was left for its scene
};

}  // namespace Root
