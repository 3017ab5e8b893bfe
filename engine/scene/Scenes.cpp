/*
 * Loads and unloads scenes step by step through a queue. Load, LoadAlone and Unload just enqueue a
 * work and answer a SceneWork that shares its state; Advance moves the front work on, building the
 * tree of a load first and entering it once no asset is underway. Begin has to come first, since
 * it makes the lasting scene that Lasting and Active fall back on. End destroys what lives, then
 * deletes what never entered the world.
 */
#include "engine/scene/Scenes.h"

#include <algorithm>
#include <deque>

#include "engine/base/Log.h"
#include "engine/data/Asset.h"
#include "engine/data/Value.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Object.h"
#include "engine/scene/TreeReader.h"

namespace engine {
namespace {

constexpr AssetPlace sceneFiles{"Scenes", ".json"};

/// None, after a log line, when there is no scene.
std::optional<Json> ReadScene(std::string_view name) {
    const std::filesystem::path file = Assets::FindFile(sceneFiles, name);
    if (file.empty()) Log::Error("there is no scene '{}' to load", name);
    std::optional<Json> json = file.empty() ? std::nullopt : ParseJsonFile(file);
    if (!json || json->is_object()) return json;
    Log::Error("{}: expected an object in {{ }}, found {}", file.string(), Found(*json));
    return std::nullopt;
}

std::vector<std::unique_ptr<Scene>> scenes;  // the lasting one first
Ref<Scene> active;
bool isClosing = false;

}  // namespace

struct SceneWork::State {
    std::string name;
    bool isLoading;
    bool isAlone;
    bool isDone = false;
    Object* tree = nullptr;  ///< built, and waiting for its pictures
    int underwayAtFirst = 0;
};

std::deque<std::shared_ptr<SceneWork::State>> Scenes::works;

bool SceneWork::IsDone() const {
    return !state || state->isDone;
}

float SceneWork::Progress() const {
    if (IsDone()) return 1;
    if (!state->tree || state->underwayAtFirst == 0) return 0;
    // With 8 assets underway after the build and 2 left, this gives 0.75.
    return 1 - static_cast<float>(Assets::Underway()) / static_cast<float>(state->underwayAtFirst);
}

SceneWork Scenes::Enqueue(std::string_view name, bool isLoading, bool isAlone) {
    SceneWork work;
    // Compares with the last work alone: asking twice in a row for one scene shares a work, but
    // with another work in between it is queued anew.
    if (isAlone && !works.empty() && works.back()->isAlone && works.back()->name == name) {
        work.state = works.back();  // asked for already
        return work;
    }
    work.state = works.emplace_back(std::make_shared<Work>(std::string(name), isLoading, isAlone));
    return work;
}

SceneWork Scenes::Load(std::string_view name) {
    return Enqueue(name, true, false);
}
bool Scenes::CanLoad(std::string_view name) {
    return ReadScene(name).has_value();
}

SceneWork Scenes::LoadAlone(std::string_view name) {
    return Enqueue(name, true, true);
}
SceneWork Scenes::Unload(std::string_view name) {
    return Enqueue(name, false, false);
}

// A load that succeeds takes at least two calls, one to build and one to enter, even with no asset
// underway.
void Scenes::Advance() {
    if (works.empty()) return;
    const std::shared_ptr<Work> work = works.front();
    if (!work->isLoading) {
        if (Scene* scene = Find(work->name)) Drop(*scene);
        work->isDone = true;
    } else if (!work->tree) {
        Build(*work);
    } else if (Assets::Underway() == 0) {
        Enter(*work);
    }
    if (work->isDone) works.pop_front();
}

void Scenes::Build(Work& work) {
    const std::optional<Json> json = ReadScene(work.name);
    const std::filesystem::path file = Assets::FindFile(sceneFiles, work.name);
    TreeReader reader(file.string());
    if (json) work.tree = reader.Build(*json);
    if (work.tree)
        for (const std::string& line : reader.Missing(*work.tree)) Log::Warning("{}", line);
    work.underwayAtFirst = Assets::Underway();
    // A failed load counts as done, so that it doesn't hold up the works behind it.
    work.isDone = !work.tree;
    if (work.tree && !work.tree->Components().empty())
        Log::Warning("{}: only the objects of a scene have components, and not the scene itself", file.string());
}

void Scenes::Enter(Work& work) {
    // The old scenes stay until the new tree is ready, and go just before it enters. All() is a
    // copy, so Drop can erase from the list meanwhile.
    if (work.isAlone)
        for (Scene* other : All())
            if (other != &Lasting()) Drop(*other);

    Scene& scene = *scenes.emplace_back(new Scene(work.name));
    if (!active) active = scene;
    Object* const tree = std::exchange(work.tree, nullptr);
    // A copy, since Unlink takes each root out of the tree's children.
    const std::vector<Object*> roots = tree->Children();
    for (Object* root : roots) {
        root->Unlink();
        root->Link(nullptr, &scene);
    }
    delete tree;
    // Comes after all roots are linked, so that hooks which run here find the whole scene.
    Lifecycle::Enter(roots);
    work.isDone = true;
}

void Scenes::Drop(Scene& scene) {
    const std::vector<Object*> roots = scene.roots;
    for (Object* root : roots) root->Destroy();
    std::erase_if(scenes, [&scene](const auto& one) { return one.get() == &scene; });
}

void Scenes::Begin() {
    scenes.emplace_back(new Scene("lasting"));
}

void Scenes::End() {
    // From here on Join links new roots without entering them.
    isClosing = true;
    while (scenes.size() > 1) Drop(*scenes.back());
    const std::vector<Object*> lasting = Lasting().roots;
    for (Object* root : lasting) root->Destroy();
    // Comes before the scenes are cleared, because hooks that run here may still make objects, and
    // those need the lasting scene to be linked to.
    Lifecycle::Bury();
    for (Object* root : Lasting().roots) delete root;  // farewells have made them, and they never lived
    for (const auto& work : std::exchange(works, {})) delete work->tree;
    scenes.clear();
    isClosing = false;
}

bool Scenes::AreClosing() {
    return isClosing;
}

Scene* Scenes::Find(std::string_view name) {
    // New scenes are appended, so of several with the same name the oldest is found.
    for (const auto& scene : scenes)
        if (scene->name == name) return scene.get();
    return nullptr;
}

std::vector<Scene*> Scenes::All() {
    std::vector<Scene*> all;
    for (const auto& scene : scenes) all.push_back(scene.get());
    return all;
}

Scene& Scenes::Lasting() {
    return *scenes.front();
}

Scene& Scenes::Active() {
    if (active) return *active;
    // Without an active scene the oldest loaded one stands in, and the lasting one when there is
    // no other.
    return scenes.size() > 1 ? *scenes[1] : Lasting();
}

void Scenes::SetActive(Scene& scene) {
    active = scene;
}

}  // namespace engine
