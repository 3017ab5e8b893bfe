/*
 * Holds the small moving and showing parts of the aiming game. A cell is both a place that
 * displays a sprite on its first child and a thing that can fly, so the same sprite pointer
 * identifies an item in the gun, in the air and in a holder. The rotator turns the ring and evens
 * out the rotation of what stands on it.
 */
#include "game/minigames/aim/ObjCell.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "game/minigames/aim/ObjectHolder.h"

namespace Root {

DESCRIBE(BulletShot) {
    FIELDS(Speed, AlwaysVisible, HasCollided, IsVisible);
}
DESCRIBE(ObjCell) {
    FIELDS(IsEmpty, ObjSprite);
}
DESCRIBE(ObjectClockWiseRotator) {
    FIELDS(ToRotate);
}
DESCRIBE(WastedObjectCollector) {
    FIELDS(wastedObjects, allowedMisses);
}

void BulletShot::Fly(float seconds) const {
    // Ahead is the object's own upward direction. At Speed 600 an update of 0.02 seconds moves it
    // 12 units.
    const Vector2 ahead = engine::Rotated({0, 1}, object->transform.WorldRotation());
    object->transform.SetWorldPosition(Vector2(object->transform.WorldPosition()) + ahead * (Speed * seconds));
}

void ObjCell::SetCell(Sprite* item) {
    ObjSprite = item;
    IsEmpty = false;
    Show(*object, item);
}

void ObjCell::RemoveSprite() {
    // ObjSprite keeps its last value, so IsEmpty is what tells a free cell.
    IsEmpty = true;
    Show(*object, nullptr);
}

Sprite* ObjCell::GetItemSprite() const {
    if (ObjSprite) return ObjSprite;
    const auto* const renderer = object->Get<engine::SpriteRenderer>();
    return renderer ? renderer->sprite.Get() : nullptr;
}

void ObjCell::Show(const Object& holder, Sprite* item) {
    if (holder.Children().empty()) return;
    Object& shown = *holder.Children().front();
    auto* const renderer = shown.Get<engine::SpriteRenderer>();
    if (item && renderer) {
        renderer->sprite = item;
        // An earlier fade may have left the colour transparent.
        renderer->color.a = 1;
    }
    shown.SetActive(item);
}

void ObjectClockWiseRotator::OnUpdate(bool rotateChild, float seconds) const {
    const float turn = ToRotate * seconds;
    object->transform.SetRotation(object->transform.Rotation() + turn);
    for (Object* const child : object->Children()) {
        if (!rotateChild) {
            child->transform.SetWorldRotation(0);
            continue;
        }
        // The child turns against the ring, and its slots stay upright. With a turn of 3 degrees
        // the child gets -6, which is -3 in the world, and the slots get +3, which makes 0.
        child->transform.SetRotation(child->transform.Rotation() - 2 * turn);
        const auto* const holder = child->Get<ObjectHolder>();
        if (!holder) continue;
        for (const Ref<Object>& slot : holder->holdersChildren)
            if (slot) slot->transform.SetRotation(slot->transform.Rotation() + turn);
    }
}

void WastedObjectCollector::Init(std::function<void()> onWarning, int newAllowedMisses) {
    warningAction = std::move(onWarning);
    allowedMisses = newAllowedMisses;
    warningCount = 0;
    for (const Ref<ObjCell>& cell : wastedObjects)
        if (cell) cell->RemoveSprite();
}

void WastedObjectCollector::AddWastedObject(const ObjCell& thing) {
    const auto free = std::ranges::find_if(wastedObjects, [](const auto& cell) { return cell && cell->IsEmpty; });
    // Needs both an allowance and a free cell. With allowedMisses 2 and two free cells, two things
    // are stored and the third calls the warning.
    if (warningCount < allowedMisses && free != wastedObjects.end()) {
        ++warningCount;
        return (*free)->SetCell(thing.GetItemSprite());
    }
    if (warningAction) warningAction();
}

}  // namespace Root
