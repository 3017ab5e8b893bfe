#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class Text;

/// A tab of a popup with a title and whatever it is given to hold. It waits behind the popup's edge while that
/// opens, and slides out then, as far as its content is high.
class ROOT_SlidingHeader : public Component {
    DESCRIBED(ROOT_SlidingHeader, Component)
public:
    Ref<Text> title;
    float slideDuration = 0.5F;
    Ref<Object> contentParent;
    float contentOffsetTop = 10;
    float contentOffsetDown = 10;

    void Show();
    /// Back behind the edge, and empty.
    void Hide();
    void SlideOut();
    void ResetPosition();
    void ResetContent();
    void AddContent(Object& content);
    void RefreshHeaderSize();

private:
    Routine ShowWhenLaidOut(bool slides);
};

}  // namespace Root
