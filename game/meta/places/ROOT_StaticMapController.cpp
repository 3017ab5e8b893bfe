/*
 * Keeps the markers on the map and the pages of the level bar in step. Init gathers the markers,
 * gives them their states from the profile and then listens to the bar; a changed page, a clicked
 * level button and a clicked marker all end in SelectNewLocationMarker. A newly reached place
 * waits in nextStoryLocationMarker until the bar shows the page with the current level, and is
 * discovered then. FindMarkers has to run before the states are set, since they are given to the
 * list that it fills.
 */
#include "game/meta/places/ROOT_StaticMapController.h"

#include <algorithm>
#include <utility>

#include <fmt/ranges.h>

#include "engine/base/OrderedSet.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/map/ROOT_MapMenu.h"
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

void ROOT_StaticMapController::Init() {
    FindMarkers();
    SetStoryLocationMarkers();
    Managers::EventManager()->PlayerProfileSelected.Connect(this, [this](const auto&) { ResetMap(); });
    ROOT_NavbarPopup* bar = nullptr;
    // Without the bar the markers still have their states and react to clicks, but nothing below
    // is connected.
    if (!Managers::UIManager()->TryGetUIElement(bar))
        return Report::Error("Couldn't retrieve NavbarPopup from UIManager!");
    // The second handler looks for the current level in the page data that the first one fills.
    bar->horizontalScrollSnap->pageChanged.Connect(this, &ROOT_StaticMapController::OnNavBarPageStartChanging);
    bar->horizontalScrollSnap->turned.Connect(this, [this](int) { OnNavBarPageChanged(); });
    Managers::EventManager()->LevelButtonClicked.Connect(
        this, [this](const std::string& level) { SelectNewLocationMarker(GetLocationMarkerByLevelID(level)); });
}

/// Whoever comes back to the map finds its places as they are.
void ROOT_StaticMapController::RefreshMap() {
    // Each shows its CurrentState again, so a selected marker stays selected and the profile isn't
    // asked.
    for (const Ref<ROOT_LocationMarker>& marker : storyLocationMarkers) marker->RefreshMarker();
    ShowNews();
}

void ROOT_StaticMapController::ClosePopups() {
    if (ROOT_NavbarPopup* bar = nullptr; Managers::UIManager()->TryGetUIElement(bar)) bar->Close();
}

void ROOT_StaticMapController::ShowPopups() {
    if (isForTwo != IsGameForTwo()) SetStoryLocationMarkers();  // others play now
    ROOT_NavbarPopup* bar = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(bar)) return;
    bar->Open();
    // Both handlers are called by hand, in the order in which they depend on each other: the first
    // fills page.Levels, the second searches it. Opening the bar is thus enough to discover a
    // waiting place, without a turn of the page.
    OnNavBarPageStartChanging(bar->CurrentPage());
    OnNavBarPageChanged();
}

void ROOT_StaticMapController::TurnPages(int by) {
    if (ROOT_NavbarPopup* bar = nullptr; Managers::UIManager()->TryGetUIElement(bar)) bar->TurnPages(by);
}

void ROOT_StaticMapController::ResetMap() {
    SetStoryLocationMarkers();
}

// Markers

namespace {

using Places = OrderedSet<std::string>;

/// All that the story has, or only those with a level in this version of the game.
Places PlacesOfStory(bool onlyAvailable) {
    Places places;
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (!story) return places;  // the tables are broken, and said so
    // Many levels share a location; the set keeps each location once.
    for (const ROOT_Level* const level : story->Levels())
        if (!onlyAvailable || Managers::PlayerProfile()->IsLevelAvailableInGame(level->ID()))
            places.Add(level->Location);
    return places;
}

// It only reports. A marker with one unknown name among good ones is still used for the good ones.
void CheckPlacesOf(const ROOT_LocationMarker& marker, const Places& known) {
    const std::string& name = marker.object->Name();
    if (marker.locations.empty()) Report::InspectorError("Location marker: {0} has no locations attached!", name);
    for (const std::string& location : marker.locations)
        if (engine::text::Trim(location).empty())
            Report::InspectorError("Location marker: {0} has locations with empty names attached!", name);
        else if (!known.Contains(location))
            Report::InspectorError("Unknown location: {0} in: {1} location marker!", location, name);
}

}  // namespace

