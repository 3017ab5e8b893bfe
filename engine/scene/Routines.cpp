/*
 * Runs coroutines as strands that go on when their waits are over. Start resumes a new strand at
 * once, and each time it suspends on a wait, Suspend enlists it in one of two lists, where
 * ResumeFirst asks the waits and runs what is due. A part shares the strand of its whole, and
 * control passes between them without going through the lists. A strand may be stopped while it
 * runs or while its test is asked; Stop then just expires it, and Run or ResumeFirst frees it
 * afterwards.
 */
#include "engine/scene/Routines.h"

#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

namespace engine {

Seconds::Seconds(float seconds) : due(Time::Now() + seconds) {}
bool Seconds::IsOver() const {
    return Time::Now() >= due;
}
RealSeconds::RealSeconds(float seconds) : due(Time::RealNow() + seconds) {}
bool RealSeconds::IsOver() const {
    return Time::RealNow() >= due;
}

bool Running::IsRunning() const {
    return static_cast<bool>(strand);
}

void Running::Stop() {
    if (Strand* const running = strand) Routines::Stop(*running);
}

// Handing back the part's handle starts it at once, in the same stretch; its whole tells Finish
// where to return to.
Routine::Handle RoutinePart::await_suspend(Routine::Handle whole) {
    Strand* const strand = whole.promise().strand;
    part.handle.promise().strand = strand;
    part.handle.promise().whole = whole;
    strand->innermost = part.handle;
    return part.handle;
}

void RoutinePart::await_resume() {
    // A part's exception comes out at the co_await of its whole, which may catch it.
    if (const auto exception = part.handle.promise().exception) std::rethrow_exception(exception);
}

std::coroutine_handle<> Routine::promise_type::Finish::await_suspend(Handle finished) noexcept {
    const promise_type& promise = finished.promise();
    if (!promise.whole) return std::noop_coroutine();
    promise.strand->innermost = promise.whole;
    return promise.whole;
}

// The wait points into the coroutine's own frame, so its entry must not be asked once the strand
// is gone; Free clears it.
void Routine::promise_type::Suspend(Handle handle, const Wait& wait) {
    strand->innermost = handle;
    if (strand->IsAlive()) Routines::Enlist(*strand, wait);  // else it was stopped, and is about to be freed
}

void Routines::Start(Component& owner, Routine routine, Running& handle) {
    handle = {};
    if (!owner.object->IsActive() || owner.isLeaving)
        return Log::Warning("{}: a routine can't start on an inactive object", owner.ReferenceName());

    auto* const strand = new Strand(owner, std::move(routine));
    strand->innermost = strand->whole.handle;
    strand->innermost.promise().strand = strand;
    strand->next = owner.routines;
    if (strand->next) strand->next->previous = strand;
    owner.routines = strand;
    // Set before the first stretch, so that the routine can already be stopped through its handle
    // while it runs.
    handle.strand = strand;
    Run(*strand);
}

void Routines::Run(Strand& strand) {
    strand.isRunning = true;
    strand.innermost.resume();
    strand.isRunning = false;

    const Routine::Handle whole = strand.whole.handle;
    if (whole.done()) {
        if (const auto exception = whole.promise().exception) {
            try {
                std::rethrow_exception(exception);
            } catch (...) {
                Log::Exception("routine of " + strand.owner.ReferenceName());
            }
        }
        strand.Expire();
    }
    // Covers both a routine that ended and one stopped during this stretch, when Stop had to leave
    // the running frame alone.
    if (!strand.IsAlive()) Free(strand);
}

void Routines::Stop(Strand& strand) {
    if (!strand.IsAlive()) return;
    strand.Expire();
    if (&strand == asked)
        asked = nullptr;
    else if (!strand.isRunning)
        Free(strand);
}

void Routines::StopAll(Component& owner) {
    for (Strand* strand = owner.routines; strand;) {
        if (!strand->IsAlive()) {  // runs right now, and is freed when its stretch is over
            strand = strand->next;
            continue;
        }
        Stop(*strand);
        strand = owner.routines;  // what it held may have stopped others
    }
}

void Routines::Free(Strand& strand) {
    // Leaves a gap instead of erasing, because ResumeFirst may be going over the list and the
    // places of the others must stay right.
    if (strand.isWaiting) ListOf(strand)[strand.place].strand = nullptr;
    if (strand.next) strand.next->previous = strand.previous;
    (strand.previous ? strand.previous->next : strand.owner.routines) = strand.next;
    delete &strand;
}

void Routines::Enlist(Strand& strand, const Wait& wait) {
    strand.isWaiting = true;
    strand.isAtEndOfFrame = wait.untilEndOfFrame;
    std::vector<Entry>& list = ListOf(strand);
    strand.place = static_cast<std::uint32_t>(list.size());
    list.push_back({wait, &strand});
}

void Routines::ResumeFirst(std::size_t count, std::vector<Entry>& entries) {
    bool hasGaps = false;
    for (std::size_t i = 0; i < count; ++i) {
        // A copy, since Run can make the list grow and move its entries. What is enlisted
        // meanwhile lands behind the first count entries and isn't asked in this pass.
        const Entry entry = entries[i];
        if (!entry.strand) {
            hasGaps = true;
            continue;
        }
        asked = entry.strand;
        bool isOver = false;
        try {
            isOver = entry.wait.isOver(entry.wait.what);
        } catch (...) {
            Log::Exception("wait of " + entry.strand->owner.ReferenceName());
            Stop(*entry.strand);
        }
        // Stop empties asked when the test or the catch above stopped this strand, and leaves the
        // freeing to this place.
        if (!std::exchange(asked, nullptr)) {
            Free(*entry.strand);
            hasGaps = true;
            continue;
        }
        if (!isOver) continue;
        hasGaps = true;
        // Cleared before Run, because the routine may enlist again at once and get a new place,
        // which must not be mixed up with this entry.
        entries[i].strand = nullptr;
        entry.strand->isWaiting = false;
        Run(*entry.strand);
    }
    if (!hasGaps) return;

    // Closes the gaps in order: from A, none, B the places become 0 for A and 1 for B.
    std::size_t kept = 0;
    for (const Entry& entry : entries) {
        if (!entry.strand) continue;
        entry.strand->place = static_cast<std::uint32_t>(kept);
        entries[kept++] = entry;
    }
    entries.resize(kept);
}

}  // namespace engine
