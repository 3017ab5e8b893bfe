#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/Widget.h"
#include "game/Forward.h"
#include "game/core/DebugReports.h"

namespace engine {
class Canvas;
class Text;
class Toggle;
}  // namespace engine

namespace Root {

class DebugLogPopupSettings;

/// Lists the errors and warnings of this run over the game, the same ones in one line, and opens by itself when an
/// error comes. The checkboxes choose what is seen, and are remembered. From here tables are read again: those of
/// the scene that plays, else all.
///
/// When the game can't start with its tables, it holds the start until they are mended.
class ROOT_DebugLogPopup : public Component {
    DESCRIBED(ROOT_DebugLogPopup, Component)
public:
    static constexpr const char* NO_LOGS_MESSAGE = "There is nothing to look at.";
    static constexpr const char* NO_LOGS_FOR_FILTERS_MESSAGE =
        "There are only hidden logs. Change filters to check them";
    static constexpr const char* RETRIES_LABEL_TEXT = "Retries: ";
    static constexpr std::size_t MAX_LOGS_COUNT_PER_TEXT_BLOCK = 100;

    struct Log {
        std::string Time;  ///< "hh:mm:ss"
        std::string Msg;
        LogSeverity Type;
        LogCategory Category;
        Root::ShowingCondition ShowingCondition;
        int count = 1;

        std::string CountRepresentation() const;
        std::string ToString() const;
    };

    Ref<DebugLogPopupSettings> debugLogSettings;

    bool IsOpened() const { return _isOpened; }
    void AddLog(const std::string& message, LogSeverity type, LogCategory category, ShowingCondition condition);
    /// By itself only where the settings and the state of the work on this place allow it.
    void Open(ShowingCondition condition, bool forcedOpen);
    void Close();
    void ClearLogs();
    /// Until the test passes. The work reads the tables again.
    Routine ShowCriticalErrorBlocker(std::function<bool()> testToPass, std::function<Routine()> work);

    void Started() override;

private:
    using Setting = bool DebugLogPopupSettings::*;

    void BindCheckboxes();
    void SetPopupFromSavedSettings();
    void OnCheckboxToggle(bool isOn, Setting setting);
    void OnReloadSheetsButtonClicked();
    void SetUpByGameState();
    void SetReloadable(bool isReloadable);
    void Show();

    void UpdateLogs();
    std::vector<std::string> GetLogsToShow() const;
    void ShowLogsInTextBlocks(const std::vector<std::string>& lines);
    bool CanPassFilters(LogCategory category, LogSeverity type) const;
    bool IsShowingConditionMet(ShowingCondition condition) const;

    void SwitchPopupCriticalMode(bool on);
    Routine OnCriticalErrorReloadClick(std::function<bool()> testToPass, std::function<Routine()> work);

    Ref<engine::Text> textBlock;
    Ref<engine::Text> reloadingAttemptsText;
    Ref<engine::Button> reloadSheetsButton;
    Ref<engine::Button> clearLogsButton;
    Ref<engine::Button> documentationButton;  ///< for a project that has a page for its builders
    std::string documentationUrl;
    Ref<engine::Button> closeButton;
    Ref<engine::Toggle> showSheetsLogsToggle;
    Ref<engine::Toggle> showCodeLogsToggle;
    Ref<engine::Toggle> showInspectorLogsToggle;
    Ref<engine::Toggle> showOtherLogsToggle;
    Ref<engine::Toggle> showWarningsToggle;
    Ref<engine::Toggle> workingModeToggle;  ///< hides what is wrong in unfinished places
    // Of the button that reads the tables again
    engine::WidgetColors normalSkin;
    engine::WidgetColors unseenErrorSkin;

    std::vector<Log> _allLogs;
    std::vector<Ref<engine::Text>> _logsTextBlocks;
    Ref<engine::Canvas> _canvas;
    bool _isOpened = false;
    bool _hasPausedLevel = false;
    bool _isDuringCriticalError = false;
    int _criticalErrorSolvingAttempts = 0;
};

}  // namespace Root