void ROOT_StaticMapController::FindMarkers() {
    // Names are checked against the whole story, but markers are shown by the available levels. A
    // place whose levels aren't in this version is therefore hidden without being reported as
    // unknown.
    const Places known = PlacesOfStory(false);
    const Places used = PlacesOfStory(true);
    for (ROOT_LocationMarker* const marker : locationsMarkersParent->GetAllBelow<ROOT_LocationMarker>()) {
        CheckPlacesOf(*marker, known);
        const bool isUsed = std::ranges::any_of(
            marker->locations, [&used](const std::string& location) { return used.Contains(location); });
        marker->object->SetActive(isUsed);
        // Hidden markers stay out of the list, so no search finds them and they are given no
        // state.
        if (!isUsed) continue;
        storyLocationMarkers.emplace_back(marker);
        // Takes buttons of different types and passes over those that the marker doesn't have. All
        // lead to the same handler, which decides by itself whether the place is locked.
        const auto listen = [this, marker](const auto& button) {
            if (button) button->clicked.Connect(this, [this, marker] { OnStoryMarkerClick(*marker); });
        };
        listen(marker->locationButton);
        listen(marker->unlockedImage);
        listen(marker->lockedImageButton);
    }

    // The search goes through storyLocationMarkers, so this has to follow the loop. If the levels
    // use the places a, b, c and d and the markers cover a and c, the report names "b, d".
    std::vector<std::string> missing;
    for (const std::string& location : used)
        if (!GetLocationMarkerByLocationName(location)) missing.push_back(location);
    if (missing.empty()) return;
    Report::InspectorError("Locations markers don't cover all levels' locations!");
    Report::InspectorError("Missing locations: {0}", fmt::format("{}", fmt::join(missing, ", ")));
}

ROOT_LocationMarker* ROOT_StaticMapController::GetLocationMarkerByLocationName(const std::string& location) const {
    // If two markers have the same location, the first in the list is taken.
    const auto marker =
        std::ranges::find_if(storyLocationMarkers, [&location](const auto& one) { return one->Has(location); });
    return marker == storyLocationMarkers.end() ? nullptr : marker->Get();
}

ROOT_LocationMarker* ROOT_StaticMapController::GetLocationMarkerByLevelID(const std::string& level) const {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    return story ? GetLocationMarkerByLocationName(story->GetLevelLocation(level)) : nullptr;
}

ROOT_LocationMarker* ROOT_StaticMapController::GetLocationMarkerByLevelPack(const ROOT_LevelsPack& pack) const {
    return GetLocationMarkerByLocationName(ROOT_MainLevelsManager::GetLocationNameFromLevelPack(pack));
}

/// Whoever comes back from the last level of a place sees the next one open.
void ROOT_StaticMapController::SetStoryLocationMarkers() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    ROOT_LocationMarker* const current = GetLocationMarkerByLevelID(profile.CurrentLevel());
    const std::string& played = profile.News.Level;
    // The current place is held back only if the level played last is completed, belongs to
    // another marker, and no location of the current one is discovered yet. If level 5 is the last
    // of one place and 6 the first of the next, completing 5 makes the marker of 6 wait once 6 is
    // the current level. A played level without a marker counts as another place.
    const bool isNew = profile.IsLevelCompleted(played) && current &&
                       GetLocationMarkerByLevelID(played) != current &&
                       !profile.IsAnyLocationDiscovered(current->locations);
    isForTwo = IsGameForTwo();
    nextStoryLocationMarker = isNew ? current : nullptr;
    // All markers get a state at rest below, so no selection is left to take back.
    selected = nullptr;
    // A waiting place is shown as locked although a level there may be open: it is the current
    // one, so it fails the test for Unlocked. DiscoverNewLocation opens it later.
    for (const Ref<ROOT_LocationMarker>& marker : storyLocationMarkers)
        if (marker == current && !isNew)
            marker->Activate();
        else
            marker->SetState(marker != current && marker->CheckCanBeUnlock() ? LocationMarkerState::Unlocked
                                                                             : LocationMarkerState::Locked);
}

/// The place that is played in is the largest anyway, and no other grows beside it at once.
void ROOT_StaticMapController::SelectNewLocationMarker(ROOT_LocationMarker* marker) {
    if (!marker || marker->IsLocked()) return;
    const Ref<ROOT_LocationMarker> before = std::exchange(selected, marker);
    // A second click on the same place doesn't start its animation again.
    if (before == selected) return;
    if (before) before->ReturnToPreviousState();
    // The first selection is only remembered, and nothing grows. Say A is the current place, and B
    // and C are open: from A to B, B stays small; from B to C, B goes back to rest and C grows;
    // from C to A, C goes back and A keeps its look.
    if (before && !before->IsCurrent() && !marker->IsCurrent()) marker->Select();
}

