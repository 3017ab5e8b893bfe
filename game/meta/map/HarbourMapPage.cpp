/*
 * Shows which levels of a stretch are won, and finds where a figure can stand beside a level.
 * Lanterns, levels, spots and ways belong together by their index, so their orders must agree. The
 * "lit" flags of the lanterns are also the state from which the place is worked out, which is why
 * it is refreshed after they change. Anchored positions have their y upwards, while points on the
 * map count it downwards, so y changes its sign between the two.
 */
#include "game/meta/map/HarbourMapPage.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(HarbourMapPage) {
    FIELDS(picture, middle, lanternsParent, place, ways);
}

// Null if there is no parent or it has too few children, so a page may have fewer lanterns than
// levels.
Animator* HarbourMapPage::Lantern(std::size_t index) const {
    const bool isThere = lanternsParent && index < lanternsParent->Children().size();
    return isThere ? lanternsParent->Children()[index]->Get<Animator>() : nullptr;
}

void HarbourMapPage::RefreshLanterns(const std::string& stillDark) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    for (std::size_t i = 0; i < MapPageData.Levels.size(); ++i) {
        const std::string& level = MapPageData.Levels[i];
        if (Animator* const lantern = Lantern(i))
            lantern->SetFlag("lit", level != stillDark && profile.IsLevelCompleted(level));
    }
    // After the loop, because it reads the flags that were just set.
    RefreshPlace();
}

bool HarbourMapPage::LightLantern(const std::string& level) {
    const int index = IndexOf(level);
    Animator* const lantern = index < 0 ? nullptr : Lantern(static_cast<std::size_t>(index));
    // A level that isn't on this page or has no lantern gives false as well, and the controller
    // then doesn't wait.
    if (!lantern || lantern->GetFlag("lit")) return false;
    lantern->SetTrigger("light");
    // The trigger starts the lighting, but RefreshPlace reads the flag, so that must be set before
    // it is called.
    lantern->SetFlag("lit", true);
    RefreshPlace();
    return true;
}

/// It is done up while its levels are played, and opens with their last lantern.
void HarbourMapPage::RefreshPlace() const {
    if (!place || MapPageData.Levels.empty()) return;
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string& first = MapPageData.Levels.front();
    place->SetFlag("opening", profile.IsLevelUnlocked(first) && profile.GetLevelData(first)->unlockAnimationPlayed);
    // Levels without a lantern don't hold the place back. Flags of true, true and false give
    // false; the last one turning true lights it.
    bool isLit = true;
    for (std::size_t i = 0; i < MapPageData.Levels.size(); ++i)
        if (const Animator* const lantern = Lantern(i)) isLit = isLit && lantern->GetFlag("lit");
    place->SetFlag("lit", isLit);
}

// The level must be a valid index into Spots, since that entry is erased; PlaceBeside has checked
// it.
bool HarbourMapPage::IsInTheWay(Vector2 somebody, std::size_t level) const {
    const auto isAnyNear = [](const std::vector<Object*>& things, Vector2 point, Vector2 room) {
        return std::ranges::any_of(things, [&](const Object* thing) {
            // Room is the half width and half height of a box around the thing, and the point must
            // be inside in both directions to be near.
            const Vector2 at = thing->transform.AnchoredPosition();
            return std::abs(at.x - point.x) < room.x && std::abs(-at.y - point.y) < room.y;
        });
    };
    const std::vector<Object*> lanterns = lanternsParent ? lanternsParent->Children() : std::vector<Object*>();
    std::vector<Object*> others = Spots();
    // The level's own spot doesn't count as an obstacle, since the figure is meant to stand close
    // to it.
    others.erase(others.begin() + static_cast<std::ptrdiff_t>(level));
    constexpr Vector2 waist{0, -61};  // from the feet
    // Lanterns are measured from the feet, levels from the waist. For feet at (100, 200) the waist
    // is at (100, 139); a level at (150, 200) is 50 and 61 away, less than 59 and 86, so it is in
    // the way.
    return isAnyNear(lanterns, somebody, {44, 126}) || isAnyNear(others, somebody + waist, {59, 86});
}

/// Across from its own lantern, if there is room; else beyond its own, or before the level.
Vector2 HarbourMapPage::PlaceBeside(const std::string& level) const {
    const int index = IndexOf(level);
    const std::vector<Object*> spots = Spots();
    if (index < 0 || index >= static_cast<int>(spots.size())) return {};
    const auto number = static_cast<std::size_t>(index);
    const Vector2 at = spots[number]->transform.AnchoredPosition();
    const Animator* const lantern = Lantern(number);
    // The side turns the places around. With the level at x 200 and its lantern at 150 it is -1:
    // the first place is at 276, across from the lantern, and those with 110 are at 90, beyond it.
    const float side = lantern && lantern->object->transform.AnchoredPosition().x < at.x ? -1 : 1;
    constexpr std::array places{Vector2{-76, 46}, Vector2{110, 6}, Vector2{110, 46}, Vector2{84, 150}};
    const auto beside = [&](Vector2 way) { return Vector2{at.x + side * way.x, -at.y + way.y}; };
    // The order of the places is the order of preference, as the first free one is taken. If none
    // is free, it is the first after all.
    const auto free = std::ranges::find_if(places, [&](Vector2 way) { return !IsInTheWay(beside(way), number); });
    return beside(free == places.end() ? places.front() : *free);
}

// Empty if the level isn't here or has no way; the controller still adds the end point, and the
// walk is then one straight line.
std::vector<Vector2> HarbourMapPage::WayFrom(const std::string& level) const {
    const int index = IndexOf(level);
    return index < 0 || index >= static_cast<int>(ways.size()) ? std::vector<Vector2>()
                                                               : ways[static_cast<std::size_t>(index)];
}

}  // namespace Root
