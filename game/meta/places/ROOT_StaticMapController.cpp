#include "game/meta/places/ROOT_StaticMapController.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/meta/ROOT_MapMenu.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/meta/places/ROOT_LocationMarker.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "game/ui/widgets/ROOT_NewItemText.h"

namespace Root {

DESCRIBE(ROOT_StaticMapController) {
    NEEDS(locationsMarkersParent);
}

void ROOT_StaticMapController::Init(bool cameFromGameplay) {
    ROOT_MapController::Init(cameFromGameplay);
    FindMarkers();
    CheckMarkers();
    SetStoryLocationMarkers();
    ROOT_NavbarPopup* bar = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(bar))
        return Report::Error("Couldn't retrieve NavbarPopup from UIManager!");
    bar->horizontalScrollSnap->turned.Connect(this, &ROOT_StaticMapController::OnNavBarPageChanged);
}

void ROOT_StaticMapController::ShowPopups() {
    ROOT_NavbarPopup* bar = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(bar)) return;
    bar->Open();
    OnNavBarPageChanged(bar->CurrentPage());
}

void ROOT_StaticMapController::TurnPages(int by) {
    if (ROOT_NavbarPopup* bar = nullptr; Managers::UIManager()->TryGetUIElement(bar)) bar->TurnPages(by);
}

void ROOT_StaticMapController::ResetMap() {
    SetStoryLocationMarkers();
}

// Markers

void ROOT_StaticMapController::FindMarkers() {
    for (ROOT_LocationMarker* const marker : locationsMarkersParent->GetAllBelow<ROOT_LocationMarker>()) {
        storyLocationMarkers.emplace_back(marker);
        marker->locationButton->clicked.Connect(this, [this, marker] { OnStoryMarkerClick(*marker); });
        if (marker->lockedImageButton)
            marker->lockedImageButton->clicked.Connect(this, [this] { OnLockedStoryMarkerClicked(); });
    }
}

void ROOT_StaticMapController::CheckMarkers() const {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (!story) return;
    std::vector<std::string> missing;
    for (const ROOT_Episode* const episode : story->Episodes())
        for (const std::string& location : episode->UsedLocations())
            if (!GetLocationMarkerByLocationName(location) && std::ranges::find(missing, location) == missing.end())
                missing.push_back(location);
    for (const std::string& location : missing) Report::InspectorError("Missing locations: {0}", location);
}

ROOT_LocationMarker* ROOT_StaticMapController::GetLocationMarkerByLocationName(const std::string& location) const {
    const auto marker =
        std::ranges::find_if(storyLocationMarkers, [&location](const auto& one) { return one->Has(location); });
    return marker == storyLocationMarkers.end() ? nullptr : marker->Get();
}

ROOT_LocationMarker* ROOT_StaticMapController::GetLocationMarkerByLevelID(const std::string& level) const {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    return story ? GetLocationMarkerByLocationName(story->GetLevelLocation(level)) : nullptr;
}

/// Whoever comes back from the last level of a place sees the next one open.
void ROOT_StaticMapController::SetStoryLocationMarkers() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    ROOT_LocationMarker* const current = GetLocationMarkerByLevelID(profile.CurrentLevel());
    const bool isNew = CameFromGameplay && current && !profile.IsAnyLocationDiscovered(current->locations);
    nextStoryLocationMarker = isNew ? current : nullptr;
    selected = nullptr;
    for (const Ref<ROOT_LocationMarker>& marker : storyLocationMarkers)
        if (marker == current && !isNew)
            marker->Activate();
        else
            marker->SetState(marker != current && marker->CheckCanBeUnlock() ? LocationMarkerState::Unlocked
                                                                             : LocationMarkerState::Locked);
}

/// The place that is played in is the largest anyway, and no other grows beside it at once.
void ROOT_StaticMapController::SelectNewLocationMarker(ROOT_LocationMarker& marker) {
    const Ref<ROOT_LocationMarker> before = std::exchange(selected, marker);
    if (before == selected) return;
    if (before) before->ReturnToPreviousState();
    if (before && !before->IsCurrent() && !marker.IsCurrent()) marker.Select();
}

void ROOT_StaticMapController::DiscoverNewLocation() {
    const Ref<ROOT_LocationMarker> marker = std::exchange(nextStoryLocationMarker, nullptr);
    if (!marker) return;
    for (const Ref<ROOT_LocationMarker>& other : storyLocationMarkers)
        if (other != marker && other->IsCurrent()) other->SetState(LocationMarkerState::Unlocked);
    marker->Activate();
    Object& parent = *marker->object->Parent();
    Object* const sign = Managers::UIManager()->newItemPopupPrefab.Copy(&parent);
    auto* const label = sign ? sign->Get<ROOT_NewItemText>() : nullptr;
    if (!label) return;
    label->TextComponent->Set(Managers::LangManager()->Item("ui_new_location"));
    const Vector2 above = marker->object->transform.Position() + Vector2{0, marker->unlockPopupOffset};
    label->SetPosition({parent.transform.ToWorld(above), marker->object->transform.WorldPosition().z});
}

// The bar

void ROOT_StaticMapController::OnNavBarPageChanged(int newPage) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    const auto index = static_cast<std::size_t>(newPage);
    if (!story || index >= story->Packs().size()) return;
    const std::vector<ROOT_Level*>& levels = story->Packs()[index]->Levels;
    page = {.Index = newPage, .Levels = {}};
    for (const ROOT_Level* const level : levels) page.Levels.push_back(level->ID());
    if (ROOT_MapMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu)) menu->UpdateEpisodeLabels();
    if (std::ranges::find(page.Levels, Managers::PlayerProfile()->CurrentLevel()) != page.Levels.end())
        DiscoverNewLocation();
    ROOT_LocationMarker* const marker = GetLocationMarkerByLevelID(page.Levels.front());
    if (marker && !marker->IsLocked()) SelectNewLocationMarker(*marker);
}

/// To the latest level there.
void ROOT_StaticMapController::OnStoryMarkerClick(const ROOT_LocationMarker& marker) {
    ROOT_NavbarPopup* bar = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(bar)) return;
    const std::string& current = Managers::PlayerProfile()->CurrentLevel();
    const ROOT_Level* const last = tables::Hierarchy()->GetLastUnlockedLevelOnLocations(marker.locations);
    if (GetLocationMarkerByLevelID(current) == &marker)
        bar->SetPageByLevelName(current);
    else if (last)
        bar->SetPageByLevelName(last->ID());
}

void ROOT_StaticMapController::OnLockedStoryMarkerClicked() {
    ROOT_ConfirmationPopup* popup = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(popup)) return;
    const ROOT_LangManager& texts = *Managers::LangManager();
    popup->OpenSingle({.title = texts["ui_locationMarker_locked_header"],
                       .message = texts["ui_navbar_locked"],
                       .confirmLabel = texts["ui_ok"],
                       .confirm = [this] { OnConfirmationInfoDelivered(); },
                       .setLast = false});
}

}  // namespace Root
