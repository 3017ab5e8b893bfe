/*
 * Climbs from an object through its parents to find how groups, clips and canvases bear on it.
 * Nothing is stored, so a changed field counts at the next question. The questions about groups
 * share ForGroupsAround and give it a visitor that returns false once the answer is settled. Clips
 * are asked apart from that, and ignoresOuter doesn't hold for them.
 */
#include "engine/draw/Group.h"

#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

/// From the object outwards, until a group that ignores the others, or until the visitor has seen enough.
template <class Visit>
void ForGroupsAround(const Object& object, const Visit& visit) {
    for (const Object* one = &object; one; one = one->Parent()) {
        const Group* group = one->Get<Group>();
        if (!group || !group->IsEnabled()) continue;
        // The visitor comes first, so that a group that ignores the outer ones still counts
        // itself.
        if (!visit(*group) || group->ignoresOuter) return;
    }
}

}  // namespace

DESCRIBE(Group) {
    FIELDS(alpha, isInteractable, isHit, ignoresOuter, isFrozen);
}
DESCRIBE(Clip) {}

bool Group::IsInteractable(const Object& object) {
    bool is = true;
    ForGroupsAround(object, [&is](const Group& group) { return is = group.isInteractable && !group.isFrozen; });
    return is;
}

bool Group::IsFrozen(const Object& object) {
    bool is = false;
    ForGroupsAround(object, [&is](const Group& group) { return !(is = group.isFrozen); });
    return is;
}

bool Group::IsHit(const Object& object) {
    bool is = true;
    ForGroupsAround(object, [&is](const Group& group) { return is = group.isHit; });
    return is;
}

float Group::AlphaOf(const Object& object) {
    // This climb goes past ignoresOuter up to the root, since a DrawableGroup that is switched off
    // hides what is below it whatever the groups say.
    for (const Object* one = &object; one; one = one->Parent())
        if (const DrawableGroup* holder = one->Get<DrawableGroup>(); holder && !holder->IsEnabled()) return 0;
    float alpha = 1;
    ForGroupsAround(object, [&alpha](const Group& group) {
        alpha *= group.alpha;
        return true;
    });
    return alpha;
}

bool Clip::Shows(const Object& object, Vector2 worldPoint) {
    for (const Object* one = &object; one; one = one->Parent()) {
        const Clip* const clip = one->Get<Clip>();
        if (clip && clip->IsEnabled() && !one->transform.ContainsWorldPoint(worldPoint)) return false;
    }
    return true;
}

}  // namespace engine
