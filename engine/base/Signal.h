#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Ref.h"

namespace engine {

/// Tells a subscription by lambda from all others, to end it.
struct Subscription {
    std::uint64_t number = 0;
};

/// An event that others subscribe to. Handlers run in the order of subscription, over the list as it
/// was when the event was raised; one that throws is logged, and the next ones still run.
///
/// A handler is an owner with one of its operations, which may leave out the arguments, or a lambda. A
/// subscription ends with its owner, even in the middle of a raise: nobody has to remember to leave.
template <class... Args>
class Signal {
public:
    Signal() = default;
    /// A copy of an event's owner starts without the original's subscribers.
    Signal(const Signal&) {}
    Signal& operator=(const Signal&) { return *this; }

    template <class Owner, class Class, class Result, class... Parameters>
    void Connect(Owner* owner, Result (Class::*operation)(Parameters...)) {
        Add({owner, KeyOf(operation), [owner, operation](const Args&... args) {
                 if constexpr (sizeof...(Parameters) == 0)
                     (owner->*operation)();
                 else
                     (owner->*operation)(args...);
             }});
    }

    /// Ends the latest of these subscriptions; without one it does nothing.
    template <class Owner, class Class, class Result, class... Parameters>
    void Disconnect(Owner* owner, Result (Class::*operation)(Parameters...)) {
        const Key key = KeyOf(operation);
        const Referable* identity = owner;
        Remove([&](const Handler& handler) { return handler.owner == identity && handler.key == key; });
    }

    /// The lambda stays until it is disconnected or, with an owner, until that one is gone.
    Subscription Connect(std::function<void(Args...)> call) { return Connect(nullptr, std::move(call)); }
    Subscription Connect(Referable* owner, std::function<void(Args...)> call) {
        static std::uint64_t last = 0;
        const Subscription subscription{++last};
        Add({owner, KeyOf(subscription), std::move(call)});
        return subscription;
    }
    void Disconnect(Subscription subscription) {
        const Key key = KeyOf(subscription);
        Remove([&](const Handler& handler) { return handler.key == key; });
    }

    void DisconnectAll() { handlers.reset(); }

    void Raise(const Args&... args) const {
        const auto present = handlers;
        if (!present) return;
        for (const Handler& handler : *present) {
            if (handler.owner.IsLost()) continue;
            try {
                handler.call(args...);
            } catch (...) {
                Log::Exception("event handler");
            }
        }
    }

    bool HasHandlers() const {
        if (!handlers) return false;
        for (const Handler& handler : *handlers)
            if (!handler.owner.IsLost()) return true;
        return false;
    }

private:
    using Key = std::array<std::byte, 16>;  // a member pointer's size

    struct Handler {
        Ref<Referable> owner;
        Key key;
        std::function<void(const Args&...)> call;
    };
    using Handlers = std::vector<Handler>;

    template <class T>
    static Key KeyOf(const T& operation) {
        static_assert(sizeof(T) <= sizeof(Key));
        Key key{};
        std::memcpy(key.data(), &operation, sizeof(T));
        return key;
    }

    /// The list to change: a fresh copy while the event is being raised, and without lost owners.
    Handlers& Changeable() {
        if (!handlers)
            handlers = std::make_shared<Handlers>();
        else if (handlers.use_count() > 1)
            handlers = std::make_shared<Handlers>(*handlers);
        return *handlers;
    }

    void Add(Handler handler) {
        Handlers& list = Changeable();
        if (list.size() == list.capacity())  // growing: a good moment to drop who is gone
            std::erase_if(list, [](const Handler& other) { return other.owner.IsLost(); });
        list.push_back(std::move(handler));
    }

    template <class Test>
    void Remove(const Test& test) {
        if (!handlers) return;
        for (std::size_t i = handlers->size(); i-- > 0;) {
            if (!test((*handlers)[i])) continue;
            Handlers& list = Changeable();
            list.erase(list.begin() + static_cast<std::ptrdiff_t>(i));
            return;
        }
    }

    std::shared_ptr<Handlers> handlers;
};

}  // namespace engine
