#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/TimelineType.h"

namespace Root {

/// Plays the script of a scene, block by block. There is none to be played yet.
class ROOT_Timeline : public Component {
    DESCRIBED(ROOT_Timeline, Component)
public:
    TimelineType type = TimelineType::None;

    /// The present block, and so many further on, as far as there are any.
    virtual int GetIndexWithOffset(int offset) const { return (void)offset, 0; }
    /// Skips blocks, and then stands still or plays on.
    virtual void MultiSkip(int steps, bool pause) { (void)steps, (void)pause; }
    /// Back to the first block.
    virtual void Reset() {}
};

}  // namespace Root
