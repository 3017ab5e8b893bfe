#pragma once

#include "game/ui/ROOT_Popup.h"

namespace Root {

/// "Click to continue", beside a tutorial. Only the tutorial closes it.
class ROOT_ContinuePopup : public ROOT_Popup {
    DESCRIBED(ROOT_ContinuePopup, ROOT_Popup)
public:
    engine::Ref<engine::Text> text;

    ROOT_ContinuePopup();
    bool Interactive() const override { return false; }
    bool TryHandlingEscape() override { return false; }
};

/// Found apart from the other one.
class ROOT_TutorialContinuePopup : public ROOT_ContinuePopup {
    DESCRIBED(ROOT_TutorialContinuePopup, ROOT_ContinuePopup)
};

}  // namespace Root
