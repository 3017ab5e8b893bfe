#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/core/LevelTypeFlags.h"

namespace Root {

/// The levels of the story in their order. Their numbers are asked for everywhere, so they are counted once for
/// each table that is loaded: asking costs one look-up.
class LevelOrder {
public:
    /// Of the table that is loaded now.
    static const LevelOrder& OfStory();
    static LevelTypeFlags KindOf(std::string_view levelId);

    bool Contains(std::string_view levelId) const { return levels.Contains(levelId); }
    /// The next one of these kinds in steps of the offset, and the level itself without one; empty when there is
    /// none. From a level that isn't in the table the first step leads to its start.
    const std::string& Offset(std::string_view levelId, int offset, LevelTypeFlags kinds) const;
    /// Its place among those of its kind, from 1 on; -1 for an empty id.
    int Number(std::string_view levelId) const;
    /// The same among those of its genre.
    int NumberInGenre(std::string_view levelId) const;
    const std::string& ByNumber(int number, LevelTypeFlags kind) const;
    const std::string& Last(LevelTypeFlags kind) const;

private:
    struct Level {
        int index = 0;
        LevelTypeFlags kind = LevelTypeFlags::None;
        int number = 0;
    };
    void CountGenres() const;

    OrderedMap<std::string, Level> levels;
    mutable std::vector<int> numbersInGenre;  ///< counted when they are first needed: genres load later
};

}  // namespace Root
