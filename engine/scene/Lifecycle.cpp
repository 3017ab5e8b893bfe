/*
 * Decides when each hook of a component runs. Entering objects are indexed, then activated: Create
 * runs Created, GoLive runs Enabled and queues the component for RunStarted, which runs Started
 * and puts it in the update lists that CallAll walks. Destroying silences a component at once, but
 * its last hooks and its memory wait for Bury. The flags isCreated, isLive, isStarted and
 * isLeaving carry this state; they are set before the hook they belong to, because hooks may call
 * back into this code.
 */
#include "engine/scene/Lifecycle.h"

#include <vector>

#include "engine/base/Log.h"
#include "engine/data/Type.h"
#include "engine/scene/Object.h"
#include "engine/scene/Routines.h"

namespace engine {
namespace {

/// Components that have one of the three updates. The first place stays empty: it stands for "in no list".
std::vector<Component*> updates[3] = {{nullptr}, {nullptr}, {nullptr}};
// Set when a place in a list was emptied, so that CallAll closes it up after its round.
bool hasGaps[3];

// A component may be in here twice, if it was switched off and on before its start; isStarted lets
// only the first entry through.
std::vector<Ref<Component>> toStart;
std::vector<Object*> buriedObjects;
std::vector<Component*> buriedComponents;

/// A list for the time of one call. Hooks make and switch further objects, so calls nest; all use the
/// one memory.
class Batch {
public:
    // Batches have to end in the reverse order of their making: with three components in an outer
    // one, a nested one begins at place 3 and cuts the memory back to 3 when it ends.
    Batch() : first(memory.size()) {}
    ~Batch() { memory.resize(first); }
    Batch(const Batch&) = delete;
    Batch& operator=(const Batch&) = delete;

