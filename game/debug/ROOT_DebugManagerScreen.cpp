// ROOT_DebugManager: the tools on the screen, and the buttons that they are made of.
#include "engine/app/App.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/debug/AnimationViewer.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugCanvasController.h"
#include "game/debug/ROOT_LevelDebugPanel.h"

namespace Root {

using engine::Button;

void ROOT_DebugManager::MakeAnimationViewer() {
    const ROOT_CanvasesReferences* const canvases = PersistentReferences::Canvases();
    // When one of these is lacking, _animationViewer is not set here, which is why
    // ToggleAnimationViewer and RunShortcuts test it before use.
    if (!engine::App::Options().hasTools || !animationViewerPrefab || !canvases) return;
    _animationViewer = animationViewerPrefab.Copy(canvases->toolsCanvas);
    _animationViewer->object->SetName("AnimationViewer");
}

void ROOT_DebugManager::ConnectDebugCanvasController(ROOT_DebugCanvasController& controller) {
    // While one controller is held, a second is reported and ignored, and its panels are not set
    // up here.
    if (_debugCanvasController) return CodeError("DebugCanvasController already connected!");
    _debugCanvasController = controller;
    if (ROOT_LevelDebugPanel* const panel = controller.levelDebugPanel) {
        // Init has to come first: it fills the list of sub-panels that HideAllPanels walks
        // through.
        panel->Init();
        panel->HideAllPanels("");
        panel->object->SetActive(false);
    }
    if (ROOT_CommonDebugPanel* const panel = controller.debugControl) {
        panel->Init();
        panel->Hide();
    }
}

// The out parameter is written in both cases. It becomes null when no controller is connected or
// when the controller has no such panel, and the returned value only tells whether it is non-null.
bool ROOT_DebugManager::TryGetLevelDebugPanel(ROOT_LevelDebugPanel*& panel) const {
    panel = _debugCanvasController ? _debugCanvasController->levelDebugPanel.Get() : nullptr;
    return panel;
}

bool ROOT_DebugManager::TryGetCommonDebugPanel(ROOT_CommonDebugPanel*& panel) const {
    panel = _debugCanvasController ? _debugCanvasController->debugControl.Get() : nullptr;
    return panel;
}

Button* ROOT_DebugManager::CreateDebugButton(Object* parent, const std::string& text,
                                             std::function<void(Button&)> action) const {
    // A failed copy gives null to the caller too, so callers have to check, as NewButton does.
    Button* const button = debugButton.Copy(parent);
    if (!button) return nullptr;
    if (auto* const label = button->object->GetBelow<engine::Text>(engine::Seek::All)) label->Set(text);
    // The signal belongs to the button, so the bare pointer in the closure is to the very object
    // that raises the click. The action receives that button and can change it, for instance its
    // label.
    button->clicked.Connect(button, [button, action = std::move(action)] { action(*button); });
    return button;
}

Button* ROOT_DebugManager::NewButton(const std::string& name, std::function<void()> callback, Object* parent,
                                     bool fitContent) const {
    Button* const button =
        CreateDebugButton(parent, name, [callback = std::move(callback)](Button&) { callback(); });
    // The fitter is looked up only when there is a button and its width is to follow the content.
    // A prefab without a SizeFitter keeps the width that it has.
    auto* const fitter = button && fitContent ? button->object->Get<engine::SizeFitter>() : nullptr;
    if (fitter) fitter->fitsWidth = true;
    return button;
}

// Builds the row in code, without a prefab. It starts empty, and buttons made with it as their
// parent are laid side by side.
Object& ROOT_DebugManager::NewHorizontalControllPanel(const std::string& name, Object* parent) {
    Object& panel = Object::Create(name, parent);
    panel.transform.MakeRect();
    auto& row = panel.Add<engine::LayoutGroup>();
    row.axis = engine::Axis::Horizontal;
    row.sizesWidth = row.stretchesWidth = true;
    panel.Add<engine::SizeFitter>();
    return panel;
}

}  // namespace Root
