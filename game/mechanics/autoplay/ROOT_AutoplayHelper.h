#pragma once

#include <algorithm>
#include <utility>
#include <vector>

namespace Root {

/// Looks into lists of things with a priority each.
class ROOT_AutoplayHelper {
public:
    template <class Element>
    using List = std::vector<std::pair<Element, int>>;

    /// The first of those with the highest one; an empty pair from an empty list.
    template <class Element>
    static std::pair<Element, int> GetElementWithTopPriority(const List<Element>& list) {
        const auto top = std::ranges::max_element(list, {}, &std::pair<Element, int>::second);
        return top == list.end() ? std::pair<Element, int>() : *top;
    }
    template <class Element, class Task>
    static std::pair<Element, int> GetElementWithJob(const List<Element>& list, const Task& job) {
        const auto found = std::ranges::find(list, job, &std::pair<Element, int>::first);
        return found == list.end() ? std::pair<Element, int>() : *found;
    }
    /// Never below 0.
    template <class Element>
    static int GetTopPriority(const List<Element>& list) {
        return std::max(0, GetElementWithTopPriority(list).second);
    }
};

}  // namespace Root
