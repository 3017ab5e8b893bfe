/*
 * Runs the story's sheets without a screen, each on a Stage that owns a fresh world with the
 * managers and scenes it needs. Some tests take every table in the content folder: they watch how
 * people walk, look up each sound, and compare skipping with watching. The others load a real
 * scene but replace its rows by a few of their own through Reload() and then play them. A script's
 * reference turns empty when it is over, which is how the tests see its end, and State() describes
 * the outcome as text.
 */
#include <algorithm>
#include <filesystem>
#include <map>

#include <gmock/gmock.h>

#include "engine/data/Asset.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/SheetReader.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/platform/ROOT_ClipSet.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/scenery/togglables/Togglable.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_PathWalker.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::Object;

/// One scene of the story on its stage, without a screen: everybody has said at once what they have to say.
class Stage {
public:
    // The order matters: the sheet names the places and actors, the places are loaded before they
    // are made togglable, and the prefabs are registered before the script is built from the
    // sheet.
    Stage(const std::string& document, const std::string& table) {
        CONSTANTS::SET_IF_DEBUG_MODE(true);
        // The scene that a document's story plays in by default. Other documents have none, and
        // then only the places named by the sheet are loaded.
        const std::string main = document == "fishmarket_story" ? "2_fishmarket"
                                 : document == "boatyard_story" ? "3_boatyard"
                                 : document == "teahouse_story" ? "1_teahouse"
                                                                : "";
        SheetReader::TryLoad(SheetReader::GetSheet(document, table, "Story"), sheet);
        std::vector<std::string> places = sheet->GetAllScenes();
        // A sheet need not name the main scene, so it is added where missing. It must not appear
        // twice, or it would be loaded twice.
        if (!main.empty() && std::ranges::find(places, main) == places.end()) places.push_back(main);
        for (const std::string& place : places) {
            const engine::SceneWork loading = engine::Scenes::Load(place);
            // Loading goes on only while the world is stepped. The limit of 200 frames keeps a
            // scene that never finishes from hanging the test.
            for (int i = 0; i < 200 && !loading.IsDone(); ++i) world.Step();
        }
        scenes.MakeScenesTogglable(main, places);
        launcher.PrepareTogglables();
        for (const std::string& actor : sheet->GetAllActors())
            HaveBeenGuest(actor, launcher.ActorPrefabs[actor] = Template<Object>("Actors/" + actor));
        script = ROOT_Timeline::Builder(launcher.object).OfType(TimelineType::Intro).PopulateFrom(sheet).Collect();
    }

    // Leaves out names whose person has gone. The map sorts by name, so State() lists people in
    // the same order whenever they appeared.
    std::map<std::string, ROOT_Actor*> People() const {
        std::map<std::string, ROOT_Actor*> people;
        for (const auto& [name, person] : launcher.SpawnedActors)
            if (person) people[name] = person->Get<ROOT_Actor>();
        return people;
    }
    /// How everything stands, for a comparison.
    std::vector<std::string> State() const {
        std::vector<std::string> lines;
        for (const auto& [name, actor] : People()) {
            const Vector3 at = actor->object->transform.WorldPosition();
            lines.push_back(
                engine::Format("{0} at {1:.2f} {2:.2f}: {3}", name, at.x, at.y, actor->CurrentAnimationName()));
        }
        for (const auto& [name, thing] : launcher.TogglableObjects)
            for (const Object* part : thing->object->Children())
                if (thing->object->IsActive() && part->IsActive()) lines.push_back(name + ": " + part->Name());
        return lines;
    }

private:
    /// Many who speak in a scene have sat in the tea house just before.
    void HaveBeenGuest(const std::string& name, const Template<Object>& person) {
        if (!person) return;
        Object& guest = *person.Copy();
        auto& part = guest.Add<ROOT_PathWalker>();
        // One frame for the new component to start before it is frozen.
        world.Step();
        part.Freeze();
        pools.AddObjectToPool(&guest, CONSTANTS::POOL_ACTORS_CATEGORY_NAME, name);
    }

public:
    // Declared first because members are built in this order, and the objects created below need a
    // world to live in. It is likewise destroyed last, after the references to them.
    engine::World world;
    engine::Mistakes mistakes;
    ROOT_EventManager& events = Object::Create("events").Add<ROOT_EventManager>();
    ROOT_DebugManager& log = Object::Create("log").Add<ROOT_DebugManager>();
    ROOT_ScenesManager& scenes = Object::Create("scenes").Add<ROOT_ScenesManager>();
    ROOT_ObjectPoolManager& pools = Object::Create("pools").Add<ROOT_ObjectPoolManager>();
    ROOT_LangManager& texts = Object::Create("texts").Add<ROOT_LangManager>();
    ROOT_LevelLauncher& launcher = Object::Create("launcher").Add<ROOT_LevelLauncher>();
    std::shared_ptr<ROOT_TimelineSheet> sheet;
    // Refers to the script without keeping it alive, so it becomes empty when the finished script
    // is removed.
    Ref<ROOT_Timeline> script;
};

