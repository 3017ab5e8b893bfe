#pragma once

#include <string>

#include "game/publisher/vxsdk/Codes.h"

namespace vxsdk {

/// The codes as texts.
class Types {
public:
    // "story", "before", "easy"; "unknown" for what has no name
    static std::string toString(LevelType type);
    static std::string toString(LevelMoment moment);
    static std::string toString(LevelDifficulty difficulty);
    /// In the words of the publisher's library.
    static std::string toHumanReadable(ResultCode code);
};

}  // namespace vxsdk
