#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"

namespace Root {

/// A question with its two answers. An empty label stands for "OK" or "Cancel".
struct ConfirmationQuestion {
    std::string title;
    std::string message;
    std::string confirmLabel;
    std::string cancelLabel;
    std::function<void()> confirm;
    std::function<void()> decline;
    bool setOnTop = true;  ///< above all other popups
};

/// Asks the player something before it happens. It can't be shown yet, so nobody finds one.
class ROOT_ConfirmationPopup : public engine::Component {
    DESCRIBED(ROOT_ConfirmationPopup, engine::Component)
public:
    virtual void Open(const ConfirmationQuestion& question) { (void)question; }
};

}  // namespace Root
