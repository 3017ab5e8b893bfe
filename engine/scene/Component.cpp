/*
 * Gives a component its switch, its routines and its name, leaving the order of hooks to Lifecycle
 * and the running of routines to Routines.
 */
#include "engine/scene/Component.h"

#include "engine/data/Describe.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Object.h"
#include "engine/scene/Routines.h"

namespace engine {

DESCRIBE(Component) {
    FIELDS(enabled);
    CALLS(SetEnabled, Destroy);
}

Component::Component() : object(objectOfNext) {}

Component::~Component() = default;

Component& Component::Make(const Type& type, Object& object) {
    // The constructor reads this, so it has to be set before Create. The base is built before the
    // members of the derived class, so a Make nested in those comes too late to disturb it.
    objectOfNext = &object;
    auto& component = static_cast<Component&>(*type.Create());
    component.classNumber = static_cast<std::uint32_t>(type.Number());
    return component;
}

void Component::SetEnabled(bool on) {
    // Beyond this the structure counts as changed, which setting the same value shouldn't cause.
    if (enabled == on) return;
    enabled = on;
    Lifecycle::SwitchEnabled(*this);
}

bool Component::IsActive() const {
    return enabled && object->IsActive();
}

void Component::Destroy() {
    Lifecycle::Destroy(*this);
}

Running Component::Start(Routine routine) {
    Running handle;
    Routines::Start(*this, std::move(routine), handle);
    return handle;
}

void Component::Start(Routine routine, Running& handle) {
    Routines::Start(*this, std::move(routine), handle);
}

void Component::StopRoutines() {
    Routines::StopAll(*this);
}

std::string Component::ReferenceName() const {
    return object->ReferenceName() + "#" + GetType().Name();
}

}  // namespace engine
