#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Routine.h"

namespace engine {

/// A started routine with all its parts: what is stopped, waited for and resumed as one.
class Strand : public Referable {
private:
    friend class Routines;
    friend struct RoutinePart;
    friend struct Routine::promise_type;

    Strand(Component& owner, Routine routine) : owner(owner), whole(std::move(routine)) {}

    Component& owner;
    Routine whole;
    Routine::Handle innermost;  ///< the part that goes on when the wait is over
    bool isRunning = false;
    bool isWaiting = false;
    bool isAtEndOfFrame = false;
    std::uint32_t place = 0;  ///< in the list of those that wait
    Strand* next = nullptr;   ///< of the same owner
    Strand* previous = nullptr;
};

/// Resumes the routines whose waits are over. Components start and stop theirs through it.
class Routines {
public:
    static void Start(Component& owner, Routine routine, Running& handle);
    static void Stop(Strand& strand);
    static void StopAll(Component& owner);

    /// Before anything else: what begins to wait from now on is for the next frame.
    static void BeginFrame() { due = waiting.size(); }
    /// Once a frame, after the updates.
    static void Resume() { ResumeFirst(due, waiting); }
    /// Once a frame, after the drawing.
    static void ResumeAtEndOfFrame() { ResumeFirst(atEndOfFrame.size(), atEndOfFrame); }

private:
    friend struct Routine::promise_type;

    struct Entry {
        Wait wait;
        Strand* strand;  ///< none once it was resumed or stopped
    };

    static void Run(Strand& strand);
    static void Free(Strand& strand);
    static void Enlist(Strand& strand, const Wait& wait);
    static void ResumeFirst(std::size_t count, std::vector<Entry>& entries);
    static std::vector<Entry>& ListOf(const Strand& strand) {
        return strand.isAtEndOfFrame ? atEndOfFrame : waiting;
    }

    /// Whose test runs. It lives in the routine itself, which has to stay until the test has answered; none when
    /// the test has stopped it.
    static inline Strand* asked = nullptr;
    static inline std::vector<Entry> waiting;
    static inline std::size_t due = 0;  ///< how many of them have waited since the last frame
    static inline std::vector<Entry> atEndOfFrame;
};

}  // namespace engine
