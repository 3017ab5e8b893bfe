#pragma once

#include <functional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/DebugReports.h"
#include "game/core/Subject.h"
#include "game/data/TimelineType.h"

namespace engine {
class Button;
enum class Key;
}  // namespace engine

namespace Root {

class AnimationViewer;
class ROOT_CommonDebugPanel;
class ROOT_DebugCanvasController;
class ROOT_DebugLogPopup;
class ROOT_LevelDebugPanel;

enum class LevelTypeFlags;

/// What the developers' tools act through: they play the present script again and jump within it. The code stands
/// in game/debug. Everybody else comes here to report what is wrong.
class ROOT_DebugManager : public DebugReports {
    DESCRIBED(ROOT_DebugManager, DebugReports)
public:
    void Init();

    // Playing again. A pending one lands on its step when the script begins; until then others are ignored.
    bool IsReloading = false;     ///< the present scene or level is being played again
    bool ForceCompleted = false;  ///< a level is being completed without play: nothing counts, nothing sounds
    bool Interrupted = false;     ///< a tool has ended the level
    /// The level if one is played, else the script. Without either nothing happens.
    void ReloadCurrentState(bool restart, bool forceComplete);
    void ReloadCurrentTimeline(bool restart, bool forceComplete, std::function<void()> callback = {});
    /// Reads the script again, and goes on so many steps before the present one, or from its beginning.
    virtual void Reload(ROOT_Timeline* timeline, int offset, bool restart, bool forceComplete,
                        std::function<void()> callback = {});
    /// Some steps back, where it stands still.
    void Rewind(ROOT_Timeline* timeline, int steps);
    void Skip(ROOT_Timeline& timeline, int steps);
    Routine GoToIntroAction(std::function<void()> callback);
    Routine GoToGameplayAction(std::function<void()> callback);
    Routine GoToOutroAction(std::function<void()> callback);
    void GoToProperState(const ROOT_Timeline& timeline, std::function<void()> callback);
    void ForceComplete();
    static void ForceCompleteCurrentTutorial();
    /// For every jump to another screen: it ends the tutorial first.
    static void ChangeGameStateByDebug(const std::function<void()>& action);
    /// Not while something is loaded.
    static bool AreDebugActionsAvailable();

    // The tools on the screen
    Template<engine::Button> debugButton;
    Template<Root::AnimationViewer> animationViewerPrefab;
    bool IsShowingStoryGrid = false;
    bool IsShowingPathwayGrid = false;
    Root::AnimationViewer* AnimationViewer() const { return _animationViewer; }
    /// The first one stays.
    void ConnectDebugCanvasController(ROOT_DebugCanvasController& controller);
    void ConnectDebugLogPopup(ROOT_DebugLogPopup* viewer);
    bool TryGetLevelDebugPanel(ROOT_LevelDebugPanel*& panel) const;
    bool TryGetCommonDebugPanel(ROOT_CommonDebugPanel*& panel) const;
    void ClearLogs();
    engine::Button* CreateDebugButton(Object* parent, const std::string& text,
                                      std::function<void(engine::Button&)> action) const;
    engine::Button* NewButton(const std::string& name, std::function<void()> callback, Object* parent,
                              bool fitContent) const;
    static Object& NewHorizontalControllPanel(const std::string& name, Object* parent);
    /// In debug builds, while no text is written. A key keeps its first action.
    void AddDebugShortcut(engine::Key key, std::function<void()> action);

    void Update() override;

    /// Opens the levels of the selected slot up to this one, and completes those of these kinds.
    bool TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                           LevelTypeFlags levelTypesMask);

private:
    void RefreshDebugMode();
    void OnTimelineStarted(Subject<ROOT_Timeline> started);
    void OnLevelStateSkipped(bool isGameplay, bool levelWithCutscenes);
    void OnLevelFinished() { IsShowingStoryGrid = IsShowingPathwayGrid = false; }
    bool IsReloadPending() const { return _reloadTimelineType != TimelineType::None || _autoSkip >= 0; }
    bool CanReload(const ROOT_Timeline* timeline) const;
    int TakeAutoSkip();
    void FinishReload();
    Routine ReloadDataAndStartProperState(Ref<ROOT_Timeline> timeline, std::function<void()> callback);
    void LandOnAwaitedStep();
    void RunShortcuts() const;
    void MakeAnimationViewer();

    int _autoSkip = -1;  ///< the step to skip to when the awaited script begins
    TimelineType _reloadTimelineType = TimelineType::None;
    bool _reloading = false;  ///< shortcuts wait
    bool _pauseAfterReload = false;
    bool _debugMode = false;
    OrderedMap<engine::Key, std::function<void()>> _debugShortcuts;
    Ref<Root::AnimationViewer> _animationViewer;
    Ref<ROOT_DebugCanvasController> _debugCanvasController;
    Ref<ROOT_DebugLogPopup> _debugLogPopup;
};

}  // namespace Root