// Gives pairs of document and table, the table being the file name without its ending. Folders are
// listed in no fixed order, so the result is sorted to keep runs alike. The path is relative, so
// the tests must be run from the folder that holds content.
std::vector<std::pair<std::string, std::string>> AllScenes() {
    std::vector<std::pair<std::string, std::string>> scenes;
    for (const char* document : {"cutscenes", "teahouse_story", "fishmarket_story", "boatyard_story"})
        for (const auto& file :
             std::filesystem::directory_iterator(std::filesystem::path("content/Sheets") / document))
            scenes.emplace_back(document, file.path().stem().string());
    std::ranges::sort(scenes);
    return scenes;
}

class StoryScenesTest : public testing::Test {
protected:
    // The assets have to be there before a Stage is built. The destructor undoes this and also the
    // debug mode, which each Stage switches on, so that tests after these start as usual.
    StoryScenesTest() { engine::Assets::AddFolder("content"); }
    ~StoryScenesTest() override {
        engine::Assets::Clear();
        CONSTANTS::SET_IF_DEBUG_MODE(false);
    }
};

/// What nobody walks through: counters and tables, in the world.
const std::map<std::string, std::vector<engine::Rect>> furniture{
    {"1_teahouse", {{{-6.7F, -0.75F}, {-1.1F, 0.6F}}, {{-1.2F, -4}, {1.2F, -3.45F}}}},
    {"2_fishmarket",
     {{{-9.1F, -3.5F}, {-4.9F, -2.6F}}, {{4.9F, -3.5F}, {9.1F, -2.6F}}, {{-4.9F, -4.3F}, {-3.8F, -4}}}},
};

TEST_F(StoryScenesTest, EverySceneIsPlayedToItsEnd) {
    const auto scenes = AllScenes();
    // Guards against passing with nothing played, as would happen if the folders were empty.
    EXPECT_GE(scenes.size(), 42U);
    for (const auto& [document, table] : scenes) {
        SCOPED_TRACE(document + "/" + table);
        Stage stage(document, table);
        stage.script->Play();
        std::map<std::string, std::pair<Vector2, std::string>> before;
        // At most 12000 frames, or 200 seconds at 60 a second. A script that is still there after
        // that counts as stuck.
        for (int frame = 0; frame < 60 * 200 && stage.script; ++frame) {
            stage.world.Step();
            const auto people = stage.People();
            for (const auto& [name, actor] : people) {
                const Vector2 position = actor->object->transform.WorldPosition();
                for (const auto& [place, things] : furniture)
                    for (const engine::Rect& thing : things)
                        if (const Object* const here = engine::FindObject(place); here && here->IsActive())
                            EXPECT_FALSE(thing.Contains(position)) << name << " walks through a thing of " << place;
                // Comparing the names takes each pair once and nobody with themselves. Coming
                // closer than 0.4 is a fault only if at least one of the two is walking, and only
                // within 10 units of the middle, so people may stand together or wait in the
                // wings.
                for (const auto& [other, neighbour] : people)
                    if (const float distance =
                            engine::Distance(position, neighbour->object->transform.WorldPosition());
                        other < name && distance < 0.4F && std::abs(position.x) < 10 &&
                        (actor->Movement()->IsMoving() || neighbour->Movement()->IsMoving()))
                        ADD_FAILURE() << name << " walks through " << other << " at " << position.x << " "
                                      << position.y;
                // Compares with the frame before: whoever moves by walking must show an animation
                // that begins with walk. A teleport also changes the place, but not by walking, so
                // it isn't held to this.
                const auto& [last, animation] = before[name];
                if (position != last && actor->Movement()->IsMoving())
                    EXPECT_THAT(actor->CurrentAnimationName(), testing::StartsWith("walk")) << name << " slides";
                before[name] = {position, actor->CurrentAnimationName()};
            }
        }
        EXPECT_FALSE(stage.script) << "somebody is stuck";
        // Whatever was logged as a mistake during the scene fails it, apart from five known kinds
        // of message, which this small stage brings about by itself.
        for (const std::string& line : stage.mistakes.lines)
            EXPECT_THAT(line,
                        testing::AnyOf(testing::HasSubstr("cannot find minigame"), testing::HasSubstr("event log"),
                                       testing::HasSubstr("no poster"), testing::HasSubstr("in UiManager!"),
                                       testing::HasSubstr("in UIManager!")));
    }
}

