#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/storage/Files.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/events/TimelineEvent.h"

namespace Root {

struct Bell : TimelineEvent {
    bool TryPrepareForPlay() override { return true; }
    void Play() override {}
    void NotPlay() override {}
};

namespace {

class EventHubTest : public testing::Test {
protected:
    void SetUp() override {
        CONSTANTS::LOG_FILE_NAME =
            std::string(testing::UnitTest::GetInstance()->current_test_info()->name()) + ".csv";
        engine::Object::Create("debug").Add<ROOT_DebugManager>();
        hub.Init();
    }
    static std::vector<std::string> Rows() {
        const std::string log =
            engine::ReadFile(CONSTANTS::LOG_FILE_DIRECTORY() / CONSTANTS::LOG_FILE_NAME).value_or("");
        std::vector<std::string> rows;
        for (const std::string_view line : engine::text::Split(log, '\n')) rows.emplace_back(line);
        return rows;
    }

    engine::World world;
    ROOT_EventManager& hub = engine::Object::Create("hub").Add<ROOT_EventManager>();
};

TEST_F(EventHubTest, WritesItsEventsIntoTheLog) {
    ASSERT_EQ(Managers::EventManager(), &hub);
    hub.OnApplicationStarted();
    hub.OnLevelStarted("1_1");
    hub.OnLevelRestarted("1_1");
    hub.OnLevelStateSkipped(true, false);
    hub.OnLanguageChanged(CONSTANTS::SupportedLanguages::en, CONSTANTS::SupportedLanguages::pl);
    hub.OnScoreAdded(5U, nullptr);
    hub.OnAnimationStarted(nullptr, "wave");
    Bell bell;
    hub.OnTimelineEventStarted(&bell);
    EXPECT_EQ(Rows(),
              (std::vector<std::string>{
                  "sep=;", "seconds since start;log type;event message;value names;value1;value2;value3;value4",
                  "0.0000;Root;Application started;", "0.0000;Default;Level started;Level Name;1_1",
                  "0.0000;Default;Level restarted;1_1",
                  "0.0000;Root;Timeline skipped.;IsGameplay / Level With Cutscenes;True;False",
                  "0.0000;Root;Language changed;Old / New;en;pl",
                  "0.0000;Default;Actor started playing animation.;Actor / Actor ID / Animation;;;wave",
                  "0.0000;Root;Timeline event started.;Timeline Event Type;Root.Bell", ""}));
}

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
    coins.also = [&] { hub.ResourceEarned.Unsubscribe("virtual_currency", &later, &Listener::Hear); };
    hub.OnResourceEarned("virtual_currency", 5, "level", "1_1");
    EXPECT_EQ(coins.heard, 5);
    EXPECT_EQ(later.heard, 0);
    EXPECT_EQ(crowns.heard, 0);

    std::vector<std::pair<std::uint64_t, int>> ids;
    hub.ResourceChangedId.Connect([&](ROOT_ResourceId id, int value) { ids.emplace_back(id.Value(), value); });
    hub.OnResourceChanged("virtual_currency", -5);
    hub.OnResourceChanged("crowns", 1);
    EXPECT_EQ(ids, (std::vector<std::pair<std::uint64_t, int>>{{8, -5}}));
}

}  // namespace
}  // namespace Root
