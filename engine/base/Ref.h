#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>

namespace engine {

/// What a Ref can refer to: objects, components, assets, and whatever else outlives its users only
/// sometimes. Each has an identity of its own, which copying does not copy.
class Referable {
public:
    Referable();
    Referable(const Referable&) : Referable() {}
    Referable& operator=(const Referable&) { return *this; }
    virtual ~Referable();

    /// False from the moment it was destroyed, while its memory waits for the end of the frame.
    bool IsAlive() const { return slots[slot].generation == generation; }
    /// How files and messages name it: an asset's path, an object's place among the others.
    virtual std::string ReferenceName() const { return {}; }

protected:
    /// From now on every Ref to this reads none.
    void Expire();
    /// Undoes Expire for as long as the farewell hooks of a destroyed group run.
    void Revive();
    /// Names the counterpart for Ref::FollowCopy; none when the copying is over.
    void SetCopy(Referable* copy) { slots[slot].copy = copy; }

private:
    template <class T>
    friend class Ref;

    struct Slot {
        Referable* target;
        Referable* copy;  ///< the counterpart, while a group with the target in it is copied
        std::uint32_t generation;
    };
    static inline Slot nobody{nullptr, nullptr, 1};
    static inline Slot* slots = &nobody;  ///< by number; grows, never shrinks

    std::uint32_t slot;
    std::uint32_t generation;
};

/// Throws; the name of the function ends with the class that was wanted, as in "[T = engine::Object]".
[[noreturn]] void UseOfNothing(std::string_view function);

/// A reference that knows when its target is gone: from the moment the target is destroyed it reads
/// none. Members hold a Ref, never a raw pointer. T may be an interface that its target implements.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : Ref(target, AsReferable(target)) {}
    Ref(T& target) : Ref(&target) {}
    template <class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other)
        : Ref(static_cast<T*>(other.Get())) {}

    T* Get() const { return IsAlive() ? target : nullptr; }
    /// To use a target that isn't there is an exception. It ends the hook, handler or routine at hand with a log
    /// line, so that what a file leaves out never ends the game.
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!IsAlive()) [[unlikely]]
            UseOfNothing(__PRETTY_FUNCTION__);
        return *target;
    }
    explicit operator bool() const { return IsAlive(); }
    operator T*() const { return Get(); }

    /// True for a reference whose target was destroyed, unlike one that never had any.
    bool IsLost() const { return target && !IsAlive(); }

    /// While a group is copied, a reference into it moves on to the copy's counterpart: also when the group was
    /// destroyed, for as long as it is there.
    void FollowCopy() {
        if (!target) return;
        const Referable::Slot& old = Referable::slots[slot];
        if (!old.copy || old.target->generation != generation) return;
        const auto shift = reinterpret_cast<char*>(target) - reinterpret_cast<char*>(old.target);
        *this = Ref(reinterpret_cast<T*>(reinterpret_cast<char*>(old.copy) + shift), old.copy);
    }

    /// By identity: it stays the same when the target is gone.
    std::size_t Hash() const { return slot * std::size_t{0x9E3779B97F4A7C15} + generation; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    Ref(T* target, const Referable* identity) : target(target) {
        if (!identity) return;
        slot = identity->slot;
        generation = identity->generation;
    }

    static const Referable* AsReferable(T* target) {
        if constexpr (std::is_base_of_v<Referable, T>)
            return target;
        else
            return dynamic_cast<const Referable*>(target);
    }

    /// No target has the generation 0, which empty references have.
    bool IsAlive() const { return Referable::slots[slot].generation == generation; }

    T* target = nullptr;
    std::uint32_t slot = 0;
    std::uint32_t generation = 0;
};

}  // namespace engine