// Needs no playing: the rows are searched for sounds, and the first argument of each, which must
// be present, is looked up in the set of clips.
TEST_F(StoryScenesTest, EverySoundOfAScriptIsThere) {
    for (const auto& [document, table] : AllScenes()) {
        const Stage stage(document, table);
        ROOT_ClipSet* const sounds = Template<ROOT_ClipSet>("floor/StorySounds").Copy();
        sounds->Init();
        for (const TimelineSheetData& row : stage.sheet->GetTimelineRowsByEventName("SOUND")) {
            ROOT_ClipSet::Clip clip;
            const std::string& name = row.args.front();
            EXPECT_TRUE(sounds->TryGetAudio(name, clip)) << name << " in " << document << "/" << table;
        }
    }
}

// A scene that is skipped must leave everybody and everything where watching it would have. The
// watched outcome is taken once per table and compared with skips at four moments.
TEST_F(StoryScenesTest, SkippingLeavesWhatWatchingLeaves) {
    for (const auto& [document, table] : AllScenes()) {
        SCOPED_TRACE(document + "/" + table);
        std::vector<std::string> watched;
        {
            // This stage lives in a block of its own, so its world is gone before the next one is
            // made.
            Stage stage(document, table);
            stage.script->Play();
            for (int frame = 0; frame < 60 * 200 && stage.script; ++frame) stage.world.Step();
            // Ten more seconds let everything that outlasts the script come to rest. The skipped
            // runs get the same time, so that both are compared at rest.
            for (int frame = 0; frame < 600; ++frame) stage.world.Step();
            watched = stage.State();
        }
        for (const int moment : {0, 45, 100, 400}) {
            Stage stage(document, table);
            stage.script->Play();
            for (int frame = 0; frame < moment && stage.script; ++frame) stage.world.Step();
            // The scene was over before this moment. The later moments would find it over as well,
            // so the remaining ones are left out.
            if (!stage.script) break;
            stage.script->SkipToBreak(true, false);
            for (int frame = 0; frame < 600; ++frame) stage.world.Step();
            EXPECT_EQ(stage.State(), watched) << "skipped in frame " << moment;
        }
    }
}

TEST_F(StoryScenesTest, WhoeverLeavesFreesTheNameForWhoComesNext) {
    Stage stage("teahouse_story", "Intro 2");
    const std::vector<std::string> harke{"fisherman"};
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    // The second fisherman is spawned while the first is still walking out. The name must pass to
    // the new one, so that the last row moves him and not the one who leaves.
    sheet->Rows = {{.ev = "SPAWN", .actors = harke, .places = {"M22"}},
                   {.ev = "DESPAWN", .actors = harke, .places = {"Q20"}},
                   {.ev = "SPAWN", .actors = harke, .places = {"K21"}},
                   {.ev = "ACT", .actors = harke, .places = {"L24"}}};
    stage.script->Reload(sheet);
    stage.script->Play();
    std::size_t most = 0;
    for (int frame = 0; frame < 1200 && stage.script; ++frame) {
        stage.world.Step();
        most = std::max(most, engine::FindAll<ROOT_Actor>().size());
    }
    // Exactly two at the busiest moment: the one on the way out and his successor. One would mean
    // that they never overlapped, and the test would show nothing.
    EXPECT_EQ(most, 2U);
    EXPECT_THAT(stage.State(), testing::Contains(testing::StartsWith("fisherman at -1.80 -4.80")));
}

