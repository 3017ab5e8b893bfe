#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/meta/ROOT_MapController.h"
#include "game/meta/ROOT_MapPage.h"

namespace Root {

class ROOT_LocationMarker;
class ROOT_NavbarPopup;

/// A map in one picture, with a marker on each place of the story. The levels stand in a bar below it. Both keep
/// step: a marker turns the bar to its levels, and the bar's page selects its marker. When a level of a new place
/// opens, the place is discovered.
class ROOT_StaticMapController : public ROOT_MapController {
    DESCRIBED(ROOT_StaticMapController, ROOT_MapController)
public:
    Ref<Object> locationsMarkersParent;

    void Init(bool cameFromGameplay) override;
    /// For another player.
    void ResetMap() override;
    void ShowPopups() override;
    void TurnPages(int by) override;
    const MapPageData* GetCurrentMapPageData() const override { return &page; }

    ROOT_LocationMarker* GetLocationMarkerByLocationName(const std::string& location) const;
    ROOT_LocationMarker* GetLocationMarkerByLevelID(const std::string& level) const;
    ROOT_LocationMarker* SelectedStoryLocationMarker() const { return selected; }

private:
    void FindMarkers();
    void CheckMarkers() const;
    void SetStoryLocationMarkers();
    void SelectNewLocationMarker(ROOT_LocationMarker& marker);
    void DiscoverNewLocation();
    void OnNavBarPageChanged(int page);
    void OnStoryMarkerClick(const ROOT_LocationMarker& marker);
    void OnLockedStoryMarkerClicked();

    std::vector<Ref<ROOT_LocationMarker>> storyLocationMarkers;
    MapPageData page;  ///< of the bar
    Ref<ROOT_LocationMarker> selected;
    Ref<ROOT_LocationMarker> nextStoryLocationMarker;  ///< still to be discovered
};

}  // namespace Root
