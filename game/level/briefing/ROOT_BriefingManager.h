#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/ui/level/ExternalPanel.h"

namespace Mechanics {
class IBriefingManager;
}

namespace Root {

class LevelRewardUIData;
class ROOT_BriefingPopup;
struct ROOT_LevelData;

/// Prepares and opens the briefing before a level. The level's genre puts in what can be won; a level that is only
/// told has a briefing of its own. Genres may derive theirs.
class ROOT_BriefingManager : public Component {
    DESCRIBED(ROOT_BriefingManager, Component)
public:
    using Action = std::function<void()>;

    Ref<LevelRewardUIData> defaultDummyUIData;
    Template<ScorePanel> externalBriefingScorePanelPrefab;
    Template<ROOT_LevelDescriptionPanel> levelDescriptionPanelPrefab;
    std::vector<Ref<ExternalPanel>> CurrentExternalPanels;

    virtual void Init() {}
    /// One at a time: nothing happens while a briefing is open, or for a level that nobody can play.
    virtual void OpenBriefingForLevel(const std::string& levelId, Difficulty difficulty, const Action& onPlay,
                                      const Action& onBack = {});
    bool IsBriefingPopupOpened() const;
    virtual MechanicsEnum GetMechanicTypeByLevelID(const std::string& levelId) const;
    LevelRewardUIData* GetRewardUIDataByName(const std::string& rewardId) const;
    void ClearExternalPanel();

protected:
    // The parts of a briefing, for genres that make their own
    /// Made when it is first needed; none after an error line.
    ROOT_BriefingPopup* Popup() const;
    void ClearPopup();
    void PrepareBriefingData(MechanicsEnum mechanic, const std::string& levelId) const;
    virtual void PrepareBriefingPopup(const std::string& levelId, MechanicsEnum mechanic, Difficulty difficulty,
                                      const Action& onPlay);
    virtual void PrepareBriefingPopup(const std::string& levelId, Difficulty difficulty, const Action& onPlay);
    void PreparePopupUI(const std::string& levelId, Difficulty difficulty, MechanicsEnum mechanic,
                        const Action& onPlay);
    virtual void PrepareLevelText(const std::string& levelId);
    virtual void InitPlayButton(const Action& onPlay, const std::string& levelId);
    virtual void PrepareExternalPanel(const ROOT_LevelData& data, const std::string& levelId);
    void OnBriefingOpenAction(MechanicsEnum mechanic, const std::string& levelId);
    void OnBriefingClosedAction(MechanicsEnum mechanic);
    virtual void ShowResources() {}
    virtual void HideResources() {}

private:
    static Mechanics::IBriefingManager* GenreBriefing(MechanicsEnum mechanic);
    void ShowManualStars(const ROOT_LevelData& data, const std::string& levelId);
    void ShowStarWithoutGameplay(const std::string& levelId);
    void PrepareUIForLevelWithoutGameplay(const std::string& levelId);
    void ShowPreview(const std::string& levelId);
};

}  // namespace Root
