#pragma once

#include <string>

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {

class ROOT_Actor;
class ROOT_Timeline;
class TimelineBlock;
struct TimelinePlace;

/// One step of a script: somebody walks, speaks, the view moves. Each row of a timeline's table makes one, and
/// genres derive their own.
///
/// An event never moves the script on. It only says that it has finished; when all events of a block have, the
/// next block begins.
class TimelineEvent : public engine::Referable {
public:
    std::string Name;  ///< the row's keyword
    bool Finished = false;
    bool Started = false;
    float Delay = 0;    ///< seconds after the event before it, or after the beginning of its block
    int SourceRow = 0;  ///< counted from 0 in the script as it is played
    Ref<ROOT_Timeline> Timeline;

    /// Whether skipping may end it.
    virtual bool Skippable() const { return !Finished; }
    /// Once, right after it was made.
    virtual void Init(std::string name, ROOT_Timeline& timeline, float delay, int sourceRow);
    /// It is left out, and changes nothing.
    virtual void PlayEmpty();
    /// Leaves everything as if it had been played, without taking time.
    virtual void Skip();
    /// The player has seen enough of it, and what comes next shouldn't wait.
    virtual void GoOn() {}
    /// Whether it waits until the player has read something.
    virtual bool IsRead() const { return false; }
    /// Every frame, also before it starts and after it has finished.
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void Finish() { Finished = true; }
    /// Cleans up when the script goes; it may be called again.
    virtual void OnDestroy() {}
    /// Gets to know its own block, once all of them are there.
    virtual void ConnectToBlock(TimelineBlock&) {}

    /// Starts it, also once more.
    void TryPlaying();
    void ForceFinish();

protected:
    /// Looks for what the event needs; false when it can't play.
    virtual bool TryPrepareForPlay() { return true; }
    virtual void Play() = 0;
    /// In place of playing, when something is missing: the script goes on.
    virtual void NotPlay() { Finish(); }

    /// None, after a complaint, for somebody whom no script has brought in.
    ROOT_Actor* FindSpawnedActor(const std::string& name) const;
    // What the row asks for in vain. The script goes on with something like it.
    void CheckPlace(const TimelinePlace& place) const;
    bool CheckAnimation(const ROOT_Actor& actor, const std::string& animation) const;
    void LogTimelineError(const std::string& message, const std::string& value = "",
                          const std::string& eventName = "") const;
    void LogTimelineWarning(const std::string& message, const std::string& value = "",
                            const std::string& eventName = "") const;
};

}  // namespace Root
