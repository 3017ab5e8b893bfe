/*
 * Gives resources ids that are single bits and keeps sets of them in one 64-bit number. Adding an
 * id is a bitwise or, and asking for it is a bitwise and, so Premium and Virtual together are 2 |
 * 8 = 10. Names are turned into ids and back by ROOT_ResourcesIds.
 */
#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace Root {

/// One resource that screens know by number: a single bit, so that sets of them are quick to keep.
class ROOT_ResourceId {
public:
    constexpr ROOT_ResourceId(std::uint64_t value = 0) : value(value) {}
    constexpr std::uint64_t Value() const { return value; }
    constexpr operator std::uint64_t() const { return value; }

private:
    std::uint64_t value;
};

struct ROOT_ResourcesIds {
    static constexpr ROOT_ResourceId None = 0;
    static constexpr ROOT_ResourceId All = 1;  ///< in a set: every resource
    static constexpr ROOT_ResourceId Premium = 2;
    static constexpr ROOT_ResourceId Virtual = 8;

    // Gives None for a name that is neither currency.
    static ROOT_ResourceId ResourceNameToId(std::string_view name);
    static std::string ResourceIdToName(ROOT_ResourceId id);
    /// Whether it names one resource.
    static constexpr bool IsProperResourceId(ROOT_ResourceId id) { return id.Value() > 1; }
};

/// A set of resources.
class ROOT_ResourcesIdsBitMap {
public:
    using Ids = std::vector<ROOT_ResourceId>;

    constexpr ROOT_ResourcesIdsBitMap(std::uint64_t map = 0) : map(map) {}
    constexpr ROOT_ResourcesIdsBitMap(ROOT_ResourceId id) : map(id.Value()) {}
    ROOT_ResourcesIdsBitMap(const Ids& ids) { Set(ids); }

    // Replaces the whole set, whereas the overloads for ids add to what is there.
    void Set(std::uint64_t newMap) { map = newMap; }
    void Set(ROOT_ResourceId id) { map |= id.Value(); }
    void Set(const Ids& ids) {
        for (const ROOT_ResourceId id : ids) Set(id);
    }
    // Every bit of the id must be in the map: with map 10, Virtual gives 10 & 8 = 8 and is found.
    // None has no bits, so it is found in any set.
    constexpr bool Check(ROOT_ResourceId id) const { return (map & id.Value()) == id.Value(); }
    /// All of them; false for none.
    bool Check(const Ids& ids) const;
    void Clear() { map = 0; }

    friend constexpr bool operator==(ROOT_ResourcesIdsBitMap a, ROOT_ResourcesIdsBitMap b) {
        return a.map == b.map;
    }
    friend constexpr bool operator==(ROOT_ResourcesIdsBitMap a, ROOT_ResourceId id) { return a.map == id.Value(); }
    friend constexpr bool operator&(ROOT_ResourcesIdsBitMap a, ROOT_ResourceId id) { return a.Check(id); }
    /// Whether they share any.
    friend constexpr bool operator&(ROOT_ResourcesIdsBitMap a, ROOT_ResourcesIdsBitMap b) {
        // One common bit is enough: 2 and 10 share 2, but 2 and 8 share nothing.
        return (a.map & b.map) != 0;
    }
    friend constexpr ROOT_ResourcesIdsBitMap operator+(ROOT_ResourcesIdsBitMap a, ROOT_ResourcesIdsBitMap b) {
        return {a.map | b.map};
    }
    friend constexpr ROOT_ResourcesIdsBitMap operator+(ROOT_ResourcesIdsBitMap a, ROOT_ResourceId id) {
        return {a.map | id.Value()};
    }

private:
    std::uint64_t map = 0;
};

}  // namespace Root
