#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The badge of a button or an icon: there is something new behind it. It follows a path such as "map/shop", and is
/// seen for as long as a notification lies there or further on. Without a path it only does what it is told.
class ROOT_NotificationHandler : public Component {
    DESCRIBED(ROOT_NotificationHandler, Component)
public:
    Ref<Object> notificationObject;
    Ref<Animator> animator;
    std::string notifyTriggerName = "notify";
    std::string stopTriggerName = "stop";
    std::string notificationPath;
    bool IsVisible = false;

    void Created() override { SubscribeToEvents(); }
    void Enabled() override { Refresh(); }

    void SubscribeToEvents();
    void UnSubscribeFromEvents();
    /// Takes effect with the next refresh.
    void SetNotificationPath(const std::string& path) { notificationPath = path; }
    void Refresh();
    void StartNotification() { Show(true); }
    void StopNotification() { Show(false); }
    /// Lights the given badge or puts it out; without one, that of the object.
    static void HandleNotification(const Object& notifying, ROOT_NotificationHandler* notification, bool start);

private:
    void Show(bool on);
};

}  // namespace Root
