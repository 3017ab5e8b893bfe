#pragma once

#include <cstdint>
#include <type_traits>

#include "engine/data/Described.h"
#include "engine/scene/Routine.h"

namespace engine {

class Object;

/// A piece of an object's behaviour. A class overrides the hooks that it needs; classes that leave out
/// Update cost nothing in a frame.
///
/// A whole one, a lamp that goes on after a while:
///
///     class Lamp : public Component {
///         DESCRIBED(Lamp, Component)
///     public:
///         Event<> lit;
///         void Started() override { Start(GoOn()); }
///     private:
///         Routine GoOn() {
///             co_await Seconds(delay);
///             flame->SetActive(true);
///             lit.Raise();
///         }
///         Ref<Object> flame;
///         float delay = 2;
///     };
///
/// Its source file says what templates may set, and what they mustn't leave out:
///
///     DESCRIBE(Lamp) {
///         NEEDS(flame);
///         FIELDS(delay, lit);
///     }
///
/// And so it stands in a template:
///
///     { "name": "Lantern", "Lamp": { "flame": "Flame", "delay": 0.5, "lit": ["Moths.Play"] },
///       "children": [ { "name": "Flame", "active": false } ] }
///
/// Hooks run in this order: Created (before whoever made the object gets it), Enabled (at every
/// activation), Started (once, before the first update), FixedUpdate, Update, LateUpdate, Disabled,
/// Destroyed (at the end of the frame in which it was destroyed). When Created runs, everything that was
/// loaded or copied together is there. An exception from a hook is logged, and everybody else goes on.
class Component : public Described {
    DESCRIBED(Component, Described)
public:
    ~Component() override;

    Object* const object;

    /// The component's own switch: a disabled one gets no updates, draws nothing and is not hit.
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    /// Enabled, on an object that is active.
    bool IsActive() const;

    void Destroy();

    /// Runs the routine's first stretch at once, inside the call. It ends with this component, and when
    /// the object is deactivated; whatever it holds is released then.
    Running Start(Routine routine);
    /// The same, with the handle in place before the first stretch runs.
    void Start(Routine routine, Running& handle);
    void StopRoutines();

    std::string ReferenceName() const override;
    /// The number of its class, for tables by class.
    std::uint32_t ClassNumber() const { return classNumber; }

    virtual void Created() {}
    virtual void Enabled() {}
    virtual void Started() {}
    virtual void FixedUpdate() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void Disabled() {}
    virtual void Destroyed() {}

protected:
    Component();

private:
    friend class Object;
    friend class Routines;
    friend class ComponentIndex;
    friend struct Lifecycle;
    template <class T>
    friend class Fields;

    static Component& Make(const Type& type, Object& object);

    /// Which updates a class has: those that it doesn't override are never called.
    enum Hook { FixedUpdateHook, UpdateHook, LateUpdateHook };
    template <class T>
    static unsigned Marks() {
        using Plain = void (Component::*)();
        return (std::is_same_v<decltype(&T::FixedUpdate), Plain> ? 0U : 1U << FixedUpdateHook) |
               (std::is_same_v<decltype(&T::Update), Plain> ? 0U : 1U << UpdateHook) |
               (std::is_same_v<decltype(&T::LateUpdate), Plain> ? 0U : 1U << LateUpdateHook);
    }

    static inline Object* objectOfNext = nullptr;  ///< whose component is being made

    bool enabled = true;
    bool isCreated = false;
    bool isLive = false;  ///< between Enabled and Disabled
    bool isStarted = false;
    bool isLeaving = false;  ///< was destroyed: of all hooks only the farewell is still to come
    std::uint32_t classNumber = 0;
    std::uint32_t indexPlace = 0;               ///< in the look-up by class
    std::uint32_t updatePlaces[3] = {0, 0, 0};  ///< in the lists of the three updates; 0 for none
    Strand* routines = nullptr;
};

}  // namespace engine
