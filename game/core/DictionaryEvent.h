#pragma once

#include <unordered_map>

#include "engine/base/Handler.h"
#include "engine/base/Log.h"
#include "game/core/RemovableAtIterationList.h"

namespace Root {

/// An event whose handlers register under a key and hear only of that key: one resource, one kind of piece.
/// Unlike a plain event it minds changes while it is raised: who leaves before his turn isn't called.
template <class Key, class... Args>
class DictionaryEvent {
public:
    template <class Owner, class Operation>
    void Subscribe(const Key& key, Owner* owner, Operation operation) {
        auto& handlers = subscriptions[key];
        handlers.RemoveIf([](const engine::Handler<Args...>& other) { return other.IsLost(); });
        handlers.Add({owner, operation});
    }

    template <class Owner, class Operation>
    void Unsubscribe(const Key& key, Owner* owner, Operation operation) {
        const auto found = subscriptions.find(key);
        if (found != subscriptions.end()) found->second.Remove({owner, operation});
    }

    void Invoke(const Key& key, const Args&... args) const {
        const auto found = subscriptions.find(key);
        if (found == subscriptions.end()) return;
        found->second.ForEach([&](const engine::Handler<Args...>& handler) {
            try {
                handler(args...);
            } catch (...) {
                engine::Log::Exception("event handler");
            }
        });
    }

private:
    std::unordered_map<Key, RemovableAtIterationList<engine::Handler<Args...>>> subscriptions;
};

}  // namespace Root
