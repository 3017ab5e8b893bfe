/*
 * Moves one wide picture behind the paging view and keeps its lanterns and the heroine in step
 * with the player's progress. Each frame first refits the stops if the view's width has changed,
 * then shifts the pictures by the scroll offset. The progress hooks find the page of a level and
 * leave its lanterns to it, while the walker gets its places and ways from the pages. Pages that
 * aren't a HarbourMapPage are passed over.
 */
#include "game/meta/map/HarbourMapController.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/PagingView.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/meta/map/HarbourMapPage.h"
#include "game/meta/map/MapWalker.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(HarbourMapController) {
    FIELDS(pictures, heroine, secondsForLantern);
}

std::vector<HarbourMapPage*> HarbourMapController::Stretches() const {
    std::vector<HarbourMapPage*> stretches;
    for (const Ref<ROOT_MapPage>& page : Pages())
        if (auto* const stretch = dynamic_cast<HarbourMapPage*>(page.Get())) stretches.push_back(stretch);
    return stretches;
}

// Null if the level's page is of another kind; the callers check for it.
HarbourMapPage* HarbourMapController::StretchOf(const std::string& level) const {
    return dynamic_cast<HarbourMapPage*>(PageOf(level));
}

// The picture

void HarbourMapController::LateUpdate() {
    const float width = scrollSnapBase->content->transform.Size().x;
    // fittedWidth starts at 0, so the first frame with a real width does the first fit. It comes
    // before the pictures move, as it changes the stops.
    if (width != fittedWidth) FitPages(width);
    for (const Ref<Object>& picture : pictures)
        if (picture) picture->transform.SetAnchoredPosition({-scrollSnapBase->Offset(), 0});
}

/// Each page shows its own stretch in the middle, as far as the picture reaches.
void HarbourMapController::FitPages(float width) {
    fittedWidth = width;
    const bool isThere = !pictures.empty() && pictures.front();
    // What of the picture can't be on the screen at once. It never falls below 0, since std::clamp
    // needs its upper bound to be no less than its lower one.
    const float hidden = isThere ? std::max(pictures.front()->transform.Size().x - width, 0.0F) : 0;
    scrollSnapBase->stops.clear();
    for (const HarbourMapPage* const stretch : Stretches()) {
        // With a width of 1000 and a picture of 3000, hidden is 2000: a middle of 300 gives 0
        // instead of -200, 1500 gives 1000, and 2900 gives 2000 instead of 2400.
        const float left = std::clamp(stretch->middle - width / 2, 0.0F, hidden);
        scrollSnapBase->stops.push_back(left);
        // The same shift that the common pictures have when the view rests at this stop, so the
        // page's things lie on the right spot of the land.
        if (stretch->picture) stretch->picture->transform.SetAnchoredPosition({-left, 0});
    }
}

// Lanterns

void HarbourMapController::RefreshLanterns(const std::string& stillDark) const {
    for (HarbourMapPage* const stretch : Stretches()) stretch->RefreshLanterns(stillDark);
}

void HarbourMapController::ShowProgress(const std::string& reached, const std::string& aboutToShow) {
    RefreshLanterns(aboutToShow);
    BringHeroineTo(reached);
}

Routine HarbourMapController::Celebrate(std::string level, bool isPageDone) {
    HarbourMapPage* const stretch = StretchOf(level);
    // There is no wait if the level has no page here or its lantern wasn't lit just now.
    if (stretch && stretch->LightLantern(level))
        co_await Seconds(isPageDone ? 2 * secondsForLantern : secondsForLantern);  // its place lights up as well
}

// The heroine

void HarbourMapController::BringHeroineTo(const std::string& level) const {
    const HarbourMapPage* const stretch = StretchOf(level);
    if (heroine && stretch) heroine->StandAt(stretch->PlaceBeside(level));
}

void HarbourMapController::OnNextLevelOpened(const std::string& won, const std::string& next) {
    // The won level's stars have been shown, so no lantern is held back any more.
    RefreshLanterns("");
    const HarbourMapPage* const start = StretchOf(won);
    const HarbourMapPage* const end = StretchOf(next);
    if (!heroine || !end) return;
    // She walks only from a level to the one that follows it in the story. Any other jump, or a
    // start that is on none of these pages, puts her there at once.
    if (!start || Managers::PlayerProfile()->GetNextLevel(won, LevelTypeFlags::Story) != next)
        return BringHeroineTo(next);
    std::vector<Vector2> way = start->WayFrom(won);
    // The way may end on another page: all pages count their points from the same corner of the
    // picture.
    way.push_back(end->PlaceBeside(next));
    heroine->Walk(way);
}

}  // namespace Root
