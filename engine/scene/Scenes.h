#pragma once

#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

class Object;

/// A group of objects that was loaded together and goes together. Several are there at once.
class Scene : public Referable {
public:
    const std::string& Name() const { return name; }
    /// The objects without a parent, in their order.
    const std::vector<Object*>& Roots() const { return roots; }

private:
    friend class Object;
    friend class Scenes;
    friend class World;
    explicit Scene(std::string name) : name(std::move(name)) {}

    std::string name;
    std::vector<Object*> roots;
};

/// A scene on its way in or out; a routine can wait for it.
class SceneWork {
public:
    /// True when the scene's Created and Enabled hooks have run, or when there was nothing to do.
    bool IsDone() const;
    float Progress() const;

private:
    friend class Scenes;
    struct State;

    std::shared_ptr<State> state;  ///< none when there was nothing to do
};

/// Loads scenes beside one another, from Scenes/NAME.json, and unloads them by name.
class Scenes {
public:
    static SceneWork Load(std::string_view name);
    /// Whether there is a scene to load; says why not.
    static bool CanLoad(std::string_view name);
    /// In place of all others, except for what outlives them.
    static SceneWork LoadAlone(std::string_view name);
    static SceneWork Unload(std::string_view name);

    static Scene* Find(std::string_view name);
    static std::vector<Scene*> All();
    /// Takes the copies and new objects that get no parent.
    static Scene& Active();
    static void SetActive(Scene& scene);
    /// What is moved here stays until the end.
    static Scene& Lasting();

private:
    friend class Object;
    friend class World;
    using Work = SceneWork::State;

    static void Begin();
    static void End();
    /// The world ends: what is made from now on doesn't come to life any more.
    static bool AreClosing();
    static SceneWork Enqueue(std::string_view name, bool isLoading, bool isAlone);
    /// Goes on with the first work in the queue.
    static void Advance();
    static void Build(Work& work);
    static void Enter(Work& work);
    static void Drop(Scene& scene);

    static std::deque<std::shared_ptr<Work>> works;
};

}  // namespace engine
