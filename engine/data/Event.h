#pragma once

#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/data/Type.h"

namespace engine {

/// A call that data makes: "Popup.Close" or "Counter.Add(3)"; without a target, the operation of the
/// own object or of a component on it. Settings are called by their path: "Settings/Vibration.Vibrate".
struct BoundCall {
    Ref<Described> target;
    std::string operation;
    Json argument;  ///< null: the event's own value is handed over, if there is one

    void Run(const Json& eventValue) const;
};

template <>
struct Value<BoundCall> {
    static void Read(BoundCall& value, const Json& json, Reader& reader);
    static Json Write(const BoundCall& value);
    static void Copy(BoundCall& to, const BoundCall& from) {
        to = from;
        to.target.FollowCopy();
    }
};

/// A signal whose first handlers are written in data, as a list of calls. Those stay when code removes
/// its own handlers.
template <class... Args>
class Event : public Signal<Args...> {
public:
    void Raise(const Args&... args) const {
        if (!calls.empty()) {
            const auto present = calls;
            Json value;
            if constexpr (sizeof...(Args) == 1) ((value = Value<Args>::Write(args)), ...);
            for (const BoundCall& call : present) call.Run(value);
        }
        Signal<Args...>::Raise(args...);
    }

    bool HasHandlers() const { return !calls.empty() || Signal<Args...>::HasHandlers(); }

private:
    friend struct Value<Event>;
    std::vector<BoundCall> calls;
};

template <class... Args>
struct Value<Event<Args...>> {
    static void Read(Event<Args...>& value, const Json& json, Reader& reader) {
        Value<std::vector<BoundCall>>::Read(value.calls, json, reader);
    }
    static Json Write(const Event<Args...>& value) { return Value<std::vector<BoundCall>>::Write(value.calls); }
    static void Copy(Event<Args...>& to, const Event<Args...>& from) { CopyValue(to.calls, from.calls); }
};

}  // namespace engine