void ROOT_StaticMapController::DiscoverNewLocation() {
    // Taken out at once, so the place is announced a single time and later turns of the page end
    // at the next line.
    const Ref<ROOT_LocationMarker> marker = std::exchange(nextStoryLocationMarker, nullptr);
    if (!marker) return;
    // At most one marker may rest as Current. A former one becomes an ordinary open place before
    // the new one takes over.
    for (const Ref<ROOT_LocationMarker>& other : storyLocationMarkers)
        if (other != marker && other->IsCurrent()) other->SetState(LocationMarkerState::Unlocked);
    marker->Activate();
    // Only after Activate, since a locked marker would be refused.
    SelectNewLocationMarker(marker);
    Object& parent = *marker->object->Parent();
    Object* const sign = Managers::UIManager()->newItemPopupPrefab.Copy(&parent);
    auto* const label = sign ? sign->Get<ROOT_NewItemText>() : nullptr;
    if (!label) return;
    label->TextComponent->Set(Managers::LangManager()->Item("ui_new_location"));
    // The sign is a child of the marker's parent, so the offset is added in the parent's units and
    // then turned into world space. For a marker at (100, 40) with an offset of 30, the sign goes
    // to (100, 70) there, at the marker's own depth.
    const Vector2 above = marker->object->transform.Position() + Vector2{0, marker->unlockPopupOffset};
    label->SetPosition({parent.transform.ToWorld(above), marker->object->transform.WorldPosition().z});
}

// The bar

void ROOT_StaticMapController::OnNavBarPageStartChanging(int newPage) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    // A negative page becomes a huge index by this cast, so the one comparison below refuses both
    // ends.
    const auto index = static_cast<std::size_t>(newPage);
    if (!story || index >= story->Packs().size()) return;
    const ROOT_LevelsPack& pack = *story->Packs()[index];
    // Replaced as a whole and filled before the menu is told, because GetCurrentMapPageData hands
    // out a pointer to this very object.
    page = {.Index = newPage, .Levels = {}};
    for (const ROOT_Level* const level : pack.Levels) page.Levels.push_back(level->ID());
    if (ROOT_MapMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu)) menu->UpdateEpisodeLabels();
    SelectNewLocationMarker(GetLocationMarkerByLevelPack(pack));
}

void ROOT_StaticMapController::OnNavBarPageChanged() {
    // On any other page the new place goes on waiting.
    if (std::ranges::find(page.Levels, Managers::PlayerProfile()->CurrentLevel()) != page.Levels.end())
        DiscoverNewLocation();
}

/// To the latest level there. Another place may have levels on the same page.
void ROOT_StaticMapController::OnStoryMarkerClick(ROOT_LocationMarker& marker) {
    // A place that waits to be discovered looks locked but can have an open level. A click on it
    // is let through and turns the bar to that level.
    if (marker.IsLocked() && !marker.CheckCanBeUnlock()) return SayThatItIsLocked();
    ROOT_NavbarPopup* bar = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(bar)) return;
    const std::string& current = Managers::PlayerProfile()->CurrentLevel();
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    const ROOT_Level* const last = story ? story->GetLastUnlockedLevelOnLocations(marker.locations) : nullptr;
    // At the place of the current level the bar goes to that level, even if later ones there are
    // open too.
    if (GetLocationMarkerByLevelID(current) == &marker)
        bar->SetPageByLevelName(current);
    else if (last)
        bar->SetPageByLevelName(last->ID());
    // The page alone can't tell which of its places was clicked, and turning to it may have
    // selected the marker of the pack. So the clicked marker is given to the panel and selected
    // after the turn.
    bar->SetLocationInfoPanel(&marker);
    SelectNewLocationMarker(&marker);
}

void ROOT_StaticMapController::SayThatItIsLocked() {
    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::Tell({.title = texts["ui_locationMarker_locked_header"],
                                  .message = texts["ui_navbar_locked"],
                                  .confirm = [this] { OnConfirmationInfoDelivered(); },
                                  .setLast = false});
}

}  // namespace Root
