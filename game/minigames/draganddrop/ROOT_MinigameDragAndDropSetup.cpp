// ROOT_MinigameDragAndDrop: which things a run has, and where they lie.
#include <algorithm>
#include <numeric>
#include <set>

#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "game/minigames/draganddrop/ROOT_DraggedAndDropped.h"
#include "game/minigames/draganddrop/ROOT_MinigameDragAndDrop.h"

namespace Root {
namespace {

engine::Random& Chance() {
    return engine::Random::Shared();
}

/// So many of them, in the order in which they were drawn.
template <class List>
List Draw(List list, std::size_t count) {
    // Shuffling first makes the cut a fair draw. The size is capped, because a longer list would
    // be filled up with empty entries: 3 of 5 gives 3, while 7 of 5 gives only 5.
    Chance().Shuffle(list);
    list.resize(std::min(count, list.size()));
    return list;
}

}  // namespace

// The order matters. Clear must restore positions and colliders before Connect records them, the
// things must be connected before they are moved, and depths are set after the moving.
void ROOT_MinigameDragAndDrop::EveryLaunchInitialization() {
    Clear();
    CheckSlotsData();
    const bool usesPoints = objectsUsing == ObjectsUsing::SpawnPointsPlacement;
    const Pairs chosen = Limited(usesPoints ? ForSpawnPoints() : InsideOfView());
    // Must come before Connect: a thing that stands both in a pair left out and in a chosen one is
    // switched off here and on again there.
    HideOthers(chosen);
    Connect(chosen);
    if (usesPoints)
        MoveToSpawnPoints();
    else if (placeRandomly)
        PlaceRandomly();
    // Read in every run, so a background is needed even if the flag below is off. At depth 10 the
    // slots go to 9.9 and the things to 9.5, in front of them.
    const float depth = background->transform.WorldPosition().z;
    if (initialiseElementsBehindBackground) {
        for (const auto& slot : _slots)
            slot->object->transform.SetWorldPosition(
                Vector3{slot->object->transform.WorldPosition(), depth - 0.1F});
        for (Element& element : _elements) {
            // The home depth changes too, or ResetElement would take the thing back to its old
            // one.
            element.OriginalPosition.z = depth - 0.5F;
            element.Button->object->transform.SetWorldPosition(element.OriginalPosition);
        }
    }
    // Measured last, since spawn points may have moved the slots.
    CheckDistances();
    if (_elements.empty()) TryToFinish();  // nobody could do it later
}

// Only reports; the run goes on. Of two entries for the same slot, SlotOf uses the first.
void ROOT_MinigameDragAndDrop::CheckSlotsData() const {
    std::set<const Object*> known;
    for (const SlotData& data : slotsData) {
        if (!data.slotObject)
            LogError("Slot object not assigned in slotsData");
        else if (!known.insert(data.slotObject.Get()).second)
            LogError(engine::Format("{0} was already added to {1}. Add slots only once!", data.slotObject->Name(),
                                    "slotsData"));
    }
}

// Judges by the slot's position alone, not by where the thing lies. The pointers returned lead
// into pairs, which must not change its size while they are in use.
ROOT_MinigameDragAndDrop::Pairs ROOT_MinigameDragAndDrop::InsideOfView() const {
    const engine::Rect view = Boundaries(CAMERA_PADDING);
    Pairs inside;
    for (const ElementPair& pair : pairs) {
        if (!pair.draggedElement || !pair.slotObject) continue;
        if (view.Contains(Vector2(pair.slotObject->transform.WorldPosition())))
            inside.push_back(&pair);
        else
            LogWarning(engine::Format("Slot {0} is outside of the minigame boundaries! It will not be used!",
                                      pair.slotObject->Name()));
    }
    return inside;
}

ROOT_MinigameDragAndDrop::Pairs ROOT_MinigameDragAndDrop::ForSpawnPoints() {
    // Has to come first, because the number of points found decides how many pairs are drawn.
    CollectSpawnPoints();
    Pairs whole;
    for (const ElementPair& pair : pairs)
        if (pair.draggedElement && pair.slotObject) whole.push_back(&pair);
    if (whole.size() < elementPoints.size()) LogError("There is not enough pairs for all spawnPointsPairs!");
    // The draw shuffles even when every pair is needed, so which thing gets which point differs
    // from run to run, with or without placeRandomly.
    return Draw(std::move(whole), elementPoints.size());
}

void ROOT_MinigameDragAndDrop::CollectSpawnPoints() {
    elementPoints.clear();
    slotPoints.clear();
    // A missing point is reported and leaves no gap: if only entries 0 and 2 have one, the list
    // holds two points and the later one moves up to index 1. The two lists can therefore differ
    // in length.
    const auto collect = [this](const Ref<Object>& point, const char* name, std::size_t index,
                                SpawnPoints& points) {
        if (point)
            points.emplace_back(point->transform.WorldPosition());
        else
            LogError(engine::Format("{0} in {1} at {2} is not connected!", name, "spawnPointsPairs", index));
    };
    for (std::size_t i = 0; i < spawnPointsPairs.size(); ++i) {
        collect(spawnPointsPairs[i].draggedObjectsSpawnPoint, "DraggedObjectsSpawnPoint", i, elementPoints);
        collect(spawnPointsPairs[i].slotObjectsSpawnPoint, "SlotObjectsSpawnPoint", i, slotPoints);
    }
    if (!placeRandomly) return;
    // Shuffled apart from each other, so a thing's point and its slot's point need not come from
    // the same entry any more.
    Chance().Shuffle(elementPoints);
    Chance().Shuffle(slotPoints);
}

ROOT_MinigameDragAndDrop::Pairs ROOT_MinigameDragAndDrop::Limited(Pairs candidates) const {
    // A negative count becomes 0 before the cast, which would otherwise turn it into a huge
    // number. With 0 the run has no things at all.
    const auto count = static_cast<std::size_t>(std::max(objectsCount, 0));
    // If all fit, they keep the order of pairs; only a real choice, such as 3 of 5, is drawn by
    // chance.
    return !useObjectsCount || count >= candidates.size() ? candidates : Draw(std::move(candidates), count);
}

/// A place stays as long as one of its things does.
void ROOT_MinigameDragAndDrop::HideOthers(const Pairs& chosen) const {
    for (const ElementPair& pair : pairs) {
        // Compares addresses and not contents, which works because chosen points into this same
        // vector.
        if (std::ranges::find(chosen, &pair) != chosen.end()) continue;
        if (pair.draggedElement) pair.draggedElement->object->SetActive(false);
        const auto sharesSlot = [&pair](const ElementPair* other) { return other->slotObject == pair.slotObject; };
        if (pair.slotObject && std::ranges::none_of(chosen, sharesSlot)) pair.slotObject->SetActive(false);
    }
}

void ROOT_MinigameDragAndDrop::Connect(const Pairs& chosen) {
    for (std::size_t i = 0; i < chosen.size(); ++i) {
        const ElementPair& pair = *chosen[i];
        // A thing has one home only, and the first chosen pair wins. The later pair is left before
        // SlotOf, so its slot gains no count, and without other things it does not enter _slots.
        if (std::ranges::find(_elements, pair.draggedElement, &Element::Button) != _elements.end()) {
            LogWarning(
                engine::Format("Element {0} in pair at index {1} was already added to another slot! Skipping...",
                               pair.draggedElement->object->Name(), i));
            continue;
        }
        const std::shared_ptr<Slot> slot = SlotOf(*pair.slotObject);
        // Nothing is placed yet, so both numbers rise together: after three things for one slot
        // each is 3.
        slot->Count = ++slot->initialCount;
        Object& thing = *pair.draggedElement->object;
        thing.SetActive(true);
        auto* const collider = thing.Get<engine::Collider>();
        // Records the place, the scale and the collider's state for Clear, before the collider is
        // switched on below. The reference holds only until the next emplace_back.
        Element& element =
            _elements.emplace_back(pair.draggedElement, slot, pair.placeForElement, thing.transform.WorldPosition(),
                                   thing.transform.Scale(), collider && collider->IsEnabled());
        if (collider) collider->SetEnabled(true);
        Highlight(element, false);
    }
}

// Pairs that name the same object get the same Slot, so their things are counted together.
std::shared_ptr<ROOT_MinigameDragAndDrop::Slot> ROOT_MinigameDragAndDrop::SlotOf(Object& object) {
    for (const std::shared_ptr<Slot>& known : _slots)
        if (known->object == &object) return known;
    const auto slot = std::make_shared<Slot>(&object, slotFillingDistance);
    const auto own = std::ranges::find(slotsData, Ref<Object>(&object), &SlotData::slotObject);
    // A slot's own distance applies only if the global one is not forced and slotsData has an
    // entry for it.
    if (!forceGlobalSlotFillingDistance && own != slotsData.end()) slot->FillingDistance = own->slotFillingDistance;
    // An earlier run may have hidden it in HideOthers.
    object.SetActive(true);
    Highlight(*slot, false);
    return _slots.emplace_back(slot);
}

void ROOT_MinigameDragAndDrop::MoveToSpawnPoints() {
    // Things beyond the last point stay where they are; points beyond the last thing stay empty
    // and are warned of below.
    for (std::size_t i = 0; i < std::min(_elements.size(), elementPoints.size()); ++i) {
        Element& element = _elements[i];
        // The point becomes the new home, to which ResetElement returns the thing; only the depth
        // is kept.
        element.OriginalPosition = {elementPoints[i], element.OriginalPosition.z};
        element.Button->object->transform.SetWorldPosition(element.OriginalPosition);
    }
    // A Slot stores no home position, so Clear does not take this move back.
    for (std::size_t i = 0; i < std::min(_slots.size(), slotPoints.size()); ++i)
        _slots[i]->object->transform.SetWorldPosition(slotPoints[i]);
    if (_elements.size() < elementPoints.size())
        LogWarning("Not all spawnPoints got element because there is not enough elements after initialization.");
    if (_slots.size() < slotPoints.size())
        LogWarning("Not all spawnPoints got slot because there is not enough slots after initialization.");
}

void ROOT_MinigameDragAndDrop::PlaceRandomly() {
    engine::Rect room = Boundaries(CAMERA_PADDING);
    const Vector2 inset{horizontalBoundariesDistance, verticalBoundariesDistance};
    // A view from -8 to 8 with an inset of 1 leaves -7 to 7. Insets that are too large leave no
    // room, and then every thing stays where it is.
    room = {room.min + inset, room.max - inset};
    if (randomPlacementLimiter) room = room.Intersection(randomPlacementLimiter->WorldBounds());
    if (room.IsEmpty())
        return LogWarning(
            engine::Format("Camera boundaries are overlapping! Try changing parameters in {0} or changing "
                           "randomPlacementLimiter. Objects will not be placed randomly.",
                           object->Name()));
    for (Element& element : _elements) PlaceRandomly(element, room);
}

/// Clear of every slot: first beside them all, else above those that are in the way.
void ROOT_MinigameDragAndDrop::PlaceRandomly(Element& element, const engine::Rect& room) {
    Object& thing = *element.Button->object;
    const auto* const collider = thing.Get<engine::Collider>();
    // A share of the thing's size: at 0.5, a thing 2 wide keeps its middle 1 away from the border.
    // Without a collider there is no margin.
    const Vector2 margin = collider ? collider->WorldBounds().Size() * outOfBoundObjectPercentage : Vector2{};
    const auto clearance = [this](const Slot& slot) {
        return (forceGlobalSlotFillingDistance ? slotFillingDistance : slot.FillingDistance) *
               slotFillingDistanceCollisionMultiplayer;
    };
    constexpr int tries = 10;
    for (int i = 0; i < tries; ++i) {
        Vector2 place{Chance().Between(room.min.x + margin.x, room.max.x - margin.x),
                      Chance().Between(room.min.y + margin.y, room.max.y - margin.y)};
        // The place is moved only upwards from here on, so slots whose x is far enough away can
        // never get in its way.
        std::vector<const Slot*> inTheWay;
        for (const auto& slot : _slots)
            if (std::abs(place.x - slot->object->transform.WorldPosition().x) <= clearance(*slot))
                inTheWay.push_back(slot.get());
        const auto isNear = [&](const Slot* slot) {
            return std::abs(place.y - slot->object->transform.WorldPosition().y) <= clearance(*slot);
        };
        // Searched anew after each step, as leaving one slot may lead to the next. With a
        // clearance of 0.3 and a slot at y 0, a place at -0.2 goes to 0.1 and then to 0.4, which
        // is clear. The least step of 0.01 keeps the loop moving when the clearance is 0.
        for (auto near = std::ranges::find_if(inTheWay, isNear); near != inTheWay.end() && place.y < room.max.y;
             near = std::ranges::find_if(inTheWay, isNear))
            place.y += std::max(clearance(**near), 0.01F);
        // Pushed out at the top: this try is given up and a new place is drawn.
        if (place.y >= room.max.y) continue;
        element.OriginalPosition = {place, element.OriginalPosition.z};
        return thing.transform.SetWorldPosition(element.OriginalPosition);
    }
    // Reached after ten failed tries; neither the thing nor its home has changed.
    LogError(engine::Format("Could not find spot for {0}! Element didn't move.", thing.Name()));
}

void ROOT_MinigameDragAndDrop::CheckDistances() const {
    for (const auto& slot : _slots) {
        // Each slot is tested with its own reach, so a wide one may cover the middle of a narrow
        // one without the reverse being true. It is only a warning; SlotBelow settles overlaps by
        // the nearest.
        const engine::Rect own =
            engine::Rect::Around(slot->object->transform.WorldPosition(), Vector2{2, 2} * slot->FillingDistance);
        const auto isInside = [&](const std::shared_ptr<Slot>& other) {
            return other != slot && own.Contains(Vector2(other->object->transform.WorldPosition()));
        };
        if (std::ranges::any_of(_slots, isInside))
            LogWarning(
                engine::Format("Slot {0} is too close to other slots! Try to use the same slot for multiple "
                               "elements if slots are overlapping!",
                               slot->object->Name()));
    }
}

}  // namespace Root
