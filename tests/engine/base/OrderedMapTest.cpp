/*
 * Runs 3000 pseudo-random writes and removals on an OrderedMap, a std::map and a list of keys side
 * by side, comparing membership and size at each step and the values and order at the end.
 */
#include <gtest/gtest.h>

#include <map>

#include "engine/base/OrderedMap.h"

namespace engine {
namespace {

/// Whatever is done to it, it finds what a plain dictionary finds, in the order in which it came.
TEST(OrderedMapTest, FindsEverythingAndKeepsTheOrder) {
    OrderedMap<std::string, int> map;
    std::map<std::string, int> plain;
    std::vector<std::string> order;
    std::uint32_t state = 1;
    const auto draw = [&state](std::uint32_t below) {
        // The unsigned product wraps round by design; dividing drops the low bits, which repeat
        // soonest in such a generator.
        return (state = state * 1664525U + 1013904223U) / 65536U % below;
    };
    for (int step = 0; step < 3000; ++step) {
        const std::string key = "key" + std::to_string(draw(step < 100 ? 10 : 200));
        ASSERT_EQ(map.Contains(key), plain.contains(key));
        if (draw(3) == 0) {
            ASSERT_EQ(map.Remove(key), plain.erase(key) > 0);
            std::erase(order, key);
        } else {
            // An overwritten key keeps its place, while one removed and written again goes to the
            // end.
            if (plain.emplace(key, 0).second) order.push_back(key);
            map[key] = plain[key] = step;
        }
        ASSERT_EQ(map.Count(), plain.size());
    }
    std::vector<std::string> found;
    for (const auto& [key, value] : map) {
        EXPECT_EQ(value, plain[key]);
        found.push_back(key);
    }
    EXPECT_EQ(found, order);
}

}  // namespace
}  // namespace engine
