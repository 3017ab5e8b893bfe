#pragma once

#include <cstddef>
#include <set>
#include <string>

namespace Root {

/// What the level that was played last has given for the first time. It begins with the level, and the player's
/// profile keeps it until a map shows it: there these things are still dark, and light up before the player's eyes.
struct LevelNews {
    std::string Level;                  ///< none: there is nothing to show
    bool IsFirstWin = false;            ///< its lantern is new
    std::set<std::size_t> Stars = {};   ///< from 0
    std::set<std::size_t> Awards = {};  ///< in the order in which the level's button has them

    bool IsStarNew(const std::string& level, std::size_t star) const {
        return level == Level && Stars.contains(star);
    }
    bool IsAwardNew(const std::string& level, std::size_t award) const {
        return level == Level && Awards.contains(award);
    }
};

}  // namespace Root
