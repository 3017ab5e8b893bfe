#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/TimelineType.h"
#include "game/timeline/TimelineBlock.h"

namespace Mechanics {
class BaseTimeline;
}  // namespace Mechanics

namespace Root {

class ROOT_TimelineSheet;
class Togglable;
struct TimelineSheetData;

/// Plays the script of a scene, block by block: the intro or outro of a level, its gameplay, or one of the game's
/// own cutscenes. It is made when it is needed, and destroys itself when it is done:
///
///     ROOT_Timeline* script =
///         ROOT_Timeline::Builder(object).OfType(TimelineType::Intro).PopulateFrom(sheet).Collect();
///     launcher->AttachTimeline(script);
///     script->Play();
class ROOT_Timeline : public Component {
    DESCRIBED(ROOT_Timeline, Component)
public:
    using Block = TimelineBlock;
    using Sheet = std::shared_ptr<const ROOT_TimelineSheet>;

    /// Adds a timeline to an object, and makes it ready.
    class Builder {
    public:
        explicit Builder(Object* object);
        Builder& OfType(TimelineType type);
        /// To be gone through at once, without being seen.
        Builder& AsSkipped();
        Builder& PopulateFrom(Sheet sheet);
        /// The genre that knows further events; it makes this a level's gameplay.
        Builder& AttachGameplayTimeline(Mechanics::BaseTimeline* timeline);
        /// None without an object.
        ROOT_Timeline* Collect();

    private:
        Ref<ROOT_Timeline> _timeline;
        Sheet _sheet;
    };

    ROOT_Timeline();
    ~ROOT_Timeline() override;

    TimelineType type = TimelineType::None;
    bool Finished = false;
    bool AllEventsFinished = false;
    bool Started = false;
    bool IsPaused = false;
    int CurrentEventIndex = 0;  ///< the row that was last made, started or skipped
    int CurrentStepNumber = 1;  ///< steps lie between BREAK rows
    int StepsCount = 1;
    std::vector<std::string> SpawnedActors;      ///< names of those that this script brought in
    std::vector<Ref<Togglable>> UsedTogglables;  ///< what it has switched
    std::string CurrentSheetActiveScene;         ///< the one that the script switched on last
    Signal<> onQueuedEventPlayed;                ///< for the genre's orders that wait for one another

    /// Reads a script from its beginning.
    void Init(Sheet sheet);
    virtual void Clear();
    virtual void Play();
    void Pause();
    void Resume();
    /// Again from the beginning; Reload takes another script.
    virtual void Reset();
    void Reload(Sheet sheet);

    // Skipping leaves everything as watching would have.
    /// The present block.
    void Skip();
    /// Up to the next BREAK, or to the end: then the level may go on to its next state.
    void SkipToBreak(bool goToNextState, bool ignoreBrakes);
    /// Skips blocks, and then stands still or plays on.
    virtual void MultiSkip(int steps, bool pause);
    void SkipToEnd(bool markAsFinished);
    /// Leaves out so many rows, counted from the present one, as if they weren't there.
    void TutorialSkip(int count);

    /// Nothing more is played, and nobody hears of it.
    void ForceFinish() { Finished = true; }
    /// Takes away whom it has brought in.
    void RevertChanges();
    /// Remembers for the player that this scene was seen, or only skipped.
    void SetCutsceneAsWatched(bool skipped);

    TimelineType Type() const { return type; }
    bool IsIntro() const { return type == TimelineType::Intro; }
    bool IsGameplay() const { return type == TimelineType::Gameplay; }
    bool IsOutro() const { return type == TimelineType::Outro; }
    bool IsCutscene() const { return IsIntro() || IsOutro(); }
    bool IsCutsceneWithContent() const;
    bool FadedOut() const { return *_fadedOut; }                        ///< its scene lies in the dark just now
    std::shared_ptr<bool> SharedFadedOut() const { return _fadedOut; }  ///< for the events that fade
    /// The last one, once all are played; none for an empty script.
    Block* CurrentBlock();
    const std::vector<std::unique_ptr<TimelineEvent>>& Events() const { return _events; }
    ROOT_TimelineSheet* SheetWorkingCopy() const { return _sheetWorkingCopy.get(); }
    /// Seconds that a level takes by its script, for the clock.
    float WholeTime();
    bool LevelEventsFinished();
    /// The present block, and so many further on, as far as there are any.
    virtual int GetIndexWithOffset(int offset) const;

    /// The present row, as a person counts it in the table.
    int CurrentSheetRow() const { return CurrentEventIndex + 2 - _rowsInFront; }
    std::string CurrentEventName() const;
    void LogTimelineError(const std::string& message, const std::string& value = "",
                          const std::string& eventName = "") const;
    void LogTimelineWarning(const std::string& message, const std::string& value = "",
                            const std::string& eventName = "") const;

    void Update() override;
    void LateUpdate() override;
    void Disabled() override;

protected:
    /// Each time that a script was read.
    virtual void Init();
    /// When a level's script has played out.
    virtual void OnLateUpdateEndLevel() { FinishTimeline(); }
    /// False holds back all that hasn't begun.
    virtual bool CanTryToPlayNextEvent() const { return true; }

private:
    friend class TimelineEventFactory;

    // Making it ready
    void PreprocessSheet(Sheet sheet);
    void ValidateStartAndEndEventsCounts() const;
    void PrepareTimelineStart();
    void PrepareTimelineEnd();
    void CreateBlocks();
    float CalculateWholeTime();

    // Playing
    template <class Operation>
    void ForEachEvent(Operation operation);
    void PlayCurrentBlock(Block& block);
    void PlayNextBlock();
    void OnBlocksPlayed(Block& block);
    void ManageBrakes();
    void UpdateTutorialSetup(const TimelineEvent& started);
    void SetTutorialBlocked(bool isBlocked);
    void ManipulateGameplayClock(bool runs);
    void FinishTimeline();

    int RowOf(const Block& block) const;
    int BlocksCount() const { return static_cast<int>(_blocks.size()); }
    void DropEvents();
    void OnSkipClick();
    void OnContinueClick();

    std::vector<std::unique_ptr<TimelineEvent>> _events;
    std::vector<std::unique_ptr<TimelineEvent>>
        _droppedEvents;  ///< kept for a frame: one of them may have asked for it
    std::vector<Block> _blocks;
    int _currentBlockIterator = 0;
    float _blockTimer = 0;
    Sheet _sheetOriginal;
    std::shared_ptr<ROOT_TimelineSheet> _sheetWorkingCopy;
    int _rowsInFront = 0;      ///< of the working copy, before the table's first one
    std::vector<int> _breaks;  ///< rows with a BREAK that are still to come
    int _lastSkippedStep = 0;
    bool _isSkipped = false;
    bool _skippedEvents = false;
    bool _levelEventsFinished = false;
    std::shared_ptr<bool> _fadedOut = std::make_shared<bool>(false);
    Ref<Mechanics::BaseTimeline> _gameplayTimeline;
    float _timelineWholeTime = -1;
    Ref<TimelineEvent> _tutorialEvent;
    int _tutorialEndIndex = 0;  ///< the last row that the tutorial has
};

}  // namespace Root
