#pragma once

#include <functional>
#include <mutex>
#include <utility>

#include "game/publisher/vxsdk/VelmoraSDK.h"

namespace vxsdk {

/// Where a callback of the game's waits for the library, which calls from threads of its own. The callback then
/// runs on the main thread. One slot keeps one callback: a later one takes its place.
template <class... Args>
class CallbackSlot {
public:
    using Callback = std::function<void(Args...)>;

    ~CallbackSlot() { Set({}); }  // the library's threads may go on while the program ends

    void Set(Callback callback) {
        const std::lock_guard guard(lock);
        std::swap(present, callback);
    }

    /// The answer to a question: it comes once, and another one finds nobody.
    void Answer(Args... args) {
        Callback callback;
        {
            const std::lock_guard guard(lock);
            std::swap(present, callback);
        }
        if (!callback) return;
        VelmoraSDK::dispatch([callback = std::move(callback), ... args = std::move(args)] { callback(args...); });
    }

    /// News, of which there may be more: they go to whoever is there when the main thread gets to them.
    void Tell(Args... args) {
        if (!Get()) return;
        VelmoraSDK::dispatch([this, ... args = std::move(args)] {
            if (const Callback callback = Get()) callback(args...);
        });
    }

private:
    Callback Get() {
        const std::lock_guard guard(lock);
        return present;
    }

    std::mutex lock;
    Callback present;
};

}  // namespace vxsdk
