#pragma once

#include <string>

namespace Root {

class ROOT_Timeline;

/// What is being played just now, and how it goes. The level launcher keeps it; everybody may ask for it without
/// knowing who that is: `PlayedContent::Now().LevelID`.
struct PlayedContent {
    // All of it is empty between two runs
    std::string LevelID;         ///< "3_12" or "3_12_s"; empty for the game's own cutscenes
    std::string ContentID;       ///< the same, or the name of a cutscene
    std::string LevelSceneName;  ///< the level's place, which is also the name of its scene
    int LocationNo = -1;
    int LevelNo = -1;
    std::string LevelFlags;  ///< "_s", or empty

    bool CutsceneRunning = false;       ///< one of the game's own; their states wait for its end
    bool IsCutsceneStandalone = false;  ///< a level's intro or outro that is watched again
    bool FromCutscenesViewer = false;   ///< which the player chose in the journal
    bool IsFirstTimePlayingLevel = false;
    bool IsRestarting = false;
    bool GameplayStarted = false;   ///< in this run, be it played or skipped
    bool GameplayIsActive = false;  ///< right now

    // What is left out; forgotten with the end of the level
    bool SkipIntro = false;
    bool SkipGameplay = false;
    bool SkipOutro = false;
    bool SkipMap = false;  ///< the next level follows at once

    bool IsDuringLevel() const { return !LevelID.empty(); }
    bool IsDuringContent() const { return !ContentID.empty(); }
    std::string LevelName() const { return std::to_string(LevelNo) + LevelFlags; }  ///< "12_s"

    /// Whether the level itself is played, and none of its scenes.
    virtual bool IsPlayingGameplay() const { return false; }
    virtual bool IsPlayingCutscene() const { return false; }
    /// Whether a board waits for the tap that begins it.
    virtual bool IsDuringPreLevelIntroState() const { return false; }
    /// The script that plays, if any.
    virtual ROOT_Timeline* CurrentTimeline() const { return nullptr; }
    /// Whether it runs on to its end unseen.
    virtual bool SkippingTimeline() const { return false; }

    virtual ~PlayedContent() = default;
    static const PlayedContent& Now();
};

/// Whether two play at one machine.
bool IsGameForTwo();
/// Whether nobody does: the game plays by itself, for its developers.
bool IsPlayingByItself();

}  // namespace Root
