#pragma once

#include <string>

#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// A text that a script shows for a while: "Three weeks later". The player can't close it.
class ROOT_StoryTextPopup : public ROOT_Popup {
    DESCRIBED(ROOT_StoryTextPopup, ROOT_Popup)
public:
    using ROOT_Popup::Open;
    void Open(const std::string& text);
    bool Interactive() const override { return false; }
    bool TryHandlingEscape() override { return false; }
};

}  // namespace Root
