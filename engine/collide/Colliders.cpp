/*
 * Finds the areas at a point, in a circle, under another area or along a ray, and tells listeners
 * in each fixed step which areas touch. Queries turn the listed colliders into pieces anew, so a
 * moved object needs no notice here. A step works out the present contacts first, then reports
 * those that ended, then those that began or go on. Listeners may switch areas off meanwhile, so
 * each contact is checked again before its report.
 */
#include "engine/collide/Colliders.h"

#include <algorithm>
#include <tuple>

#include "engine/base/Log.h"
#include "engine/draw/Drawable.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

bool IsFound(const Collider& collider, std::uint32_t layers) {
    return collider.IsAlive() && collider.IsActive() && collider.object->IsOn(layers);
}

/// The canvas or group whose place in the drawing order holds for everything in it; none out in the world.
const DrawableGroup* HolderOf(const Object& object) {
    // A higher group replaces a lower one on the way up, until the one held has its own place; the
    // walk stops there or at the root.
    const DrawableGroup* holder = nullptr;
    for (const Object* one = &object; one && !(holder && holder->hasOwnPlace); one = one->Parent())
        if (const auto* const group = one->Get<DrawableGroup>()) holder = group;
    return holder;
}

/// What is drawn later comes earlier: by the canvas that holds it, by its depth, by its place in the hierarchy.
std::tuple<int, int, float, std::vector<int>> Farness(const Collider& collider) {
    // The smallest tuple is nearest to the camera, so what grows towards the camera is negated:
    // order 5 becomes -5 and comes before order 2. Without a holder both canvas numbers are 0, so
    // a canvas on a negative layer lies behind the open world.
    const DrawableGroup* const holder = HolderOf(*collider.object);
    std::vector<int> place = PlaceInWorld(collider);
    for (int& number : place) number = -number;
    return {holder ? -holder->sortingLayer : 0, holder ? -holder->order : 0,
            collider.object->transform.WorldPosition().z, std::move(place)};
}

/// A collider as it lies in this fixed step.
struct Area {
    Collider* collider;
    // Indices, not pointers: the shared vector still grows while later colliders are measured, and
    // may move its pieces.
    std::size_t start;  ///< of its pieces
    std::size_t end;
    Rect bounds;
    bool isHeard;  ///< somebody on its object listens

    std::span<const Piece> In(const std::vector<Piece>& pieces) const {
        return std::span(pieces).subspan(start, end - start);
    }
};

/// From the left to the right.
std::vector<Area> Measure(const std::vector<Collider*>& colliders, std::vector<Piece>& pieces) {
    const auto isListener = [](Component* one) { return As<ContactListener>(*one) != nullptr; };
    constexpr Vector2 edge{TouchDistance, TouchDistance};
    std::vector<Area> areas;
    for (Collider* collider : colliders) {
        if (!IsFound(*collider, AllLayers)) continue;
        const std::size_t start = pieces.size();
        Colliders::AddPieces(*collider, pieces);
        if (pieces.size() == start) continue;
        Rect bounds = pieces[start].Bounds();
        for (std::size_t i = start; i < pieces.size(); ++i) bounds = bounds.Union(pieces[i].Bounds());
        areas.push_back({collider,
                         start,
                         pieces.size(),
                         {bounds.min - edge, bounds.max + edge},
                         std::ranges::any_of(collider->object->Components(), isListener)});
    }
    std::ranges::sort(areas, {}, [](const Area& area) { return area.bounds.min.x; });
    return areas;
}

}  // namespace

void Colliders::Add(Collider& collider) {
    // Numbers start at 1 and are not reused, so a collider that is switched off and on again no
    // longer matches its old contacts.
    collider.number = ++lastNumber;
    colliders.push_back(&collider);
}

// The set and the number are settled before the first listener is told, since a listener may
// switch off another area and so come back here.
void Colliders::Remove(Collider& collider) {
    std::erase(colliders, &collider);
    std::vector<Contact> ended;
    for (const Contact& contact : contacts)
        if (contact.colliders[0] == &collider || contact.colliders[1] == &collider) ended.push_back(contact);
    for (const Contact& contact : ended) contacts.erase(contact);
    collider.number = 0;
    for (const Contact& contact : ended) Tell(contact, &ContactListener::ContactEnded);
}

void Colliders::AddPieces(const Collider& collider, std::vector<Piece>& pieces) {
    const auto before = static_cast<std::ptrdiff_t>(pieces.size());
    collider.AddPieces(pieces);
    pieces.erase(
        std::remove_if(pieces.begin() + before, pieces.end(), [](const Piece& piece) { return !piece.HasArea(); }),
        pieces.end());
}

std::vector<Collider*> Colliders::Find(std::span<const Piece> pieces, std::uint32_t layers,
                                       const Collider* except) {
    std::vector<Collider*> found;
    for (Collider* collider : colliders) {
        if (collider == except || !IsFound(*collider, layers)) continue;
        looked.clear();
        AddPieces(*collider, looked);
        if (Touch(looked, pieces)) found.push_back(collider);
    }
    if (found.size() > 1) std::ranges::sort(found, {}, [](const Collider* one) { return Farness(*one); });
    return found;
}

