/*
 * Switches a badge on and off, either from the notifications under its path or by direct calls.
 * Once subscribed, it asks the notifications manager again whenever any notification is added or
 * removed, and also when it is enabled. Both ways end in Show, which keeps animator, object and
 * IsVisible in step.
 */
#include "game/ui/ROOT_NotificationHandler.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/profile/ROOT_NotificationsManager.h"

namespace Root {

DESCRIBE(ROOT_NotificationHandler) {
    FIELDS(notificationObject, animator, notifyTriggerName, stopTriggerName, notificationPath, IsVisible);
    CALLS(SetNotificationPath, Refresh, StartNotification, StopNotification);
}

void ROOT_NotificationHandler::SubscribeToEvents() {
    ROOT_EventManager* const events = Managers::EventManager();
    if (!events) return;
    events->NotificationAdded.Connect(this, &ROOT_NotificationHandler::Refresh);
    events->NotificationRemoved.Connect(this, &ROOT_NotificationHandler::Refresh);
}

void ROOT_NotificationHandler::UnSubscribeFromEvents() {
    ROOT_EventManager* const events = Managers::EventManager();
    if (!events) return;
    events->NotificationAdded.Disconnect(this, &ROOT_NotificationHandler::Refresh);
    events->NotificationRemoved.Disconnect(this, &ROOT_NotificationHandler::Refresh);
}

void ROOT_NotificationHandler::Refresh() {
    // A blank path leaves the badge alone, so one that was lit by StartNotification isn't put out
    // by the next event.
    if (engine::text::Trim(notificationPath).empty()) return;
    const ROOT_NotificationsManager* const notifications = Managers::NotificationsManager();
    // Without a manager the badge goes out.
    Show(notifications && notifications->IsNotificationActive(notificationPath));
}

void ROOT_NotificationHandler::HandleNotification(const Object& notifying, ROOT_NotificationHandler* notification,
                                                  bool start) {
    // A badge that is passed in wins; the object is searched only without one, and if it has none
    // nothing happens.
    if (!notification) notification = notifying.Get<ROOT_NotificationHandler>();
    if (notification) notification->Show(start);
}

void ROOT_NotificationHandler::Show(bool on) {
    if (animator) {
        // The opposite trigger may still be pending from an earlier call. It is taken back so that
        // it can't fire after this one.
        animator->ResetTrigger(on ? stopTriggerName : notifyTriggerName);
        animator->SetTrigger(on ? notifyTriggerName : stopTriggerName);
    }
    if (notificationObject) notificationObject->SetActive(on);
    IsVisible = on;
}

}  // namespace Root
