/*
 * Reads and writes one changeable thing of an object as a clip value of up to four numbers or a
 * picture. Find comes first: it ties the subject to an object and, for a component's field, to an
 * address, and notes the value to go back to. Read and Write use the object and its transform
 * directly and reach other values through Place, while Restore undoes what Write has done.
 */
#include "engine/motion/Animated.h"

#include <cmath>

#include "engine/draw/Drawable.h"
#include "engine/draw/Group.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

using What = ClipSubject::What;

ClipValue Of(float number) {
    return {{number}, {}};
}
ClipValue Of(Vector2 pair) {
    return {{pair.x, pair.y}, {}};
}

}  // namespace

float* AlphaOf(const Object& object) {
    if (Group* group = object.Get<Group>()) return &group->alpha;
    if (Drawable* drawable = object.Get<Drawable>()) return &drawable->color.a;
    return nullptr;
}

// A finished search ends at once, and one that lacked its object or component is tried anew.
// FindBelow is asked only when FindChild has found nothing.
bool Animated::Find(Object& root) {
    if (object && (component || !subject.component)) return true;
    object = subject.path == "." ? &root : root.FindChild(subject.path);
    if (!object) object = root.FindBelow(subject.path);
    if (!object) return false;
    if (subject.component) {
        for (Component* one : object->Components()) {
            const Type& type = one->GetType();
            const Field* const found = type.Is(*subject.component) ? type.FindField(subject.field) : nullptr;
            if (!found) continue;
            component = one;
            field = found->In(type.Whole(*one));
            break;
        }
        if (!component) return false;
    }
    // Both start at the present place, so a shift reads as zero and own holds no offset.
    middle = shown = object->transform.AnchoredPosition();
    own = Read();
    return subject.what != What::Alpha || AlphaOf(*object);
}

// Alpha is looked up anew each time, while a field's stored address is handed out only as long as
// its component is there. The object must be present, which Read and Write check first.
void* Animated::Place() const {
    if (subject.what == What::Alpha) return AlphaOf(*object);
    return component ? field : nullptr;
}

ClipValue Animated::Read() const {
    const Object* const target = object;
    if (!target) return {};
    const Transform& transform = target->transform;
    switch (subject.what) {
        case What::At: return Of(transform.AnchoredPosition());
        // A place other than the one last shown means that others moved the object, so no shift is
        // in force.
        case What::Shift: return Of(transform.AnchoredPosition() == shown ? shown - middle : Vector2{});
        case What::Depth: return Of(transform.Depth());
        case What::Scale: return Of(transform.Scale());
        case What::Turn: return Of(transform.Rotation());
        case What::Size: return Of(transform.SizeDelta());
        case What::Active: return Of(target->IsActiveSelf() ? 1 : 0);
        case What::Enabled:
        case What::Alpha:
        case What::Field: break;
    }
    const void* const place = Place();
    if (!place) return {};
    switch (subject.kind) {
        case ClipKind::Number: return Of(*static_cast<const float*>(place));
        case ClipKind::Whole: return Of(static_cast<float>(*static_cast<const int*>(place)));
        case ClipKind::Pair: return Of(*static_cast<const Vector2*>(place));
        case ClipKind::Switch: return Of(*static_cast<const bool*>(place) ? 1 : 0);
        case ClipKind::Picture: return {{}, *static_cast<const Ref<Sprite>*>(place)};
        case ClipKind::Color: break;
    }
    const auto& color = *static_cast<const Color*>(place);
    return {{color.r, color.g, color.b, color.a}, {}};
}

void Animated::Restore() {
    if (!isChanged) return;
    Write(own);
    // Write sets isChanged, so it is cleared after the writing and not before.
    isChanged = false;
}

void Animated::Write(const ClipValue& value) {
    Object* const target = object;
    if (!target) return;
    isChanged = true;
    Transform& transform = target->transform;
    const auto& [x, y, z, w] = value.numbers;
    switch (subject.what) {
        case What::At: return transform.SetAnchoredPosition({x, y});
        case What::Depth: return transform.SetDepth(x);
        case What::Scale: return transform.SetScale(Vector2{x, y});
        case What::Turn: return transform.SetRotation(x);
        case What::Size: return transform.SetSizeDelta({x, y});
        case What::Active: return target->SetActive(x > 0);
        case What::Shift:
            // Others may move a shifted object between two writes. Put at (100, 50) with a shift
            // of (0, 10), it is shown at (100, 60); if it is then found at (200, 50), that becomes
            // the middle and it is shown at (200, 60).
            if (transform.AnchoredPosition() != shown) middle = transform.AnchoredPosition();
            shown = middle + Vector2{x, y};
            return transform.SetAnchoredPosition(shown);
        case What::Enabled:
            if (component) component->SetEnabled(x > 0);
            return;
        case What::Alpha:
        case What::Field: break;
    }
    void* const place = Place();
    if (!place) return;
    switch (subject.kind) {
        case ClipKind::Number: *static_cast<float*>(place) = x; break;
        // Rounded to the nearest, so a blend at 2.6 gives 3.
        case ClipKind::Whole: *static_cast<int*>(place) = static_cast<int>(std::lround(x)); break;
        case ClipKind::Pair: *static_cast<Vector2*>(place) = {x, y}; break;
        case ClipKind::Switch: *static_cast<bool*>(place) = x > 0; break;
        case ClipKind::Picture: *static_cast<Ref<Sprite>*>(place) = value.sprite; break;
        case ClipKind::Color: *static_cast<Color*>(place) = {x, y, z, w}; break;
    }
}

}  // namespace engine