RayHit Colliders::FindOnRay(Vector2 from, Vector2 direction, float length, std::uint32_t layers,
                            const Object* except) {
    RayHit first;
    direction = direction.Normalized();
    for (Collider* collider : colliders) {
        if (collider->object == except || !IsFound(*collider, layers)) continue;
        looked.clear();
        AddPieces(*collider, looked);
        for (const Piece& piece : looked) {
            const std::optional<float> way = piece.OnRay(from, direction, length);
            if (!way || (first.collider && *way > first.distance)) continue;
            // Equal distances arise where a ray starts inside several areas, all at 0; then the
            // one nearer to the camera wins.
            if (first.collider && *way == first.distance && Farness(*first.collider) < Farness(*collider)) continue;
            first = {collider, from + direction * *way, *way};
        }
    }
    return first;
}

std::vector<Colliders::Contact> Colliders::FindContacts() const {
    std::vector<Piece> pieces;
    const std::vector<Area> areas = Measure(colliders, pieces);
    std::vector<Contact> found;
    if (std::ranges::none_of(areas, &Area::isHeard)) return found;

    // Sorted by their left edges, so the first one that starts beyond this area's right edge ends
    // the inner loop: an area from 0 to 2 is compared with one starting at 1, but not with one at
    // 3 or those after it.
    for (auto area = areas.begin(); area != areas.end(); ++area)
        for (auto other = area + 1; other != areas.end() && other->bounds.min.x < area->bounds.max.x; ++other) {
            const bool isHeard = area->isHeard || other->isHeard;
            if (!isHeard || !area->bounds.Overlaps(other->bounds)) continue;
            if (area->collider->object == other->collider->object) continue;
            if (!Touch(area->In(pieces), other->In(pieces))) continue;
            // The pair is stored the same way round in every step, however the two lie; otherwise
            // passing each other would look like a new contact.
            const bool isInOrder = area->collider->number < other->collider->number;
            found.emplace_back(isInOrder ? *area->collider : *other->collider,
                               isInOrder ? *other->collider : *area->collider);
        }
    std::ranges::sort(found, std::less());
    return found;
}

void Colliders::FixedStep() {
    const std::vector<Contact> now = FindContacts();
    // A copy, since a listener that switches an area off makes Remove erase from the set during
    // the loop.
    const std::vector<Contact> before(contacts.begin(), contacts.end());
    // The erase is a check, too: a contact that Remove has ended meanwhile is gone from the set
    // and isn't reported twice.
    for (const Contact& contact : before)
        if (!std::ranges::binary_search(now, contact, std::less()) && contact.IsPossible() &&
            contacts.erase(contact))
            Tell(contact, &ContactListener::ContactEnded);
    for (const Contact& contact : now) {
        if (!contact.IsPossible()) continue;  // a listener has just changed that
        // Entered before the report, so that Remove finds it and reports its end if a listener
        // switches one of the two off.
        const bool isNew = contacts.insert(contact).second;
        Tell(contact, isNew ? &ContactListener::ContactBegan : &ContactListener::ContactGoesOn);
    }
}

// Switched off, a collider has number 0, and on again a larger one; both differ from the number
// noted in the contact.
bool Colliders::Contact::IsPossible() const {
    for (int i = 0; i < 2; ++i)
        if (!colliders[i]->IsAlive() || colliders[i]->number != numbers[i]) return false;
    return true;
}

void Colliders::Tell(const Contact& contact, Report report) {
    Tell(*contact.colliders[0], *contact.colliders[1], report);
    Tell(*contact.colliders[1], *contact.colliders[0], report);
}

void Colliders::Tell(Collider& own, Collider& other, Report report) {
    // Only the hearing side need be active; the other may just have been switched off, which is
    // what ContactEnded tells.
    const bool isThere = own.IsAlive() && own.object->IsActive() && own.object->GetScene();
    if (!isThere) return;
    const std::vector<Component*> components = own.object->Components();  // listeners may add and remove some
    for (Component* component : components) {
        ContactListener* const listener = As<ContactListener>(*component);
        // Checked for each listener, since the one before may have destroyed any of the three.
        if (!listener || !component->IsAlive() || !own.IsAlive() || !other.IsAlive()) continue;
        try {
            (listener->*report)(own, other);
        } catch (...) {
            Log::Exception(component->ReferenceName());
        }
    }
}

std::vector<Collider*> CollidersAt(Vector2 point, std::uint32_t layers) {
    // A circle without a radius is a point, which still finds areas up to TouchDistance away.
    return CollidersAround(point, 0, layers);
}

std::vector<Collider*> CollidersAround(Vector2 center, float radius, std::uint32_t layers) {
    const Piece circle = Piece::Circle(center, radius);
    return World::Part<Colliders>().Find({&circle, 1}, layers, nullptr);
}

std::vector<Collider*> CollidersTouching(const Collider& area, std::uint32_t layers) {
    std::vector<Piece> pieces;
    Colliders::AddPieces(area, pieces);
    return World::Part<Colliders>().Find(pieces, layers, &area);
}

RayHit FirstOnRay(Vector2 from, Vector2 direction, float length, std::uint32_t layers, const Component* except) {
    return World::Part<Colliders>().FindOnRay(from, direction, length, layers, except ? except->object : nullptr);
}

}  // namespace engine