TEST_F(StoryScenesTest, WhoIsSentElsewhereMeanwhileHoldsNothingUp) {
    const std::vector<std::string> harke{"fisherman"};
    // Each of these rows interrupts a walk that is under way: another way, the same goal, a jump,
    // or leaving altogether.
    for (const TimelineSheetData& other : std::vector<TimelineSheetData>{{.ev = "ACT", .places = {"Q20"}},
                                                                         {.ev = "ACT", .places = {"L24"}},
                                                                         {.ev = "TELEPORT", .places = {"Q20"}},
                                                                         {.ev = "DESPAWN"}}) {
        SCOPED_TRACE(other.ev);
        Stage stage("teahouse_story", "Intro 2");
        auto sheet = std::make_shared<ROOT_TimelineSheet>();
        sheet->Rows = {{.ev = "SPAWN", .actors = harke, .places = {"M21"}},
                       {.ev = "ACT...", .actors = harke, .places = {"L24", "K21"}},
                       other};
        // The rows in the list above name no actor, so the fisherman is filled in here.
        sheet->Rows.back().actors = harke;
        stage.script->Reload(sheet);
        stage.script->Play();
        for (int frame = 0; frame < 1200 && stage.script; ++frame) stage.world.Step();
        EXPECT_FALSE(stage.script);
    }
}

TEST_F(StoryScenesTest, WhoGoesAlongIsThereTooWhenTheWayIsSkipped) {
    const std::vector<std::string> harke{"fisherman"};
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    // Cells are 1.2 units apart, with rows growing downwards: M21 lies at -0.60, -1.20 and L24 at
    // -1.80, -4.80. The helper starts one row below the fisherman and keeps that distance while
    // attached, so when he reaches Q21 at 4.20, -1.20, the helper stands at 4.20, -2.40.
    sheet->Rows = {{.ev = "SPAWN", .actors = harke, .places = {"M22"}},
                   {.ev = "SPAWN", .actors = {"helper"}, .places = {"M23"}},
                   {.ev = "ATTACH", .actors = harke, .args = {"helper"}},
                   {.ev = "ACT", .actors = harke, .places = {"K21", "Q21"}},
                   {.ev = "ACT", .actors = {"helper"}, .places = {"L24"}},  // it goes its own way from here on
                   {.ev = "ACT", .actors = harke, .places = {"M22"}}};
    // Four rows end with the helper still attached. Six let it walk to L24 on its own, and there
    // it must stay although the fisherman goes back to M22.
    for (std::size_t rows : {4U, 6U})
        for (const int moment : {0, 60, 600}) {
            SCOPED_TRACE(engine::Format("{0} rows, skipped in frame {1}", rows, moment));
            Stage stage("teahouse_story", "Intro 2");
            // A copy, since cutting the shared sheet to four rows would lose the last two for the
            // later cases.
            const auto some = sheet->Clone(false);
            some->Rows.resize(rows);
            stage.script->Reload(some);
            stage.script->Play();
            for (int frame = 0; frame < moment; ++frame) stage.world.Step();
            // By frame 600 the script may be over already. No frame is stepped after the skip, so
            // everybody has to be in place as soon as it returns.
            if (stage.script) stage.script->SkipToBreak(true, false);
            EXPECT_THAT(stage.State(), testing::Contains(testing::StartsWith(rows == 4 ? "helper at 4.20 -2.40"
                                                                                       : "helper at -1.80 -4.80")));
        }
}

TEST_F(StoryScenesTest, WhatCantWalkIsThereAtOnce) {
    Stage stage("teahouse_story", "Intro 2");
    // Gets only the actor component, and no prefab is registered under this name, so the script
    // has to work with the object itself.
    Object::Create("statue").Add<ROOT_Actor>();
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    sheet->Rows = {{.ev = "SPAWN", .actors = {"statue"}, .places = {"K21"}},
                   {.ev = "ACT", .actors = {"statue"}, .places = {"L24", "M21"}}};
    stage.script->Reload(sheet);
    stage.script->Play();
    // Half a second is too short for walking by way of L24. The statue must already be at the last
    // place, M21, and the script must have ended.
    for (int frame = 0; frame < 30; ++frame) stage.world.Step();
    EXPECT_FALSE(stage.script);
    EXPECT_THAT(stage.State(), testing::Contains(testing::StartsWith("statue at -0.60 -1.20")));
}

}  // namespace
}  // namespace Root
