#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/mechanics/autoplay/AutoplayTasks.h"

namespace Root {

class ROOT_Objective;
class ROOT_SummaryPopup;
class ROOT_Timeline;

struct AutoplaySettings {
    RECORD(AutoplaySettings)
    int repeatTimes = 0;  ///< after the first time; counted down
    float gameSpeed = 1;
    bool playNextLevels = false;  ///< the whole story, from the present level on
    bool upgradeItems = false;    ///< before each level
    bool doSideObjective = true;
    bool doCritter = true;
};

/// Plays by itself: begins levels, skips their scenes, leaves play to the genre, goes on from the summary, and
/// writes down how each level went. Levels of a genre that can't do so are left out. Levels are tuned by it, and
/// whole stories tried. A developer's key, F7, switches it on and off, and so does a script:
///
///     call ROOT_Autoplay Autoplay
///     until ROOT_Autoplay[IsAutoplayEnabled=false] 900
///     read ROOT_Autoplay Results
class ROOT_Autoplay : public AutoplayTasks {
    DESCRIBED(ROOT_Autoplay, AutoplayTasks)
public:
    using Texts = std::vector<std::string>;

    bool IsAutoplayEnabled = false;
    Root::AutoplaySettings AutoplaySettings;
    Texts Results;  ///< a line for each level that was played, or left out

    float GameSpeed() const { return AutoplaySettings.gameSpeed; }

    /// Goes on from wherever the game is, to the end of the level.
    void Autoplay();
    /// By their numbers in the story; none when the last comes before the first.
    void Autoplay(int levelNumber) { AutoplayLevels(levelNumber, levelNumber); }
    void AutoplayLevels(int beginLevelNumber, int endLevelNumber);
    void AutoplayLevels(const std::vector<int>& range);  ///< [first,last], for scripts
    void AutoplayOff();
    void SetAutoplaySettings(const Root::AutoplaySettings& settings) { AutoplaySettings = settings; }

    /// Whether he has to hold back: side goals are none of his business, and the level's one, which is of exactly
    /// this kind, is still undecided.
    template <class Goal>
    bool IsBlockedBySettingsSideObjective(Goal*& sideObjective) const {
        sideObjective = static_cast<Goal*>(CurrentSideObjective(Goal::ClassType()));
        return sideObjective && !AutoplaySettings.doSideObjective &&
               sideObjective->ObjectiveStatus == Goal::ObjectiveStatusEnum::None;
    }
    template <class Goal>
    bool IsBlockedBySettingsSideObjective() const {
        Goal* sideObjective = nullptr;
        return IsBlockedBySettingsSideObjective(sideObjective);
    }

    void Started() override;
    void Update() override;

private:
    Routine Subscribe();
    void Begin(Texts wanted);
    void PlayNext();
    void LeaveOutUnknown(Texts& wanted);
    /// None when the level's goal is of another kind.
    static ROOT_Objective* CurrentSideObjective(const engine::Type& kind);
    void Play(const std::string& level) { Start(PlayWhenReady(level)); }
    static Routine PlayWhenReady(std::string level);
    void SkipLater(const ROOT_Timeline& scene);
    void OnGameplayStarted();
    void OnGameplayFinished(const std::string& level);
    Routine GoOnFrom(Ref<ROOT_SummaryPopup> summary);

    Texts levels;               ///< of one round; empty for the one that is played
    std::size_t nextLevel = 0;  ///< of these
    double playBegan = 0;
};

}  // namespace Root
