#pragma once

#include <string>
#include <vector>

#include "engine/data/Bundle.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "game/Forward.h"

namespace Root {

class SimpleTogglable;

/// Loads and unloads the game's scenes: those that configure it, the one that takes whatever is made in play, and
/// those of the places.
class ROOT_ScenesManager : public Component {
    DESCRIBED(ROOT_ScenesManager, Component)
public:
    using SceneNames = std::vector<std::string>;
    using SceneWorks = std::vector<engine::SceneWork>;

    bool IsConfigSceneLoaded = false;

    void Started() override;

    // Scenes that stay, or that somebody else looks after.
    static Routine LoadScene(std::string sceneName);
    static Routine UnloadScene(std::string sceneName);
    /// Comes before there is any manager.
    static Routine LoadBaseConfigScene();
    Routine LoadConfigScene();
    static Routine LoadServicesScene();
    Routine LoadSpawnedObjectsScene();
    Routine UnloadSpawnedObjectsScene();
    static bool IsSceneLoaded(const std::string& sceneName) { return engine::Scenes::Find(sceneName); }
    static bool DoesSceneExist(const std::string&) { return true; }

    // Temporary scenes: those of a place, of the title and the map, of a screen that comes on top. They are all
    // unloaded before the next place is loaded.
    bool IsSceneInLoadedList(const std::string& sceneName) const;
    /// The scene of the title and the map. What it replaces is cleared first.
    Routine LoadMainScene(bool withLoadingScreen);
    /// One scene, or several with blanks between their names.
    Routine LoadSceneWithoutBar(std::string sceneName);
    SceneWorks LoadTemporaryScenes(const SceneNames& sceneNames);
    engine::SceneWork UnloadTemporaryScene(const std::string& sceneName);
    SceneWorks UnloadTemporaryScenes(const SceneNames& sceneNames);
    Routine UnloadSceneCoroutine(std::string sceneName);
    Routine UnloadScenesCoroutine(SceneNames sceneNames);
    Routine UnloadCurrentTemporaryScenesCoroutine();

    // What is played, and where
    /// The scene of the level that is being played.
    bool TryGetCurrentLocationName(std::string& locationName) const;
    /// Gathers each scene below one object of its name, so that scripts can show and hide it. A level begins with
    /// its main scene alone.
    void MakeScenesTogglable(const std::string& mainScene, const SceneNames& sceneNames);

private:
    Routine ShowMainSceneInGameplay();
    Routine LoadSceneWithLoadingScreen(std::string sceneName);
    Routine OpenBundles(SceneNames sceneNames);

    SceneNames loadedScenes;              ///< the temporary ones, in the order of loading
    std::vector<engine::Bundle> bundles;  ///< that they came with
    Ref<SimpleTogglable> mainSceneTogglable;
};

}  // namespace Root
