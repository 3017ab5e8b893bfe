/*
 * Starts the game in a world of its own, walks it to the title, and there searches the screen with
 * the four direction keys for selectable objects that no key leads to. The same search is then
 * made in three popups and on the map, one after another in one running game, so each popup is
 * closed and given time before the next opens. GoToTitle has to come first, since it waits for the
 * managers that everything later relies on.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <set>

#include "engine/data/Asset.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Layouts.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_MainManager.h"
#include "game/meta/ROOT_ChangeProfilePopup.h"
#include "game/meta/ROOT_LanguagePopup.h"
#include "game/platform/ROOT_InputManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/InputView.h"
#include "game/ui/ROOT_SettingsPopup.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::InputEvent;
using engine::Key;

/// The whole game, played by keys and gamepads alone.
class SelectionTest : public testing::Test {
protected:
    SelectionTest() {
        // What an earlier run saved goes before the preferences are read, or it would shape this
        // run.
        std::filesystem::remove_all(engine::Folders::Persistent());
        engine::Preferences::Load();
        engine::Screen::Resize(1820, 1024);
        engine::Assets::AddFolder("content");
        engine::World::Part<engine::Layouts>();
        engine::Scenes::Load("base");
    }
    ~SelectionTest() override {
        engine::Input::Reset();
        engine::Assets::Clear();
    }

    void Step(int frames = 1) {
        for (int i = 0; i < frames; ++i) {
            engine::Input::Advance();
            world.Step();
        }
    }
    template <class Test>
    void Until(const Test& test) {
        // Gives up after 1200 frames. The assertion leaves only this function, so a caller goes on
        // even when the wait has failed.
        for (int frame = 0; frame < 1200 && !test(); ++frame) Step();
        ASSERT_TRUE(test());
    }
    void Press(Key key) {
        // Press and release are fed in separate frames, so the game gets a frame with the key
        // held.
        engine::Input::Feed({InputEvent::KeyDown{key}});
        Step();
        engine::Input::Feed({InputEvent::KeyUp{key}});
        Step();
    }
    void GoToTitle() {
        Until([] { return Managers::MainManager() && Managers::MainManager()->GameLoaded; });
        Managers::PlayerProfile()->SetCurrentName("Marina");
        Until([] { return Managers::UIManager()->IsCurrentMainMenu(); });
        Step(120);
        Managers::UIManager()->CloseAll();
        Step(60);
    }

    static ROOT_InputManager& Input() { return *Managers::InputManager(); }
    static std::string Name(const SelectableObject* selectable) {
        return selectable ? selectable->object->Name() : "nothing";
    }

    /// All that the present view offers and no way of directions leads to.
    std::vector<std::string> Unreachable() {
        // The search starts from what is selected after this press. If nothing is, the loop ends
        // at once and every selectable object counts as missed.
        Press(Key::Down);
        std::vector<SelectableObject*> seen{Input().SelectedBy(0)};
        // The list grows while it is walked, hence the index: push_back may move the elements and
        // would invalidate iterators.
        for (std::size_t i = 0; i < seen.size() && seen[i]; ++i)
            for (const Key key : {Key::Left, Key::Right, Key::Up, Key::Down}) {
                // The previous key may have moved the selection, so it is put back before each
                // direction is tried.
                Input().SetSelectableObject(0, seen[i]);
                Press(key);
                SelectableObject* const next = Input().SelectedBy(0);
                if (std::ranges::find(seen, next) == seen.end()) seen.push_back(next);
            }
        std::vector<std::string> missed;
        for (const auto& one : Input().CurrentView()->SelectableObjects())
            if (one->CanBeSelected() && std::ranges::find(seen, one.Get()) == seen.end())
                missed.push_back(Name(one));
        return missed;
    }

    engine::World world;
    engine::Mistakes mistakes;
};

TEST_F(SelectionTest, DirectionsLeadToEverythingOnEveryScreen) {
    GoToTitle();
    EXPECT_THAT(Unreachable(), testing::IsEmpty()) << "on the title";
    // The pointer only carries the type of the popup to open. It is null and never read.
    const auto look = [this]<class Popup>(Popup*, const char* name) {
        Managers::UIManager()->OpenPopup<Popup>();
        Step(60);
        EXPECT_THAT(Unreachable(), testing::IsEmpty()) << "in the " << name;
        Managers::UIManager()->CloseAll();
        Step(60);
    };
    look(static_cast<ROOT_ChangeProfilePopup*>(nullptr), "players");
    look(static_cast<ROOT_LanguagePopup*>(nullptr), "languages");
    look(static_cast<ROOT_SettingsPopup*>(nullptr), "pause");
    Managers::MainManager()->LoadMap();
    Until([] { return Managers::MainManager()->IsDuringMap(); });
    Step(180);
    EXPECT_THAT(Unreachable(), testing::IsEmpty()) << "on the map";
}

}  // namespace
}  // namespace Root
