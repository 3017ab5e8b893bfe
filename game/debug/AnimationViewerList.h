#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class ScrollView;
}  // namespace engine

namespace Root {

class AnimationViewerSlot;
class Button;

/// One actor's animations in the viewer. A short press on its arrows turns a page, a longer one scrolls.
class AnimationViewerList : public Component {
    DESCRIBED(AnimationViewerList, Component)
public:
    static constexpr float ClickTimerThreshold = 0.25F;

    std::string actorName;
    std::string skeletonName;  ///< the number of the way to look
    std::string attachmentName;
    std::vector<Ref<AnimationViewerSlot>> slots;

    void Started() override;
    void Update() override;

private:
    void TurnPage(int direction) const;

    Ref<Object> contentTransform;
    Ref<Button> closeButton;
    Ref<Button> forwardButton;
    Ref<Button> rewindButton;
    float scrollVelocity = 100;

    Ref<engine::ScrollView> _scrollRect;
    float _clickTimer = 0;
    int _previousDirection = 0;  ///< -1 is forward: the content goes to the left
};

}  // namespace Root
