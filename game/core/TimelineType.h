#pragma once

namespace Root {

/// The three scripts of a level.
enum class TimelineType { None = 0, Intro = 1, Gameplay = 2, Outro = 3 };

}  // namespace Root
