// ROOT_DebugManager: its keys, the three fingers, and what they switch.
#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/input/Input.h"
#include "engine/scene/Search.h"
#include "engine/ui/Layout.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/genre/IBoardManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/debug/AnimationViewer.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugLogPopup.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/ui/ROOT_FixedSizeCanvas.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

using engine::Key;

// Fills the map that RunShortcuts reads. Panels add keys to the same map through
// AddButtonWithListenerAndShortcut, as the level panel does with C, so a new key must be free in
// both places.
void ROOT_DebugManager::RegisterShortcuts() {
    const auto setPace = [](float pace) { Managers::TimeManager()->TimeScaleDebugSet(pace); };
    const auto multiplyPace = [](float by) { Managers::TimeManager()->TimeScaleDebugMultiply(by); };
    AddDebugShortcut(Key::F8, ToggleSceneFrame);
    AddDebugShortcut(Key::F9, [=] { setPace(0); });
    AddDebugShortcut(Key::F10, [=] { multiplyPace(0.5F); });
    AddDebugShortcut(Key::F11, [=] { setPace(1); });
    AddDebugShortcut(Key::F12, [=] { multiplyPace(2); });
    AddDebugShortcut(Key::T, [this] { TurnLevelControl(); });
    AddDebugShortcut(Key::D, [this] { TurnDebugControl(); });
    AddDebugShortcut(Key::BackQuote, [this] { ToggleDebugLogPopup(); });
    AddDebugShortcut(Key::V, [this] { ToggleAnimationViewer(); });
    AddDebugShortcut(Key::K, ToggleAspectCommonFrame);
    AddDebugShortcut(Key::G, [this] { ToggleGridView(); });
    // The call only hands back a Routine, which has to be given to Start to run beside the game.
    AddDebugShortcut(Key::M, [this] { Start(ReloadMainSheets()); });
    AddDebugShortcut(Key::N, [] {
        // The board is looked up at the moment of the press, because it belongs to the genre that
        // is current then. Without a board, or with one that has no borders, the key does nothing.
        const auto* const board = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::BoardManager);
        if (board && board->BoardBordersController()) board->BoardBordersController()->ToggleBordersImage();
    });
    AddDebugShortcut(Key::Digit0, [this] { FailCurrentLevel(); });
    AddDebugShortcut(Key::Digit9, [this] { FinishLevelWithCurrentState(); });
    AddDebugShortcut(Key::F, [this] { ForceLevelFinish(); });
    AddDebugShortcut(Key::I, [this] { Start(GoToIntroAction({})); });
    AddDebugShortcut(Key::P, [this] { Start(GoToGameplayAction({})); });
    AddDebugShortcut(Key::O, [this] { Start(GoToOutroAction({})); });
    AddDebugShortcut(Key::R, [this] { ReloadCurrentState(false, false); });
}

void ROOT_DebugManager::AddDebugShortcut(Key key, std::function<void()> action) {
    // The first action of a key stays. A panel that asked for D after RegisterShortcuts would get
    // the error, and D would go on switching the common tools.
    if (_debugShortcuts.Contains(key))
        return CodeError(std::string(engine::NameOf(key)) + " key is already registered to another action!");
    _debugShortcuts[key] = std::move(action);
}

/// While something loads there is nothing to command; with Control, keys belong to the genres; and the animation
/// viewer leaves only the key that closes it.
void ROOT_DebugManager::RunShortcuts() const {
    // Letters typed into a text field, such as the name of a target level, would otherwise be
    // taken as commands too.
    if (_debugShortcuts.IsEmpty() || engine::Input::IsWriting() || engine::Input::Of(Key::Control).isHeld ||
        !AreDebugActionsAvailable())
        return;
    // Read once before the loop, so keys that go down together with V are judged by the state
    // before V has acted.
    const bool isViewerShown = _animationViewer && _animationViewer->object->IsActive();
    // The loop walks a copy, because an action may lead to AddDebugShortcut and so change the map
    // under the iteration. A key added that way counts from the next call on.
    const auto shortcuts = _debugShortcuts;
    for (const auto& [key, action] : shortcuts)
        if (engine::Input::Of(key).wentDown && (!isViewerShown || key == Key::V)) action();
}

