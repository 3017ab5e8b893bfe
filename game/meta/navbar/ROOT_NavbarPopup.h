#pragma once

#include <string>
#include <unordered_map>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class PagingView;
}  // namespace engine

namespace Root {

class ROOT_LevelButton;
class ROOT_LevelsPack;
class ROOT_LocationInfoPanel;
class ROOT_LocationMarker;

/// The levels of the story, a page for each pack, in a bar for maps that have no buttons of their own for them. It
/// is always open there.
class ROOT_NavbarPopup : public ROOT_Popup {
    DESCRIBED(ROOT_NavbarPopup, ROOT_Popup)
public:
    Ref<ROOT_LocationInfoPanel> locationInfoPanel;
    Ref<engine::PagingView> horizontalScrollSnap;
    Template<Object> pageTemplate;  ///< a row for the buttons

    void Init() override;
    void Open() override;
    bool IsNavbar() const override { return true; }
    bool TryHandlingEscape() override { return false; }
    void HandleLeftBumper() override { TurnPages(-1); }
    void HandleRightBumper() override { TurnPages(1); }

    int CurrentPage() const;
    virtual void TurnPages(int by);
    /// A closed one opens there.
    void SetPageByLevelName(const std::string& level);
    /// 0 for a level that the story doesn't have.
    static int GetPageFromLevelID(const std::string& level);
    /// What there is to know about the page, with the picture of this place; none for the panel's own.
    void SetLocationInfoPanel(const ROOT_LocationMarker* marker) const;
    /// Its own, beside that of the map.
    ROOT_LevelButton* GetLevelButton(const std::string& level) const;

protected:
    void OpenAt(int page);
    /// With the latest level that the player can play.
    static int ReachedPage();
    virtual void OnPageChanged(int page);
    virtual void OnLevelOpened(const std::string& level) { SetPageByLevelName(level); }
    /// Players without a pointer go on there.
    virtual void StartAt(const std::string& level);

private:
    void PrepareNavbar();
    void AddButtons(const ROOT_LevelsPack& pack);
    const ROOT_LevelsPack* CurrentPack() const;
    void ShowPage();
    void OnLevelButtonClick(const std::string& level) const;

    std::unordered_map<std::string, Ref<ROOT_LevelButton>> levelButtons;
};

}  // namespace Root
