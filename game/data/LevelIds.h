#pragma once

#include <string>
#include <string_view>

#include "game/core/genre/MechanicsEnum.h"

namespace Root {

/// What the id of a level tells: "3_12_s" is a side level, number 12 of the place 3, whose scene and genre stand in
/// the tables. The game's own cutscenes are content too, with names in place of ids.
class LevelIds {
public:
    // The id itself
    static bool IsContentCutscene(std::string_view contentId);
    /// One for developers, such as "1_4_d", which tables leave out.
    static bool IsDebugLevel(const std::string& levelId);
    /// "3_12_s" is the level "12" of the place 3, with the flags "_s". What is no id has the place -1.
    static void SplitLevelID(std::string_view id, int& locationNo, std::string& levelNo, std::string& flags);
    /// "12_s" of "3_12_s": a place's tables have a column "#12_s" for it. Empty for what is no id.
    static std::string LevelNameOf(std::string_view id);
    static std::string MergeLevelID(int locationNumber, std::string_view levelName);
    /// "12_teahouse" is the place number 12; anything else has none, which is -1.
    static int SplitLocationName(std::string_view locationName);

    // What the tables know of it
    /// The place of a level, which is also its scene; empty for an unknown one.
    static std::string GetSceneForContent(const std::string& contentId);
    static bool IsLevelWithoutGameplay(const std::string& levelId);
    /// The key of the level's genre, "NG" for none, or nothing for an unknown level. Throws for a level of the
    /// story whose place has no genre.
    static std::string GetLevelType(const std::string& levelId, bool isStoryLevel);
    /// The same for a level of the story, and empty when its row has a mistake, which has been reported then.
    static std::string GenreOf(const std::string& levelId);
    static MechanicsEnum GetLocationMechanics(const std::string& location);
};

}  // namespace Root
