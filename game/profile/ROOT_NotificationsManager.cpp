/*
 * Turns dated entries in the selected player's queue into active badges and announces them.
 * FireNotificationAt() adds an entry, Update() looks at the queue about once a second, and
 * FireWaitingNotifications() hands the due ones to Activate(), which adds the badge to the profile
 * and raises the event. The queue itself belongs to the profile; _notificationsWaitingCount only
 * mirrors its size so that Update() can skip an empty one, and has to be brought up to date when
 * the queue changes.
 */
#include "game/profile/ROOT_NotificationsManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/profile/ROOT_NotificationsSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

LOCATED_AS(NotificationsManager, ROOT_NotificationsManager)
DESCRIBE(ROOT_NotificationsManager) {
    FIELDS(Initialised);
    CALLS(AddNotification, RemoveNotification);
}

void ROOT_NotificationsManager::Created() {
    Start(QueueForInit());
}

Routine ROOT_NotificationsManager::QueueForInit() {
    co_await Until(Managers::AreThere);
    Managers::Flow()->AddManagerToInit(this);
}

void ROOT_NotificationsManager::Init() {
    ROOT_EventManager& events = *Managers::EventManager();
    events.TimeRefreshed.Connect(this, &ROOT_NotificationsManager::FireWaitingNotifications);
    events.PlayerProfileSelected.Connect(this, &ROOT_NotificationsManager::FireWaitingNotifications);
    // Dates that passed while the game was closed fire here, without waiting for the first
    // Update().
    FireWaitingNotifications();
    Initialised = true;
}

void ROOT_NotificationsManager::Update() {
    if (_notificationsWaitingCount != 0 && engine::Time::RealNow() >= nextCheck) FireWaitingNotifications();
}

void ROOT_NotificationsManager::FireWaitingNotifications() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const DateTime now = Managers::TimeManager()->CurrentDateTime();
    auto& queue = profile.NotificationsQueue();
    bool hasFired = false;
    for (std::size_t i = 0; i < queue.size();) {
        const std::string& date = queue[i].NotificationFireTimestamp;
        // Only a date strictly later than now keeps waiting, so an entry for 12:00:05 fires when
        // the clock reads 12:00:05.
        if (StringExtension::TryExtractingDateFromSlotString(date, false) > now) {
            ++i;
            continue;
        }
        // The path is copied because erasing destroys the entry it belongs to. The index stays put
        // afterwards: if entry 0 of three is erased, the former entry 1 is now at 0 and comes
        // next.
        const std::string path = queue[i].NotificationPath;
        queue.erase(queue.begin() + static_cast<std::ptrdiff_t>(i));
        Activate(path);
        hasFired = true;
    }
    _notificationsWaitingCount = static_cast<int>(queue.size());
    nextCheck = engine::Time::RealNow() + 1;
    // One save covers all the badges fired in this pass.
    if (hasFired) profile.Save();
}

void ROOT_NotificationsManager::Activate(const std::string& path) {
    // The event goes out only if the profile accepted the badge.
    if (Managers::PlayerProfile()->TryToAddNotification(path)) Managers::EventManager()->OnNotificationAdded(path);
}

void ROOT_NotificationsManager::AddNotification(const std::string& path) {
    Activate(path);
    Managers::PlayerProfile()->Save();
}

void ROOT_NotificationsManager::RemoveNotification(const std::string& path) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.RemoveNotification(path);
    // Waiting entries go too, or the removed badge would light up again on its date.
    std::erase_if(profile.NotificationsQueue(), [&path](const ROOT_NotificationsQueueData& waiting) {
        return ROOT_PlayerProfile::IsNotificationPath(waiting.NotificationPath, path);
    });
    // Counted anew, since one path can match several entries.
    _notificationsWaitingCount = static_cast<int>(profile.NotificationsQueue().size());
    Managers::EventManager()->OnNotificationRemoved(path);
    profile.Save();
}

bool ROOT_NotificationsManager::TryRemovingNotification(const std::string& name) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const auto fits = [&name](const std::string& path) {
        return ROOT_PlayerProfile::IsNotificationPath(path, name);
    };
    // Looks first because RemoveNotification() raises its event and saves even when nothing
    // matches.
    const bool isThere =
        std::ranges::any_of(profile.Notifications(), fits) ||
        std::ranges::any_of(profile.NotificationsQueue(), fits, &ROOT_NotificationsQueueData::NotificationPath);
    if (isThere) RemoveNotification(name);
    return isThere;
}

bool ROOT_NotificationsManager::IsNotificationActive(std::string_view name) const {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    return profile && profile->IsNotificationActive(name);
}

bool ROOT_NotificationsManager::IsNotificationWaiting(std::string_view name) const {
    return std::ranges::any_of(Managers::PlayerProfile()->NotificationsQueue(),
                               [name](const ROOT_NotificationsQueueData& waiting) {
                                   // The name may stand anywhere in the path: "shop" matches
                                   // "map/shop/lamp".
                                   return waiting.NotificationPath.find(name) != std::string::npos;
                               });
}

// The entry is saved at once, so it survives a restart. A date that has already passed is queued
// like the others and fires at a later check, not within this call.
void ROOT_NotificationsManager::FireNotificationAt(const std::string& path, DateTime date) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.NotificationsQueue().push_back(
        {.NotificationFireTimestamp = StringExtension::ConvertToSlotString(date), .NotificationPath = path});
    profile.Save();
    ++_notificationsWaitingCount;
}

void ROOT_NotificationsManager::FireNotificationAfter(const std::string& notification, std::chrono::seconds time) {
    // Uses the same clock that FireWaitingNotifications() compares with.
    FireNotificationAt(notification, Managers::TimeManager()->CurrentDateTime() + time);
}

}  // namespace Root
