#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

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
/// writes down how each level went. Levels are tuned by it, and whole stories tried. A developer's key, F10,
/// switches it on and off, and so does a script:
///
///     call ROOT_Autoplay Autoplay
///     until ROOT_Autoplay[IsAutoplayEnabled=false] 900
///     read ROOT_Autoplay Results
class ROOT_Autoplay : public Component {
    DESCRIBED(ROOT_Autoplay, Component)
public:
    using Texts = std::vector<std::string>;

    bool IsAutoplayEnabled = false;
    Root::AutoplaySettings AutoplaySettings;
    Texts Results;  ///< a line for each level that was played

    /// Whether it is there and plays.
    static bool IsPlaying();
    float GameSpeed() const { return AutoplaySettings.gameSpeed; }

    /// Goes on from wherever the game is, to the end of the level.
    void Autoplay();
    /// By their numbers in the story; none when the last comes before the first.
    void Autoplay(int levelNumber) { AutoplayLevels(levelNumber, levelNumber); }
    void AutoplayLevels(int beginLevelNumber, int endLevelNumber);
    void AutoplayLevels(const std::vector<int>& range);  ///< [first,last], for scripts
    void AutoplayOff();
    void SetAutoplaySettings(const Root::AutoplaySettings& settings) { AutoplaySettings = settings; }

    void Started() override;
    void Update() override;

private:
    Routine Subscribe();
    void Begin(Texts wanted);
    void PlayNext();
    static void Play(const std::string& level);
    void SkipLater(const ROOT_Timeline& scene);
    void OnGameplayStarted();
    void OnGameplayFinished(const std::string& level);
    Routine GoOnFrom(Ref<ROOT_SummaryPopup> summary);

    Texts levels;               ///< of one round; empty for the one that is played
    std::size_t nextLevel = 0;  ///< of these
    double playBegan = 0;
};

}  // namespace Root
