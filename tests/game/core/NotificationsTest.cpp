/*
 * Checks notifications from the moment they are added until a badge shows them. The clock is set
 * by hand, the paths told by the add and remove events are collected in two lists, and the active
 * ones are read back from the profile. Paths are made of parts divided by slashes: a notification
 * lights up the parts on its way, but is removed by its end.
 */
#include "engine/motion/Animator.h"
#include "engine/scene/Template.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/profile/ROOT_NotificationsManager.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "tests/game/profile/Story.h"

namespace Root {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

class NotificationsTest : public StoryTest {
protected:
    NotificationsTest() {
        time.TestDateNow("2026-12-24 12:00:00");
        events.NotificationAdded.Connect([this](const std::string& path) { added.push_back(path); });
        events.NotificationRemoved.Connect([this](const std::string& path) { removed.push_back(path); });
    }
    void Pass() {
        // Two seconds of game time in all.
        for (int i = 0; i < 20; ++i) world.Step(0.1F);
    }
    std::vector<std::string> Active() { return Profile().Notifications().Items(); }

    ROOT_TimeManager& time = Make<ROOT_TimeManager>();
    ROOT_NotificationsManager& notifications = Make<ROOT_NotificationsManager>();
    std::vector<std::string> added;
    std::vector<std::string> removed;
};

TEST_F(NotificationsTest, LightUpTheWayAndGoByTheirEnd) {
    notifications.AddNotification("menu/shop/item");
    notifications.AddNotification("menu/shop/item");
    notifications.AddNotification("other/item");
    // The repeated path is neither stored nor told a second time.
    EXPECT_THAT(added, ElementsAre("menu/shop/item", "other/item"));
    // A part in the middle is enough and case does not matter, but parts are compared whole, so
    // "shop/it" does not match "shop/item".
    EXPECT_TRUE(notifications.IsNotificationActive("SHOP"));
    EXPECT_FALSE(notifications.IsNotificationActive("shop/it"));

    EXPECT_FALSE(notifications.TryRemovingNotification("menu")) << "it only leads there";
    EXPECT_THAT(removed, IsEmpty());
    EXPECT_TRUE(notifications.TryRemovingNotification("shop/item"));
    // The event carries the path that was asked for, not the full "menu/shop/item". The other path
    // also ends in "item" but not in "shop/item", so it stays.
    EXPECT_THAT(removed, ElementsAre("shop/item"));
    EXPECT_THAT(Active(), ElementsAre("other/item"));
}

TEST_F(NotificationsTest, WaitForTheirDateAlsoInTheNextRun) {
    notifications.Init();
    // A delay of zero or less is due at once, while the cake waits for 13:00.
    notifications.FireNotificationAfter("tea", -1s);
    notifications.FireNotificationAfter("cake", 1h);
    notifications.FireNotificationAfter("jam", 0s);
    Pass();
    EXPECT_THAT(added, ElementsAre("tea", "jam"));
    // Here the beginning of a name is enough, unlike for active notifications.
    EXPECT_TRUE(notifications.IsNotificationWaiting("cak"));

    // The waiting date has to be saved before Restart, as the next run knows it from the profile.
    Profile().ForcedSave();
    engine::FileWriter::Finish();
    Restart();
    time.TestDateNow("2026-12-25 12:00:00");
    // The cake has been due for 23 hours, and Init brings it up without a frame passing.
    notifications.Init();
    EXPECT_THAT(Active(), ElementsAre("tea", "jam", "cake"));
    EXPECT_FALSE(notifications.IsNotificationWaiting("cake"));
}

TEST_F(NotificationsTest, ABadgeFollowsItsPath) {
    auto& badge = engine::Object::Create("badge").Add<ROOT_NotificationHandler>();
    badge.notificationObject = engine::Object::Create("mark", badge.object);
    badge.Refresh();
    // Without a path, Refresh leaves the mark as it is.
    EXPECT_TRUE(badge.notificationObject->IsActive()) << "it follows nothing yet";
    badge.SetNotificationPath("shop");
    badge.Refresh();
    EXPECT_FALSE(badge.notificationObject->IsActive());
    // From here on the badge follows the events, without another Refresh.
    notifications.AddNotification("menu/shop/item");
    EXPECT_TRUE(badge.IsVisible && badge.notificationObject->IsActive());
    notifications.RemoveNotification("item");
    EXPECT_FALSE(badge.IsVisible || badge.notificationObject->IsActive());
}

TEST_F(NotificationsTest, TheBadgeOfAllButtonsCalls) {
    engine::Assets::AddFolder("content");
    auto& badge = *engine::Template<ROOT_NotificationHandler>("ui/NotificationBadge").Copy();
    badge.StartNotification();
    Pass();
    EXPECT_TRUE(badge.animator->IsIn("Call"));
    badge.StopNotification();
    Pass();
    EXPECT_TRUE(badge.animator->IsIn("Rest"));
    EXPECT_THAT(mistakes.lines, IsEmpty());
    // The copy goes before the assets it was made from are cleared.
    badge.object->Destroy();
    world.Step();
    engine::Assets::Clear();
}

}  // namespace
}  // namespace Root
