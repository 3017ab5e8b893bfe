#include "game/merge/core/MRG_CONSTANTS.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace Merge {
namespace {

/// No table needs more, and the distance between two of them still fits into an int.
constexpr std::int64_t largest = 1'000'000;

int ReadLimit(std::string_view text) {
    return static_cast<int>(std::min(engine::text::ToInteger(text).value_or(0), largest));
}

}  // namespace

int MRG_CONSTANTS::RandomizeRange(std::string_view range, engine::Random& chance) {
    const auto limits = engine::text::Split(range, RANDOMIZED_DATA_CHAR);
    const auto [low, high] = std::minmax({ReadLimit(limits.front()), ReadLimit(limits.back())});
    return chance.Between(low, high);
}

}  // namespace Merge
