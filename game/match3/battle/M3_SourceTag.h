#pragma once

#include <vector>

namespace Match3 {

/// Where a hit comes from. What strengthens hits or softens them may be for some of these only.
enum class M3_SourceTag {
    Damage_Tile = 0,
    Reflect = 1,  ///< sent back: nothing softens it
    Ability = 2,
    Physical = 3,
    Magical = 4,
    Fire = 5,
    Ice = 6
};

using SourceTags = std::vector<M3_SourceTag>;

}  // namespace Match3
