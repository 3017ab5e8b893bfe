#pragma once

#include "game/Forward.h"
#include "game/timeline/bubbles/BubbleKinds.h"

namespace Root {

/// What the owner of a speaker tells its bubble: a guest at a table wants it beside the table, with more orders to
/// come behind it. It is a component on the speaker's object.
class IBubbleDataProvider {
public:
    virtual ~IBubbleDataProvider() = default;
    virtual Root::TipPlace TipPlace() const = 0;
    virtual int NextOrderMakersCount() const = 0;
    /// Over which the bubble stands now; none leaves that to the speaker.
    virtual Object* BubblePointTransform() const = 0;
};

}  // namespace Root
