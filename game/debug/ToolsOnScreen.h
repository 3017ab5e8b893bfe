#pragma once

#include <functional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace engine {
class Button;
enum class Key;
}  // namespace engine

namespace Root {

class AnimationViewer;
class ROOT_CommonDebugPanel;
class ROOT_DebugCanvasController;
class ROOT_LevelDebugPanel;

/// The tools that a developer sees, the buttons that they are made of, and the keys that switch them.
class ToolsOnScreen {
public:
    Template<engine::Button> debugButton;
    Template<Root::AnimationViewer> animationViewerPrefab;
    bool IsShowingStoryGrid = false;
    bool IsShowingPathwayGrid = false;
    Root::AnimationViewer* AnimationViewer() const { return _animationViewer; }
    /// The first one stays.
    void ConnectDebugCanvasController(ROOT_DebugCanvasController& controller);
    bool TryGetLevelDebugPanel(ROOT_LevelDebugPanel*& panel) const;
    bool TryGetCommonDebugPanel(ROOT_CommonDebugPanel*& panel) const;
    engine::Button* CreateDebugButton(Object* parent, const std::string& text,
                                      std::function<void(engine::Button&)> action) const;
    engine::Button* NewButton(const std::string& name, std::function<void()> callback, Object* parent,
                              bool fitContent) const;
    static Object& NewHorizontalControllPanel(const std::string& name, Object* parent);
    /// While no text is written. A key keeps its first action.
    void AddDebugShortcut(engine::Key key, std::function<void()> action);
    void TurnDebugControl();
    void TurnLevelControl();
    void ToggleDebugLogPopup();
    void ToggleAnimationViewer();
    static void ToggleSceneFrame();
    static void ToggleAspectCommonFrame();
    /// The story's, then the ways too, then none.
    void ToggleGridView();
    std::string TestPushNotification();

protected:
    void MakeAnimationViewer();
    void RegisterShortcuts();
    void RunShortcuts() const;
    void WatchFingers();

private:
    OrderedMap<engine::Key, std::function<void()>> _debugShortcuts;
    int _previousTouchCount = 0;
    Ref<Root::AnimationViewer> _animationViewer;
    Ref<ROOT_DebugCanvasController> _debugCanvasController;
};

}  // namespace Root
