/*
 * Builds the story tree from the pages of the navigation bar and answers questions about it by id,
 * by place and by what the player has unlocked. The constructor walks the pages in order, and
 * AddLevel() makes a chapter, episode or pack when the first level that needs it arrives. The
 * objects lie in deques, whose elements stay where they are when more are appended; the pointers
 * in the lists and the references between the objects rely on that. After construction the tree
 * gets no new members, and the searches for unlocked levels ask the player's profile each time.
 */
#include "game/data/ROOT_LevelsHierarchy.h"

#include <algorithm>

#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/LevelIds.h"
#include "game/data/sheets/ROOT_NavbarSheet.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {
namespace {

template <class Item>
Item* FindById(const std::vector<Item*>& items, std::string_view id) {
    const auto found = std::ranges::find(items, id, &Item::ID);
    return found == items.end() ? nullptr : *found;
}

}  // namespace

// Defined here because ROOT_Episode is only declared at the point where the header defines
// ROOT_Level.
ROOT_Chapter& ROOT_Level::Chapter() const {
    return episode.Chapter();
}

ROOT_LevelsHierarchy::ROOT_LevelsHierarchy(const ROOT_NavbarSheet& navbar) {
    const NavbarSheetData* previous = nullptr;
    std::size_t packIndex = 0;
    for (const NavbarSheetData& page : navbar.Rows) {
        if (page.levels.empty()) {
            Report::InspectorError("Navbar page at row: {0} has no levels! This is not allowed!", page.rowNumber);
            // The skipped page doesn't become the previous one, so pages of one episode on both
            // sides of it still follow each other.
            continue;
        }
        const bool isSameEpisode =
            previous && page.episode == previous->episode && page.chapter == previous->chapter;
        // Each further page of the same episode opens its next pack: pages of the episodes A, A, B
        // get the indices 0, 1, 0.
        packIndex = isSameEpisode ? packIndex + 1 : 0;
        previous = &page;
        for (const std::string& level : page.levels) AddLevel(level, page, packIndex);
    }
}

void ROOT_LevelsHierarchy::AddLevel(const std::string& levelId, const NavbarSheetData& page,
                                    std::size_t packIndex) {
    ROOT_Chapter* chapter = FindById(chapters, page.chapter);
    if (!chapter) chapters.push_back(chapter = &allChapters.emplace_back(page.chapter));

    // Only this chapter is searched, so the same episode id under two chapters makes two episodes.
    ROOT_Episode* episode = FindById(chapter->episodes, page.episode);
    if (!episode) {
        episode = &allEpisodes.emplace_back(page.episode, *chapter);
        chapter->episodes.push_back(episode);
        episodes.push_back(episode);
    }

    ROOT_Level& level = allLevels.emplace_back(levelId, *episode);
    episode->levels.push_back(&level);
    levels.push_back(&level);
    // The key is a view, so it must point to the id inside the stored level; the text passed in
    // belongs to the page and may not live as long. If an id comes twice, the first level keeps
    // the entry.
    levelsById.try_emplace(level.ID(), &level);
    level.Location = LevelIds::GetSceneForContent(levelId);
    if (std::ranges::find(episode->usedLocations, level.Location) == episode->usedLocations.end())
        episode->usedLocations.push_back(level.Location);

    // The index grows by one per page and each page adds at least one level, so it is never beyond
    // the size, and one new pack is enough to make it valid.
    if (episode->packs.size() <= packIndex) {
        ROOT_LevelsPack& pack = allPacks.emplace_back(page.rowNumber, *episode);
        episode->packs.push_back(&pack);
        packs.push_back(&pack);
    }
    episode->packs[packIndex]->Levels.push_back(&level);
}

ROOT_Level* ROOT_LevelsHierarchy::GetLevelFromId(std::string_view levelId) const {
    const auto found = levelsById.find(levelId);
    return found == levelsById.end() ? nullptr : found->second;
}

ROOT_Chapter* ROOT_LevelsHierarchy::GetChapterFromId(std::string_view chapterId) const {
    return FindById(chapters, chapterId);
}

ROOT_Episode* ROOT_LevelsHierarchy::GetEpisodeFromId(std::string_view episodeId) const {
    // If several chapters have an episode with this id, the one that was added first is returned.
    return FindById(episodes, episodeId);
}

std::string ROOT_LevelsHierarchy::GetLevelLocation(std::string_view levelId) const {
    const ROOT_Level* const level = GetLevelFromId(levelId);
    return level ? level->Location : "";
}

ROOT_Level* ROOT_LevelsHierarchy::FindLastUnlocked(std::size_t before,
                                                   const std::vector<std::string>& locations) const {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // The bound itself is left out: with 5 the levels at 4 down to 0 are tried. The test comes
    // before the decrement takes effect, so the unsigned index is never used below zero. Without a
    // profile nothing counts as unlocked.
    while (profile && before-- > 0) {
        const bool isThere = std::ranges::find(locations, levels[before]->Location) != locations.end();
        if (isThere && profile->IsLevelUnlocked(levels[before]->ID())) return levels[before];
    }
    return nullptr;
}

ROOT_Level* ROOT_LevelsHierarchy::GetLastUnlockedLevelOnLocations(const std::vector<std::string>& locations) const {
    return FindLastUnlocked(levels.size(), locations);
}

bool ROOT_LevelsHierarchy::TryGetLastUnlockedLevelOnLocation(const std::string& location,
                                                             ROOT_Level*& level) const {
    level = FindLastUnlocked(levels.size(), {location});
    return level;
}

bool ROOT_LevelsHierarchy::TryGetLastUnlockedLevelOnLocationBeforeGiven(const std::string& location,
                                                                        std::string_view levelId,
                                                                        ROOT_Level*& level) const {
    // Counts from one, so that 0 can mean that the id wasn't found. With the levels a, b, c and
    // the id c it stops at 3, and the search below then tries b and a but not c itself.
    std::size_t given = levels.size();
    while (given > 0 && levels[given - 1]->ID() != levelId) --given;
    level = given == 0 ? nullptr : FindLastUnlocked(given - 1, {location});
    return level;
}

}  // namespace Root
