#pragma once

#include <cstddef>
#include <functional>
#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

/// A dictionary that keeps the order of insertion, since first, last and next decide what a player
/// sees. Finding is quick; removing moves what comes after.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> list) {
        for (const Entry& entry : list) (*this)[entry.first] = entry.second;
    }

    Value* Find(const Key& key) {
        const auto place = places.find(key);
        return place == places.end() ? nullptr : &entries[place->second].second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return places.contains(key); }
    /// The key's value, made at the end when it is new.
    Value& operator[](const Key& key) {
        const auto [place, isNew] = places.try_emplace(key, entries.size());
        if (isNew) entries.emplace_back(key, Value{});
        return entries[place->second].second;
    }
    const Value& At(const Key& key) const {
        if (const Value* value = Find(key)) return *value;
        throw std::out_of_range("no such key in the dictionary");
    }
    bool Remove(const Key& key) {
        const auto place = places.find(key);
        if (place == places.end()) return false;
        const std::size_t index = place->second;
        places.erase(place);
        entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(index));
        for (std::size_t i = index; i < entries.size(); ++i) places[entries[i].first] = i;
        return true;
    }
    void Clear() {
        places.clear();
        entries.clear();
    }

    std::size_t Count() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }
    const Entry& First() const { return entries.front(); }
    const Entry& Last() const { return entries.back(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    std::vector<Entry> entries;  // keys must not be changed through them
    std::unordered_map<Key, std::size_t> places;
};

}  // namespace engine

template <class T>
struct std::hash<engine::Ref<T>> {
    std::size_t operator()(const engine::Ref<T>& reference) const { return reference.Hash(); }
};
