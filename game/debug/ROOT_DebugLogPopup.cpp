/*
 * Runs the window of the log list: it wires the buttons and checkboxes, opens and closes the
 * window, and holds a level meanwhile. Three flags carry the state. _isOpened stops a second
 * opening, _hasPausedLevel remembers a pause that Close has to undo, and _isDuringCriticalError
 * makes Close refuse while the start is blocked. The reload button has two handlers that take
 * turns, one for ordinary use and one for the blocker. What is listed is worked out anew by
 * UpdateLogs whenever the window is shown or a checkbox changes.
 */
#include "game/debug/ROOT_DebugLogPopup.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/data/DebugLogConfig.h"
#include "game/data/DebugLogPopupSettings.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/GameCutsceneState.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"

namespace Root {

DESCRIBE(ROOT_DebugLogPopup) {
    NEEDS(textBlock, reloadingAttemptsText, reloadSheetsButton, clearLogsButton, closeButton);
    NEEDS(showSheetsLogsToggle, showCodeLogsToggle, showInspectorLogsToggle, showOtherLogsToggle,
          showWarningsToggle, workingModeToggle);
    FIELDS(debugLogSettings, documentationButton, documentationUrl, normalSkin, unseenErrorSkin);
}

void ROOT_DebugLogPopup::Started() {
    _canvas = object->Get<engine::Canvas>();
    // The template is itself the first block; more are copied from it when the list grows.
    _logsTextBlocks = {textBlock};
    BindCheckboxes();
    if (documentationButton)
        documentationButton->clicked.Connect(this, [this] { engine::App::OpenAddress(documentationUrl); });
    closeButton->clicked.Connect(this, &ROOT_DebugLogPopup::Close);
    clearLogsButton->clicked.Connect(this, &ROOT_DebugLogPopup::ClearLogs);
    reloadSheetsButton->clicked.Connect(this, &ROOT_DebugLogPopup::OnReloadSheetsButtonClicked);
    Managers::EventManager()->MainGameStateInit.Connect(this, &ROOT_DebugLogPopup::SetUpByGameState);
    Managers::DebugManager()->ConnectDebugLogPopup(this);
    SetPopupFromSavedSettings();
    reloadingAttemptsText->object->SetActive(false);
    // Show may have run before _canvas was known, and a popup opened that way stays visible. Only
    // the canvas is switched off, not the object.
    if (!_isOpened && _canvas) _canvas->SetEnabled(false);
}

// Without settings the checkboxes still filter the list; their state is just not remembered.
void ROOT_DebugLogPopup::BindCheckboxes() {
    if (!debugLogSettings)
        AddLog(object->Name() + " has missing reference to the debugLogPopupSettings", LogSeverity::Warning,
               LogCategory::Inspector, ShowingCondition::AlwaysShow);
    using Settings = DebugLogPopupSettings;
    // A pointer to the member stands for each setting, so that one handler serves all checkboxes.
    const std::pair<Ref<engine::Toggle>, Setting> checkboxes[] = {
        {showSheetsLogsToggle, &Settings::showSheetLogs},        {showCodeLogsToggle, &Settings::showCodeLogs},
        {showInspectorLogsToggle, &Settings::showInspectorLogs}, {showOtherLogsToggle, &Settings::showOtherLogs},
        {showWarningsToggle, &Settings::showWarnings},           {workingModeToggle, &Settings::workingMode}};
    // The setting is captured by value, as the table is gone when the function returns.
    for (const auto& [checkbox, setting] : checkboxes)
        checkbox->changed.Connect(this, [this, setting](bool isOn) { OnCheckboxToggle(isOn, setting); });
}

// Set quietly, or each checkbox would run OnCheckboxToggle and save what has just been loaded.
void ROOT_DebugLogPopup::SetPopupFromSavedSettings() {
    if (!debugLogSettings) return;
    debugLogSettings->Load();
    showSheetsLogsToggle->SetQuietly(debugLogSettings->showSheetLogs);
    showCodeLogsToggle->SetQuietly(debugLogSettings->showCodeLogs);
    showInspectorLogsToggle->SetQuietly(debugLogSettings->showInspectorLogs);
    showOtherLogsToggle->SetQuietly(debugLogSettings->showOtherLogs);
    showWarningsToggle->SetQuietly(debugLogSettings->showWarnings);
    workingModeToggle->SetQuietly(debugLogSettings->workingMode);
}

void ROOT_DebugLogPopup::OnCheckboxToggle(bool isOn, Setting setting) {
    // Comes before the test for settings because the filters read the checkboxes themselves.
    UpdateLogs();
    if (!debugLogSettings) return;
    // Get() is needed because ->* does not go through the overloaded -> of Ref.
    debugLogSettings.Get()->*setting = isOn;
    debugLogSettings->Save(false);
}

// Opening and closing

void ROOT_DebugLogPopup::Open(ShowingCondition condition, bool forcedOpen) {
    // Leaving when already open also protects _hasPausedLevel: a second run would find the level
    // paused and forget that this popup did it.
    if (!CONSTANTS::IF_DEBUG_MODE() || _isOpened || !IsShowingConditionMet(condition)) return;
    // The disabled setting stops even a forced opening, while the one for errors stops only those
    // that are not forced.
    if (debugLogSettings &&
        (debugLogSettings->debugLogPopupDisabled || (!debugLogSettings->showDebugLogPopupOnError && !forcedOpen)))
        return;
    SetUpByGameState();
    const bool isPlaying = Managers::LevelLauncher() && Managers::LevelLauncher()->IsPlayingGameplay();
    // A level that was paused before is not counted, so Close leaves it paused.
    _hasPausedLevel = isPlaying && !Managers::TimeManager()->IsPaused;
    // The argument tells whether the game goes on: false holds it, and Close passes true.
    if (_hasPausedLevel) Mechanics::ILevelManager::Now()->PauseGame(false);
    Show();
}

void ROOT_DebugLogPopup::Show() {
    _isOpened = true;
    if (_canvas) _canvas->SetEnabled(true);
    UpdateLogs();
}

/// A level goes on that waited for this, or whatever has come after it. One that a popup holds up goes on with
/// that.
void ROOT_DebugLogPopup::Close() {
    // While the start is blocked, only a passed test may end it.
    if (_isDuringCriticalError) return;
    auto* const level = Mechanics::ILevelManager::Now();
    // The flag is cleared as it is read, so a second Close does not resume anything. If the level
    // has gone meanwhile, the time manager is told instead.
    if (std::exchange(_hasPausedLevel, false))
        level ? level->PauseGame(true) : Managers::TimeManager()->TimeScalePopup(false);
    if (_canvas) _canvas->SetEnabled(false);
    _isOpened = false;
}

/// Between two screens nothing is read again.
void ROOT_DebugLogPopup::SetUpByGameState() {
    const ROOT_MainManager* const game = Managers::MainManager();
    // Too early there is no state to ask, and during a critical error the reload button must stay
    // usable.
    if (!game || !game->ManagersLoaded || _isDuringCriticalError) return;
    const DebugLogConfig* const config = Managers::ConfigManager()->DebugLogConfig;
    // For a completed project, working mode is switched off so that it hides nothing. This is done
    // quietly and leaves the saved setting alone.
    if (config && config->showLogsForCompletedProject) {
        workingModeToggle->SetQuietly(false);
        if (workingModeToggle->label) workingModeToggle->label->color = {1, 0, 0, 1};
    }
    // A cast of a null state gives null, so an empty stack counts as no cutscene.
    SetReloadable(!game->StateManager->DuringSetOrPush && !game->IsLoadingScene &&
                  !dynamic_cast<const GameCutsceneState*>(game->StateManager->Peek()));
}

void ROOT_DebugLogPopup::SetReloadable(bool isReloadable) {
    reloadSheetsButton->SetInteractable(isReloadable);
    reloadSheetsButton->colors = isReloadable ? normalSkin : unseenErrorSkin;
}

void ROOT_DebugLogPopup::OnReloadSheetsButtonClicked() {
    // Closed first, so that a level held by the popup goes on before anything is reloaded.
    Close();
    ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline();
    if (PlayedContent::Now().IsDuringContent() && timeline)
        Managers::DebugManager()->Reload(timeline, 0, true, false);
    else
        Start(Managers::DebugManager()->ReloadMainSheets());
    UpdateLogs();
}

// A start that has to wait

Routine ROOT_DebugLogPopup::ShowCriticalErrorBlocker(std::function<bool()> testToPass,
                                                     std::function<Routine()> work) {
    // Set before Show, so that from the first moment the window can't be closed.
    _isDuringCriticalError = true;
    _criticalErrorSolvingAttempts = 0;
    SwitchPopupCriticalMode(true);
    // Otherwise one click would start both the ordinary reload and the retry.
    reloadSheetsButton->clicked.DisconnectAll();
    reloadSheetsButton->clicked.Connect(
        this, [this, testToPass, work] { Start(OnCriticalErrorReloadClick(testToPass, work)); });
    Show();  // whatever the settings say: nobody would see why nothing goes on
    // The wait ends when a retry clears the flag in OnCriticalErrorReloadClick.
    co_await Until([this] { return !_isDuringCriticalError; });
}

// Both functions are taken by value: the coroutine keeps its own copies, which outlast the handler
// that started it.
Routine ROOT_DebugLogPopup::OnCriticalErrorReloadClick(std::function<bool()> testToPass,
                                                       std::function<Routine()> work) {
    ClearLogs();
    if (work) co_await work();
    // An empty test counts as passed. After a failed one the handler stays connected, and the
    // label goes from "Retries: 0" to "Retries: 1".
    if (testToPass && !testToPass()) {
        ++_criticalErrorSolvingAttempts;
        SwitchPopupCriticalMode(true);
        UpdateLogs();
        co_return;
    }
    // Must come before Close, which returns at once while this is set.
    _isDuringCriticalError = false;
    Close();
    reloadSheetsButton->clicked.DisconnectAll();
    reloadSheetsButton->clicked.Connect(this, &ROOT_DebugLogPopup::OnReloadSheetsButtonClicked);
    SwitchPopupCriticalMode(false);
}

// The ways to close the window, empty the list or hide warnings disappear while the start is
// blocked.
void ROOT_DebugLogPopup::SwitchPopupCriticalMode(bool on) {
    reloadingAttemptsText->object->SetActive(on);
    reloadingAttemptsText->Set(RETRIES_LABEL_TEXT + std::to_string(_criticalErrorSolvingAttempts));
    reloadSheetsButton->SetInteractable(true);
    reloadSheetsButton->colors = on ? unseenErrorSkin : normalSkin;
    clearLogsButton->object->SetActive(!on);
    closeButton->object->SetActive(!on);
    showWarningsToggle->object->SetActive(!on);
}

}  // namespace Root
