#pragma once

#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

namespace Root {

/// A list that may change while somebody goes through it. Removing leaves an empty slot, adding fills the
/// lowest one, and nothing moves; a default-made element stands for "empty" and can't be added.
template <class Element>
class RemovableAtIterationList {
public:
    RemovableAtIterationList() = default;
    explicit RemovableAtIterationList(std::vector<Element> source) : slots(std::move(source)) {
        count = slots.size() - static_cast<std::size_t>(std::ranges::count(slots, Element{}));
        firstEmpty = NextEmpty(0);
    }

    bool IsEmpty() const { return count == 0; }
    std::size_t Count() const { return count; }

    void Add(Element element) {
        ++count;
        if (firstEmpty == slots.size()) {
            slots.push_back(std::move(element));
            firstEmpty = slots.size();
            return;
        }
        slots[firstEmpty] = std::move(element);
        firstEmpty = NextEmpty(firstEmpty + 1);
    }

    /// The first one that is equal.
    void Remove(const Element& element) {
        const auto found = std::ranges::find(slots, element);
        if (found == slots.end() || element == Element{}) return;
        *found = Element{};
        firstEmpty = std::min(firstEmpty, static_cast<std::size_t>(found - slots.begin()));
        --count;
    }

    template <class Test>
    void RemoveIf(const Test& test) {
        for (std::size_t i = slots.size(); i-- > 0;) {
            if (slots[i] == Element{} || !test(slots[i])) continue;
            slots[i] = Element{};
            firstEmpty = std::min(firstEmpty, i);
            --count;
        }
    }

    bool Contains(const Element& element) const {
        return !(element == Element{}) && std::ranges::find(slots, element) != slots.end();
    }

    /// Each element in its turn: one that is removed before its turn is left out, and one that is added is
    /// visited only when it fills a slot further on.
    template <class Visit>
    void ForEach(const Visit& visit) const {
        const std::size_t end = slots.size();
        for (std::size_t i = 0; i < end; ++i)
            if (const Element element = slots[i]; !(element == Element{})) visit(element);
    }

private:
    std::size_t NextEmpty(std::size_t from) const {
        while (from < slots.size() && !(slots[from] == Element{})) ++from;
        return from;
    }

    std::vector<Element> slots;
    std::size_t firstEmpty = 0;
    std::size_t count = 0;
};

}  // namespace Root
