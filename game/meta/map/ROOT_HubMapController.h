#pragma once

#include <string>

#include "game/Forward.h"
#include "game/meta/map/ROOT_MapController.h"

namespace Root {

/// A map whose buttons open smaller maps. The one that was opened last opens again when the hub is back, so that
/// players return from a level to where they chose it.
class ROOT_HubMapController : public ROOT_MapController {
    DESCRIBED(ROOT_HubMapController, ROOT_MapController)
public:
    /// By its scene; empty when the player has left it for the hub.
    static void SetLastSubMap(const std::string& subMapName) { lastSubMap = subMapName; }

    void Created() override;
    void Enabled() override;
    void OpenSubMap(const std::string& sceneName);

    /// Before another map takes this one's place: the curtain falls, and what is open closes.
    static Routine CloseInTheDark();

private:
    static Routine Open();

    static inline std::string lastSubMap;
};

}  // namespace Root
