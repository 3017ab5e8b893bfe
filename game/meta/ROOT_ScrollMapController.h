#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/meta/ROOT_MapController.h"
#include "game/meta/ROOT_MapPage.h"

namespace engine {
class PagingView;
}  // namespace engine

namespace Root {

class MapWalker;

/// The map whose levels lie on pages, one for each pack of the story. The pages are stretches of one wide picture,
/// along which the view moves. The heroine stands beside the level that comes next, and walks there when it opens.
class ROOT_ScrollMapController : public ROOT_MapController {
    DESCRIBED(ROOT_ScrollMapController, ROOT_MapController)
public:
    Ref<engine::PagingView> scrollSnapBase;
    std::vector<Template<ROOT_MapPage>> mapPages;  ///< in the order of the packs
    std::vector<Ref<Object>>
        pictures;  ///< what moves with the pages below and above them; the first one is the land
    Ref<MapWalker> heroine;
    float secondsForLantern = 1;  ///< in which its light spreads, before the next level opens

    void Init(bool cameFromGameplay) override;
    void RefreshMap() override;
    void ResetMap() override;
    void TurnPages(int by) override;
    void LateUpdate() override;

    int LastMapPageIndex() const { return static_cast<int>(pages.size()) - 1; }
    const MapPageData* GetCurrentMapPageData() const override;
    const MapPageData* GetMapPageData(int index) const;
    bool TryGetPageIndexByLevelId(const std::string& levelId, int& pageIndex) const;
    bool IsLastLevelOnPage(const std::string& levelName, int page) const;
    /// When the level that was won shows its stars: the next one opens after them, on the next page if need be.
    Routine OnScoreAnimCallback();

private:
    void CreatePages();
    void OpenRememberedPage();
    void OnPageChanged(int page);
    void OnPlayerProfileSelected();
    bool IsBackFromWonLevel() const;
    /// Where the player has got to.
    static std::string ReachedLevel();
    ROOT_MapPage* PageOf(const std::string& level) const;
    void BringHeroineTo(const std::string& level);
    void SendHeroine(const std::string& from, const std::string& to);
    void FitPages(float width);

    std::vector<Ref<ROOT_MapPage>> pages;
    float fittedWidth = 0;
};

}  // namespace Root
