#pragma once

#include <string>
#include <utility>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

enum class Difficulty;
struct MapPageData;

/// Stands behind each map: it knows which level the player comes back from, and starts the next one. Kinds of maps
/// derive from it. The models of the looks that only maps need stand below it.
class ROOT_MapController : public Component {
    DESCRIBED(ROOT_MapController, Component)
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
    bool IsScoreShown = false;            ///< the player has seen what that level gave

    void Created() override;
    void Enabled() override;
    virtual void Init(bool cameFromGameplay);
    virtual void RefreshMap();
    virtual void ResetMap() {}
    virtual void ShowPopups() {}   ///< those that open with the map
    virtual void ClosePopups() {}  ///< when another screen takes its place
    /// For players without a pointer, who go on there. Maps without pages stay as they are.
    virtual void TurnPages(int by) { (void)by; }
    virtual void ResetCameFromGameplay();
    /// Behind each briefing that was opened from the map.
    virtual void OnPlayClick(const std::string& levelID, Difficulty difficulty, bool onSkipIntro,
                             bool onSkipGameplay);
    /// The player has read that a place is still locked.
    virtual void OnConfirmationInfoDelivered() {}
    /// Of the page that is seen; none for maps without pages.
    virtual const MapPageData* GetCurrentMapPageData() const { return nullptr; }
    void SetDataForCameFromGameplay(DataForCameFromGameplay data) { DataCameFromGameplay = std::move(data); }

protected:
    virtual DataForCameFromGameplay GetDataForCameFromGameplay() const;
};

}  // namespace Root
