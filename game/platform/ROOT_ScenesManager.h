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
    /// The scenes of the present content.
    engine::Routine UnloadCurrentTemporaryScenesCoroutine();

    /// The scene that a level or a cutscene plays in; empty for none.
    std::string GetSceneForContent(const std::string& contentId) const;
    /// The scene of the level that is being played.
    bool TryGetCurrentLocationName(std::string& locationName) const;
};

}  // namespace Root
