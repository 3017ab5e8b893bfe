#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/meta/map/ROOT_MapPage.h"

namespace Root {

class ROOT_LevelsPack;
class ROOT_LocationMarker;

/// A map in one picture, with a marker on each place of the story. The levels stand in a bar below it. Both keep
/// step: a marker turns the bar to its levels, and the bar's page selects its marker, as does a level that is
/// chosen there. When a level of a new place opens, the place is discovered. Places that this version of the game
/// has no levels for aren't there.
class ROOT_StaticMapController : public ROOT_MapController {
    DESCRIBED(ROOT_StaticMapController, ROOT_MapController)
public:
    Ref<Object> locationsMarkersParent;

    void Init() override;
    /// For another player.
    void ResetMap() override;
    void RefreshMap() override;
    void ShowPopups() override;
    void ClosePopups() override;
    void TurnPages(int by) override;
    const MapPageData* GetCurrentMapPageData() const override { return &page; }

    ROOT_LocationMarker* GetLocationMarkerByLocationName(const std::string& location) const;
    ROOT_LocationMarker* GetLocationMarkerByLevelID(const std::string& level) const;
    /// A pack may have levels of several places: where the player plays in it.
    ROOT_LocationMarker* GetLocationMarkerByLevelPack(const ROOT_LevelsPack& pack) const;
    ROOT_LocationMarker* SelectedStoryLocationMarker() const { return selected; }

private:
    void FindMarkers();
    void SetStoryLocationMarkers();
    /// None, or a place that is shut: it stays as it is.
    void SelectNewLocationMarker(ROOT_LocationMarker* marker);
    void DiscoverNewLocation();
    void OnNavBarPageStartChanging(int newPage);
    void OnNavBarPageChanged();
    void OnStoryMarkerClick(ROOT_LocationMarker& marker);
    void SayThatItIsLocked();

    std::vector<Ref<ROOT_LocationMarker>> storyLocationMarkers;
    MapPageData page;  ///< of the bar
    Ref<ROOT_LocationMarker> selected;
    Ref<ROOT_LocationMarker> nextStoryLocationMarker;  ///< still to be discovered
    bool isForTwo = false;                             ///< whose places the markers show
};

}  // namespace Root
