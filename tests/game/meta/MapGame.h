/*
 * Starts the whole game with a named player whose first level is open, and gives tests the means
 * to win levels and to reach the map. Win writes straight into the profile without playing;
 * GoToMap then shows the result, and Wait lets its animations run. A test may change the content,
 * but just before the start.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/ui/Layouts.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/profile/LevelData.h"
#include "tests/Content.h"
#include "tests/game/Game.h"

namespace Root {

/// The whole game on its way to the map.
class MapGame : public GameTest {
protected:
    // The story has to be written before Start loads it. A plain function pointer is taken, so a
    // lambda given here can't capture anything and gets the content as its argument.
    explicit MapGame(void (*writeStory)(const engine::Content&) = nullptr) {
        if (writeStory) writeStory(own);
        engine::World::Part<engine::Layouts>();
        Start(world);
        Profile().SetCurrentName("Marina");
        Profile().UnlockFirstLevel();
    }

    static ROOT_PlayerProfile& Profile() { return *Managers::PlayerProfile(); }
    static ROOT_MainLevelsManager& Levels() { return *Managers::MainLevelsManager(); }
    static ROOT_LevelButton& Button(const std::string& level) { return *Levels().GetLevelButton(level); }

    void Win(const std::vector<std::string>& levels) {
        for (const std::string& level : levels) {
            // Replaced for each level, so afterwards the news tell of the last one in the list.
            // Whoever needs other news sets them after this call.
            Profile().News = {.Level = level};
            Profile().GetLevelData(level)->stars = {2, 1, -1};
            Profile().UpdateLevelData(level, false);
            Profile().SetLastPlayedLevel(level);
        }
    }
    /// Until it is there to be seen.
    void GoToMap(bool fromLevel) {
        ROOT_MainManager& game = *Managers::MainManager();
        ASSERT_TRUE(PlayUntil(world, [&game] { return game.StateManager->Peek(); }));
        bool isShown = false;
        engine::Referable listener;
        // Connected before LoadMap, so that no event is missed. Other views may be shown on the
        // way, so it counts just when the map is there.
        Managers::EventManager()->ViewShown.Connect(&listener, [&](const auto&) { isShown = game.IsDuringMap(); });
        // Without news the map has nothing to celebrate, as for somebody who comes from the menu.
        if (!fromLevel) Profile().News = {};
        game.LoadMap();
        ASSERT_TRUE(PlayUntil(world, [&isShown] { return isShown; }));
    }
    void Wait(float seconds) {
        // Sixty steps are one second, and a part of a step is dropped: 0.5 gives 30 steps.
        for (int i = 0; i < static_cast<int>(seconds * 60); ++i) world.Step();
    }

    // Declared before the world, so it is there first and is destroyed after it.
    engine::Content own;
    engine::World world;
};

}  // namespace Root
