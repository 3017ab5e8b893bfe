#pragma once

namespace Root {

/// The kinds of levels, as the end of a level's id tells them: "1_4", "1_4_s", "1_4_d".
enum class LevelTypeFlags { None = 0, Story = 1, Side = 2, Debug = 4, All = 7 };

constexpr LevelTypeFlags operator|(LevelTypeFlags a, LevelTypeFlags b) {
    return static_cast<LevelTypeFlags>(static_cast<int>(a) | static_cast<int>(b));
}
/// Whether they share a kind.
constexpr bool operator&(LevelTypeFlags a, LevelTypeFlags b) {
    return (static_cast<int>(a) & static_cast<int>(b)) != 0;
}

}  // namespace Root
