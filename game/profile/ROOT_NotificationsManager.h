#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/IManager.h"
#include "game/core/StringExtension.h"

namespace Root {

/// Knows where something new waits for the selected player. Each badge is a path such as "map/shop/lamp", which
/// lights up the buttons on the way there. One can also wait for a date, over as many runs as it takes.
class ROOT_NotificationsManager : public Component, public IManager {
    DESCRIBED(ROOT_NotificationsManager, Component)
public:
    using DateTime = StringExtension::DateTime;

    bool Initialised = false;

    void Created() override;
    void Init() override;
    void Update() override;

    void AddNotification(const std::string& path);
    /// All that end with this path, also those that still wait.
    void RemoveNotification(const std::string& path);
    /// False when there is none to remove.
    bool TryRemovingNotification(const std::string& name);
    /// Whether there is something new in the place of this name, or on the way through it.
    bool IsNotificationActive(std::string_view name) const;
    bool IsNotificationWaiting(std::string_view name) const;
    void FireNotificationAt(const std::string& path, DateTime date);
    void FireNotificationAfter(const std::string& notification, std::chrono::seconds time);

private:
    Routine QueueForInit();
    void FireWaitingNotifications();
    static void Activate(const std::string& path);

    int _notificationsWaitingCount = 0;
    double nextCheck = 0;  ///< dates count in seconds, and so does the look at them
};

}  // namespace Root
