#include "game/timeline/ROOT_Timeline.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IIngameMenu.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/BaseTimeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/TimelineEventFactory.h"
#include "game/timeline/events/TimelineEvent.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

constexpr float initialFadeInDuration = 0.5F;
constexpr const char* startLevel = "START_LEVEL";
constexpr const char* startScene = "START_SCENE";
constexpr const char* endScene = "END_SCENE";

auto FindRow(std::vector<TimelineSheetData>& rows, std::string_view name) {
    return std::ranges::find(rows, name, &TimelineSheetData::EventName);
}

}  // namespace

DESCRIBE(ROOT_Timeline) {
    FIELDS(type, Started, Finished, IsPaused, CurrentEventIndex, CurrentStepNumber, StepsCount, SpawnedActors);
}

ROOT_Timeline::ROOT_Timeline() = default;
ROOT_Timeline::~ROOT_Timeline() = default;

// Made for a script

ROOT_Timeline::Builder::Builder(Object* object)
    : _timeline(object ? Managers::LevelLauncher()->AddTimeline(object) : nullptr) {}
ROOT_Timeline::Builder& ROOT_Timeline::Builder::OfType(TimelineType type) {
    if (_timeline) _timeline->type = type;
    return *this;
}
ROOT_Timeline::Builder& ROOT_Timeline::Builder::AsSkipped() {
    if (_timeline) _timeline->_isSkipped = true;
    return *this;
}
ROOT_Timeline::Builder& ROOT_Timeline::Builder::PopulateFrom(Sheet sheet) {
    _sheet = std::move(sheet);
    return *this;
}
ROOT_Timeline::Builder& ROOT_Timeline::Builder::AttachGameplayTimeline(Mechanics::BaseTimeline* timeline) {
    if (_timeline) _timeline->_gameplayTimeline = timeline;
    return OfType(TimelineType::Gameplay);
}
ROOT_Timeline* ROOT_Timeline::Builder::Collect() {
    if (_timeline) _timeline->Init(_sheet);
    return _timeline;
}

void ROOT_Timeline::Init(Sheet sheet) {
    if (!sheet) return;
    PreprocessSheet(std::move(sheet));
    _breaks.clear();
    CreateBlocks();
    CurrentEventIndex = 0;
    _timelineWholeTime = CalculateWholeTime();
    CurrentStepNumber = 1;
    _lastSkippedStep = 0;
    StepsCount = static_cast<int>(_breaks.size()) + 1;
    Init();
}

void ROOT_Timeline::PreprocessSheet(Sheet sheet) {
    _sheetOriginal = std::move(sheet);
    ValidateStartAndEndEventsCounts();
    const bool trimsEnd = PlayedContent::Now().FromCutscenesViewer && !_isSkipped;
    _sheetWorkingCopy = _sheetOriginal->Clone(trimsEnd);
    PrepareTimelineStart();
    if (!IsGameplay()) PrepareTimelineEnd();
}

void ROOT_Timeline::ValidateStartAndEndEventsCounts() const {
    const auto check = [this](std::string_view name, bool isAllowed) {
        const auto count = std::ranges::count(_sheetOriginal->Rows, name, &TimelineSheetData::EventName);
        if (count <= (isAllowed ? 1 : 0)) return;
        LogTimelineError(engine::Format("Multiple {0} events! Number of those must be less or equal to {1}!", name,
                                        isAllowed ? 1 : 0));
    };
    check(startLevel, IsGameplay());
    check(startScene, !IsGameplay());
    check(endScene, !IsGameplay());
}

void ROOT_Timeline::PrepareTimelineStart() {
    auto& rows = _sheetWorkingCopy->Rows;
    const auto insert = [&](TimelineSheetData row) {
        rows.insert(rows.begin(), std::move(row));
        _rowsInFront = 1;
    };
    _rowsInFront = 0;
    const auto start = FindRow(rows, IsGameplay() ? startLevel : startScene);
    const bool isThere = start != rows.end();
    if (IsGameplay()) {
        if (!isThere) insert({.ev = startLevel});
    } else if (_sheetWorkingCopy->WithContent() && (!isThere || start != rows.begin())) {
        // The view stays dark until the scene starts.
        const float duration = isThere ? start->duration : initialFadeInDuration;
        insert({.ev = isThere ? "FADEOUT" : startScene, .duration = duration});
    }
}

