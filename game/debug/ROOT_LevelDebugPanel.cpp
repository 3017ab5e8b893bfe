/*
 * Runs the sheet of tools for the content that is being played. At set-up it listens to the start
 * and finish events of gameplay and cutscenes, which decide what sub-panel is seen, and ties its
 * buttons to ROOT_DebugManager, LevelJumps and the main manager. From then on Update enables the
 * buttons only during content and keeps the name and the play button up to date. The timeline and
 * the level are looked up when needed and not kept, since they change with the content.
 */
#include "game/debug/ROOT_LevelDebugPanel.h"

#include "engine/data/Describe.h"
#include "engine/input/Key.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Widget.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/StoryOrder.h"
#include "game/debug/ButtonColor.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_TimelineDebugPanel.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

DESCRIBE(ROOT_LevelDebugPanel) {
    FIELDS(mobileBuildPanelHeight, mobileBuildSpacing, contentID, buttonsPanel, startIntroButton,
           startGameplayButton, startOutroButton, completeLevelButton, failLevelButton,
           finishLevelWithCurrentStateButton, restartLevelButton, skipToNextLevelButton, targetLevelButton,
           targetLevelText);
    FIELDS(toggleAnimationViewerButton, toggleFrameButton, toggleAspectCommonFrameButton, gridButton,
           playPauseButton, playPauseText, playText, playColor, pauseText, pauseColor, timelineControl);
}

// The level's name is not used. The parameter is there so that the method can be connected to the
// finish events as it is; callers here pass an empty string.
void ROOT_LevelDebugPanel::HideAllPanels(std::string_view) {
    for (const Ref<ROOT_DebugPanel>& panel : subPanels)
        if (panel) panel->Hide();
}

// What lies on it

void ROOT_LevelDebugPanel::InitPanels() {
    if (timelineControl) {
        timelineControl->Init();
        // Switches the object off directly, because Hide would also run OnHide for a sheet that
        // has not been shown.
        timelineControl->object->SetActive(false);
        AddSubPanel(*timelineControl);
    }
    // Init lets this run once, so each handler is connected a single time. The event manager is
    // used without a check and has to exist before the sheet is set up.
    ROOT_EventManager& events = *Managers::EventManager();
    events.GameplayStarted.Connect(this, &ROOT_LevelDebugPanel::ShowGameplayDebugPanel);
    events.CutsceneStarted.Connect(this, &ROOT_LevelDebugPanel::ShowCutsceneDebugPanel);
    events.GameplayFinished.Connect(this, &ROOT_LevelDebugPanel::HideAllPanels);
    events.CutsceneFinished.Connect(this, &ROOT_LevelDebugPanel::HideAllPanels);
}

void ROOT_LevelDebugPanel::ShowGameplayDebugPanel() {
    // Takes away the timeline sheet that a cutscene may have left. If the genre has no tools of
    // its own, no sub-panel is shown.
    HideAllPanels("");
    if (auto* const genre = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::DebugManager))
        genre->ShowDebugPanel();
}

void ROOT_LevelDebugPanel::ShowCutsceneDebugPanel() {
    HideAllPanels("");
    if (timelineControl) timelineControl->Show();
}

// Its buttons

void ROOT_LevelDebugPanel::InitButtons() {
    // Turns a pointer to a member into a click handler. The manager is fetched at the click, the
    // empty braces pass a callback that holds nothing, and the resulting routine is given to
    // Start.
    const auto start = [](Routine (ROOT_DebugManager::*way)(std::function<void()>)) {
        return [way] {
            ROOT_DebugManager& tools = *Managers::DebugManager();
            tools.Start((tools.*way)({}));
        };
    };
    const auto call = [](void (ROOT_DebugManager::*operation)()) {
        return [operation] { (*Managers::DebugManager().*operation)(); };
    };
    AddButtonWithListener(restartLevelButton, [] { Managers::MainManager()->ReplayContent(); });
    AddButtonWithListener(startIntroButton, start(&ROOT_DebugManager::GoToIntroAction));
    AddButtonWithListener(startGameplayButton, start(&ROOT_DebugManager::GoToGameplayAction));
    AddButtonWithListener(startOutroButton, start(&ROOT_DebugManager::GoToOutroAction));
    AddButtonWithListener(gridButton, call(&ROOT_DebugManager::ToggleGridView));
    // C goes into the manager's map of keys, so it pauses and plays even while this sheet is
    // hidden.
    AddButtonWithListenerAndShortcut(playPauseButton, PlayOrPause, engine::Key::C);
    AddButtonWithListener(skipToNextLevelButton, SkipToNextLevel);
    // A static function can be connected as it stands; members that need the manager go through
    // the helpers above.
    AddButtonWithListener(toggleFrameButton, &ROOT_DebugManager::ToggleSceneFrame);
    AddButtonWithListener(toggleAspectCommonFrameButton, &ROOT_DebugManager::ToggleAspectCommonFrame);
    AddButtonWithListener(toggleAnimationViewerButton, call(&ROOT_DebugManager::ToggleAnimationViewer));
    AddButtonWithListener(completeLevelButton, LevelJumps::ForceLevelFinish);
    // Without the text field there is no level to go to, so the button is neither connected nor
    // switched with the others. The name is read at the click and not now.
    if (targetLevelText) {
        AddButtonWithListener(targetLevelButton, [this] { LevelJumps::GoToTargetLevel(targetLevelText->Get()); });
        targetLevelText->ended.Connect(this,
                                       [](const std::string& level) { LevelJumps::ReturnTargetLevelName(level); });
    }
    AddButtonWithListener(failLevelButton, LevelJumps::FailCurrentLevel);
    AddButtonWithListener(finishLevelWithCurrentStateButton, LevelJumps::FinishLevelWithCurrentState);
    // InitPanels has run before this, so its sub-panels are adjusted too. A sheet added later with
    // AddSubPanel is not.
    AdjustSpacingAndScale(mobileBuildPanelHeight, mobileBuildSpacing);
}

