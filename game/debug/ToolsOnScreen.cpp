/*
 * Holds the developer's tools together: one debug canvas controller with its panels, the animation
 * viewer, and a map from keys to actions. RegisterShortcuts fills the map, and RunShortcuts calls
 * the actions of the keys that went down. WatchFingers compares the touches with those of its
 * previous call, so it has to be called steadily. The panels are reached through the connected
 * controller, so until ConnectDebugCanvasController has run, the Turn methods do nothing.
 */
#include "game/debug/ToolsOnScreen.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/base/Enum.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IBoardManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/debug/AnimationViewer.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugCanvasController.h"
#include "game/debug/ROOT_DebugLogPopup.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/ui/ROOT_FixedSizeCanvas.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

using engine::Key;

// Without the tools option, the prefab or the canvases no viewer is made. _animationViewer then
// stays null, which RunShortcuts and ToggleAnimationViewer allow for.
void ToolsOnScreen::MakeAnimationViewer() {
    const ROOT_CanvasesReferences* const canvases = PersistentReferences::Canvases();
    if (!engine::App::Options().hasTools || !animationViewerPrefab || !canvases) return;
    _animationViewer = animationViewerPrefab.Copy(canvases->toolsCanvas);
    _animationViewer->object->SetName("AnimationViewer");
}

void ToolsOnScreen::ConnectDebugCanvasController(ROOT_DebugCanvasController& controller) {
    // A second controller is reported and dropped, so the panels found through the first one do
    // not change under their users.
    if (_debugCanvasController) return Report::CodeError("DebugCanvasController already connected!");
    _debugCanvasController = controller;
    // Either panel may be missing from the controller. One that is there is set up and then
    // hidden, so it does not show until something asks for it.
    if (ROOT_LevelDebugPanel* const panel = controller.levelDebugPanel) {
        panel->Init();
        panel->HideAllPanels("");
        panel->object->SetActive(false);
    }
    if (ROOT_CommonDebugPanel* const panel = controller.debugControl) {
        panel->Init();
        panel->Hide();
    }
}

// The out parameter is written in either case: null and false come together, when no controller is
// connected or it has no such panel.
bool ToolsOnScreen::TryGetLevelDebugPanel(ROOT_LevelDebugPanel*& panel) const {
    panel = _debugCanvasController ? _debugCanvasController->levelDebugPanel.Get() : nullptr;
    return panel;
}

bool ToolsOnScreen::TryGetCommonDebugPanel(ROOT_CommonDebugPanel*& panel) const {
    panel = _debugCanvasController ? _debugCanvasController->debugControl.Get() : nullptr;
    return panel;
}

engine::Button* ToolsOnScreen::CreateDebugButton(Object* parent, const std::string& text,
                                                 std::function<void(engine::Button&)> action) const {
    engine::Button* const button = debugButton.Copy(parent);
    if (!button) return nullptr;
    if (auto* const label = button->object->GetBelow<engine::Text>(engine::Seek::All)) label->Set(text);
    button->clicked.Connect(button, [button, action = std::move(action)] { action(*button); });
    return button;
}

engine::Button* ToolsOnScreen::NewButton(const std::string& name, std::function<void()> callback, Object* parent,
                                         bool fitContent) const {
    // The outer lambda drops the button argument, which fits a plain callback to
    // CreateDebugButton. An empty callback would throw std::bad_function_call at the click, not
    // here.
    engine::Button* const button =
        CreateDebugButton(parent, name, [callback = std::move(callback)](engine::Button&) { callback(); });
    // A null button, an unwanted fit and a button without a SizeFitter all end in a null fitter,
    // so the one check below covers the three.
    auto* const fitter = button && fitContent ? button->object->Get<engine::SizeFitter>() : nullptr;
    if (fitter) fitter->fitsWidth = true;
    return button;
}

Object& ToolsOnScreen::NewHorizontalControllPanel(const std::string& name, Object* parent) {
    Object& panel = Object::Create(name, parent);
    panel.transform.MakeRect();
    auto& row = panel.Add<engine::LayoutGroup>();
    row.axis = engine::Axis::Horizontal;
    row.sizesWidth = row.stretchesWidth = true;
    panel.Add<engine::SizeFitter>();
    return panel;
}

// Keys

void ToolsOnScreen::RegisterShortcuts() {
    const auto setPace = [](float pace) { Managers::TimeManager()->TimeScaleDebugSet(pace); };
    const auto multiplyPace = [](float by) { Managers::TimeManager()->TimeScaleDebugMultiply(by); };
    AddDebugShortcut(Key::F7, [] {
        ROOT_Autoplay& player = *Managers::Autoplay();
        player.IsAutoplayEnabled ? player.AutoplayOff() : player.Autoplay();
    });
    AddDebugShortcut(Key::F8, ToggleSceneFrame);
    AddDebugShortcut(Key::F9, [=] { setPace(0); });
    AddDebugShortcut(Key::F10, [=] { multiplyPace(0.5F); });
    AddDebugShortcut(Key::F11, [=] { setPace(1); });
    AddDebugShortcut(Key::F12, [=] { multiplyPace(2); });
    // The map that holds these lambdas is a member of the object they capture, so the pointer is
    // good while that object stays where it is.
    AddDebugShortcut(Key::T, [this] { TurnLevelControl(); });
    AddDebugShortcut(Key::D, [this] { TurnDebugControl(); });
    AddDebugShortcut(Key::BackQuote, [] { Tools().ToggleDebugLogPopup(); });
    AddDebugShortcut(Key::V, [this] { ToggleAnimationViewer(); });
    AddDebugShortcut(Key::K, ToggleAspectCommonFrame);
    AddDebugShortcut(Key::G, [this] { ToggleGridView(); });
    AddDebugShortcut(Key::M, [] { Tools().Start(Tools().ReloadMainSheets()); });
    AddDebugShortcut(Key::N, [] {
        const auto* const board = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::BoardManager);
        if (board && board->BoardBordersController()) board->BoardBordersController()->ToggleBordersImage();
    });
    AddDebugShortcut(Key::Digit0, LevelJumps::FailCurrentLevel);
    AddDebugShortcut(Key::Digit9, LevelJumps::FinishLevelWithCurrentState);
    AddDebugShortcut(Key::F, LevelJumps::ForceLevelFinish);
    AddDebugShortcut(Key::I, [] { Tools().Start(Tools().GoToIntroAction({})); });
    AddDebugShortcut(Key::P, [] { Tools().Start(Tools().GoToGameplayAction({})); });
    AddDebugShortcut(Key::O, [] { Tools().Start(Tools().GoToOutroAction({})); });
    AddDebugShortcut(Key::R, [] { Tools().ReloadCurrentState(false, false); });
}

