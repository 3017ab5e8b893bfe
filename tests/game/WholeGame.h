/*
 * Runs the real game for a test: the constructor empties the saved files and loads the scene
 * "base" from the content folder, and the destructor takes the global state down again. The world
 * and the list of mistakes are members, so they exist before the constructor's body and outlive
 * the destructor's. Frames pass through Step, on which Until, Press and GoToTitle are built;
 * GoToTitle leads from the fresh start to the main menu.
 */
#pragma once

#include <filesystem>

#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/data/Asset.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "tests/Mistakes.h"

namespace Root {

/// The game itself, from its first scene on, for tests of what a player meets between the levels.
class WholeGame : public testing::Test {
protected:
    WholeGame() {
        // Done before anything is loaded, so that files left by an earlier test do not reach this
        // one.
        std::filesystem::remove_all(engine::Folders::Persistent());
        engine::Preferences::Load();
        engine::Screen::Resize(1820, 1024);
        engine::Assets::AddFolder("content");
        engine::App::MakeWorldParts();
        engine::Scenes::Load("base");
    }
    ~WholeGame() override {
        CONSTANTS::SET_IF_DEBUG_MODE(false);  // which outlives the configuration
        MechanicsConnector::Clear();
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
        // Gives up after 1200 frames; the assertion then asks once more.
        for (int frame = 0; frame < 1200 && !test(); ++frame) Step();
        ASSERT_TRUE(test());
    }
    void Press(engine::Key key) {
        engine::Input::Feed({engine::InputEvent::KeyDown{key}});
        // A frame lies between down and up, so the key is held for one step.
        Step();
        engine::Input::Feed({engine::InputEvent::KeyUp{key}});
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

    engine::World world;
    engine::Mistakes mistakes;
};

}  // namespace Root
