#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "engine/base/OrderedSet.h"
#include "engine/data/Described.h"
#include "engine/data/Json.h"
#include "game/Forward.h"

namespace Root {

/// Something that the player has an amount of: a currency, a collectible, an item. Its tags say what it is.
struct Resource {
    RECORD(Resource)
    using Tags = OrderedSet<std::string>;

    std::string name;
    Tags tags;
    std::uint32_t value = 0;
    engine::Json others;  ///< what another version of the game has saved with it

    Resource() = default;
    Resource(std::string name, std::uint32_t value, Tags tags = {})
        : name(std::move(name)), tags(std::move(tags)), value(value) {}

    bool HasTag(std::string_view tag) const { return tags.Contains(tag); }
    std::string ToString() const;
    /// From an amount and a name, which stand apart in a table's "15*coins".
    static bool TryParse(std::span<const std::string> texts, Resource& resource);

    /// Amounts of the same resource with the tags of both. They wrap around: whoever spends checks first.
    friend Resource operator+(const Resource& a, const Resource& b);
    friend Resource operator-(const Resource& a, const Resource& b);
};

}  // namespace Root
