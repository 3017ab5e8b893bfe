#pragma once

#include "game/meta/map/ROOT_ScrollMapController.h"

namespace Root {

class HarbourMapPage;
class MapWalker;

/// The map of the harbour. Its pages are stretches of one wide picture, along which the view moves. Each level that
/// is won lights its lantern. The heroine stands beside the level that comes next, and walks there when it opens.
class HarbourMapController : public ROOT_ScrollMapController {
    DESCRIBED(HarbourMapController, ROOT_ScrollMapController)
public:
    /// What moves with the pages, below and above them; the first one is the land.
    std::vector<Ref<Object>> pictures;
    Ref<MapWalker> heroine;
    float secondsForLantern = 1;  ///< in which its light spreads, before the next level opens

    void LateUpdate() override;

protected:
    void ShowProgress(const std::string& reached, const std::string& aboutToShow) override;
    Routine Celebrate(std::string level, bool isPageDone) override;
    void OnNextLevelOpened(const std::string& won, const std::string& next) override;

private:
    std::vector<HarbourMapPage*> Stretches() const;
    HarbourMapPage* StretchOf(const std::string& level) const;
    void RefreshLanterns(const std::string& stillDark) const;
    void BringHeroineTo(const std::string& level) const;
    void FitPages(float width);

    float fittedWidth = 0;
};

}  // namespace Root
