#pragma once

#include <cstdint>
#include <random>
#include <utility>

namespace engine {

/// Chance from a seed: the same seed gives the same run, on every machine.
class Random {
public:
    explicit Random(std::uint64_t seed = 1) : generator(seed) {}

    /// The one source that the whole game draws from. The application seeds it.
    static Random& Shared();

    void Seed(std::uint64_t seed) { generator.seed(seed); }
    /// From 0 to below the limit; 0 when there is nothing to choose from.
    int Below(int limit);
    /// From the first to the last, both included.
    int Between(int first, int last) { return first + Below(last - first + 1); }
    float Between(float low, float high);
    /// Never with a share of 0, always with 1.
    bool Chance(float share);

    template <class List>
    auto& Pick(List& list) {
        return list[static_cast<std::size_t>(Below(static_cast<int>(list.size())))];
    }
    template <class List>
    void Shuffle(List& list) {
        for (int i = static_cast<int>(list.size()) - 1; i > 0; --i)
            std::swap(list[static_cast<std::size_t>(i)], list[static_cast<std::size_t>(Below(i + 1))]);
    }

private:
    std::mt19937_64 generator;
};

}  // namespace engine
