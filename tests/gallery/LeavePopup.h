#pragma once

#include "engine/motion/Animator.h"
#include "engine/ui/Widget.h"

namespace gallery {

/// A question that comes and goes by its animator: it is closed when the clip says so.
class LeavePopup : public engine::Component {
    DESCRIBED(LeavePopup, engine::Component)
public:
    engine::Ref<engine::Button> leaveButton;
    engine::Ref<engine::Button> stayButton;

    void Open();
    void Close();
    void OnOpenAnimationFinish();
    void OnAnimationFinish();

    void Created() override;
};

}  // namespace gallery
