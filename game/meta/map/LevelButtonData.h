#pragma once

#include <functional>
#include <string>

namespace Root {

/// What a map wants of the button of a level. The level's own data is the profile's.
struct LevelButtonData {
    std::string LevelName;
    std::function<void()> OnButtonClick;
    std::function<void()> OnScoreAnimEnd = {};
};

}  // namespace Root
