/*
 * Answers questions about a board of cells and changes their pictures, colliders and number
 * labels. A cell is known by its index in elements, which the searches return and the getters
 * take. AssignGridElementsPositions stores where the cells stand; GetElementPosition reads that
 * stored place, while GetElementIndexByPosition compares with where the objects are at the moment.
 */
#include "game/minigames/elements/ROOT_GridBuilder.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Text.h"

namespace Root {
namespace {

/// As large as the picture, as far as its form allows.
void AddCollider(Object& cell, ColliderType2D type) {
    const auto* const renderer = cell.Get<engine::SpriteRenderer>();
    // Without a picture the cell counts as one unit square.
    const Vector2 size = renderer && renderer->sprite ? renderer->sprite->Bounds().Size() : Vector2{1, 1};
    const Vector2 half = size * 0.5F;
    switch (type) {
        // The longer side decides: a picture of 2 by 1 gets a radius of 1.
        case ColliderType2D::Circle: cell.Add<engine::CircleCollider>().radius = std::max(half.x, half.y); return;
        case ColliderType2D::Capsule: cell.Add<engine::CapsuleCollider>().size = size; return;
        case ColliderType2D::Edge:
        case ColliderType2D::Polygon:
            // The four corners in order around the picture; an edge gets the same closed outline
            // as a polygon.
            cell.Add<engine::PolygonCollider>().paths = {{-half, {-half.x, half.y}, half, {half.x, -half.y}}};
            return;
        // Composite and Collider2D have no form of their own here and become boxes.
        default: cell.Add<engine::BoxCollider>().size = size;
    }
}

}  // namespace

DESCRIBE(GridElement) {
    FIELDS(parentObj, colliderType, prevColliderType, elementPosition, number);
}
DESCRIBE(ROOT_GridBuilder) {
    FIELDS(startingTemplate, objTemplate, gridWidth, gridHeight, scale, distanceBetweenElementsX,
           distanceBetweenElementsY, positionOffset, elements);
}

bool GridElement::HasCollider() const {
    const auto* const collider = parentObj ? parentObj->Get<engine::Collider>() : nullptr;
    // A collider that is switched off counts as none.
    return collider && collider->IsEnabled();
}

void GridElement::ToggleGridNumber(bool on) const {
    if (number) number->SetActive(on);
}

void GridElement::ShowCollider(bool on) const {
    // Looks for the collider itself instead of asking HasCollider, which would never find one to
    // switch on again.
    if (auto* const collider = parentObj ? parentObj->Get<engine::Collider>() : nullptr) collider->SetEnabled(on);
}

void GridElement::ChangeElement(const std::vector<Ref<Sprite>>& sprites) {
    auto* const renderer = parentObj ? parentObj->Get<engine::SpriteRenderer>() : nullptr;
    // With no pictures to pick from, the old one stays, but the collider is still brought up to
    // date.
    if (renderer && !sprites.empty()) renderer->sprite = engine::Random::Shared().Pick(sprites);
    ChangeCollider();
}

void GridElement::ChangeCollider() {
    // A cell whose collider is off is left alone and prevColliderType keeps its value, so the
    // change is still made by a later call once the collider is on.
    if (!HasCollider() || colliderType == prevColliderType) return;
    parentObj->Get<engine::Collider>()->Destroy();
    AddCollider(*parentObj, colliderType);
    prevColliderType = colliderType;
}

void ROOT_GridBuilder::AssignGridElementsPositions() {
    for (GridElement& element : elements)
        if (element.parentObj) element.elementPosition = element.parentObj->transform.WorldPosition();
}

void ROOT_GridBuilder::SetNumbersActive(bool on) const {
    for (const GridElement& element : elements) element.ToggleGridNumber(on);
}

std::vector<Object*> ROOT_GridBuilder::GetObjectsWithColliders() const {
    std::vector<Object*> found;
    for (const GridElement& element : elements)
        if (element.HasCollider()) found.push_back(element.parentObj);
    return found;
}

int ROOT_GridBuilder::GetElementIndexPosition(const Object* cell) const {
    const auto found =
        std::ranges::find(elements, cell, [](const GridElement& one) { return one.parentObj.Get(); });
    // Cells without an object would match a null cell, so null is turned away first.
    return cell && found != elements.end() ? static_cast<int>(found - elements.begin()) : -1;
}

int ROOT_GridBuilder::GetElementIndexByPosition(Vector2 position) const {
    const auto found = std::ranges::find_if(elements, [position](const GridElement& one) {
        // Only a place within 0.001 of the cell's own counts; this doesn't look for the nearest
        // cell.
        return one.parentObj && Distance(one.parentObj->transform.WorldPosition(), position) < 1e-3F;
    });
    return found != elements.end() ? static_cast<int>(found - elements.begin()) : -1;
}

Vector3 ROOT_GridBuilder::GetElementPosition(int index) const {
    const GridElement* const element = GetGridElement(index);
    // Needs AssignGridElementsPositions to have run, or it gives what was stored before. Zero may
    // also be a real place, so check the index to tell them apart.
    return element ? element->elementPosition : Vector3();
}

const GridElement* ROOT_GridBuilder::GetGridElement(int index) const {
    const auto place = static_cast<std::size_t>(index);
    // The -1 of a failed search may be passed straight in and gives null. The pointer holds only
    // until elements is resized.
    return index >= 0 && place < elements.size() ? &elements[place] : nullptr;
}

void ROOT_GridBuilder::AddNumberToTheObject(GridElement& element, int number) {
    if (!element.parentObj) return;
    if (!element.number) {
        element.number = Object::Create("GridNumber", element.parentObj);
        element.number->transform.MakeRect();
        element.number->transform.SetSize({1, 1});
        element.number->transform.SetDepth(-1);
    }
    auto* text = element.number->Get<engine::Text>();
    // A label handed in through SetGridNumber may have no text yet. One that has is reused, so
    // numbering again just changes it.
    if (!text) text = &element.number->Add<engine::Text>();
    text->size = 70;
    text->Set(std::to_string(number));
}

}  // namespace Root
