/*
 * Writes files on a thread of its own, one job after another. Write queues a job and starts the
 * thread when none is working; Work takes jobs until the queue is empty, then ends. Jobs that
 * can't be written wait in `failed` until the next Write queues them again. The lock guards the
 * lists and `isWorking` while the thread runs; `thread` itself belongs to the caller's side.
 */
#include "engine/storage/FileWriter.h"

#include <algorithm>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

struct Job {
    std::filesystem::path file;
    std::function<std::string()> content;
};

/// The thread lives only as long as there is something to write.
struct Writer {
    // Destroying a thread that wasn't joined would end the program with std::terminate.
    ~Writer() { FileWriter::Finish(); }

    void Work() {
        while (true) {
            Job job;
            {
                const std::lock_guard guard(lock);
                // Set under the same lock as the look at the queue: a Write either sees true and
                // its job is still found, or sees false and starts a new thread.
                isWorking = !waiting.empty();
                if (!isWorking) return;
                job = std::move(waiting.front());
                waiting.pop_front();
            }
            try {
                if (!WriteFile(job.file, job.content())) Keep(std::move(job));
            } catch (...) {
                // When making the content throws, the job is dropped and not kept for another try.
                Log::Exception(job.file.string());
            }
        }
    }
    /// For the next write, unless there is something newer for the file.
    void Keep(Job job) {
        const std::lock_guard guard(lock);
        if (std::ranges::find(waiting, job.file, &Job::file) == waiting.end()) failed.push_back(std::move(job));
    }

    std::mutex lock;
    std::deque<Job> waiting;
    std::deque<Job> failed;
    bool isWorking = false;
    std::thread thread;
};

Writer& TheWriter() {
    static Writer writer;
    return writer;
}

}  // namespace

void FileWriter::Write(std::filesystem::path file, std::function<std::string()> content) {
    Writer& writer = TheWriter();
    const std::lock_guard guard(writer.lock);
    // Failed jobs go back before the search, so new content for the same file replaces the old
    // instead of being queued beside it.
    std::ranges::move(writer.failed, std::back_inserter(writer.waiting));
    writer.failed.clear();
    const auto same = std::ranges::find(writer.waiting, file, &Job::file);
    if (same != writer.waiting.end())
        same->content = std::move(content);
    else
        writer.waiting.push_back({std::move(file), std::move(content)});
    if (writer.isWorking) return;
    // A thread that has finished must still be joined before another is assigned. It gave up the
    // lock after clearing `isWorking`, so joining under the lock can't block it.
    if (writer.thread.joinable()) writer.thread.join();
    writer.isWorking = true;
    writer.thread = std::thread([&writer] { writer.Work(); });
}

void FileWriter::Finish() {
    if (TheWriter().thread.joinable()) TheWriter().thread.join();
}

void FileWriter::Forget(const std::filesystem::path& file) {
    Finish();
    // Needs no lock, since no thread runs after Finish.
    std::erase_if(TheWriter().failed, [&file](const Job& job) { return job.file == file; });
}

bool FileWriter::HasFailed() {
    const std::lock_guard guard(TheWriter().lock);
    return !TheWriter().failed.empty();
}

}  // namespace engine
