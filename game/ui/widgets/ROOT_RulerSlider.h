#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "engine/ui/Slider.h"
#include "game/Forward.h"

namespace Root {

/// A slider with marks along its way, like a ruler. Some of them can have an object of their own.
class ROOT_RulerSlider : public engine::Slider {
    DESCRIBED(ROOT_RulerSlider, engine::Slider)
public:
    struct ListEntry {
        RECORD(ListEntry)
        int markerIndex = 0;
        Ref<Object> entry;
    };
    Template<Object> markerImage;
    Ref<Object> markerContainer;
    int numberOfMarkers = 0;  ///< the stretches between them: there is one mark more
    std::vector<ListEntry> specialMarkersList;

    void Created() override;
    /// After their number has changed.
    void UpdateNumberOfMarkers();
    void SetUpRuler();
    void LocateMarkers();
    /// Each special one takes the place of an ordinary one.
    void LocateSpecialMarkers();
    bool CheckMarkersList(const std::vector<ListEntry>& entries) const;

private:
    bool IsUsable(const ListEntry& special) const;

    std::vector<Ref<Object>> _markersContainer;
};

}  // namespace Root
