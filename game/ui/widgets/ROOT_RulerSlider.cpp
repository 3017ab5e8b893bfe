/*
 * Spreads copies of a marker evenly along the slider and lets chosen objects stand in for some of
 * them. A change in number first adds or removes copies, then places them all, then handles the
 * special ones. That order matters: the ordinary pass sets the positions that the special pass
 * reads, and switches on marks that the special pass then hides.
 */
#include "game/ui/widgets/ROOT_RulerSlider.h"

#include <algorithm>

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_RulerSlider::ListEntry) {
    FIELDS(markerIndex, entry);
}
DESCRIBE(ROOT_RulerSlider) {
    FIELDS(markerImage, markerContainer, numberOfMarkers, specialMarkersList);
    CALLS(UpdateNumberOfMarkers, SetUpRuler);
}

void ROOT_RulerSlider::Created() {
    Slider::Created();
    UpdateNumberOfMarkers();
}

void ROOT_RulerSlider::UpdateNumberOfMarkers() {
    if (numberOfMarkers < 1 || !markerImage) return;
    // Four stretches need five marks, one at each end and three between. Copies are added or
    // removed at the back, so the remaining ones are reused.
    const auto wanted = static_cast<std::size_t>(numberOfMarkers) + 1;
    while (_markersContainer.size() < wanted) _markersContainer.emplace_back(markerImage.Copy(markerContainer));
    for (; _markersContainer.size() > wanted; _markersContainer.pop_back())
        if (_markersContainer.back()) _markersContainer.back()->Destroy();
    SetUpRuler();
}

void ROOT_RulerSlider::SetUpRuler() {
    LocateMarkers();
    LocateSpecialMarkers();
}

void ROOT_RulerSlider::LocateMarkers() {
    const engine::Transform& own = object->transform;
    if (!own.IsRect() || numberOfMarkers < 1) return;
    const engine::Rect rect = own.LocalRect();
    for (std::size_t i = 0; i < _markersContainer.size(); ++i) {
        if (!_markersContainer[i]) continue;
        // Runs from 0 to 1 inclusive: with 4 stretches on a rect from -100 to 100, mark 1 has 0.25
        // and stands at -50, and mark 4 stands at 100.
        const float share = static_cast<float>(i) / static_cast<float>(numberOfMarkers);
        _markersContainer[i]->transform.SetWorldPosition(own.ToWorld({rect.min.x + rect.Width() * share, 0}));
        // Brings back a mark that an earlier special pass hid, in case its entry is gone by now.
        _markersContainer[i]->SetActive(true);
    }
}

void ROOT_RulerSlider::LocateSpecialMarkers() {
    for (const ListEntry& special : specialMarkersList) {
        // A negative index becomes a huge number here, but IsUsable looks at the signed value
        // first and turns it away. The size check covers marks that haven't been made yet.
        const auto index = static_cast<std::size_t>(special.markerIndex);
        if (!IsUsable(special) || index >= _markersContainer.size() || !_markersContainer[index]) continue;
        const Vector2 place = _markersContainer[index]->transform.WorldPosition();
        special.entry->transform.SetWorldPosition(place);
        _markersContainer[index]->SetActive(false);
    }
}

bool ROOT_RulerSlider::IsUsable(const ListEntry& special) const {
    return special.markerIndex >= 0 && special.markerIndex <= numberOfMarkers && special.entry;
}

bool ROOT_RulerSlider::CheckMarkersList(const std::vector<ListEntry>& entries) const {
    // An empty list passes.
    return std::ranges::all_of(entries, [this](const ListEntry& special) { return IsUsable(special); });
}

}  // namespace Root
