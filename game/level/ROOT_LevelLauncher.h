#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/mechanics/MechanicsConnector.h"

namespace Root {

class ROOT_Timeline;

/// Loads a level or a cutscene and takes it from its intro to its end. None can be played yet.
class ROOT_LevelLauncher : public Component {
    DESCRIBED(ROOT_LevelLauncher, Component)
public:
    std::string LevelID;    ///< of what is being played; empty for the story's own cutscenes
    std::string ContentID;  ///< the same, or the name of a cutscene
    bool SkipIntro = false;
    bool SkipGameplay = false;
    bool SkipOutro = false;
    bool SkipMap = false;               ///< the next level follows at once
    bool CutsceneRunning = false;       ///< one of the story's own; their states wait for its end
    bool IsCutsceneStandalone = false;  ///< played again, outside the flow of the story
    bool FromCutscenesViewer = false;

    void Init() {}
    static bool IsContentCutscene(std::string_view contentId);
    Routine UpdateData(std::string contentId, bool asStoryLevel);
    Routine LoadAdditionalData();
    /// Begins what was loaded; false when there is nothing to play.
    bool PrepareData() { return false; }
    void Clear(bool cleanNow) { (void)cleanNow; }
    void ClearCurrentContentIDs();
    void ForceTimelineFinish() {}
    void Cleanup() { MechanicsConnector::SetCurrentMechanic(MechanicsEnum::NONE); }
    void ResetStandaloneCutscene();
    /// Ends what is played, and asks the game what follows.
    void Exit();

    // For the debug tools, which jump to a part of the level
    Routine ReloadData(Ref<ROOT_Timeline> timeline);
    Routine PrepareDataForGameplay();
    Routine PrepareDataForOutro(bool completeGameplay);
    void LeaveStateAndClear(bool cleanNow) { Clear(cleanNow); }
    void ForceOutro() {}
    void LoadIntroState() {}
    void LoadGameplayState() {}
    void LoadOutroState() {}

    ROOT_Timeline* CurrentTimeline() const;
    void AttachTimeline(ROOT_Timeline* timeline);
    /// Runs it as a part of the gameplay, which there is none of yet.
    bool TryStartGameplayCoroutine(Component&, Routine, Running& handle) {
        handle = {};
        return false;
    }
    bool IsDuringContent() const { return !ContentID.empty(); }
    bool IsPlayingGameplay() const;

private:
    Ref<ROOT_Timeline> currentTimeline;
};

}  // namespace Root
