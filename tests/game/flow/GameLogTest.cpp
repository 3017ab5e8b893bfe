/*
 * Raises the event hub's events one after another and compares the whole log file with the rows
 * expected. The log follows the hub before the first event, so that none is missed, and each row
 * holds the time, a type, a message, the value names and the values.
 */
#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/storage/Files.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/GameLog.h"
#include "game/meta/achievements/ROOT_Achievement.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/events/TimelineEvent.h"

namespace Root {

// It stands outside the unnamed namespace because the log writes the type's full name, expected as
// "Root.Bell".
struct Bell : TimelineEvent {
    bool TryPrepareForPlay() override { return true; }
    void Play() override {}
    void NotPlay() override {}
};

namespace {

using engine::Object;

TEST(GameLogTest, HasARowForEachThingThatHappens) {
    engine::World world;
    // The name is set before the log starts, so this test writes to a file of its own.
    CONSTANTS::LOG_FILE_NAME = "HasARowForEachThingThatHappens.csv";
    Object::Create("debug").Add<ROOT_DebugManager>();
    auto& hub = Object::Create("hub").Add<ROOT_EventManager>();
    GameLog::Follow(hub);

    hub.OnApplicationStarted();
    hub.OnLevelStarted("1_1");
    hub.OnLevelRestarted("1_1");
    hub.OnLevelStateSkipped(true, false);
    hub.OnLanguageChanged(CONSTANTS::SupportedLanguages::en, CONSTANTS::SupportedLanguages::pl);
    hub.OnScoreAdded(5U, nullptr);  // there would be too many of them
    // With no actor, its name and id are left empty but keep their columns, so "wave" still comes
    // third.
    hub.OnAnimationStarted(nullptr, "wave");
    Bell bell;
    hub.OnTimelineEventStarted(&bell);
    hub.OnCollectiblePurchased(&Object::Create("lamp").Add<ROOT_Collectible>(), "attic");
    auto& achievement = Object::Create("brewer").Add<ROOT_Achievement>();
    achievement.title = "Brewer";
    hub.OnAchievementUnlocked(&achievement);

    // The opening "sep=;" tells spreadsheets which separator is used. The world is never stepped,
    // so every time is 0.0000.
    EXPECT_EQ(engine::ReadFile(CONSTANTS::LOG_FILE_DIRECTORY() / CONSTANTS::LOG_FILE_NAME),
              "sep=;\n"
              "seconds since start;log type;event message;value names;value1;value2;value3;value4\n"
              "0.0000;Root;Application started;\n"
              "0.0000;Default;Level started;Level Name;1_1\n"
              "0.0000;Default;Level restarted;1_1\n"
              "0.0000;Root;Timeline skipped.;IsGameplay / Level With Cutscenes;True;False\n"
              "0.0000;Root;Language changed;Old / New;en;pl\n"
              "0.0000;Default;Actor started playing animation.;Actor / Actor ID / Animation;;;wave\n"
              "0.0000;Root;Timeline event started.;Timeline Event Type;Root.Bell\n"
              "0.0000;Gameplay;Collectible purchased;Name / All collectibles purchased;lamp;attic\n"
              "0.0000;Default;Achievement unlocked;Title;Brewer\n");
}

}  // namespace
}  // namespace Root
