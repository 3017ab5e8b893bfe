#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/meta/ROOT_MapController.h"
#include "game/meta/ROOT_MapPage.h"

namespace engine {
class Figure;
class PagingView;
}  // namespace engine

namespace Root {

class ROOT_LevelButton;

/// The map whose levels lie on pages, one for each pack of the story. The pages are stretches of one wide picture,
/// along which the view moves. The heroine stands beside the level that comes next.
class ROOT_ScrollMapController : public ROOT_MapController {
    DESCRIBED(ROOT_ScrollMapController, ROOT_MapController)
public:
    Ref<engine::PagingView> scrollSnapBase;
    std::vector<Template<ROOT_MapPage>> mapPages;  ///< in the order of the packs
    Ref<engine::Figure> heroine;
    Vector2 besideLevel{86, -38};  ///< where she stands
    float pictureWidth = 2400;
    float stretch = 300;  ///< from one page to the next, as far as the picture reaches

    void Init(bool cameFromGameplay) override;
    void RefreshMap() override;
    void ResetMap() override;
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
    void OnPlayerProfileSelected();
    bool IsBackFromWonLevel() const;
    void BringHeroineTo(const std::string& level, float seconds);
    void WaveNowAndThen(const std::string& endedAnimation);

    std::vector<Ref<ROOT_MapPage>> pages;
    int idleRounds = 0;
};

}  // namespace Root
