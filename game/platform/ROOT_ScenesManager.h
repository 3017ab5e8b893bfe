#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"

namespace Root {

/// Loads and unloads the game's scenes: those that configure it, the one that takes whatever is made in play, and
/// those of the places.
class ROOT_ScenesManager : public engine::Component {
    DESCRIBED(ROOT_ScenesManager, engine::Component)
public:
    bool IsConfigSceneLoaded = false;

    /// Comes before there is any manager.
    static engine::Routine LoadBaseConfigScene();
    engine::Routine LoadConfigScene();
    engine::Routine LoadSpawnedObjectsScene();
    engine::Routine UnloadSpawnedObjectsScene();

    // Temporary scenes: those of a place, of the title and the map, of a screen that comes on top. They are all
    // unloaded before the next place is loaded.
    bool IsSceneInLoadedList(const std::string& sceneName) const;
    static bool IsSceneLoaded(const std::string& sceneName) { return engine::Scenes::Find(sceneName); }
    /// The scene of the title and the map. What it replaces is cleared first.
    engine::Routine LoadMainScene(bool withLoadingScreen);
    engine::Routine LoadSceneWithoutBar(std::string sceneName);
    engine::Routine UnloadSceneCoroutine(std::string sceneName);
    engine::Routine UnloadCurrentTemporaryScenesCoroutine();

    /// The scene that a level or a cutscene plays in; empty for none.
    std::string GetSceneForContent(const std::string& contentId) const;
    /// The scene of the level that is being played.
    bool TryGetCurrentLocationName(std::string& locationName) const;

private:
    engine::Routine LoadSceneWithLoadingScreen(std::string sceneName);
    engine::SceneWork LoadTemporaryScene(const std::string& sceneName);

    std::vector<std::string> loadedScenes;
};

}  // namespace Root