void ROOT_LevelDebugPanel::PlayOrPause() {
    ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline();
    if (timeline) timeline->IsPaused ? timeline->Play() : timeline->Pause();
}

void ROOT_LevelDebugPanel::SkipToNextLevel() {
    // Counts from the level that is played now and asks for story levels only. An empty answer
    // leaves that level running.
    const std::string next = StoryOrder::GetNextLevel(PlayedContent::Now().LevelID, LevelTypeFlags::Story);
    if (!next.empty()) LevelJumps::LoadSpecificLevel(next);
}

void ROOT_LevelDebugPanel::AdjustSpacingAndScale(float height, float spacing) const {
    const auto adjust = [=](const Object& panel) {
        // With the fitters left on, buttons would take their height from their content and not
        // from the layout around them.
        for (const auto* const button : panel.GetAllBelow<engine::Button>())
            if (auto* const fitter = button->object->Get<engine::SizeFitter>()) fitter->fitsHeight = false;
        for (auto* const group : panel.GetAllBelow<engine::LayoutGroup>())
            if (group->axis == engine::Axis::Vertical) group->spacing = spacing;
    };
    const auto setHeight = [=](engine::Transform& panel) {
        // The width is kept: with a height of 200, a sheet of 300 by 120 becomes 300 by 200.
        // Objects without a rect are left as they are.
        if (panel.IsRect()) panel.SetSize({panel.Size().x, height});
    };
    if (buttonsPanel) {
        adjust(*buttonsPanel);
        setHeight(buttonsPanel->transform);
    }
    for (const Ref<ROOT_DebugPanel>& panel : subPanels) {
        adjust(*panel->object);
        setHeight(panel->object->transform);
    }
    if (!contentID || !buttonsPanel || !contentID->object->Parent()) return;
    engine::Transform& sign = contentID->object->Parent()->transform;
    // Puts the parent of the name one panel height from the panel's own position: with the panel
    // at y = 10 and a height of 200 it lands at y = 210. Its x does not change.
    sign.SetAnchoredPosition({sign.AnchoredPosition().x, buttonsPanel->transform.AnchoredPosition().y + height});
}

void ROOT_LevelDebugPanel::Update() {
    // The launcher is tested first, so without one the played content is not asked at all.
    const bool isPlaying = Managers::LevelLauncher() && ROOT_DebugManager::AreDebugActionsAvailable() &&
                           PlayedContent::Now().IsDuringContent();
    // Done on each update and for the sub-panels too, so an interactable state that other code
    // gives these buttons does not last.
    SetButtonsState(isPlaying);
    if (contentID) contentID->Set(isPlaying ? PlayedContent::Now().ContentID : "");
    if (isPlaying) ShowWhetherItPlays();
}

void ROOT_LevelDebugPanel::ShowWhetherItPlays() const {
    const ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline();
    if (!timeline || !playPauseText || !playPauseButton) return;
    // The button names what a click will do and not what is going on: a paused scene shows
    // playText in playColor. Without a timeline the last label stays.
    playPauseText->Set(timeline->IsPaused ? playText : pauseText);
    ChangeColor(*playPauseButton, timeline->IsPaused ? playColor : pauseColor);
}

}  // namespace Root
