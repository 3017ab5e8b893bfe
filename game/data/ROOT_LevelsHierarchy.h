#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Root {

class ROOT_Chapter;
class ROOT_Episode;
class ROOT_NavbarSheet;
struct NavbarSheetData;

/// A level in its place in the story.
class ROOT_Level {
public:
    ROOT_Level(std::string id, ROOT_Episode& episode) : id(std::move(id)), episode(episode) {}

    const std::string& ID() const { return id; }
    ROOT_Episode& Episode() const { return episode; }
    ROOT_Chapter& Chapter() const;

    std::string Location;  ///< the scene that it plays in

private:
    const std::string id;
    ROOT_Episode& episode;
};

/// The levels of one page of the navigation bar.
class ROOT_LevelsPack {
public:
    ROOT_LevelsPack(int id, ROOT_Episode& episode) : ID(id), Episode(episode) {}

    const int ID;  ///< the page's row in its table
    ROOT_Episode& Episode;
    std::vector<ROOT_Level*> Levels;
};

class ROOT_Episode {
public:
    ROOT_Episode(std::string id, ROOT_Chapter& chapter) : id(std::move(id)), chapter(chapter) {}

    const std::string& ID() const { return id; }
    ROOT_Chapter& Chapter() const { return chapter; }
    const std::vector<ROOT_Level*>& Levels() const { return levels; }
    const std::vector<ROOT_LevelsPack*>& Packs() const { return packs; }
    const std::vector<std::string>& UsedLocations() const { return usedLocations; }  ///< each once

private:
    friend class ROOT_LevelsHierarchy;
    const std::string id;
    ROOT_Chapter& chapter;
    std::vector<ROOT_Level*> levels;
    std::vector<ROOT_LevelsPack*> packs;
    std::vector<std::string> usedLocations;
};

class ROOT_Chapter {
public:
    explicit ROOT_Chapter(std::string id) : id(std::move(id)) {}

    const std::string& ID() const { return id; }
    const std::vector<ROOT_Episode*>& Episodes() const { return episodes; }

private:
    friend class ROOT_LevelsHierarchy;
    const std::string id;
    std::vector<ROOT_Episode*> episodes;
};

/// The story as a tree: chapters, their episodes, and the levels of these in packs, all in the order in which the
/// pages of the navigation bar name them. It owns everything in it.
class ROOT_LevelsHierarchy {
public:
    explicit ROOT_LevelsHierarchy(const ROOT_NavbarSheet& navbar);
    ROOT_LevelsHierarchy(const ROOT_LevelsHierarchy&) = delete;
    ROOT_LevelsHierarchy& operator=(const ROOT_LevelsHierarchy&) = delete;

    const std::vector<ROOT_Chapter*>& Chapters() const { return chapters; }
    const std::vector<ROOT_Episode*>& Episodes() const { return episodes; }
    const std::vector<ROOT_Level*>& Levels() const { return levels; }
    const std::vector<ROOT_LevelsPack*>& Packs() const { return packs; }

    // Only for a story with at least one level
    const std::string& FirstEpisodeName() const { return episodes.front()->ID(); }
    const std::string& FirstLevelName() const { return levels.front()->ID(); }
    ROOT_Level& FirstLevel() const { return *levels.front(); }
    ROOT_Level& LastLevel() const { return *levels.back(); }

    // None, or an empty text, for what the story doesn't have
    bool DoesLevelExist(std::string_view levelId) const { return GetLevelFromId(levelId); }
    ROOT_Level* GetLevelFromId(std::string_view levelId) const;
    ROOT_Chapter* GetChapterFromId(std::string_view chapterId) const;
    ROOT_Episode* GetEpisodeFromId(std::string_view episodeId) const;
    std::string GetLevelLocation(std::string_view levelId) const;
    std::string GetLevelLocation(const ROOT_Level& level) const { return level.Location; }

    // The latest level that the player can play
    ROOT_Level* GetLastUnlockedLevelOnLocations(const std::vector<std::string>& locations) const;
    bool TryGetLastUnlockedLevelOnLocation(const std::string& location, ROOT_Level*& level) const;
    bool TryGetLastUnlockedLevelOnLocationBeforeGiven(const std::string& location, std::string_view levelId,
                                                      ROOT_Level*& level) const;

private:
    void AddLevel(const std::string& levelId, const NavbarSheetData& page, std::size_t packIndex);
    /// The last one before a place in the story.
    ROOT_Level* FindLastUnlocked(std::size_t before, const std::vector<std::string>& locations) const;

    // Everything lives here, and the lists lead to it.
    std::deque<ROOT_Chapter> allChapters;
    std::deque<ROOT_Episode> allEpisodes;
    std::deque<ROOT_Level> allLevels;
    std::deque<ROOT_LevelsPack> allPacks;
    std::vector<ROOT_Chapter*> chapters;
    std::vector<ROOT_Episode*> episodes;
    std::vector<ROOT_Level*> levels;
    std::vector<ROOT_LevelsPack*> packs;
    std::unordered_map<std::string_view, ROOT_Level*> levelsById;
};

}  // namespace Root
