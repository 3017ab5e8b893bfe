/*
 * Paints drawings on a few background threads and gives them back in the order they were added.
 * Add puts a job at the end of a list; a thread marks it Begun, paints it with the lock released
 * and marks it Done; Take removes the front job once that one is Done, so a later job that
 * finishes early has to wait its turn. The lock guards the lists, the job states and the count of
 * busy threads, and one condition variable serves both the threads and those who wait for them.
 */
#include "engine/draw/Workshop.h"

#include <algorithm>
#include <functional>
#include <span>

#include "engine/base/Log.h"
#include "engine/draw/Sprite.h"

namespace engine {
namespace {

constexpr int large = 100'000;  // pixels

/// A part of a figure is as large as the whole, and mostly clear. What share of it is left?
Rect Trim(Bitmap& pixels) {
    constexpr int margin = 4;  // so that edges stay soft where it is shown at a fraction of its size
    const Vector2 whole{static_cast<float>(pixels.Width()), static_cast<float>(pixels.Height())};
    const Rect kept = pixels.Trim(margin);
    return {kept.min / whole, kept.max / whole};
}

}  // namespace

std::shared_ptr<Workshop> Workshop::Open() {
    auto shop = std::make_shared<Workshop>();
    // One core is left to the caller: 8 cores are clamped to 6 and give 5 threads. Where the
    // number is unknown it is 0, and one thread is made.
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2U, 6U) - 1;
    // Each thread shares ownership of the workshop, so one that Close detaches still finds the
    // lock and the lists when it comes back. The threads also keep the workshop alive until Close
    // is called.
    for (unsigned i = 0; i < count; ++i) shop->threads.emplace_back([shop] { shop->Work(); });
    return shop;
}

void Workshop::Close() {
    constexpr std::chrono::seconds patience(2);
    std::unique_lock guard(lock);
    isClosing = true;
    changed.notify_all();
    const bool areFree = changed.wait_for(guard, patience, [this] { return working == 0; });
    // The threads need the lock to see isClosing and return, so joining with it held would never
    // end.
    guard.unlock();
    for (std::thread& thread : threads) areFree ? thread.join() : thread.detach();
    threads.clear();
}

void Workshop::Add(const Ref<Sprite>& sprite, Drawing drawing) {
    const std::lock_guard guard(lock);
    jobs.push_back({sprite, std::move(drawing), {}});
    changed.notify_all();
}

void Workshop::AddForLater(Drawing drawing) {
    const std::lock_guard guard(lock);
    later.push_back(std::move(drawing));
    changed.notify_all();
}

std::optional<Workshop::Job> Workshop::Take(bool waits) {
    std::unique_lock guard(lock);
    if (waits) changed.wait(guard, [this] { return jobs.empty() || jobs.front().state == Job::Done; });
    if (jobs.empty() || jobs.front().state != Job::Done) return std::nullopt;
    Job job = std::move(jobs.front());
    jobs.pop_front();
    return job;
}

int Workshop::Clear() {
    const std::lock_guard guard(lock);
    // Jobs that are Begun must stay, since a thread holds an iterator to them while it paints
    // without the lock.
    return static_cast<int>(std::erase_if(jobs, [](const Job& job) { return job.state == Job::Waiting; }));
}

int Workshop::Count() {
    const std::lock_guard guard(lock);
    return static_cast<int>(jobs.size());
}

void Workshop::Work() {
    std::unique_lock guard(lock);
    const auto next = [this] { return std::ranges::find(jobs, Job::Waiting, &Job::state); };
    while (true) {
        changed.wait(guard, [&] {
            const bool hasTime = working == 0 && !later.empty();
            return isClosing || hasTime || next() != jobs.end();
        });
        if (isClosing) return;
        ++working;
        if (const auto found = next(); found != jobs.end()) {
            // From here on other threads pass this job by, and Take and Clear leave it in the
            // list, so `found` stays valid while the lock is released.
            found->state = Job::Begun;
            guard.unlock();
            Paint(*found);
            guard.lock();
            found->state = Job::Done;
        } else {
            Job early{{}, std::move(later.front()), {}};
            later.pop_front();
            guard.unlock();
            if (!early.drawing.IsPainted()) Paint(early);
            guard.lock();
        }
        --working;
        changed.notify_all();
    }
}

void Workshop::Paint(Job& job) {
    try {
        job.pixels = job.drawing.Paint();
        if (!job.drawing.part.empty() && !job.pixels.IsEmpty())
            job.held = Trim(job.pixels);
        else if (job.pixels.Width() * job.pixels.Height() > large)
            job.patches = Patch::AllOf(job.pixels);
    } catch (...) {
        // A drawing that fails is still marked Done by Work, so the jobs behind it aren't held up.
        Log::Exception(job.drawing.file.string());
    }
}

}  // namespace engine