void ROOT_Timeline::PrepareTimelineEnd() {
    auto& rows = _sheetWorkingCopy->Rows;
    const auto end = FindRow(rows, endScene);
    if (end == rows.end()) return;
    if (end + 1 == rows.end()) {
        rows.pop_back();
        return;
    }
    const auto* const menu = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::IngameMenu);
    const bool opensItself = menu && menu->HandlesFadeInOnStart();
    if (const float duration = end->duration; !opensItself) rows.push_back({.ev = "FADEIN", .duration = duration});
}

void ROOT_Timeline::CreateBlocks() {
    DropEvents();
    TimelineEventFactory factory(*this);
    auto& rows = _sheetWorkingCopy->Rows;
    for (int row = 0; row < static_cast<int>(rows.size()); ++row) {
        CurrentEventIndex = row;
        bool startsBlock = false;
        TimelineEvent* const made = factory.CreateEvent(rows[static_cast<std::size_t>(row)], row, startsBlock);
        if (!made) continue;
        if (startsBlock || _blocks.empty()) _blocks.emplace_back();
        _blocks.back().events.emplace_back(made);
    }
    for (Block& block : _blocks)
        for (const Ref<TimelineEvent>& event : block.events) event->ConnectToBlock(block);
}

float ROOT_Timeline::WholeTime() {
    if (_timelineWholeTime < 0) _timelineWholeTime = CalculateWholeTime();
    return _timelineWholeTime;
}

/// The delays up to each order, and what is said of the clock. A tutorial doesn't count.
float ROOT_Timeline::CalculateWholeTime() {
    if (!_sheetWorkingCopy) return 0;
    float total = 0;
    float pending = 0;
    int tutorialStart = 0;
    const auto& rows = _sheetWorkingCopy->Rows;
    for (int i = 0; i < static_cast<int>(rows.size()); ++i) {
        const TimelineSheetData& row = rows[static_cast<std::size_t>(i)];
        const std::string_view name = row.EventName();
        const std::string argument = row.args.empty() ? "" : row.args.front();
        const bool isExcluded = i >= tutorialStart && i < _tutorialEndIndex;
        if (const auto count = engine::text::ToInteger(argument); name == "TUTORIAL" && count) {
            _tutorialEndIndex = i - 1 + static_cast<int>(*count);
            tutorialStart = i;
        }
        if (name == "CLOCK_TIME") total += engine::text::ToFloat(argument).value_or(0);
        if (!isExcluded) pending += row.delay;
        const bool isEnd = _gameplayTimeline && _gameplayTimeline->IsEndingEvent(row);
        if (isEnd || (name == "ORDER" && !isExcluded)) total += std::exchange(pending, 0.0F);
        if (isEnd) break;
    }
    return total;
}

// The frame

/// Anything may happen in between, also that the script is cleared.
template <class Operation>
void ROOT_Timeline::ForEachEvent(Operation operation) {
    for (std::size_t i = 0; i < _events.size(); ++i) ((*_events[i]).*operation)();
}

void ROOT_Timeline::Update() {
    _droppedEvents.clear();
    if (!IsPaused) ForEachEvent(&TimelineEvent::OnUpdate);
}

void ROOT_Timeline::LateUpdate() {
    if (IsPaused) return;
    ForEachEvent(&TimelineEvent::OnLateUpdate);
    Block* const block = CurrentBlock();
    if (!Started || Finished || (!block && !IsCutscene())) return;
    if (!block) return FinishTimeline();  // it has only BREAK rows
    _blockTimer += engine::Time::Delta();
    if (!block->AllStarted()) return PlayCurrentBlock(*block);
    const bool isLast = _currentBlockIterator >= BlocksCount() - 1;
    if (isLast || !block->PlayNextBlock) return OnBlocksPlayed(*block);
    if (block->Finished()) PlayNextBlock();
}

