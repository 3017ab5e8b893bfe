#pragma once

#include <algorithm>
#include <initializer_list>
#include <vector>

namespace engine {

/// A set that keeps the order in which its items came. It is meant for names by the dozen or by the hundred:
/// finding walks through them.
template <class T>
class OrderedSet {
public:
    OrderedSet() = default;
    OrderedSet(std::initializer_list<T> list) {
        for (const T& item : list) Add(item);
    }
    explicit OrderedSet(const std::vector<T>& list) {
        for (const T& item : list) Add(item);
    }

    /// Whether it is new.
    bool Add(const T& item) {
        if (Contains(item)) return false;
        items.push_back(item);
        return true;
    }
    /// Whether it was there.
    template <class U>
    bool Remove(const U& item) {
        const auto found = std::ranges::find(items, item);
        if (found == items.end()) return false;
        items.erase(found);
        return true;
    }
    template <class U>
    bool Contains(const U& item) const {
        return std::ranges::find(items, item) != items.end();
    }
    void Clear() { items.clear(); }

    std::size_t Count() const { return items.size(); }
    bool IsEmpty() const { return items.empty(); }
    const std::vector<T>& Items() const { return items; }
    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }
    friend bool operator==(const OrderedSet&, const OrderedSet&) = default;

private:
    std::vector<T> items;
};

}  // namespace engine
