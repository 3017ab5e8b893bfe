#pragma once

#include <vector>

#include "game/meta/ROOT_MapController.h"
#include "game/meta/ROOT_MapPage.h"

namespace engine {
class PagingView;
}

namespace Root {

/// The map whose levels lie on pages, one for each pack of the story. The pages are stretches of one wide picture,
/// along which the view moves.
class ROOT_ScrollMapController : public ROOT_MapController {
    DESCRIBED(ROOT_ScrollMapController, ROOT_MapController)
public:
    engine::Ref<engine::PagingView> scrollSnapBase;
    std::vector<engine::Ref<ROOT_MapPage>> mapPages;  ///< in the order of the packs
    float pictureWidth = 2400;
    float stretch = 300;  ///< from one page to the next, as far as the picture reaches

    void Init(bool cameFromGameplay) override;
    void RefreshMap() override;
    void LateUpdate() override;
    const MapPageData* GetCurrentMapPageData() const override;
    bool TryGetPageIndexByLevelId(const std::string& levelId, int& pageIndex) const;
    /// When the level that was won has shown its stars: the next one opens, on the next page if need be.
    engine::Routine OnScoreAnimCallback();

private:
    bool IsLastLevelOnPage(const std::string& levelName) const;
};

}  // namespace Root
