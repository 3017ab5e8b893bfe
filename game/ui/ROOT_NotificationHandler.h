#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// The badge of a button or an icon: there is something new behind it. It has no picture yet.
class ROOT_NotificationHandler : public engine::Component {
    DESCRIBED(ROOT_NotificationHandler, engine::Component)
public:
    void StartNotification() {}
    void StopNotification() {}
};

}  // namespace Root
