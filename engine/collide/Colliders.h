#pragma once

#include <algorithm>
#include <set>
#include <span>
#include <vector>

#include "engine/collide/Collider.h"
#include "engine/scene/World.h"

namespace engine {

class Object;

/// All areas that are switched on. It finds what lies somewhere, and tells the listeners in each fixed step
/// who touches whom. Nothing is remembered of where things were: working that out anew costs less than
/// finding out whether it still holds.
class Colliders : public WorldPart {
public:
    void Add(Collider& collider);
    /// Ends its contacts, too.
    void Remove(Collider& collider);
    void FixedStep() override;

    /// Those that touch the given pieces, nearest to the camera first.
    std::vector<Collider*> Find(std::span<const Piece> pieces, std::uint32_t layers, const Collider* except);
    RayHit FindOnRay(Vector2 from, Vector2 direction, float length, std::uint32_t layers, const Object* except);

    /// Adds what can be touched of a collider, as it lies now.
    static void AddPieces(const Collider& collider, std::vector<Piece>& pieces);

private:
    /// Two that touch, the one that was switched on first in front. Older contacts come first.
    struct Contact {
        std::uint64_t numbers[2];
        Collider* colliders[2];

        Contact(Collider& first, Collider& second)
            : numbers{first.number, second.number}, colliders{&first, &second} {}
        /// False when one of them was switched off or destroyed since.
        bool IsPossible() const;
        bool operator<(const Contact& other) const {
            return std::ranges::lexicographical_compare(numbers, other.numbers);
        }
    };
    using Report = void (ContactListener::*)(Collider& own, Collider& other);

    std::vector<Contact> FindContacts() const;  ///< in order
    static void Tell(const Contact& contact, Report report);
    static void Tell(Collider& own, Collider& other, Report report);

    std::vector<Collider*> colliders;
    std::set<Contact> contacts;
    std::uint64_t lastNumber = 0;
    std::vector<Piece> looked;  ///< at while searching
};

}  // namespace engine
