/*
 * Turns the state of two arrow buttons into paging or scrolling of a row, decided by how long an
 * arrow is held. The close button doesn't destroy the row itself but hands it to the viewer.
 */
#include "game/debug/AnimationViewerList.h"

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/ScrollView.h"
#include "game/core/Managers.h"
#include "game/debug/AnimationViewer.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/ui/widgets/AnimationViewerSlot.h"
#include "game/ui/widgets/Button.h"

namespace Root {

DESCRIBE(AnimationViewerList) {
    NEEDS(contentTransform, closeButton, forwardButton, rewindButton);
    FIELDS(scrollVelocity);
}

void AnimationViewerList::Started() {
    _scrollRect = object->Get<engine::ScrollView>();
    closeButton->clicked.Connect(this,
                                 [this] { Managers::DebugManager()->AnimationViewer()->DestroyViewerList(*this); });
}

void AnimationViewerList::Update() {
    // With both arrows down the forward one wins, so the direction is -1.
    const int direction = forwardButton->IsDown ? -1 : rewindButton->IsDown ? 1 : 0;
    if (direction == 0) {
        // The release decides: after 0.1 s a page is turned in the last direction, while after 0.3
        // s the row has scrolled already and no page follows.
        if (_clickTimer > 0 && _clickTimer < ClickTimerThreshold) TurnPage(_previousDirection);
        _clickTimer = 0;
        return;
    }
    _previousDirection = direction;
    _clickTimer += engine::Time::UnscaledDelta();
    if (_clickTimer >= ClickTimerThreshold)
        _scrollRect->SetVelocity({static_cast<float>(direction) * scrollVelocity, 0});
}

void AnimationViewerList::TurnPage(int direction) const {
    engine::Transform& content = contentTransform->transform;
    const float page = object->transform.Size().x;
    content.SetAnchoredPosition(content.AnchoredPosition() + Vector2{page * static_cast<float>(direction), 0});
}

}  // namespace Root
