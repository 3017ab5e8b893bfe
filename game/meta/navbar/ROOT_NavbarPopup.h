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

/// The levels of an episode at a glance, with what there is to know about it. It opens at the page that the map
/// shows, and whoever turns its pages turns those of the map as well.
class ROOT_NavbarPopup : public ROOT_Popup {
    DESCRIBED(ROOT_NavbarPopup, ROOT_Popup)
public:
    Ref<ROOT_LocationInfoPanel> locationInfoPanel;
    Ref<engine::PagingView> horizontalScrollSnap;
    Template<Object> pageTemplate;  ///< a row for the buttons

    void Init() override;
    void Open() override;
    bool IsNavbar() const override { return true; }
    void HandleLeftBumper() override { TurnPages(-1); }
    void HandleRightBumper() override { TurnPages(1); }

    int CurrentPage() const;
    /// Its own, beside that of the map.
    ROOT_LevelButton* GetLevelButton(const std::string& level) const;

private:
    void PrepareNavbar();
    void AddButtons(const ROOT_LevelsPack& pack);
    void OnPageChanged(int page);
    void TurnPages(int by);
    void ShowPage();

    std::unordered_map<std::string, Ref<ROOT_LevelButton>> levelButtons;
};

}  // namespace Root
