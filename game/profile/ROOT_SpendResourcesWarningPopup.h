#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Asks before a valuable resource is spent. There is none yet.
class ROOT_SpendResourcesWarningPopup : public Component {
    DESCRIBED(ROOT_SpendResourcesWarningPopup, Component)
public:
    virtual void Open(const std::string& resourceName, std::function<void()> onAccept,
                      std::function<void()> onCancel) {
        (void)resourceName, (void)onAccept, (void)onCancel;
    }
};

}  // namespace Root
