/*
 * Collects thrown items in holders and matches them with recipes. A collision leads to
 * PlaceObject, which stores the sprite and then calls one of two callbacks: the check when the
 * holder is full, the other one when it isn't. The check is expected to call ClearCells, which
 * makes room again. Recipes compare sprites by pointer and report once when they are no longer
 * wanted.
 */
#include "game/minigames/aim/ObjectHolder.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Text.h"

namespace Root {
namespace {

constexpr float fadeSeconds = 1;

}  // namespace

DESCRIBE(ObjectHolder) {
    FIELDS(objCells, holdersChildren);
}
DESCRIBE(ObjectToCreate) {
    FIELDS(IngredientsCount, IngredientsCountText, itemToCreate, itemHolders, currentIngredientsCount);
}

void ObjectHolder::Init(Check checkGoals, bool showChildren, std::function<void()> onFail) {
    delegateResult = std::move(checkGoals);
    OnFailEvent = std::move(onFail);
    items.clear();
    for (const Ref<Object>& slot : holdersChildren) {
        if (!slot) continue;
        slot->SetActive(showChildren);
        ObjCell::Show(*slot, nullptr);
    }
    // These count towards Room: a holder that begins with two items is full after one hit.
    for (const Template<ObjCell>& item : objCells)
        if (item) AddItemToCells(item->GetItemSprite());
}

void ObjectHolder::AddItemToCells(Sprite* item) {
    // The item's index is also its slot's. An item without a slot still counts, it just isn't
    // shown.
    const std::size_t place = items.size();
    items.push_back(item);
    if (place >= holdersChildren.size() || !holdersChildren[place]) return;
    Object& slot = *holdersChildren[place];
    // Left alone, the end of that fade would switch the new item off.
    if (!slot.Children().empty()) engine::KillTweens(*slot.Children().front());  // what was here last still fades
    ObjCell::Show(slot, item);
}

void ObjectHolder::ContactBegan(engine::Collider&, engine::Collider& other) {
    auto* const thrown = other.object->Get<ObjCell>();
    // A bullet that touches two holders at once is taken by the first, which sets both flags.
    if (thrown && thrown->IsVisible && !thrown->HasCollided && items.size() < Room) PlaceObject(*thrown);
}

void ObjectHolder::PlaceObject(ObjCell& thrown) {
    // Both flags must be set before the callbacks, which ask whether anything is still under way.
    // The gun later sees a hit, not a miss, and takes the bullet back.
    thrown.HasCollided = true;
    thrown.IsVisible = false;
    AddItemToCells(thrown.GetItemSprite());
    engine::PunchScale(*object, {0.12F, 0.12F}, 0.3F, 4).Unscaled();
    if (items.size() == Room) return delegateResult(*this);
    OnFailEvent();
}

/// What lay in it fades away.
void ObjectHolder::ClearCells() {
    // Emptied at once, while the pictures take a second to fade, so new items can come in
    // meanwhile.
    items.clear();
    for (const Ref<Object>& slot : holdersChildren) {
        if (!slot || slot->Children().empty() || !slot->Children().front()->IsActive()) continue;
        Object& shown = *slot->Children().front();
        engine::FadeTo(shown, 0, fadeSeconds).Unscaled().Then(&shown, [&shown] { shown.SetActive(false); });
    }
}

void ObjectToCreate::Init(std::function<void()> onGoalComplete) {
    onGoalCompleteAction = std::move(onGoalComplete);
    currentIngredientsCount = IngredientsCount;
    ShowCurrentIngredientsCount();
    if (!object->Get<engine::Group>()) object->Add<engine::Group>();
    // A fade from the last run must end before alpha is set, or it would go on lowering it.
    engine::KillTweens(*object);
    object->Get<engine::Group>()->alpha = 1;
    for (std::size_t i = 0; i < std::min(itemHolders.size(), itemToCreate.size()); ++i)
        if (itemHolders[i] && itemToCreate[i]) itemHolders[i]->SetCell(itemToCreate[i]->GetItemSprite());
}

bool ObjectToCreate::IsCorrect(const Items& items) const {
    Items wanted;
    for (const Template<ObjCell>& item : itemToCreate) wanted.push_back(item ? item->GetItemSprite() : nullptr);
    // Repeats count: A, A, B matches A, B, A but not A, B, B, and the lengths must be equal.
    return std::ranges::is_permutation(wanted, items);
}

void ObjectToCreate::DeacreaseCounter() {
    // Keeps the goal from being reported again once the count is zero. From 2, the first call
    // shows 1 and returns; the second fades the recipe and reports.
    if (!IsWanted()) return;
    --currentIngredientsCount;
    ShowCurrentIngredientsCount();
    if (IsWanted()) return;
    engine::FadeTo(*object, 0, fadeSeconds).Unscaled();
    onGoalCompleteAction();
}

void ObjectToCreate::ShowCurrentIngredientsCount() const {
    if (IngredientsCountText) IngredientsCountText->Set("× " + std::to_string(currentIngredientsCount));
}

}  // namespace Root
