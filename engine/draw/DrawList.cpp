#include "engine/draw/DrawList.h"

#include <algorithm>
#include <bit>

#include "engine/base/Log.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Group.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"

namespace engine {
namespace {

DrawList world;
std::deque<DrawScope> scopes;  // stay in place while lists point to them
std::uint32_t madeFrom = 0;

std::uint64_t KeyOf(const Drawable& drawable) {
    // The bits of floats sort like numbers once the sign is taken care of. The greater depth comes first.
    const auto bits = std::bit_cast<std::uint32_t>(drawable.object->transform.WorldPosition().z + 0.0F);
    const std::uint32_t rising = bits & 0x80000000U ? ~bits : bits | 0x80000000U;
    const auto up = [](std::int16_t value) { return static_cast<std::uint64_t>(value + 0x8000); };
    return up(drawable.sortingLayer) << 48U | up(drawable.order) << 32U | (0xFFFFFFFFU - rising);
}

/// Brings the painter into a scope, and out of the one before.
class ScopeWalk {
public:
    explicit ScopeWalk(Painter& painter) : painter(painter) {}
    ~ScopeWalk() { Leave(); }
    ScopeWalk(const ScopeWalk&) = delete;
    ScopeWalk& operator=(const ScopeWalk&) = delete;

    void Go(const DrawScope* scope) {
        if (scope == now) return;
        Leave();
        now = scope;
        bool groupsCount = true;
        for (; scope; scope = scope->outer) {
            if (scope->clip) {
                const Transform& transform = scope->clip->object->transform;
                painter.PushClip(transform.LocalRect(), transform.ToWorld());
                ++clips;
            }
            if (scope->group && groupsCount) {
                painter.PushAlpha(scope->group->alpha);
                ++alphas;
                groupsCount = !scope->group->ignoresOuter;
            }
        }
    }

private:
    void Leave() {
        for (; clips > 0; --clips) painter.PopClip();
        for (; alphas > 0; --alphas) painter.PopAlpha();
    }

    Painter& painter;
    const DrawScope* now = nullptr;
    int clips = 0;
    int alphas = 0;
};

}  // namespace

void DrawList::Draw(Painter& painter) const {
    ScopeWalk walk(painter);
    for (const Entry& entry : entries) {
        if (!painter.Sees(entry.drawable->object->layer)) continue;
        walk.Go(entry.scope);
        if (painter.Alpha() <= 0) continue;
        try {
            entry.drawable->Draw(painter);
        } catch (...) {
            Log::Exception(entry.drawable->ReferenceName());
        }
    }
}

void DrawList::Sort() {
    bool isSorted = true;
    std::uint64_t last = 0;
    for (Entry& entry : entries) {
        entry.key = KeyOf(*entry.drawable);
        isSorted = isSorted && entry.key >= last;
        last = entry.key;
    }
    if (!isSorted) std::ranges::stable_sort(entries, {}, &Entry::key);
}

void DrawList::Collect(const Object& object, DrawList& outer, const DrawScope* scope) {
    if (!object.IsActive()) return;
    DrawList* list = &outer;
    for (Component* component : object.Components()) {
        if (!component->IsEnabled()) continue;
        if (const Group* group = As<Group>(*component)) {
            scope = &scopes.emplace_back(scope, group, nullptr);
        } else if (const Clip* clip = As<Clip>(*component)) {
            scope = &scopes.emplace_back(scope, nullptr, clip);
        } else if (Drawable* drawable = As<Drawable>(*component)) {
            list->entries.push_back({0, drawable, scope});
            DrawableGroup* const holder = As<DrawableGroup>(*component);
            if (!holder) continue;
            holder->content.entries.clear();
            list = &holder->content;
            scope = nullptr;  // the holder is drawn in it already
        }
    }
    for (const Object* child : object.Children()) Collect(*child, *list, scope);
}

DrawList& DrawList::World() {
    if (madeFrom == Object::Structure()) return world;
    madeFrom = Object::Structure();
    world.entries.clear();
    scopes.clear();
    for (const Scene* scene : Scenes::All())
        for (const Object* root : scene->Roots()) Collect(*root, world, nullptr);
    return world;
}

void DrawList::Forget() {
    world.entries.clear();
    scopes.clear();
    madeFrom = 0;
}

}  // namespace engine
