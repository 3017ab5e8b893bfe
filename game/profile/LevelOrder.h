#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "game/profile/LevelTypeFlags.h"

namespace Root {

/// The levels of the story in their order. Their numbers are asked for everywhere, so they are counted once for
/// each table that is loaded: asking costs one look-up.
class LevelOrder {
public:
    /// Of the table that is loaded now.
    static const LevelOrder& OfStory();
    static LevelTypeFlags KindOf(std::string_view levelId);

    bool Contains(const std::string& levelId) const { return indices.contains(levelId); }
    /// The next one of these kinds in steps of the offset; empty when there is none. From a level that isn't in
    /// the table the first step leads to its start.
    const std::string& Offset(const std::string& levelId, int offset, LevelTypeFlags kinds) const;
    /// Its place among those of its kind, from 1 on; -1 for an empty id.
    int Number(const std::string& levelId) const;
    /// The same among those of its genre.
    int NumberInGenre(const std::string& levelId) const;
    const std::string& ByNumber(int number, LevelTypeFlags kind) const;
    const std::string& Last(LevelTypeFlags kind) const;

private:
    struct Level {
        std::string id;
        LevelTypeFlags kind;
        int number;
    };
    const Level* Find(const std::string& levelId) const;
    void CountGenres() const;

    std::vector<Level> levels;
    std::unordered_map<std::string, int> indices;
    mutable std::vector<int> numbersInGenre;  ///< counted when they are first needed: genres load later
};

}  // namespace Root
