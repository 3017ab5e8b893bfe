/*
 * Flattens the tree of objects into lists of drawables and draws them in order. World() rebuilds
 * the lists when the tree's state number has changed; Collect() goes down the tree, giving each
 * entry the chain of groups and clips around it. Sort() fills in the keys, which are zero until
 * then, and Draw() follows the entries while ScopeWalk sets and takes back clips and opacity on
 * the painter.
 */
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

// Packs the sorting layer into the top 16 bits, the order into the next 16 and the depth into the
// lower 32, so that one comparison settles all three. Adding 0x8000 moves the signed values to 0
// and up. Adding 0.0F to the depth makes a negative zero equal to a positive one.
std::uint64_t KeyOf(const Drawable& drawable) {
    // The bits of floats sort like numbers once the sign is taken care of. The greater depth comes first.
    const auto bits = std::bit_cast<std::uint32_t>(drawable.object->transform.WorldPosition().z + 0.0F);
    // Depth 1 has the bits 0x3F800000 and rises to 0xBF800000; depth 0 rises to 0x80000000.
    // Subtracted from the maximum they give 0x407FFFFF and 0x7FFFFFFF, so depth 1 is drawn first.
    const std::uint32_t rising = bits & 0x80000000U ? ~bits : bits | 0x80000000U;
    const auto up = [](std::int16_t value) { return static_cast<std::uint64_t>(value + 0x8000); };
    return up(drawable.sortingLayer) << 48U | up(drawable.order) << 32U | (0xFFFFFFFFU - rising);
}

/// Brings the painter into a scope, and out of the one before.
class ScopeWalk {
public:
    ScopeWalk(Painter& painter, const DrawScope* around) : painter(painter), around(around), now(around) {}
    ~ScopeWalk() { Leave(); }
    ScopeWalk(const ScopeWalk&) = delete;
    ScopeWalk& operator=(const ScopeWalk&) = delete;

    void Go(const DrawScope* scope) {
        if (scope == now) return;
        Leave();
        now = scope;
        float alpha = 1;
        bool outerGroupsCount = true;
        // Goes from the inside out, so `around` has to be null or part of the scope's chain. Clips
        // are pushed up to the end, but opacity stops counting after a group that ignores outer
        // ones: 0.5 inside 0.8 gives 0.4, or 0.5 if the inner one ignores the other.
        for (; scope != around; scope = scope->outer) {
            if (scope->clip) {
                const Transform& transform = scope->clip->object->transform;
                painter.PushClip(transform.LocalRect(), transform.ToWorld());
                ++clips;
            }
            if (scope->group && outerGroupsCount) {
                alpha *= scope->group->alpha;
                outerGroupsCount = !scope->group->ignoresOuter;
            }
        }
        if (outerGroupsCount)
            painter.PushAlpha(alpha);
        else
            painter.PushOwnAlpha(alpha);
        hasAlpha = true;
    }

private:
    void Leave() {
        for (; clips > 0; --clips) painter.PopClip();
        if (std::exchange(hasAlpha, false)) painter.PopAlpha();
    }

    Painter& painter;
    const DrawScope* around;
    const DrawScope* now;
    int clips = 0;
    bool hasAlpha = false;
};

}  // namespace

void DrawList::Draw(Painter& painter) const {
    ScopeWalk walk(painter, around);
    for (const Entry& entry : entries) {
        if (!entry.drawable->object->IsOn(painter.Layers())) continue;
        walk.Go(entry.scope);
        const bool isFaded = painter.Alpha() <= 0;
        if (isFaded && !As<DrawableGroup>(*entry.drawable)) continue;  // what it holds may ignore that
        try {
            entry.drawable->Draw(painter);
        } catch (...) {
            // One drawable that fails is logged, and the rest are still drawn.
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
    // Equal keys keep their order from the tree, which a sort that isn't stable would lose.
    if (!isSorted) std::ranges::stable_sort(entries, {}, &Entry::key);
}

void DrawList::Begin(const DrawScope* scope) {
    entries.clear();
    around = scope;
    madeFrom = Object::Structure();
}

void DrawList::Collect(const Object& object, DrawList& outer, const DrawScope* scope) {
    if (!object.IsActive()) return;
    // First what holds for the whole object, wherever it stands among the components.
    DrawList* list = &outer;
    for (Component* component : object.Components()) {
        if (DrawableGroup* holder = As<DrawableGroup>(*component)) {
            // The entry gets the scope outside the holder's list, and the list begins with that
            // same scope, so that drawing the content doesn't apply it twice.
            if (!holder->IsEnabled()) return;
            (holder->hasOwnPlace ? world : *list).entries.push_back({0, holder, scope});
            list = &holder->content;
            list->Begin(scope);
        } else if (!component->IsEnabled()) {
            continue;
        } else if (const Group* group = As<Group>(*component)) {
            scope = &scopes.emplace_back(scope, group, nullptr);
        } else if (const Clip* clip = As<Clip>(*component)) {
            scope = &scopes.emplace_back(scope, nullptr, clip);
        }
    }
    for (Component* component : object.Components()) {
        Drawable* const drawable = component->IsEnabled() ? As<Drawable>(*component) : nullptr;
        if (drawable && !As<DrawableGroup>(*component)) list->entries.push_back({0, drawable, scope});
    }
    // The scope is passed by value: groups and clips found here hold for the children, but not for
    // the siblings of this object.
    for (const Object* child : object.Children()) Collect(*child, *list, scope);
}

DrawList& DrawList::World() {
    if (world.madeFrom == Object::Structure()) return world;
    world.Begin(nullptr);
    // Cleared after the world's entries, which point into it. Lists that aren't collected again
    // still hold such pointers, which is why IsCurrent() has to be asked before their entries are
    // used.
    scopes.clear();
    for (const Scene* scene : Scenes::All())
        for (const Object* root : scene->Roots()) Collect(*root, world, nullptr);
    return world;
}

void DrawList::Forget() {
    world = {};
    scopes.clear();
}

}  // namespace engine
