#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/meta/map/ROOT_MapPage.h"

namespace engine {
class PagingView;
}  // namespace engine

namespace Root {

/// The map whose levels lie on pages, one for each pack of the story. They are turned sideways or downwards, as the
/// view that holds them says.
class ROOT_ScrollMapController : public ROOT_MapController {
    DESCRIBED(ROOT_ScrollMapController, ROOT_MapController)
public:
    Ref<engine::PagingView> scrollSnapBase;
    std::vector<Template<ROOT_MapPage>> mapPages;  ///< in the order of the packs
    Ref<Object> wayBack;                           ///< seen where no level is open yet

    void Init() override;
    void RefreshMap() override;
    void ResetMap() override;
    void TurnPages(int by) override;

    int LastMapPageIndex() const { return static_cast<int>(pages.size()) - 1; }
    const MapPageData* GetCurrentMapPageData() const override;
    const MapPageData* GetMapPageData(int index) const;
    bool TryGetPageIndexByLevelId(const std::string& levelId, int& pageIndex) const;

protected:
    /// For maps that show more than buttons: the player has got to this level. Another one is about to show that it
    /// was won; empty for none.
    virtual void ShowProgress(const std::string& reached, const std::string& aboutToShow) {
        (void)reached, (void)aboutToShow;
    }

    ROOT_MapPage* PageOf(const std::string& level) const;
    const std::vector<Ref<ROOT_MapPage>>& Pages() const { return pages; }

private:
    void CreatePages();
    void OpenRememberedPage();
    void FindUnseenLevel() const;
    void OnPageChanged(int page);
    void RefreshWayBack() const;
    void OnPlayerProfileSelected();
    /// Where the player has got to.
    static std::string ReachedLevel();
    /// The map turns to its page. `next` has just been opened; empty for none.
    const Object* WhereKeysBegin(const std::string& reached, const std::string& next) const;
    const Object* FirstThingLeft() const;

    std::vector<Ref<ROOT_MapPage>> pages;
};

}  // namespace Root
