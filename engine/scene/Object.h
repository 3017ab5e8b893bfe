#pragma once

#include <limits>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Search.h"
#include "engine/scene/Transform.h"

namespace engine {

class Scene;

/// What stays when an object moves to another parent.
enum class Keep { World, Local };

/// Copies the component's object with everything below, and answers the component's counterpart.
template <class T>
T& Copy(const T& original, Object* parent = nullptr);

/// A named thing in the world, with a place, ordered components and ordered children. It is active when
/// it and all its parents are. Names are data: they are kept exactly as authored.
///
/// Destroying takes an object out at once: from its parent, from look-ups, from events, and every Ref to
/// it or into it reads none. Its hooks and its memory follow at the end of the frame, so that code which
/// destroys its own object can finish.
class Object final : public Described {
    DESCRIBED(Object, Described)
public:
    /// An empty object, below a parent or at the top of the active scene.
    static Object& Create(std::string name, Object* parent = nullptr);
    /// A copy with everything below. References inside it lead into the copy. Its Created hooks have run.
    Object& Copy(Object* parent = nullptr) const;
    void Destroy();

    const std::string& Name() const { return name; }
    void SetName(std::string newName) { name = std::move(newName); }
    std::string ReferenceName() const override;
    int layer = 0;
    /// Whether cameras and searches with a bit for each layer see it.
    bool IsOn(std::uint32_t layers) const { return layer >= 0 && layer < 32 && (layers >> layer & 1U); }
    std::string tag;
    Transform transform;

    bool IsActive() const { return isActive; }
    bool IsActiveSelf() const { return isActiveSelf; }
    void SetActive(bool on);
    /// Runs the Created hooks of an object that was loaded or copied inactive, before it is first shown.
    void Prepare();

    Object* Parent() const { return parent; }
    void SetParent(Object* newParent, Keep keep);
    const std::vector<Object*>& Children() const { return children; }
    /// The place among its siblings; the last ones are drawn on top.
    int Index() const;
    void SetIndex(int index);
    void MoveToFront() { SetIndex(std::numeric_limits<int>::max()); }  ///< last among its siblings
    void MoveToBack() { SetIndex(0); }
    bool IsBelow(const Object& other) const;  ///< or the other one itself

    /// A direct child, or one further down by the names on the way: "Yes/Text".
    Object* FindChild(std::string_view path) const;
    /// The first of this name anywhere below.
    Object* FindBelow(std::string_view name) const;

    /// Grows whenever anything anywhere is added, removed, reordered or switched, so that lists made from
    /// the tree are made again only then.
    static std::uint32_t Structure() { return structure; }

    /// The scene that it belongs to; none for a template.
    Scene* GetScene() const;
    /// Takes an object from the top of its scene to another one.
    void MoveTo(Scene& scene);

    template <class T>
    T& Add() {
        static_assert(std::is_same_v<typename T::Self, T>, "the class must say DESCRIBED");
        return static_cast<T&>(Add(T::ClassType()));
    }
    Component& Add(const Type& type);
    const std::vector<Component*>& Components() const { return components; }

    /// The first component that is a T, on this object; T may be a base class or an interface.
    template <class T>
    T* Get() const {
        for (Component* component : components)
            if (T* found = As<T>(*component)) return found;
        return nullptr;
    }
    /// The same for one that has to be there: to miss it is an exception, as with every reference.
    template <class T>
    T& Need() const {
        return *Ref<T>(Get<T>());
    }
    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> all;
        for (Component* component : components)
            if (T* found = As<T>(*component)) all.push_back(found);
        return all;
    }
    /// On this object, else on the nearest parent that has one.
    template <class T>
    T* GetAbove() const {
        for (const Object* object = this; object; object = object->parent)
            if (T* found = object->Get<T>()) return found;
        return nullptr;
    }
    /// On this object or below it, each object before its children.
    template <class T>
    T* GetBelow(Seek seek = Seek::Active) const {
        if (T* found = Get<T>()) return found;
        for (const Object* child : children) {
            if (seek == Seek::Active && !child->isActiveSelf) continue;
            if (T* found = child->GetBelow<T>(seek)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllBelow(Seek seek = Seek::Active) const {
        std::vector<T*> all;
        CollectBelow(seek, all);
        return all;
    }

private:
    friend class Scene;
    friend class Scenes;
    friend class World;
    friend class TemplateFile;
    friend class TreeReader;
    friend struct Lifecycle;

    explicit Object(std::string name) : transform(*this), name(std::move(name)) {}
    ~Object() override;

    /// A copy that isn't in the world yet, and in it the counterpart of something in the original.
    struct Inert {
        Object* root;
        Described* counterpart;
    };
    static Inert CopyInert(const Object& source, const Described& wanted);
    static Object& Clone(const Object& source);
    static Described& CopyTree(const Object& source, Object* parent, const Described& wanted);
    template <class T>
    friend T& engine::Copy(const T& original, Object* parent);

    template <class T>
    void CollectBelow(Seek seek, std::vector<T*>& all) const {
        for (Component* component : components)
            if (T* found = As<T>(*component)) all.push_back(found);
        for (const Object* child : children)
            if (seek == Seek::All || child->isActiveSelf) child->CollectBelow(seek, all);
    }

    /// False for templates and for what was destroyed: no hook runs there, and nothing comes in or out.
    bool IsInWorld() const { return !isInert && !isLeaving; }
    std::vector<Object*>& Siblings() const;
    void Link(Object* newParent, Scene* newScene);
    /// Brings what was built to its first place, and to life if that place is in the world.
    void Join(Object* newParent);
    void Unlink();
    void Place(Object* newParent, Scene* newScene, Keep keep);
    static void StructureChanged() { ++structure; }

    static inline std::uint32_t structure = 1;

    std::string name;
    Object* parent = nullptr;
    Scene* scene = nullptr;  ///< for those without a parent
    std::vector<Object*> children;
    std::vector<Component*> components;
    mutable int index = 0;  ///< right while the siblings are counted
    mutable bool areChildrenCounted = true;
    bool isActiveSelf = true;
    bool isActive = false;
    bool isInert = false;    ///< part of a template: no hooks, and no look-up finds it
    bool isLeaving = false;  ///< was destroyed
};

template <class T>
T& Copy(const T& original, Object* parent) {
    return dynamic_cast<T&>(Object::CopyTree(*original.object, parent, original));
}

}  // namespace engine
