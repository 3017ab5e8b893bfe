#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/mechanics/MechanicsConnector.h"

namespace Root {

class ROOT_Timeline;

/// Loads a level or a cutscene and takes it from its intro to its end. None can be played yet.
class ROOT_LevelLauncher : public engine::Component {
    DESCRIBED(ROOT_LevelLauncher, engine::Component)
public:
    std::string LevelID;    ///< of what is being played
    std::string ContentID;  ///< the same, or the name of a cutscene
    bool SkipIntro = false;
    bool SkipGameplay = false;
    bool SkipOutro = false;

    void Init() {}
    engine::Routine UpdateData(std::string contentId, bool asStoryLevel);
    engine::Routine LoadAdditionalData();
    void Clear(bool cleanNow) { (void)cleanNow; }
    void ForceTimelineFinish() {}
    void Cleanup() { MechanicsConnector::SetCurrentMechanic(MechanicsEnum::NONE); }
    void ResetStandaloneCutscene() {}
    ROOT_Timeline* CurrentTimeline() const { return nullptr; }
    /// Runs it as a part of the gameplay, which there is none of yet.
    bool TryStartGameplayCoroutine(engine::Component&, engine::Routine, engine::Running& handle) {
        handle = {};
        return false;
    }
    bool IsDuringContent() const { return !ContentID.empty(); }
};

}  // namespace Root
