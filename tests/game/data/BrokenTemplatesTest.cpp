/*
 * Starts the game with something taken away, such as a manager, a table, a scene or the references
 * of its screens, and plays on. Altered files go into a temporary folder that ranks above the real
 * content; ForgetAssets() then makes the game read again, and a new PlayedWorld loads the base
 * scene and is stepped by hand. Many of the tests pass by getting to the end without a crash, some
 * also wait for the map. The fixture's destructor demands that at least one problem was logged.
 */
#include <gmock/gmock.h>

#include <fmt/format.h>

#include "engine/app/App.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "tests/Mistakes.h"

/// What is missing in templates, tables and settings of the game ends in messages, and the game goes on.
namespace engine {
namespace {

namespace fs = std::filesystem;

/// A world that somebody plays in.
struct PlayedWorld : World {
    PlayedWorld() { App::MakeWorldParts(); }
    // A frame is 0.05 s, so 20 of them make a second and the usual start of 100 takes five.
    void Play(int frames) {
        for (; frames > 0; --frames) {
            Input::Advance();
            Step(0.05F);
        }
    }
    void PressEscape() {
        // A frame lies between press and release, so that the game sees the key go down and come
        // up.
        Input::Feed({InputEvent::KeyDown{Key::Escape}});
        Play(1);
        Input::Feed({InputEvent::KeyUp{Key::Escape}});
        Play(1);
    }
    /// As a button does it: what goes wrong is logged.
    static void Open(const std::function<void()>& screen) {
        Signal<> click;
        click.Connect(screen);
        click.Raise();
    }
    /// As a click would, which may take the others away.
    void ClickAll(const std::vector<Button*>& buttons) {
        // The references are made before the first click and each is tested before use. A click
        // may destroy buttons further on in the list, and plain pointers to them would dangle.
        for (const Ref<Button>& button : std::vector<Ref<Button>>(buttons.begin(), buttons.end())) {
            if (button) button->Click();
            Play(10);
        }
    }
};

class BrokenTemplatesTest : public testing::Test {
protected:
    BrokenTemplatesTest() {
        // Has to come before the preferences are loaded, so that nothing saved by an earlier test
        // is carried over.
        fs::remove_all(Folders::Persistent());
        Preferences::Load();
        Input::Reset();
        ForgetAssets();
    }
    ~BrokenTemplatesTest() override {
        EXPECT_FALSE(mistakes.lines.empty()) << "nothing was missed";
        // Static, so it outlives the world and would decide how the next test starts.
        Root::ROOT_MainManager::DebugData = {};  // some components say with which level to start
        Input::Reset();
        Assets::Clear();
        fs::remove_all(folder);
    }

    // Later folders win over earlier ones: the temporary one over the edition, and that over the
    // content. Call it after writing files and before making a world, or the game keeps what was
    // loaded earlier.
    void ForgetAssets(const char* edition = nullptr) const {
        Assets::Clear();
        Assets::AddFolder("content");
        if (edition) Assets::AddFolder(edition);
        Assets::AddFolder(folder);
    }
    /// In the place of the game's own.
    void Write(const std::string& name, const Json& content) const {
        ASSERT_TRUE(WriteFile(folder / "Templates" / (name + ".json"), content.dump()));
    }
    // Reads the file directly and not through the assets, so it gives the intact template even
    // while an altered one lies in the temporary folder.
    static std::optional<Json> Read(const std::string& name) {
        return ParseJsonFile(fs::path("content/Templates") / (name + ".json"));
    }

