#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/Handler.h"
#include "engine/base/Log.h"

namespace engine {

/// Tells a subscription by lambda from all others, to end it.
struct Subscription {
    std::size_t number = 0;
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
        Add({owner, operation});
    }
    /// Ends the latest of these subscriptions; without one it does nothing.
    template <class Owner, class Class, class Result, class... Parameters>
    void Disconnect(Owner* owner, Result (Class::*operation)(Parameters...)) {
        const Handler<Args...> ended(owner, operation);
        Remove([&ended](const Handler<Args...>& handler) { return handler == ended; });
    }

    /// The lambda stays until it is disconnected or, with an owner, until that one is gone.
    Subscription Connect(std::function<void(Args...)> call) { return Connect(nullptr, std::move(call)); }
    Subscription Connect(Referable* owner, std::function<void(Args...)> call) {
        static std::size_t last = 0;
        Add({owner, ++last, std::move(call)});
        return {last};
    }
    void Disconnect(Subscription ended) {
        Remove([ended](const Handler<Args...>& handler) { return handler.IsNumber(ended.number); });
    }

    void DisconnectAll() { handlers.reset(); }

    void Raise(const Args&... args) const {
        const auto present = handlers;
        if (!present) return;
        for (const Handler<Args...>& handler : *present) {
            try {
                handler(args...);
            } catch (...) {
                Log::Exception(handler.Name());
            }
        }
    }

    bool HasHandlers() const {
        if (!handlers) return false;
        for (const Handler<Args...>& handler : *handlers)
            if (!handler.IsLost()) return true;
        return false;
    }

private:
    using Handlers = std::vector<Handler<Args...>>;

    /// The list to change: a fresh copy while the event is being raised.
    Handlers& Changeable() {
        if (!handlers)
            handlers = std::make_shared<Handlers>();
        else if (handlers.use_count() > 1)
            handlers = std::make_shared<Handlers>(*handlers);
        return *handlers;
    }

    void Add(Handler<Args...> handler) {
        Handlers& list = Changeable();
        if (list.size() == list.capacity())  // growing: a good moment to drop who is gone
            std::erase_if(list, [](const Handler<Args...>& other) { return other.IsLost(); });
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
