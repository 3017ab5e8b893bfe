#pragma once

#include <condition_variable>
#include <deque>
#include <list>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Texture.h"

namespace engine {

class Sprite;

/// Threads that paint one drawing after another. They are handed over in the order in which they came, so that
/// pages look the same in each run.
class Workshop {
public:
    struct Job {
        Ref<Sprite> sprite;
        Drawing drawing;
        Bitmap pixels;
        Rect held = TexturePart::Whole;  ///< what they show of it
        std::vector<Patch> patches{};
        enum { Waiting, Begun, Done } state = Waiting;
    };

    static std::shared_ptr<Workshop> Open();
    /// A drawing can take as long as it likes, and nothing stops it: a thread that is lost in one is left alone.
    void Close();

    void Add(const Ref<Sprite>& sprite, Drawing drawing);
    /// For the cache folder only, by one thread, while there is nothing else to do.
    void AddForLater(Drawing drawing);
    /// The next one, if it is done; none also when there is nothing to wait for.
    std::optional<Job> Take(bool waits);
    /// Drops what nobody has begun, and says how much that was.
    int Clear();
    int Count();

private:
    void Work();
    static void Paint(Job& job);

    std::mutex lock;
    std::condition_variable changed;
    std::list<Job> jobs;  ///< each stays in its place while a thread works on it
    std::deque<Drawing> later;
    int working = 0;
    bool isClosing = false;
    std::vector<std::thread> threads;
};

}  // namespace engine
