#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Root {

enum class Difficulty;
struct MapPageData;

/// Stands behind each map: it knows which level the player comes back from, and starts the next one. Kinds of maps
/// derive from it.
class ROOT_MapController : public engine::Component {
    DESCRIBED(ROOT_MapController, engine::Component)
public:
    /// Ids; empty for none.
    struct DataForCameFromGameplay {
        std::string LastLocation;
        std::string LastLevelID;
        std::string NextLevelID;
        std::string FirstLevel;
    };
    DataForCameFromGameplay DataCameFromGameplay;
    std::string RequiredLevelToUnlockBy;  ///< the numbers of the levels that open the one last tried
    bool CameFromGameplay = false;        ///< and not from a cutscene that was watched again

    void Enabled() override;
    virtual void Init(bool cameFromGameplay);
    virtual void RefreshMap();
    virtual void ResetMap() {}
    virtual void ShowPopups() {}
    virtual void ResetCameFromGameplay();
    /// Behind each briefing that was opened from the map.
    virtual void OnPlayClick(const std::string& levelID, Difficulty difficulty, bool onSkipIntro,
                             bool onSkipGameplay);
    virtual const MapPageData* GetCurrentMapPageData() const { return nullptr; }

protected:
    virtual DataForCameFromGameplay GetDataForCameFromGameplay() const;
};

}  // namespace Root
