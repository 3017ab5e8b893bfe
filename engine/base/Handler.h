#pragma once

#include <array>
#include <cstddef>
#include <cstring>
#include <functional>

#include "engine/base/Ref.h"

namespace engine {

/// Somebody's operation to be called later. It knows whose it is: two are equal when they call the same
/// operation of the same owner, and it calls nothing once the owner is gone.
template <class... Args>
class Handler {
public:
    Handler() = default;

    /// The operation may leave out the arguments.
    template <class Owner, class Class, class Result, class... Parameters>
    Handler(Owner* owner, Result (Class::*operation)(Parameters...))
        : owner(owner), key(KeyOf(operation)), call([owner, operation](const Args&... args) {
              if constexpr (sizeof...(Parameters) == 0)
                  (owner->*operation)();
              else
                  (owner->*operation)(args...);
          }) {}
    /// A lambda has no name to be told apart by, so it gets a number. It may do without an owner.
    Handler(Referable* owner, std::size_t number, std::function<void(Args...)> lambda)
        : owner(owner), key(KeyOfNumber(number)), call(std::move(lambda)) {}

    bool IsLost() const { return owner.IsLost(); }
    /// For messages about it.
    std::string Name() const {
        const std::string whose = owner ? owner->ReferenceName() : "";
        return whose.empty() ? "event handler" : "event handler of " + whose;
    }
    bool IsNumber(std::size_t number) const { return key == KeyOfNumber(number); }
    void operator()(const Args&... args) const {
        if (call && !IsLost()) call(args...);
    }

    friend bool operator==(const Handler& a, const Handler& b) { return a.key == b.key && a.owner == b.owner; }

private:
    using Key = std::array<std::byte, 16>;  // a member pointer's size

    template <class T>
    static Key KeyOf(const T& operation) {
        static_assert(sizeof(T) <= sizeof(Key));
        Key key{};
        std::memcpy(key.data(), &operation, sizeof(T));
        return key;
    }
    /// Virtual operations are small numbers too, but their second half is never this.
    static Key KeyOfNumber(std::size_t number) { return KeyOf(std::array{number, ~std::size_t{0}}); }

    Ref<Referable> owner;
    Key key{};
    std::function<void(const Args&...)> call;
};

}  // namespace engine
