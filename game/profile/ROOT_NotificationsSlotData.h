#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedSet.h"
#include "engine/data/Described.h"
#include "engine/data/Json.h"
#include "game/Forward.h"

namespace Root {

/// A badge that waits for its time.
struct ROOT_NotificationsQueueData {
    RECORD(ROOT_NotificationsQueueData)

    std::string NotificationFireTimestamp;
    std::string NotificationPath;
    engine::Json others;
};

/// The badges that a player has still to look at, each as a path such as "map/shop/item".
struct ROOT_NotificationsSlotData {
    RECORD(ROOT_NotificationsSlotData)

    OrderedSet<std::string> Notifications;
    std::vector<ROOT_NotificationsQueueData> NotificationsQueue;
    engine::Json others;
};

}  // namespace Root
