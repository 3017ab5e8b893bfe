#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

/// A dictionary that keeps the order of insertion, since first, last and next decide what a player
/// sees. Finding is quick, and takes any kind of text for a text; removing moves what comes after.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;
    using Wanted = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, const Key&>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> list) {
        for (const Entry& entry : list) (*this)[entry.first] = entry.second;
    }

    Value* Find(Wanted key) {
        const std::size_t place = PlaceOf(key);
        return place == entries.size() ? nullptr : &entries[place].second;
    }
    const Value* Find(Wanted key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(Wanted key) const { return PlaceOf(key) != entries.size(); }
    /// The key's value, made at the end when it is new.
    Value& operator[](Wanted key) {
        const std::size_t place = PlaceOf(key);
        if (place == entries.size()) {
            entries.emplace_back(Key(key), Value{});
            Index(place);
        }
        return entries[place].second;
    }
    const Value& At(Wanted key) const {
        if (const Value* value = Find(key)) return *value;
        throw std::out_of_range("no such key in the dictionary");
    }
    bool Remove(Wanted key) {
        const std::size_t place = PlaceOf(key);
        if (place == entries.size()) return false;
        entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(place));
        IndexAll();
        return true;
    }
    void Clear() {
        entries.clear();
        slots.clear();
    }
    void Reserve(std::size_t count) { entries.reserve(count); }

    std::size_t Count() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }
    const Entry& First() const { return entries.front(); }
    const Entry& Last() const { return entries.back(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    /// Where an entry with this hash stands; it lies in the first free slot from its hash on.
    struct Slot {
        std::uint32_t hash;
        std::uint32_t number;  ///< of the entry, from 1 on; 0 for a free slot
    };
    static constexpr std::size_t fewEntries = 8;  ///< are looked through without slots

    static std::uint32_t HashOf(Wanted key) {
        const std::size_t hash = std::hash<std::decay_t<Wanted>>()(key);
        return static_cast<std::uint32_t>(hash * std::size_t{0x9E3779B97F4A7C15} >> 32U);
    }

    /// The end for an unknown key.
    std::size_t PlaceOf(Wanted key) const {
        if (slots.empty()) {
            std::size_t place = 0;
            while (place < entries.size() && !(entries[place].first == key)) ++place;
            return place;
        }
        const std::uint32_t hash = HashOf(key);
        for (std::size_t at = hash;; ++at) {
            const Slot& slot = slots[at & (slots.size() - 1)];
            if (slot.number == 0) return entries.size();
            if (slot.hash == hash && entries[slot.number - 1].first == key) return slot.number - 1;
        }
    }

    void Index(std::size_t place) {
        if (entries.size() <= fewEntries) return;
        if (entries.size() * 3 > slots.size() * 2) return IndexAll();
        const std::uint32_t hash = HashOf(entries[place].first);
        std::size_t at = hash;
        while (slots[at & (slots.size() - 1)].number != 0) ++at;
        slots[at & (slots.size() - 1)] = {hash, static_cast<std::uint32_t>(place + 1)};
    }

    void IndexAll() {
        slots.clear();
        if (entries.size() <= fewEntries) return;
        std::size_t count = 4 * fewEntries;
        while (count < entries.size() * 2) count *= 2;
        slots.resize(count);
        for (std::size_t place = 0; place < entries.size(); ++place) Index(place);
    }

    std::vector<Entry> entries;  // keys must not be changed through them
    std::vector<Slot> slots;     // a power of two, never full
};

}  // namespace engine

template <class T>
struct std::hash<engine::Ref<T>> {
    std::size_t operator()(const engine::Ref<T>& reference) const { return reference.Hash(); }
};
