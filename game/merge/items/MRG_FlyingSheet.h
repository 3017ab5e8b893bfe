#pragma once

#include <string>

namespace Merge {

/// What flies through a level. It stands among the level's settings.
struct MRG_FlyingSheetData {
    std::string id;
    std::string amount;     ///< at a time: "3" or "2-4"
    int velocity = 0;       ///< times the screenVelocity of its template
    std::string frequency;  ///< seconds from one flock to the next: "10" or "8-12"
};

}  // namespace Merge
