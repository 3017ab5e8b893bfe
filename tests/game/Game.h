#pragma once

#include <filesystem>

#include <gtest/gtest.h>

#include "engine/data/Asset.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "tests/Mistakes.h"

namespace Root {

/// The whole game, from its first scene on, with the content that players get.
class GameTest : public testing::Test {
protected:
    GameTest() {
        std::filesystem::remove_all(engine::Folders::Persistent());
        engine::Preferences::Load();
        engine::Assets::AddFolder("content");
    }
    ~GameTest() override {
        MechanicsConnector::Clear();  // the genres' tables outlive their managers
        engine::Assets::Clear();
    }

    /// Plays until the first screen could be shown, for ten seconds at most.
    static void Start(engine::World& world) {
        engine::Scenes::Load("base");
        const auto hasBegun = [] {
            return Managers::GameInitializer() && Managers::GameInitializer()->PrefabsLoadingDone;
        };
        ASSERT_TRUE(PlayUntil(world, hasBegun));
        // Logs go by the second of the start, and another test may have begun, and deleted, one in this second.
        static int starts = 0;
        CONSTANTS::LOG_FILE_NAME = std::to_string(++starts) + ".csv";
        ASSERT_TRUE(
            PlayUntil(world, [] { return Managers::MainManager() && Managers::MainManager()->GameLoaded; }));
        // Whoever plays here knows how.
        Managers::PlayerProfile()->SetShowTutorials(false);
    }

    template <class Test>
    static bool PlayUntil(engine::World& world, const Test& test, int frames = 600) {
        for (; frames > 0 && !test(); --frames) world.Step();
        return test();
    }

    engine::Mistakes mistakes;
};

}  // namespace Root
