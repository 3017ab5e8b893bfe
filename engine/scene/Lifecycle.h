#pragma once

#include <span>

namespace engine {

class Component;
class Object;

/// Brings objects to life, keeps their updates going and buries them: the order in which hooks run is
/// decided here and nowhere else.
struct Lifecycle {
    /// What was built outside the world enters it, as one group; the parents are linked already.
    static void Enter(std::span<Object* const> objects);
    static void Enter(Object& object);
    static void Add(Component& component);

    /// After its own switch, or its parent, has changed.
    static void SwitchActive(Object& object);
    static void SwitchEnabled(Component& component);
    static void Prepare(Object& object);

    static void Destroy(Object& object);
    static void Destroy(Component& component);

    static void RunFixedUpdates();
    static void RunStarted();
    static void RunUpdates();
    static void RunLateUpdates();
    /// The hooks and the memory of all that was destroyed.
    static void Bury();

private:
    using Hook = void (Component::*)();
    static void Call(Component& component, Hook hook);
    template <class Update>
    static void CallAll(int which, const Update& update);

    static void Index(Object& object);
    static void Activate(std::span<Object* const> objects);
    static void Deactivate(Object& object);
    static void Create(Component& component);
    static void GoLive(Component& component);
    static void Rest(Component& component);
    static void JoinUpdates(Component& component);
    static void LeaveUpdates(Component& component);
    static void Expire(Object& object);
    static void Expire(Component& component);
    static void Farewell(Component& component);
    template <class Do>
    static void ForAll(Object& object, const Do& action);
};

}  // namespace engine
