#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/TimelineBlock.h"
#include "game/timeline/TimelineType.h"

namespace Mechanics {
class BaseTimeline;
}  // namespace Mechanics

namespace Root {

class ROOT_TimelineSheet;
class Togglable;

/// Plays the script of a scene, block by block: the intro or outro of a level, its gameplay, or one of the game's
/// own cutscenes. It is made when it is needed, and destroys itself when it is done:
///
///     ROOT_Timeline* timeline =
///     ROOT_Timeline::Builder(object).OfType(TimelineType::Intro).PopulateFrom(sheet).Collect();
///     launcher->AttachTimeline(timeline);
///     timeline->Play();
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

    ~ROOT_Timeline() override;

    TimelineType type = TimelineType::None;
    bool Finished = false;
    bool AllEventsFinished = false;
    bool Started = false;
    bool IsPaused = false;
    bool ThemeChanged = false;
    int CurrentEventIndex = 0;  ///< the row that was last made or started; messages name it
    int CurrentStepNumber = 1;  ///< steps lie between BREAK rows
    int StepsCount = 1;
    std::vector<std::string> SpawnedActors;      ///< names of those that this script brought in
    std::vector<Ref<Togglable>> UsedTogglables;  ///< what it has switched
    std::string CurrentSheetActiveScene;         ///< the one that the script switched on last
    Signal<> onQueuedEventPlayed;                ///< for the genre's orders that wait for one another

    /// Reads a script from its beginning.
    void Init(Sheet sheet);
    virtual void Clear() {}
    virtual void Play() {}
    void Pause() {}
    void Resume() {}
    /// Again from the beginning; Reload takes another script.
    virtual void Reset() {}
    void Reload(Sheet sheet) { (void)sheet; }

    // Skipping leaves everything as watching would have.
    void Skip() {}
    void SkipToBreak(bool goToNextState, bool ignoreBrakes) { (void)goToNextState, (void)ignoreBrakes; }
    /// Skips blocks, and then stands still or plays on.
    virtual void MultiSkip(int steps, bool pause) { (void)steps, (void)pause; }
    void SkipToEnd(bool markAsFinished) { (void)markAsFinished; }
    void TutorialSkip(int count) { (void)count; }

    void ForceFinish() { Finished = true; }
    void MarkThemeAsChanged() { ThemeChanged = true; }
    /// Takes away whom it has brought in.
    void RevertChanges() {}
    /// Remembers for the player that this scene was seen, or only skipped.
    void SetCutsceneAsWatched(bool skipped) { (void)skipped; }

    TimelineType Type() const { return type; }
    bool IsIntro() const { return type == TimelineType::Intro; }
    bool IsGameplay() const { return type == TimelineType::Gameplay; }
    bool IsOutro() const { return type == TimelineType::Outro; }
    bool IsCutscene() const { return IsIntro() || IsOutro(); }
    bool IsCutsceneWithContent() const { return false; }
    bool FadedOut() const { return false; }
    /// The last one, once all are played; none for an empty script.
    Block* CurrentBlock() { return nullptr; }
    Block* LastBlock() { return nullptr; }
    std::vector<TimelineEvent*> Events() const { return {}; }
    ROOT_TimelineSheet* SheetWorkingCopy() const { return nullptr; }
    float WholeTime() { return 0; }  ///< seconds that a level's script tells of
    bool LevelEventsFinished() { return false; }
    /// The present block, and so many further on, as far as there are any.
    virtual int GetIndexWithOffset(int offset) const { return (void)offset, 0; }

    void LogTimelineError(const std::string& message, const std::string& value = "",
                          const std::string& eventName = "") const;
    void LogTimelineWarning(const std::string& message, const std::string& value = "",
                            const std::string& eventName = "") const;

protected:
    /// When a level's script has played out.
    virtual void OnLateUpdateEndLevel() {}
    virtual bool CanTryToPlayNextEvent() const { return true; }
};

}  // namespace Root
