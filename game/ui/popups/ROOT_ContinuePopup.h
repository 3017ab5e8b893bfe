#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// "Click to continue", beside a tutorial. Only the tutorial closes it.
class ROOT_ContinuePopup : public ROOT_Popup {
    DESCRIBED(ROOT_ContinuePopup, ROOT_Popup)
public:
    Ref<engine::Text> text;

    Ref<Object> switchContinueGo;  ///< for who plays with a gamepad; not while this one waits

    ROOT_ContinuePopup();
    using ROOT_Popup::Close;
    void Open() override;
    void Close() override;
    bool Interactive() const override { return false; }
    bool TryHandlingEscape() override { return false; }
};

/// Found apart from the other one.
class ROOT_TutorialContinuePopup : public ROOT_ContinuePopup {
    DESCRIBED(ROOT_TutorialContinuePopup, ROOT_ContinuePopup)
};

}  // namespace Root