    void Add(Component* component) { memory.push_back(component); }
    std::size_t Count() const { return end - first; }
    // Fixes the count before hooks run, so that what nested batches append isn't taken for part of
    // this one.
    void Close() { end = memory.size(); }
    Component& operator[](std::size_t index) const { return *memory[first + index]; }

private:
    static inline std::vector<Component*> memory;
    std::size_t first;
    std::size_t end = 0;
};

}  // namespace

// Catching here lets the loops over a batch go on with the next component after a hook has thrown.
void Lifecycle::Call(Component& component, Hook hook) {
    try {
        (component.*hook)();
    } catch (...) {
        Log::Exception(component.ReferenceName());
    }
}

// Parents come before their children. The action must not change the lists of children, as they
// are being walked.
template <class Do>
void Lifecycle::ForAll(Object& object, const Do& action) {
    action(object);
    for (Object* child : object.children) ForAll(*child, action);
}

void Lifecycle::Enter(std::span<Object* const> objects) {
    // The whole group is indexed before the first hook runs, so that a hook can already look up
    // components of objects further on in the group.
    for (Object* object : objects) Index(*object);
    Activate(objects);
}

void Lifecycle::Enter(Object& object) {
    Object* const one = &object;
    Enter({&one, 1});
}

void Lifecycle::Index(Object& object) {
    ForAll(object, [](Object& one) {
        one.isInert = false;
        for (Component* component : one.components) ComponentIndex::Add(*component);
    });
}

void Lifecycle::Add(Component& component) {
    // On an object that is leaving, this keeps Create and GoLive from running any hook for the
    // newcomer.
    component.isLeaving = component.object->isLeaving;
    if (!component.object->IsInWorld()) return;
    Object::StructureChanged();
    ComponentIndex::Add(component);
    // On an inactive object the component is only indexed; its Created waits for Activate or
    // Prepare.
    if (!component.object->isActive) return;
    Create(component);
    GoLive(component);
}

void Lifecycle::SwitchActive(Object& object) {
    if (!object.IsInWorld()) return;
    const bool isActive = object.isActiveSelf && (!object.parent || object.parent->isActive);
    // A child switched under an inactive parent ends here: its own switch is noted, and Activate
    // reads it when the parent wakes.
    if (isActive == object.isActive) return;
    Object::StructureChanged();
    if (!isActive) return Deactivate(object);
    Object* const one = &object;
    Activate({&one, 1});
}

void Lifecycle::Activate(std::span<Object* const> objects) {
    Batch batch;
    const auto wake = [&batch](const auto& self, Object& one) -> void {
        one.isActive = true;
        for (Component* component : one.components) batch.Add(component);
        for (Object* child : one.children)
            if (child->isActiveSelf) self(self, *child);
    };
    for (Object* object : objects)
        if (object->isActiveSelf && (!object->parent || object->parent->isActive)) wake(wake, *object);
    batch.Close();
    // Two passes, so that every component in the batch has had its Created before the first
    // Enabled runs.
    for (std::size_t i = 0; i < batch.Count(); ++i) Create(batch[i]);
    for (std::size_t i = 0; i < batch.Count(); ++i) GoLive(batch[i]);
}

void Lifecycle::Deactivate(Object& object) {
    Batch batch;
    const auto rest = [&batch](const auto& self, Object& one) -> void {
        one.isActive = false;
        for (Component* component : one.components) batch.Add(component);
        for (Object* child : one.children)
            if (child->isActive) self(self, *child);
    };
    rest(rest, object);
    batch.Close();
    for (std::size_t i = 0; i < batch.Count(); ++i) {
        // A Disabled hook earlier in this loop may have destroyed this component or woken its
        // object again.
        if (batch[i].isLeaving || batch[i].object->isActive) continue;
        Routines::StopAll(batch[i]);
        Rest(batch[i]);
    }
}

// Runs Created for the whole tree, inactive objects included, without enabling anything. A later
// activation finds isCreated set and doesn't repeat it.
void Lifecycle::Prepare(Object& object) {
    if (!object.IsInWorld()) return;
    Batch batch;
    ForAll(object, [&batch](Object& one) {
        for (Component* component : one.components) batch.Add(component);
    });
    batch.Close();
    for (std::size_t i = 0; i < batch.Count(); ++i) Create(batch[i]);
}

void Lifecycle::Create(Component& component) {
    if (component.isCreated || component.isLeaving) return;
    component.isCreated = true;
    Call(component, &Component::Created);
}

void Lifecycle::SwitchEnabled(Component& component) {
    // Before Created there is nothing to run: GoLive reads the switch when its time comes.
    if (!component.isCreated || component.isLeaving) return;
    Object::StructureChanged();
    component.enabled ? GoLive(component) : Rest(component);
}

void Lifecycle::GoLive(Component& component) {
    // Hooks that ran earlier in the same batch may have changed any of this, so it is checked here
    // and not by the callers.
    if (component.isLive || !component.enabled || component.isLeaving || !component.object->isActive) return;
    component.isLive = true;
    Call(component, &Component::Enabled);
    if (!component.isLive || component.isLeaving) return;  // it switched itself off again, or is gone
    if (component.isStarted)
        JoinUpdates(component);
    else
        toStart.emplace_back(component);
}

void Lifecycle::Rest(Component& component) {
    if (!component.isLive) return;
    component.isLive = false;
    // Off the lists before the hook runs, so that no update follows Disabled.
    LeaveUpdates(component);
    Call(component, &Component::Disabled);
}

void Lifecycle::RunStarted() {
    for (std::size_t i = 0; i < toStart.size(); ++i) {  // starting may bring in more
        Component* const component = toStart[i];
        if (!component || !component->isLive || component->isStarted) continue;
        component->isStarted = true;
        Call(*component, &Component::Started);
        if (component->isLive && !component->isLeaving) JoinUpdates(*component);
    }
    toStart.clear();
}

void Lifecycle::JoinUpdates(Component& component) {
    const unsigned marks = component.GetType().Marks();
    for (int i = 0; i < 3; ++i) {
        // Bit i stands for list i: marks of 5, binary 101, join the fixed and the late updates and
        // pass over the middle one.
        if (!(marks >> i & 1U) || component.updatePlaces[i]) continue;
        component.updatePlaces[i] = static_cast<std::uint32_t>(updates[i].size());
        updates[i].push_back(&component);
    }
}

void Lifecycle::LeaveUpdates(Component& component) {
    for (int i = 0; i < 3; ++i) {
        if (!component.updatePlaces[i]) continue;
        // Emptied and not erased: CallAll may be walking this list, and the others in it rely on
        // their places.
        updates[i][component.updatePlaces[i]] = nullptr;
        component.updatePlaces[i] = 0;
        hasGaps[i] = true;
    }
}

template <class Update>
void Lifecycle::CallAll(int which, const Update& update) {
    std::vector<Component*>& list = updates[which];
    const std::size_t count = list.size();  // who joins meanwhile begins with the next frame
    constexpr std::size_t ahead = 8;        // components lie scattered in memory
    // The try encloses the inner loop, so it is entered once and not for every component. After an
    // exception the outer loop steps past the one that threw and enters it again.
    for (std::size_t i = 1; i < count; ++i) {
        try {
            for (; i < count; ++i) {
                __builtin_prefetch(list[std::min(i + ahead, count - 1)]);
                if (Component* const component = list[i]) update(*component);
            }
        } catch (...) {
            // The component may have left the list during its own update, before it threw.
            Log::Exception(list[i] ? list[i]->ReferenceName() : "update");
        }
    }
    if (!std::exchange(hasGaps[which], false)) return;

    // Counting from 1 keeps the empty first place. With A at 1, a gap at 2 and B at 3, A stays, B
    // moves to 2 and the list shrinks to 3.
    std::size_t kept = 1;
    for (Component* component : list) {
        if (!component) continue;
        component->updatePlaces[which] = static_cast<std::uint32_t>(kept);
        list[kept++] = component;
    }
    list.resize(kept);
}

void Lifecycle::RunFixedUpdates() {
    CallAll(Component::FixedUpdateHook, [](Component& component) { component.FixedUpdate(); });
}
void Lifecycle::RunUpdates() {
    CallAll(Component::UpdateHook, [](Component& component) { component.Update(); });
}
void Lifecycle::RunLateUpdates() {
    CallAll(Component::LateUpdateHook, [](Component& component) { component.LateUpdate(); });
}

void Lifecycle::Destroy(Object& object) {
    if (!object.IsInWorld()) return;
    object.transform.ToWorld();  // worked out while it has its parent: who destroys itself may still ask
    object.Unlink();
    Expire(object);
    buriedObjects.push_back(&object);
}

void Lifecycle::Destroy(Component& component) {
    if (component.isLeaving || !component.object->IsInWorld()) return;
    // Taken off its object, so that it isn't buried a second time with it.
    std::erase(component.object->components, &component);
    Object::StructureChanged();
    Expire(component);
    buriedComponents.push_back(&component);
}

void Lifecycle::Expire(Object& object) {
    ForAll(object, [](Object& one) {
        one.isLeaving = true;
        one.Expire();
        for (Component* component : one.components) Expire(*component);
    });
}

void Lifecycle::Expire(Component& component) {
    // isLive stays as it is: Farewell reads it to see whether a Disabled is still owed.
    component.isLeaving = true;
    component.Expire();
    ComponentIndex::Remove(component);
    LeaveUpdates(component);
    Routines::StopAll(component);
}

void Lifecycle::Farewell(Component& component) {
    if (std::exchange(component.isLive, false)) Call(component, &Component::Disabled);
    // One that never had its Created gets no Destroyed either.
    if (component.isCreated) Call(component, &Component::Destroyed);
}

void Lifecycle::Bury() {
    std::vector<Component*> components;
    std::vector<Object*> objects;
    while (!buriedObjects.empty() || !buriedComponents.empty()) {  // farewells may destroy more
        // The list is swapped out first, so what a farewell destroys lands in a fresh one and is
        // taken up by the next round of the outer loop.
        for (Component* component : std::exchange(buriedComponents, {})) {
            component->Revive();
            Farewell(*component);
            component->Expire();
            components.push_back(component);
        }
        for (Object* group : std::exchange(buriedObjects, {})) {
            // Once more its references hold, so that the farewell can reach children and neighbours.
            Batch batch;
            ForAll(*group, [&batch](Object& one) {
                one.Revive();
                for (Component* component : one.components) {
                    component->Revive();
                    batch.Add(component);
                }
            });
            batch.Close();
            // The whole group has been revived by now, so the order of farewells doesn't limit
            // whom they can reach.
            for (std::size_t i = 0; i < batch.Count(); ++i) Farewell(batch[i]);
            ForAll(*group, [](Object& one) {
                one.Expire();
                for (Component* component : one.components) component->Expire();
            });
            objects.push_back(group);
        }
    }
    // Nothing is freed until the last farewell has run, as a later one may still reach what was
    // buried earlier. Components go before objects, so that the object each one points to still
    // exists while it is deleted.
    for (Component* component : components) delete component;
    for (Object* group : objects) delete group;
}

}  // namespace engine
