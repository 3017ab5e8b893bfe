#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/popups/ROOT_ScrollRectPopup.h"

namespace Root {

class ROOT_LevelRow;
struct StoryLevelSheetData;

/// Lists all levels of the story, each with buttons for its intro, its play and its outro. Genres may have rows of
/// their own.
class ROOT_LevelListPopup : public ROOT_ScrollRectPopup {
    DESCRIBED(ROOT_LevelListPopup, ROOT_ScrollRectPopup)
public:
    void Created() override;
    void Open() override;
    void OnAnimationFinish() override;

private:
    void Fill();
    ROOT_LevelRow* GetRowInstance(const std::string& genreKey, const StoryLevelSheetData& level) const;
    void ClearRows();

    Ref<Object> layoutGroup;
    Template<ROOT_LevelRow> levelRow;  ///< of levels without a genre, and of genres without a row
    std::vector<Ref<ROOT_LevelRow>> _rows;
};

}  // namespace Root
