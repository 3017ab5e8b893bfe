#include "engine/base/Random.h"

namespace engine {

Random& Random::Shared() {
    static Random shared;
    return shared;
}

// The library's distributions differ from one standard library to the next, so the draws are our own.

int Random::Below(int limit) {
    if (limit <= 0) return 0;
    return static_cast<int>((generator() >> 32U) * static_cast<std::uint64_t>(limit) >> 32U);
}

float Random::Between(float low, float high) {
    constexpr auto steps = static_cast<double>((1ULL << 53U) - 1);
    const double share = static_cast<double>(generator() >> 11U) / steps;
    return static_cast<float>(low + (static_cast<double>(high) - low) * share);
}

bool Random::Chance(float share) {
    return static_cast<double>(generator() >> 11U) * 0x1p-53 < static_cast<double>(share);
}

}  // namespace engine