/// Phones have no keys: three fingers show the common tools.
void ROOT_DebugManager::WatchFingers() {
    constexpr int fingers = 3;
    const auto touches = static_cast<int>(
        std::ranges::count_if(engine::Input::Pointers(), [](const auto& pointer) { return pointer.press.isHeld; }));
    // Reacts to the change to exactly three and not to three being held. Counts of 2, 3, 3, 3
    // switch the tools once; 3, 4, 3 after an empty screen switches them twice, since the return
    // from four is a new change.
    if (touches == fingers && _previousTouchCount != fingers) TurnDebugControl();
    _previousTouchCount = touches;
}

// What they switch

void ROOT_DebugManager::TurnDebugControl() {
    ROOT_CommonDebugPanel* panel = nullptr;
    if (!TryGetCommonDebugPanel(panel)) return;
    panel->Toggle();
    // Comes after Toggle, so that the layout is worked out for the state that the panel has now.
    engine::LayoutNow(*panel->object);
}

// Does not switch the level panel itself: it clicks the button on the common panel, so that key
// and button take the same way. Without that button only the layout is done again.
void ROOT_DebugManager::TurnLevelControl() {
    ROOT_LevelDebugPanel* level = nullptr;
    if (!TryGetLevelDebugPanel(level)) return;
    ROOT_CommonDebugPanel* common = nullptr;
    if (TryGetCommonDebugPanel(common) && common->TimelineDebugPanelButton())
        common->TimelineDebugPanelButton()->Click();
    engine::LayoutNow(*level->object);
}

void ROOT_DebugManager::ToggleDebugLogPopup() {
    // The mode is tested before the state of the popup, so outside debug mode this neither opens
    // nor closes it.
    if (!CONSTANTS::IF_DEBUG_MODE() || !_debugLogPopup) return;
    _debugLogPopup->IsOpened() ? _debugLogPopup->Close() : _debugLogPopup->Open(ShowingCondition::AlwaysShow, true);
}

void ROOT_DebugManager::ToggleAnimationViewer() {
    if (_animationViewer)
        _animationViewer->object->IsActive() ? _animationViewer->Hide() : _animationViewer->Show();
}

void ROOT_DebugManager::ToggleSceneFrame() {
    // Searched for on each call and not kept, so that no reference to the canvas of an earlier
    // scene is needed. Without a canvas or a frame nothing happens.
    const auto* const frames = engine::Find<ROOT_FixedSizeCanvas>();
    if (frames && frames->minSceneFrame) frames->minSceneFrame->SetActive(!frames->minSceneFrame->IsActiveSelf());
}

void ROOT_DebugManager::ToggleAspectCommonFrame() {
    const auto* const frames = engine::Find<ROOT_FixedSizeCanvas>();
    if (frames && frames->aspectCommonFrame) frames->aspectCommonFrame->ToggleDisplay();
}

void ROOT_DebugManager::ToggleGridView() {
    if (!AreDebugActionsAvailable() || !PlayedContent::Now().IsDuringContent()) return;
    // Each press goes one step round: neither grid, the story grid, both, neither. From story
    // alone this is true, so both flags become true; from both it is false, and both become false.
    // Pathway alone also leads to neither. It has to be worked out first, because the next line
    // overwrites a flag that it reads.
    const bool isOnlyStory = IsShowingStoryGrid && !IsShowingPathwayGrid;
    IsShowingStoryGrid = isOnlyStory || !IsShowingPathwayGrid;
    IsShowingPathwayGrid = isOnlyStory;
}

std::string ROOT_DebugManager::TestPushNotification() {
    const std::string answer = "<color=red>Can't send test push notification - Services not enabled.</color>";
    Log(answer);
    return answer;
}

}  // namespace Root
