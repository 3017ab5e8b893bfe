#include "engine/app/ObjectNames.h"

#include "engine/data/Type.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Group.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

std::string AsText(const Json& value) {
    return value.is_string() ? value.get<std::string>() : value.dump();
}

std::string ReadField(const Component& component, std::string_view name) {
    const Type& type = component.GetType();
    const Field* const field = type.FindField(name);
    return field ? AsText(field->kind->write(field->In(type.Whole(component)))) : "";
}

std::vector<Component*> AllOf(const Type& type) {
    std::vector<Component*> all = FindAll<Component>();
    std::erase_if(all, [&type](const Component* component) { return !component->GetType().Is(type); });
    return all;
}

/// Cuts the part up to the first of these marks off the front.
std::string_view CutTo(std::string_view& text, std::string_view marks) {
    const std::string_view front = text.substr(0, text.find_first_of(marks));
    text.remove_prefix(front.size());
    return front;
}

/// What a field refers to: an object, or a component's object.
Object* Referred(const Component& component, std::string_view name) {
    // References write themselves as a path, and a component's ends with its class.
    const std::string path = ReadField(component, name);
    return path.empty() ? nullptr : FindObject(std::string_view(path).substr(0, path.find('#')));
}

}  // namespace

Object* ObjectNames::Find(std::string_view name) {
    if (Object* object = FindObject(name)) return object;

    std::string_view rest = name;
    const std::string_view className = CutTo(rest, ".[");
    const Type* const type = Type::Find(className);
    std::vector<Component*> found = type ? AllOf(*type) : std::vector<Component*>();
    while (!rest.empty() && !found.empty()) {
        const char mark = rest.front();
        rest.remove_prefix(1);
        if (mark == '[') {
            const std::string_view field = CutTo(rest, "=]");
            const std::string_view value = rest.substr(0, rest.find(']'));
            rest.remove_prefix(std::min(value.size() + 1, rest.size()));
            std::erase_if(found, [&](const Component* component) {
                return !component->GetType().FindField(field) ||
                       ReadField(*component, field) != value.substr(value.empty() ? 0 : 1);
            });
            continue;
        }
        const std::string_view field = CutTo(rest, ".[");
        Object* const target = Referred(*found.front(), field);
        if (rest.empty()) return target && target->IsActive() ? target : nullptr;
        found = target ? target->GetAll<Component>() : std::vector<Component*>();
    }
    return found.empty() ? nullptr : found.front()->object;
}

Component* ObjectNames::FindWithField(std::string_view name, std::string_view field) {
    if (const Type* type = Type::Find(name))
        for (Component* component : AllOf(*type))
            if (component->GetType().FindField(field)) return component;
    const Object* const object = Find(name);
    if (!object) return nullptr;
    const std::size_t dot = field.find('.');
    for (Component* component : object->Components()) {
        const bool isNamed = dot == std::string_view::npos || component->GetType().Name() == field.substr(0, dot);
        if (isNamed && component->GetType().FindField(field.substr(dot + 1))) return component;
    }
    return nullptr;
}

std::string ObjectNames::Read(const Component& component, std::string_view field) {
    return ReadField(component, field.substr(field.find('.') + 1));
}

Rect ObjectNames::BoundsOf(const Object& object) {
    if (object.transform.IsRect()) return object.transform.WorldBounds();
    Rect all;
    for (const Drawable* drawable : object.GetAllBelow<Drawable>()) {
        const Rect bounds = drawable->WorldBounds();
        if (!bounds.IsEmpty()) all = all.IsEmpty() ? bounds : all.Union(bounds);
    }
    return all;
}

bool ObjectNames::IsSeen(const Object& object) {
    if (!object.IsActive() || Group::AlphaOf(object) < 0.01F) return false;
    const Rect bounds = BoundsOf(object);
    const bool isManager =
        bounds.IsEmpty() && !object.GetBelow<Drawable>();  // nothing to see, and there all the same
    return isManager || bounds.Overlaps(Camera::ScreenView());
}

std::string ObjectNames::WhatIsSeen() {
    std::string names;
    int count = 0;
    constexpr int most = 12;
    for (const Canvas* canvas : FindAll<Canvas>())
        for (const Object* child : canvas->object->Children())
            if (IsSeen(*child) && ++count <= most) names += (names.empty() ? "" : ", ") + child->Name();
    if (count > most) names += ", ...";
    return names.empty() ? "nothing" : names;
}

}  // namespace engine
