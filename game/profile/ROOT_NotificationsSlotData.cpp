/*
 * Describes a waiting badge and the record that holds both active and waiting ones, each with its
 * own others.
 */
#include "game/profile/ROOT_NotificationsSlotData.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_NotificationsQueueData) {
    FIELDS(NotificationFireTimestamp, NotificationPath);
    fields.KeepOthers(&Self::others);
}

DESCRIBE(ROOT_NotificationsSlotData) {
    FIELDS(Notifications, NotificationsQueue);
    fields.KeepOthers(&Self::others);
}

}  // namespace Root