void ToolsOnScreen::AddDebugShortcut(Key key, std::function<void()> action) {
    // Assigning through operator[] would silently replace the action, so a taken key is turned
    // away first: a second action for F7 is reported, and autoplay stays on it.
    if (_debugShortcuts.Contains(key))
        return Report::CodeError(std::string(engine::NameOf(key)) +
                                 " key is already registered to another action!");
    _debugShortcuts[key] = std::move(action);
}

/// While something loads there is nothing to command; with Control, keys belong to the genres; and the animation
/// viewer leaves only the key that closes it.
void ToolsOnScreen::RunShortcuts() const {
    if (_debugShortcuts.IsEmpty() || engine::Input::IsWriting() || engine::Input::Of(Key::Control).isHeld ||
        !LevelJumps::AreDebugActionsAvailable())
        return;
    // Read once before the loop, so a V that opens the viewer does not block other keys that went
    // down in the same call.
    const bool isViewerShown = _animationViewer && _animationViewer->object->IsActive();
    // The loop runs over a copy, so an action that adds a shortcut cannot upset the iteration; the
    // new key counts from the next call on.
    const auto shortcuts = _debugShortcuts;
    for (const auto& [key, action] : shortcuts)
        if (engine::Input::Of(key).wentDown && (!isViewerShown || key == Key::V)) action();
}

/// Phones have no keys: three fingers show the common tools.
void ToolsOnScreen::WatchFingers() {
    constexpr int fingers = 3;
    const auto touches = static_cast<int>(
        std::ranges::count_if(engine::Input::Pointers(), [](const auto& pointer) { return pointer.press.isHeld; }));
    // Only the change to three counts, or fingers held down would switch the panel at every call.
    // Counts of 2, 3, 3 switch it once, at the first 3; 4 followed by 3 switches it too.
    if (touches == fingers && _previousTouchCount != fingers) TurnDebugControl();
    _previousTouchCount = touches;
}

// What they switch

void ToolsOnScreen::TurnDebugControl() {
    ROOT_CommonDebugPanel* panel = nullptr;
    if (!TryGetCommonDebugPanel(panel)) return;
    panel->Toggle();
    engine::LayoutNow(*panel->object);
}

void ToolsOnScreen::TurnLevelControl() {
    ROOT_LevelDebugPanel* level = nullptr;
    if (!TryGetLevelDebugPanel(level)) return;
    ROOT_CommonDebugPanel* common = nullptr;
    // The switch goes through a click on the common panel's button, which runs whatever is
    // connected to it. Without a common panel only the layout below is done.
    if (TryGetCommonDebugPanel(common) && common->TimelineDebugPanelButton())
        common->TimelineDebugPanelButton()->Click();
    engine::LayoutNow(*level->object);
}

void ToolsOnScreen::ToggleAnimationViewer() {
    if (_animationViewer)
        _animationViewer->object->IsActive() ? _animationViewer->Hide() : _animationViewer->Show();
}

void ToolsOnScreen::ToggleSceneFrame() {
    const auto* const frames = engine::Find<ROOT_FixedSizeCanvas>();
    if (frames && frames->minSceneFrame) frames->minSceneFrame->SetActive(!frames->minSceneFrame->IsActiveSelf());
}

void ToolsOnScreen::ToggleAspectCommonFrame() {
    const auto* const frames = engine::Find<ROOT_FixedSizeCanvas>();
    if (frames && frames->aspectCommonFrame) frames->aspectCommonFrame->ToggleDisplay();
}

void ToolsOnScreen::ToggleGridView() {
    if (!LevelJumps::AreDebugActionsAvailable() || !PlayedContent::Now().IsDuringContent()) return;
    // Kept before either flag changes, since both assignments need the old state. From none
    // (false, false) it goes to the story alone (true, false), then to both (true, true), then
    // back to none.
    const bool isOnlyStory = IsShowingStoryGrid && !IsShowingPathwayGrid;
    IsShowingStoryGrid = isOnlyStory || !IsShowingPathwayGrid;
    IsShowingPathwayGrid = isOnlyStory;
}

std::string ToolsOnScreen::TestPushNotification() {
    const std::string answer = "<color=red>Can't send test push notification - Services not enabled.</color>";
    Report::Log(answer);
    return answer;
}

}  // namespace Root
