/*
 * Joins the separate tool classes into one manager object and gives the rest of the game a
 * reference to it through Tools(). Calls that arrive through the virtual functions here are handed
 * straight on to TimelineReplay or LevelJumps, so their behaviour is changed there and not in this
 * class.
 */
#pragma once

#include "game/core/DebugReports.h"
#include "game/core/Managers.h"
#include "game/core/Subject.h"
#include "game/debug/LevelJumps.h"
#include "game/debug/TableReloads.h"
#include "game/debug/TimelineReplay.h"
#include "game/debug/ToolsOnScreen.h"

namespace Root {

/// All that the developers' tools act through. Each kind of them is a class of its own, and this one wakes them.
class ROOT_DebugManager : public DebugReports,
                          public TimelineReplay,
                          public LevelJumps,
                          public TableReloads,
                          public ToolsOnScreen {
    DESCRIBED(ROOT_DebugManager, DebugReports)
public:
    void Init() override;
    void Update() override;

    // The qualified name picks the base's version; an unqualified call would come back to this
    // override and recurse without end.
    void ReloadCurrentState(bool restart, bool forceComplete) override {
        TimelineReplay::ReloadCurrentState(restart, forceComplete);
    }
    bool TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                           LevelTypeFlags levelTypesMask) override {
        return LevelJumps::TryCompleteLevels(targetLevel, markIntroOutroAsWatched, levelTypesMask);
    }
    void DisableAllTutorials() override { LevelJumps::DisableAllTutorials(); }
    void ToggleDebugLogPopup();

private:
    void RefreshDebugMode();
    void OnTimelineStarted(Subject<ROOT_Timeline> started);

    bool _debugMode = false;
};

// Dereferences without a check, so call it only while there is a debug manager.
inline ROOT_DebugManager& Tools() {
    return *Managers::DebugManager();
}

}  // namespace Root
