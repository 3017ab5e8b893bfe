// ROOT_DebugLogPopup: the list.
#include <ctime>

#include <fmt/ranges.h>

#include "engine/base/Enum.h"
#include "engine/base/Text.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/data/DebugLogConfig.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/StoryOrder.h"
#include "game/debug/ROOT_DebugLogPopup.h"

namespace Root {
namespace {

// The hours run from 01 to 12 without a mark for the half of the day: 15:04:05 gives "03:04:05".
// These eight characters and the end mark fit the buffer.
std::string TimeNow() {
    const std::time_t now = std::time(nullptr);
    std::tm fields{};
    char text[16] = "";
    std::strftime(text, sizeof text, "%I:%M:%S", localtime_r(&now, &fields));
    return text;
}

}  // namespace

// A single log shows no number; three alike show a red [3].
std::string ROOT_DebugLogPopup::Log::CountRepresentation() const {
    return count < 2 ? "" : engine::Format("<color=red> [{0}] </color>", count);
}

std::string ROOT_DebugLogPopup::Log::ToString() const {
    return engine::Format("[{0}] | {1} | {2} {3}", Time, engine::NameOf(Type), Msg, CountRepresentation());
}

// Each log is kept, even if hidden or repeated, so that a change of filters can bring it back. A
// closed popup is not redrawn here, as Show does it on opening.
void ROOT_DebugLogPopup::AddLog(const std::string& message, LogSeverity type, LogCategory category,
                                Root::ShowingCondition condition) {
    _allLogs.push_back({TimeNow(), message, type, category, condition});
    if (_isOpened) UpdateLogs();
}

void ROOT_DebugLogPopup::ClearLogs() {
    _allLogs.clear();
    UpdateLogs();
}

void ROOT_DebugLogPopup::UpdateLogs() {
    // All blocks are emptied first, since the new list may fill fewer of them than the last one.
    for (const Ref<engine::Text>& block : _logsTextBlocks) block->Set("");
    if (_allLogs.empty()) return textBlock->Set(NO_LOGS_MESSAGE);
    const std::vector<std::string> lines = GetLogsToShow();
    lines.empty() ? textBlock->Set(NO_LOGS_FOR_FILTERS_MESSAGE) : ShowLogsInTextBlocks(lines);
}

/// Of those that say the same, only the latest, with their number.
std::vector<std::string> ROOT_DebugLogPopup::GetLogsToShow() const {
    OrderedMap<std::string, Log> latest;
    for (const Log& log : _allLogs) {
        // The message alone is the key. Logs with the same text but another severity or category
        // share a line, which takes these from the latest.
        Log& line = latest[log.Msg];
        // The count is worked out before the copy, which would set it back to 1. A new entry has
        // an empty message and starts at 1; the third log alike makes it 3.
        const int count = line.Msg.empty() ? 1 : line.count + 1;
        line = log;
        line.count = count;
    }
    std::vector<std::string> lines;
    // Filtered after counting, so the latest log decides whether the line is seen, and the number
    // includes earlier ones.
    for (const auto& [message, log] : latest)
        if (CanPassFilters(log.Category, log.Type) && IsShowingConditionMet(log.ShowingCondition))
            lines.push_back(log.ToString());
    return lines;
}

/// Long texts are laid out slowly: a new line then costs only its own block.
void ROOT_DebugLogPopup::ShowLogsInTextBlocks(const std::vector<std::string>& lines) {
    // Both divisions round up: 250 lines need 3 blocks with a share of 84, which gives 84, 84 and
    // 82 lines. The list must not be empty, or the second would divide by zero; UpdateLogs sees to
    // that.
    const std::size_t blocks = (lines.size() + MAX_LOGS_COUNT_PER_TEXT_BLOCK - 1) / MAX_LOGS_COUNT_PER_TEXT_BLOCK;
    const std::size_t share = (lines.size() + blocks - 1) / blocks;
    // Blocks are added but not removed here; spare ones stay blank until a longer list needs them.
    while (_logsTextBlocks.size() < blocks)
        _logsTextBlocks.emplace_back(&engine::Copy(*textBlock, textBlock->object->Parent()));
    for (std::size_t i = 0; i < blocks; ++i) {
        const auto first = lines.begin() + static_cast<std::ptrdiff_t>(i * share);
        // The last block may be shorter than the share.
        const auto last = lines.begin() + static_cast<std::ptrdiff_t>(std::min((i + 1) * share, lines.size()));
        _logsTextBlocks[i]->Set(fmt::format("{}", fmt::join(first, last, "\n")));
    }
}

// A warning has to pass twice, by its category and by the checkbox for warnings. A category
// outside the table is not held back by it.
bool ROOT_DebugLogPopup::CanPassFilters(LogCategory category, LogSeverity type) const {
    const std::pair<LogCategory, Ref<engine::Toggle>> checkboxes[] = {
        {LogCategory::Sheets, showSheetsLogsToggle},
        {LogCategory::Inspector, showInspectorLogsToggle},
        {LogCategory::Code, showCodeLogsToggle},
        {LogCategory::Other, showOtherLogsToggle}};
    for (const auto& [kind, checkbox] : checkboxes)
        if (kind == category && !checkbox->IsOn()) return false;
    return type != LogSeverity::Warning || showWarningsToggle->IsOn();
}

bool ROOT_DebugLogPopup::IsShowingConditionMet(Root::ShowingCondition condition) const {
    const ROOT_ConfigManager* const configs = Managers::ConfigManager();
    const DebugLogConfig* const config = configs ? configs->DebugLogConfig.Get() : nullptr;
    // Without a config nothing is known to be unfinished, so nothing is hidden.
    if (!config) return true;
    switch (condition) {
        case ShowingCondition::AlwaysShow: return true;
        case ShowingCondition::ShowIfProjectIsFinished:
            return config->showLogsForCompletedProject || !workingModeToggle->IsOn();
        case ShowingCondition::ShowIfCurrentLocationIsFinished: {
            const std::string place = StoryOrder::GetLocationNameFromLevelName(PlayedContent::Now().LevelID);
            // A place missing from the table counts as unfinished, so its logs are seen only with
            // working mode off.
            const bool* const isFinished = config->locationsCompletionStatus.Find(place);
            return (isFinished && *isFinished) || !workingModeToggle->IsOn();
        }
    }
    return false;
}

}  // namespace Root