    const fs::path folder = fs::path(testing::TempDir()) / "broken";
    Mistakes mistakes;
};

TEST_F(BrokenTemplatesTest, EachComponentOfTheGameLivesAloneWithNothingSet) {
    std::vector<const Type*> types = Component::ClassType().Kinds();
    // Leaves out the namespaces below the engine's too, as only the components of the game are
    // wanted.
    std::erase_if(types, [](const Type* type) { return type->Namespace().starts_with("engine"); });
    ASSERT_GT(types.size(), 50U);
    for (const Type* type : types) {
        SCOPED_TRACE(type->Name());
        PlayedWorld world;
        // Held by a reference that notices destruction, because a component may remove its own
        // object during the frames that follow.
        const Ref<Object> object = Object::Create(type->Name(), Object::Create("canvas").Add<Canvas>().object);
        object->Add(*type);
        world.Play(2);
        world.PressEscape();
        // Switched off and on again, so that the component goes through both changes without
        // anything being set.
        for (const bool isActive : {false, true})
            if (object) object->SetActive(isActive);  // some leave by themselves
        world.Play(1);
    }
}

TEST_F(BrokenTemplatesTest, TheGameStartsWithoutAnyOneOfItsManagers) {
    for (const std::string& name : Assets::List(TemplateFile::Place, "managers")) {
        const Json whole = *Read(name);
        // Counts in the whole template and erases in a fresh copy, so exactly one manager is
        // missing each time: of A, B and C first A, then B, then C.
        for (std::size_t i = 0; whole.contains("children") && i < whole["children"].size(); ++i) {
            SCOPED_TRACE(fmt::format("{} without {}", name, whole["children"][i].value("name", "")));
            Json json = whole;
            json["children"].erase(i);
            Write(name, json);
            ForgetAssets();
            PlayedWorld world;
            Scenes::Load("base");
            world.Play(100);
            world.PressEscape();
        }
        // Brings back the intact template before the next one is tried.
        fs::remove_all(folder);
    }
}

TEST_F(BrokenTemplatesTest, TheGamePlaysOnWithoutAnyOneOfItsTablesScenesAndSettings) {
    for (const char* place : {"Scenes", "Settings", "Sheets/main"})
        for (const auto& entry : fs::recursive_directory_iterator(fs::path("content") / place)) {
            if (!entry.is_regular_file()) continue;
            SCOPED_TRACE(entry.path().string());
            // The path below the content is kept, so the unreadable text takes the place of
            // exactly this file.
            ASSERT_TRUE(WriteFile(folder / fs::relative(entry.path(), "content"), "{ cut off"));
            ForgetAssets();
            PlayedWorld world;
            Scenes::Load("base");
            world.Play(100);
            Signal<> leaving;  // what goes wrong is logged
            leaving.Connect([] { Root::Managers::MainManager()->LoadMap(); });
            leaving.Raise();
            world.Play(60);
            // The briefings are opened straight after one another, without a frame in between.
            for (const char* const level : {"1_2", "2_2", "3_2"})
                world.Open([level] {
                    Root::Managers::BriefingManager()->OpenBriefingForLevel(level, Root::Difficulty::Medium, {});
                });
            // Only one file may be broken at a time, or a later failure could not be told from an
            // earlier one.
            fs::remove_all(folder);
        }
}

TEST_F(BrokenTemplatesTest, ASceneOfTheJournalWhoseLevelCannotBeReadLeadsToTheMap) {
    ASSERT_TRUE(WriteFile(folder / "Sheets/main/Navbars.json", "{ cut off"));
    for (const char* const level : {"1_1", "2_1", "3_1"}) {
        SCOPED_TRACE(level);
        ForgetAssets();
        PlayedWorld world;
        Scenes::Load("base");
        world.Play(100);
        // Both settings have to be made before the level is started below.
        Root::Managers::LevelLauncher()->SetStandaloneCutscene();
        Root::Managers::LevelLauncher()->SkipGameplay = true;
        Root::Managers::Flow()->TryPlayLevel(level);
        // Gives the game up to 30 seconds of its own time, looks once in each and stops as soon as
        // the map is there.
        for (int seconds = 0; seconds < 30 && !Root::Managers::MainManager()->IsDuringMap(); ++seconds)
            world.Play(20);
        EXPECT_TRUE(Root::Managers::MainManager()->IsDuringMap());
    }
}

TEST_F(BrokenTemplatesTest, TheGameOfDuelsPlaysOnWithoutAnyOneOfItsTables) {
    for (const char* place : {"Sheets/main", "Sheets/match3"})
        for (const auto& entry : fs::directory_iterator(fs::path("duels") / place)) {
            SCOPED_TRACE(entry.path().string());
            // Relative to the edition's folder, so the broken table covers the one of the duels
            // and any of the same name in the content.
            ASSERT_TRUE(WriteFile(folder / fs::relative(entry.path(), "duels"), "{ cut off"));
            ForgetAssets("duels");
            PlayedWorld world;
            Scenes::Load("base");
            world.Play(100);
            world.Open([] { Root::Managers::MainManager()->Play("2_1", Root::Difficulty::Medium, true); });
            world.Play(200);
            fs::remove_all(folder);
        }
}

TEST_F(BrokenTemplatesTest, ALevelWhoseBoardCannotBeMadeLeadsToTheMap) {
    // A node with nothing but its name: the template can be read, but lacks the components the
    // board needs.
    Write("merge/board/Node", {{"name", "Node"}});
    ForgetAssets();
    PlayedWorld world;
    Scenes::Load("base");
    world.Play(100);
    Root::Managers::MainManager()->Play("3_1", Root::Difficulty::Medium, true);
    for (int seconds = 0; seconds < 30 && !Root::Managers::MainManager()->IsDuringMap(); ++seconds) world.Play(20);
    EXPECT_TRUE(Root::Managers::MainManager()->IsDuringMap());
}

/// Takes some of the texts and lists out of the components, and with them what they refer to.
void DropReferences(Json& object, float share, Random& chance) {
    for (auto& [key, value] : object.items()) {
        if (key == "children") {
            for (Json& child : value) DropReferences(child, share, chance);
        } else if (value.is_object() && key != "rect") {
            // Built anew, because removing fields from the object while going through it would
            // upset the loop.
            Json kept = Json::object();
            for (const auto& [name, field] : value.items())
                if (!(field.is_string() || field.is_array()) || !chance.Chance(share)) kept[name] = field;
            value = std::move(kept);
        }
    }
}

TEST_F(BrokenTemplatesTest, ScreensWithoutTheirReferencesOpenAndClose) {
    Random chance;
    // With everything gone much stops early; the smaller shares let screens get further before
    // they miss something. Each round starts from the intact files and overwrites those of the
    // last.
    for (const float share : {1.0F, 0.3F, 0.1F}) {
        SCOPED_TRACE(share);
        for (const char* place : {"menus", "popups", "screens", "map"})
            for (const std::string& name : Assets::List(TemplateFile::Place, place)) {
                Json json = *Read(name);
                DropReferences(json, share, chance);
                Write(name, json);
            }
        ForgetAssets();
        PlayedWorld world;
        Scenes::Load("base");
        world.Play(100);
        const std::vector<Root::ROOT_Popup*> all = FindAll<Root::ROOT_Popup>(Seek::All);
        EXPECT_FALSE(all.empty());
        // Opening or clicking in one popup may destroy others, so each is held by a reference and
        // looked at again before its buttons are collected.
        for (const Ref<Root::ROOT_Popup>& popup : std::vector<Ref<Root::ROOT_Popup>>(all.begin(), all.end())) {
            world.Open([popup] { popup->Open(); });
            world.Play(10);
            if (popup) world.ClickAll(popup->object->GetAllBelow<Button>());
            world.PressEscape();
        }
        if (Root::Managers::UIManager()) world.Open([] { Root::Managers::UIManager()->ShowMapMenu(); });
        world.Play(30);
        // Collected only now, so it holds the buttons that are left after all the popups and the
        // map menu.
        world.ClickAll(FindAll<Button>());
    }
}

}  // namespace
}  // namespace engine
