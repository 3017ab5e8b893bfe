/*
 * Builds, copies, moves, orders and searches the tree of objects. A new object or a copy is first
 * built inert and apart; Join then links it below a parent or at the top of the active scene, and
 * hands it to Lifecycle if that place is in the world. Later moves go through Place, which
 * unlinks, links again and calls Lifecycle::SwitchActive. Child indexes are counted lazily: a
 * change of order clears a flag on the parent, and Index numbers the children again when next
 * asked.
 */
#include "engine/scene/Object.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"

namespace engine {

DESCRIBE(Object) {
    CALLS(SetActive, Destroy, MoveToFront, MoveToBack);
}

Object& Object::Create(std::string name, Object* parent) {
    auto& object = *new Object(std::move(name));
    object.isInert = true;
    object.Join(parent);
    return object;
}

// Deletes the whole subtree but leaves the parent's list alone, so whoever deletes an object must
// have unlinked it or be giving up that list as well.
Object::~Object() {
    for (Component* component : components) delete component;
    for (Object* child : children) delete child;
}

namespace {

/// Originals and copies while a group is copied. Nothing else runs meanwhile, so one list serves all.
std::vector<std::pair<const Component*, Component*>> copied;

}  // namespace

// Builds the tree with fresh components whose values aren't copied yet. Each original is marked
// with its copy on the way, which CopyInert relies on and undoes afterwards.
Object& Object::Clone(const Object& source) {
    auto& clone = *new Object(source.name);
    const_cast<Object&>(source).SetCopy(&clone);
    clone.layer = source.layer;
    clone.tag = source.tag;
    clone.isActiveSelf = source.isActiveSelf;
    clone.isInert = true;
    clone.transform.CopyFrom(source.transform);

    clone.components.reserve(source.components.size());
    for (Component* original : source.components) {
        Component* const component = &Component::Make(original->GetType(), clone);
        original->SetCopy(component);
        clone.components.push_back(component);
        copied.emplace_back(original, component);
    }
    clone.children.reserve(source.children.size());
    for (const Object* child : source.children) {
        Object& below = Clone(*child);
        below.parent = &clone;
        clone.children.push_back(&below);
    }
    // The children were added without an index, so the first Index() has to count them.
    clone.areChildrenCounted = false;
    return clone;
}

Object::Inert Object::CopyInert(const Object& source, const Described& wanted) {
    Object& clone = Clone(source);
    // Values come after the whole tree exists, so that a reference to something further down
    // already has a counterpart to lead to.
    for (const auto& [from, to] : copied) {
        const Type& type = from->GetType();
        type.Copy(type.Whole(*to), type.Whole(*from));
    }
    Ref<Described> counterpart = const_cast<Described*>(&wanted);
    counterpart.FollowCopy();

    // The marks have to go before either way out, or a later copy could follow them into this one.
    for (const auto& [from, to] : copied) const_cast<Component*>(from)->SetCopy(nullptr);
    copied.clear();
    const auto forget = [](const auto& self, const Object& one) -> void {
        const_cast<Object&>(one).SetCopy(nullptr);
        for (const Object* child : one.children) self(self, *child);
    };
    forget(forget, source);
    if (counterpart) return {&clone, counterpart};
    delete &clone;
    throw std::invalid_argument("a component that was taken off " + source.ReferenceName() + " can't be copied");
}

Described& Object::CopyTree(const Object& source, Object* parent, const Described& wanted) {
    // The copy is finished before it is joined, so a parent inside the source works too: the new
    // tree isn't copied into itself.
    const Inert copy = CopyInert(source, wanted);
    copy.root->Join(parent);
    return *copy.counterpart;
}

Object& Object::Copy(Object* newParent) const {
    return static_cast<Object&>(CopyTree(*this, newParent, *this));
}

void Object::Destroy() {
    Lifecycle::Destroy(*this);
}

std::string Object::ReferenceName() const {
    return parent ? parent->ReferenceName() + "/" + name : name;
}

void Object::SetActive(bool on) {
    if (isActiveSelf == on) return;
    isActiveSelf = on;
    Lifecycle::SwitchActive(*this);
}

void Object::Prepare() {
    Lifecycle::Prepare(*this);
}

std::vector<Object*>& Object::Siblings() const {
    return parent ? parent->children : scene->roots;
}

// Appends at the end and doesn't leave a former place, so a linked object needs Unlink first. The
// new index keeps a counted list right: after children 0, 1 and 2 it is 3.
void Object::Link(Object* newParent, Scene* newScene) {
    parent = newParent;
    scene = newScene;
    if (!parent && !scene) return;
    std::vector<Object*>& siblings = Siblings();
    index = static_cast<int>(siblings.size());
    siblings.push_back(this);
    transform.Changed();
    StructureChanged();
}

void Object::Join(Object* newParent) {
    Link(newParent, newParent ? nullptr : &Scenes::Active());
    if (newParent ? newParent->IsInWorld() : !Scenes::AreClosing()) Lifecycle::Enter(*this);
}

void Object::Unlink() {
    if (!parent && !scene) return;
    std::vector<Object*>& siblings = Siblings();
    // Index() still needs the parent or the scene, so both are cleared after this.
    siblings.erase(siblings.begin() + Index());
    if (parent) parent->areChildrenCounted = false;
    parent = nullptr;
    scene = nullptr;
    StructureChanged();
}

void Object::Place(Object* newParent, Scene* newScene, Keep keep) {
    const Vector3 position = transform.WorldPosition();
    const float rotation = transform.WorldRotation();
    const Vector2 scale = transform.WorldScale();
    Unlink();
    Link(newParent, newScene);
    if (keep == Keep::World) {
        // A world scale of 2 below a parent scaled by 4 becomes 0.5. Where the parent's scale is 0
        // no value could restore it, and 0 avoids the division.
        const Vector2 outer = parent ? parent->transform.WorldScale() : Vector2{1, 1};
        transform.SetScale(Vector2{outer.x == 0 ? 0 : scale.x / outer.x, outer.y == 0 ? 0 : scale.y / outer.y});
        transform.SetWorldRotation(rotation);
        transform.SetWorldPosition(position);
    }
    Lifecycle::SwitchActive(*this);
}

void Object::SetParent(Object* newParent, Keep keep) {
    if (newParent == parent || !IsInWorld()) return;
    // IsBelow counts the object itself, so this also refuses it as its own parent; a loop would
    // make walks up the parents endless.
    if (newParent && newParent->IsBelow(*this)) return Log::Error("{} can't move below itself", ReferenceName());
    if (newParent && !newParent->IsInWorld())
        return Log::Error("{} can't move below {}, which isn't in the world", ReferenceName(),
                          newParent->ReferenceName());
    // The scene is looked up before Place unlinks, so an object that leaves its parent comes to
    // the top of the scene it was in.
    Place(newParent, newParent ? nullptr : GetScene(), keep);
}

void Object::MoveTo(Scene& newScene) {
    if (parent) return Log::Error("{} has a parent, and stays in its scene", ReferenceName());
    if (scene != &newScene && IsInWorld()) Place(nullptr, &newScene, Keep::Local);
}

int Object::Index() const {
    if (!parent && !scene) return 0;
    if (!parent) {
        const std::vector<Object*>& siblings = Siblings();
        return static_cast<int>(std::ranges::find(siblings, this) - siblings.begin());
    }
    // Tests the old flag and sets it in one go; one recount serves all siblings until their order
    // changes.
    if (!std::exchange(parent->areChildrenCounted, true)) {
        int next = 0;
        for (const Object* child : parent->children) child->index = next++;
    }
    return index;
}

void Object::SetIndex(int wanted) {
    if (!parent && !scene) return;
    std::vector<Object*>& siblings = Siblings();
    const int now = Index();
    const int then = std::clamp(wanted, 0, static_cast<int>(siblings.size()) - 1);
    if (then == now) return;
    const auto at = [&](int place) { return siblings.begin() + place; };
    // With a b c d e, moving b from 1 to 3 gives a c d b e, and moving d from 3 to 1 gives a d b c
    // e; the others keep their order.
    if (then > now)
        std::rotate(at(now), at(now + 1), at(then + 1));
    else
        std::rotate(at(then), at(now), at(now + 1));
    if (parent) parent->areChildrenCounted = false;
    StructureChanged();
}

bool Object::IsBelow(const Object& other) const {
    for (const Object* object = this; object; object = object->parent)
        if (object == &other) return true;
    return false;
}

Object* Object::FindChild(std::string_view path) const {
    const Object* object = this;
    for (const std::string_view piece : text::Split(path, '/')) {
        // Takes the first child of that name and doesn't come back for a second: with two children
        // A, "A/B" finds nothing if just the later one has a B.
        const auto child = std::ranges::find(object->children, PlainName(piece),
                                             [](Object* one) -> std::string_view { return one->name; });
        if (child == object->children.end()) return nullptr;
        object = *child;
    }
    return const_cast<Object*>(object);
}

// Direct children win over deeper ones; after that each child's subtree is searched to the bottom
// before the next child's.
Object* Object::FindBelow(std::string_view wanted) const {
    wanted = PlainName(wanted);
    for (Object* child : children)
        if (child->name == wanted) return child;
    for (const Object* child : children)
        if (Object* found = child->FindBelow(wanted)) return found;
    return nullptr;
}

Scene* Object::GetScene() const {
    const Object* root = this;
    while (root->parent) root = root->parent;
    return root->scene;
}

Component& Object::Add(const Type& type) {
    if (type.IsAbstract() || !type.Is(Component::ClassType()))
        throw std::invalid_argument(type.Name() + " is no component that can be made");
    Component& component = Component::Make(type, *this);
    // Listed before Lifecycle hears of it, so that code run from there already finds it with Get.
    components.push_back(&component);
    Lifecycle::Add(component);
    return component;
}

}  // namespace engine
