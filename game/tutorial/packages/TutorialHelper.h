#pragma once

#include <string>

#include "game/Forward.h"

namespace TutorialSystemPrototype {

/// Something in the scene, by its name and perhaps that of what it lies in.
struct TutorialObjectTargetData {
    RECORD(TutorialObjectTargetData)
    std::string objectTargetName;
    std::string parentObjectTargetName;
};

class TutorialHelper {
public:
    /// None when it isn't there. Only inside of a parent it may be hidden.
    static Object* Look(const TutorialObjectTargetData& wanted);
    /// The same, with a report.
    static Object* FindTarget(const TutorialObjectTargetData& wanted);
};

}  // namespace TutorialSystemPrototype
