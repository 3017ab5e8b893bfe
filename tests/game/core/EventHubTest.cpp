/*
 * Checks that the event hub passes a resource event to those who subscribed to that resource, even
 * when a listener removes another in the middle of a raise, and that a change is also told by id.
 */
#include <gtest/gtest.h>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/ROOT_EventManager.h"

namespace Root {

namespace {

class EventHubTest : public testing::Test {
protected:
    engine::World world;
    ROOT_EventManager& hub = engine::Object::Create("hub").Add<ROOT_EventManager>();
};

/// Counts what reaches it, and can leave in the middle of a raise.
struct Listener : engine::Referable {
    int heard = 0;
    std::function<void()> also;
    void Hear(std::uint32_t change, const std::string&, const std::string&) {
        heard += static_cast<int>(change);
        if (also) also();
    }
};

TEST_F(EventHubTest, ResourceEventsReachThoseWhoAskedForTheResource) {
    Listener coins, later, crowns;
    hub.ResourceEarned.Subscribe("virtual_currency", &coins, &Listener::Hear);
    hub.ResourceEarned.Subscribe("virtual_currency", &later, &Listener::Hear);
    hub.ResourceEarned.Subscribe("crowns", &crowns, &Listener::Hear);
    // Runs inside the raise, before the turn of later, which subscribed second. The hub must
    // notice the removal at once, so later hears 0 while coins hears 5.
    coins.also = [&] { hub.ResourceEarned.Unsubscribe("virtual_currency", &later, &Listener::Hear); };
    hub.OnResourceEarned("virtual_currency", 5, "level", "1_1");
    EXPECT_EQ(coins.heard, 5);
    EXPECT_EQ(later.heard, 0);
    EXPECT_EQ(crowns.heard, 0);

    std::vector<std::pair<std::uint64_t, int>> ids;
    hub.ResourceChangedId.Connect([&](ROOT_ResourceId id, int value) { ids.emplace_back(id.Value(), value); });
    // The first change gives the pair {8, -5}; the one of crowns adds no pair.
    hub.OnResourceChanged("virtual_currency", -5);
    hub.OnResourceChanged("crowns", 1);
    EXPECT_EQ(ids, (std::vector<std::pair<std::uint64_t, int>>{{8, -5}}));
}

}  // namespace
}  // namespace Root
