#pragma once

namespace Mechanics {

/// What a genre adds to the scripts of its levels.
class ITimeline {
public:
    virtual ~ITimeline() = default;
    virtual void OnClear(bool cleanNow) = 0;
};

}  // namespace Mechanics
