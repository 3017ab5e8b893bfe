/*
 * Answers which components and objects are in the world. Add and Remove keep one list per class,
 * so a search asks the cast once for a class and then takes or skips its whole list. These lists
 * are in no useful order, so several finds are sorted by PlaceInWorld. Objects are looked up by
 * walking the scenes' trees instead.
 */
#include "engine/scene/Search.h"

#include <algorithm>

#include "engine/data/Type.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"

namespace engine {
namespace {

/// By the number of their class.
std::vector<std::vector<Component*>> byClass;

void SortByPlace(std::vector<Component*>& found) {
    if (found.size() < 2) return;
    std::vector<std::pair<std::vector<int>, Component*>> places;
    for (Component* component : found) places.emplace_back(PlaceInWorld(*component), component);
    std::ranges::sort(places);
    for (std::size_t i = 0; i < found.size(); ++i) found[i] = places[i].second;
}

// Goes from the last part of the path upwards: for "Buttons/Confirm" the object must be called
// Confirm and its parent Buttons, whatever stands above that.
bool IsNamed(const Object& object, std::string_view path) {
    const std::size_t slash = path.rfind('/');
    if (slash == std::string_view::npos) return object.Name() == PlainName(path);
    return object.Name() == PlainName(path.substr(slash + 1)) && object.Parent() &&
           IsNamed(*object.Parent(), path.substr(0, slash));
}

Object* FindIn(const std::vector<Object*>& objects, std::string_view path, Seek seek) {
    for (Object* object : objects) {
        // What is below an inactive object is passed over with it.
        if (seek == Seek::Active && !object->IsActive()) continue;
        if (IsNamed(*object, path)) return object;
        if (Object* found = FindIn(object->Children(), path, seek)) return found;
    }
    return nullptr;
}

}  // namespace

// Collected from the component up to the scene, then reversed. In the first scene, the second
// component on the child with Index 2 of the root with Index 0 gives 0, 0, 2, -1, 1. A component
// on that child's own first child gives 0, 0, 2, 0, -1, 0 and so comes later.
std::vector<int> PlaceInWorld(const Component& component) {
    const auto& on = component.object->Components();
    std::vector<int> place{static_cast<int>(std::ranges::find(on, &component) - on.begin()),
                           -1};  // components come before what is below their object
    const Object* root = component.object;
    for (; root->Parent(); root = root->Parent()) place.push_back(root->Index());
    place.push_back(root->Index());
    const std::vector<Scene*> scenes = Scenes::All();
    place.push_back(static_cast<int>(std::ranges::find(scenes, root->GetScene()) - scenes.begin()));
    std::ranges::reverse(place);
    return place;
}

// The distance from the component to its base part is the same in every object of one class, so
// one try serves them all.
void ClassCast::Learn(Component& component, std::size_t number) {
    if (number >= shifts.size()) shifts.resize(number + 1, unknown);
    void* const found = attempt(component);
    shifts[number] = found ? static_cast<char*>(found) - reinterpret_cast<char*>(&component) : isNone;
}

void ComponentIndex::Add(Component& component) {
    const std::size_t number = component.ClassNumber();
    if (number >= byClass.size()) byClass.resize(number + 1);
    component.indexPlace = static_cast<std::uint32_t>(byClass[number].size());
    byClass[number].push_back(&component);
}

void ComponentIndex::Remove(Component& component) {
    std::vector<Component*>& same = byClass[component.ClassNumber()];
    // The last of the list takes the free slot, so nothing has to be shifted. Its indexPlace must
    // follow, or its own removal would hit another component.
    same[component.indexPlace] = same.back();
    same[component.indexPlace]->indexPlace = component.indexPlace;
    same.pop_back();
}

std::vector<Component*> ComponentIndex::FindAll(ClassCast& cast, Seek seek) {
    std::vector<Component*> found;
    for (const std::vector<Component*>& same : byClass) {
        if (same.empty() || !cast(*same.front())) continue;
        for (Component* component : same)
            if (seek == Seek::All || component->object->IsActive()) found.push_back(component);
    }
    SortByPlace(found);
    return found;
}

Component* ComponentIndex::Find(ClassCast& cast, Seek seek) {
    Component* only = nullptr;
    for (const std::vector<Component*>& same : byClass) {
        if (same.empty() || !cast(*same.front())) continue;
        for (Component* component : same) {
            if (seek == Seek::Active && !component->object->IsActive()) continue;
            // With a second match the order decides, so only then is the sort paid for.
            if (only) return FindAll(cast, seek).front();
            only = component;
        }
    }
    return only;
}

std::string_view PlainName(std::string_view asked) {
    constexpr std::string_view suffix = "(Clone)";
    if (asked.ends_with(suffix)) asked.remove_suffix(suffix.size());
    return asked;
}

Object* FindObject(std::string_view path, Seek seek) {
    for (const Scene* scene : Scenes::All())
        if (Object* found = FindIn(scene->Roots(), path, seek)) return found;
    return nullptr;
}

}  // namespace engine
