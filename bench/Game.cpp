/*
 * Brings the game up with a new player and takes it down again. The constructor prepares storage
 * and content, makes the World and steps it until the main manager reports the game loaded; given
 * a level, it continues through Play until gameplay runs. All waiting goes through Until, which
 * advances the world between tests.
 */
#include "bench/Game.h"

#include "engine/app/App.h"
#include "engine/data/Asset.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Search.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/upgrades/ROOT_PreIntroHUD.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace bench {

using namespace engine;
using Root::Managers;
using Root::MechanicsConnector;

Game::Game(const char* level, const Folders& moreContent)
    : player(std::filesystem::temp_directory_path() / "lantern-quay-bench-game") {
    // Emptied before Preferences::Load, so nothing from an earlier run is read.
    std::filesystem::remove_all(player);
    engine::Folders::SetPersistent(player);
    Preferences::Load();
    Assets::AddFolder("content");
    for (const std::filesystem::path& folder : moreContent) Assets::AddFolder(folder);
    world = std::make_unique<World>();
    App::MakeWorldParts();
    Scenes::Load("base");
    // The manager may still be null in the first steps, hence the check before GameLoaded.
    Until([] { return Managers::MainManager() && Managers::MainManager()->GameLoaded; });
    Managers::PlayerProfile()->SetCurrentName("Marina");
    Managers::PlayerProfile()->SetShowTutorials(false);  // a lesson stops the time until somebody does what it says
    if (level) Play(level);
}

void Game::Play(const char* level) const {
    Managers::MainManager()->Play(level, Root::Difficulty::Easy, true);
    Until([] {
        // Whoever has upgrades looks at the room first.
        const auto* const room = Find<Root::ROOT_PreIntroHUD>();
        // Tried before each step, so the button is clicked once it accepts input.
        if (room && room->playButton->IsInteractable()) room->playButton->Click();
        const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
        return genre && genre->LevelManager && genre->LevelManager->IsDuringGameplay();
    });
}

Game::~Game() {
    MechanicsConnector::Clear();
    // Released by hand, because as a member it would outlive this body and thus the assets cleared
    // next.
    world = nullptr;
    Assets::Clear();
    std::filesystem::remove_all(player);
}

}  // namespace bench