/// Each event counts its delay from the one before it, and the first from the beginning of the block.
void ROOT_Timeline::PlayCurrentBlock(Block& block) {
    const auto events = block.events;  // one of them may clear the script
    for (const Ref<TimelineEvent>& event : events) {
        if (!event || event->Started) continue;
        if (_blockTimer < event->Delay || !CanTryToPlayNextEvent()) return;
        CurrentEventIndex = event->SourceRow;
        _blockTimer = 0;
        event->TryPlaying();
        if (!event) return;
        ManageBrakes();
        UpdateTutorialSetup(*event);
    }
}

void ROOT_Timeline::PlayNextBlock() {
    _currentBlockIterator = std::min(_currentBlockIterator + 1, BlocksCount());
    _blockTimer = 0;
    _levelEventsFinished = false;
}

void ROOT_Timeline::OnBlocksPlayed(Block& block) {
    const bool isGenreDone = !_gameplayTimeline || _gameplayTimeline->Finished();
    if (block.Finished() && !AllEventsFinished) {
        AllEventsFinished = true;
        if (_gameplayTimeline) _gameplayTimeline->OnAllEventsFinished();
    } else if (block.Finished() && isGenreDone) {
        if (!IsGameplay()) return FinishTimeline();
        if (_gameplayTimeline) _gameplayTimeline->OnFinish();
        if (std::exchange(_levelEventsFinished, true)) return;
        if (ROOT_EventManager* const events = Managers::EventManager()) events->OnAllEventsFinished();
        OnLateUpdateEndLevel();
    } else if (!isGenreDone && CONSTANTS::IF_DEBUG_MODE()) {
        _gameplayTimeline->NotFinished();
    }
}

/// Steps that lie behind are done.
void ROOT_Timeline::ManageBrakes() {
    while (!_breaks.empty() && CurrentEventIndex >= _breaks.front()) {
        ++CurrentStepNumber;
        _breaks.erase(_breaks.begin());
    }
}

/// While the player is asked whether to see the tutorial, and while it is shown, the level's clock stands still. It
/// is over with its last row, or with the one behind it if that has no event.
void ROOT_Timeline::UpdateTutorialSetup(const TimelineEvent& started) {
    if (&started == _tutorialEvent) return SetTutorialBlocked(!started.Finished);
    const auto* const level = Mechanics::ILevelManager::Now();
    if (!level || !level->ShowTutorial()) return SetTutorialBlocked(false);
    const ROOT_InputManager* const input = Managers::InputManager();
    const bool isTaught = input && input->TutorialBlockActive;
    if (!IsGameplay() || !isTaught || started.SourceRow < _tutorialEndIndex) return;
    SetTutorialBlocked(false);
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnTutorialFinished(false);
}

void ROOT_Timeline::SetTutorialBlocked(bool isBlocked) {
    ManipulateGameplayClock(!isBlocked);
    if (ROOT_InputManager* const input = Managers::InputManager()) input->TutorialBlockActive = isBlocked;
}

// What is going on

ROOT_Timeline::Block* ROOT_Timeline::CurrentBlock() {
    if (_blocks.empty()) return nullptr;
    return &_blocks[static_cast<std::size_t>(std::min(_currentBlockIterator, BlocksCount() - 1))];
}

bool ROOT_Timeline::IsCutsceneWithContent() const {
    return IsCutscene() && _sheetOriginal && _sheetOriginal->WithContent();
}

bool ROOT_Timeline::LevelEventsFinished() {
    const Block* const block = CurrentBlock();
    return (!block || block->Finished()) && AllEventsFinished &&
           (!_gameplayTimeline || _gameplayTimeline->Finished());
}

int ROOT_Timeline::GetIndexWithOffset(int offset) const {
    return std::clamp(_currentBlockIterator + offset, 0, std::max(BlocksCount() - 1, 0));
}

std::string ROOT_Timeline::CurrentEventName() const {
    const auto found = std::ranges::find(_events, CurrentEventIndex, &TimelineEvent::SourceRow);
    return found == _events.end() ? "" : (*found)->Name;
}

void ROOT_Timeline::LogTimelineError(const std::string& message, const std::string& value,
                                     const std::string& eventName) const {
    Report::TimelineError(this, message, value, eventName);
}

void ROOT_Timeline::LogTimelineWarning(const std::string& message, const std::string& value,
                                       const std::string& eventName) const {
    Report::TimelineWarning(this, message, value, eventName);
}

}  // namespace Root
